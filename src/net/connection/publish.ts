import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { Base642Json } from '../../core/utils/StringUtil';
import { engine } from '../../engine/engine';
import type { Message } from '../codec/Message';
import { handleServerResponse, hasSchema } from '../replies/Schema';
import { type AckEnvelope, type Body, messageName } from './envelope';

const activityAnswers = ['cproto.ActPanelAck', 'cproto.ActRewardAck'];

/** Posts a server message on the bus under its name, its body fitted to the schema. */
export function publish(name: string, envelope: AckEnvelope, message: Message): void {
  if (name === 'cproto.TableMsgAck') publishTableMessage(envelope, message);
  else if (envelope.ack.msg && activityAnswers.includes(name)) publishActivity(name, envelope.ack, message);
  else publishWhole(name, envelope, message);
}

/** In place, since ids beside `ack` belong to the message too. */
function publishWhole(name: string, envelope: AckEnvelope, message: Message): void {
  envelope.ack = handleServerResponse(name, envelope.ack) as Body;
  post(name, envelope, message);
}

/** A game's own message travels as text within the table's; the queue hands it to the game. */
function publishTableMessage(envelope: AckEnvelope, message: Message): void {
  const { msg } = envelope.ack;
  if (!msg) return;
  const inner = decode(msg)?.ack;
  if (!inner) {
    engine.console.warn('TableMsgAck parse msg failed');
    return;
  }
  envelope.ack.msg = { ack: handleServerResponse(messageName(inner), inner) };
  post('cproto.TableMsgAck', envelope, message);
}

/**
 * An activity may answer with a message of its own, as text. One that the whole program knows, such as a bill, is heard
 * by itself. Any other means something to the activity's windows only, which hear it within the outer one.
 */
function publishActivity(name: string, ack: Body, message: Message): void {
  const text = decode(ack.msg);
  const inner = (text?.ack ?? text) as Body | null;
  const innerName = messageName(inner);
  if (!inner || !innerName) engine.console.warn(`${name} dropped: its own message has no type`);
  else if (hasSchema(innerName)) publishWhole(innerName, { ack: inner }, message);
  else publishWhole(name, { ack: { ...ack, ack: inner } }, message);
}

const decode = (text: unknown) => (typeof text === 'string' ? (Base642Json(text) as Body | null) : null);

function post(msgType: string, data: AckEnvelope, { err, type, id, route }: Message): void {
  const record = { err, type, id, route, data, msgType };
  msgCenter.notify(msgType, record);
  if (msgType === 'cproto.EmoteAck') msgCenter.notify(EventId.EMOTE_ACK_MSG, record);
}
