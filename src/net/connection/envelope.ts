import type { Id } from '../../core/utils/sameId';
import type { MessageType } from '../codec/Message';
import type { Reply, ReplyName } from '../replies/Schema';

/** Stands before the full message name in every `@type`. */
export const TYPE_URL = 'type.googleapis.com/';

export interface Body {
  '@type'?: string;
  [field: string]: unknown;
}

/** Which match and table a message is about. Each request carries those that it needs. */
export interface TableIds {
  matchid?: Id;
  serverid?: string;
  tableid?: Id;
}

/** The JSON of every request and notify. */
export interface ReqEnvelope extends TableIds {
  req: Body;
}

/** The JSON of every message from the server. */
export interface AckEnvelope<Ack = Body> extends TableIds {
  ack: Ack;
}

type AckOf<Name extends string> = Name extends ReplyName ? Reply<Name> : Body;

/**
 * What travels on the bus for each message of the server.
 *
 *   onEmote({ data: { ack } }: RecvMessage<'cproto.EmoteAck'>) { this.show(ack.emote_id); }
 */
export interface RecvMessage<Name extends string = string> {
  err: boolean;
  /** Push for what the server sends by itself, Response for an answer. */
  type: MessageType;
  /** Of the request that is answered, else 0. */
  id: number;
  route: string;
  data: AckEnvelope<AckOf<Name>>;
  msgType: string;
}

/** `reqEnvelope('cproto.SignupReq', {}, { matchid, serverid })`: fields and ids keep their order on the wire. */
export function reqEnvelope(
  name: string,
  fields: Record<string, unknown> = {},
  ids: TableIds = {},
): ReqEnvelope {
  return { req: { '@type': TYPE_URL + name, ...fields }, ...ids };
}

/** The full name of the message that a body claims to be, "" when it claims nothing. */
export function messageName(body: unknown): string {
  const type = (body as Body | null | undefined)?.['@type'];
  return typeof type === 'string' ? type.slice(type.lastIndexOf('/') + 1) : '';
}
