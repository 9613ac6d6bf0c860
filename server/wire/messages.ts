import { encodeJson } from '../../src/net/codec/text';
import type { Reply, ReplyName } from '../../src/net/replies/Schema';
import { inDialect, plain } from './dialect';
import { retell } from './retell';

/** A reply as the server writes it: every declared field, since clients fill gaps with zeros. */
export type Written<T> = T extends readonly (infer Item)[]
  ? Written<Item>[]
  : T extends object
    ? { [Field in keyof T as Field extends '@type' ? never : Field]: Written<T[Field]> }
    : T;

/** `message` checks the fields of one that has a schema. One that only a rule set knows is written out. */
export interface Message {
  name: string;
  fields: object;
  /** Match and server, where the client looks for them beside the reply. */
  beside?: { matchid: number; serverid: string };
}

export const message = <Name extends ReplyName>(
  name: Name,
  fields: Written<Reply<Name>>,
  beside?: Message['beside'],
): Message => ({ name, fields, beside });

const typed = (name: string, fields: object) => ({ '@type': `type.googleapis.com/${name}`, ...fields });
const base64 = (value: unknown) => Buffer.from(encodeJson(value)).toString('base64');

/** The body that carries a message. What belongs to a game travels inside a message of the table, with most servers. */
export function encodeBody(message: Message, dialect = plain): Uint8Array {
  const { name, fields, beside } = retell(dialect, message);
  const ack = typed(name, inDialect(dialect, name, fields));
  const named = dialect.namesNoMatch ? {} : (beside ?? {});
  if (name.startsWith('cproto.')) return encodeJson({ ack, ...inDialect(dialect, name, named) });
  const game = /^pb\.(Ddz|Runfast|Guandan|SZ)/.exec(name)?.[0];
  const { envelope } = dialect;
  const inner = envelope === 'text' ? base64({ ack }) : ack;
  const sent = game && envelope !== 'none' ? typed(`${game}Ack`, { ack: inner }) : ack;
  const isAlone = dialect.needsNoTable && game && game !== 'pb.Ddz';
  return encodeJson({ ack: isAlone ? sent : typed('cproto.TableMsgAck', { msg: base64({ ack: sent }) }) });
}

export const encodeConfig = base64;
