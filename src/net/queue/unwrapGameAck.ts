import { Base642Json } from '../../core/utils/StringUtil';
import { type Body, messageName } from '../connection/envelope';
import { wrapper } from '../replies/poker';
import { ackApiMsgToSchemaMap, type ReplyName } from '../replies/Schema';

/** The poker games may wrap their messages once more. */
const isWrapper = (ack: Body) => ackApiMsgToSchemaMap[messageName(ack) as ReplyName] === wrapper;

/** A message that travels as text, bare or in an envelope. */
function unpack(text: string): Body | null {
  const decoded = Base642Json(text) as Body | null;
  return decoded?.['@type'] ? decoded : ((decoded?.ack as Body | undefined) ?? null);
}

/** The game's own message within a table message, or null when there is none. */
export function unwrapGameAck(tableAck: Body): Body | null {
  const sent = (tableAck.msg as { ack?: Body | string } | null | undefined)?.ack;
  const ack = typeof sent === 'string' ? unpack(sent) : sent;
  if (typeof ack?.ack === 'string' && isWrapper(ack)) return unpack(ack.ack) ?? ack;
  return ack ?? null;
}
