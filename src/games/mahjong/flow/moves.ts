import { REQUEST_TYPE_DISCARD_TILE } from '../../../core/defs/MahjongDef';
import { type Body, messageName } from '../../../net/connection/envelope';
import { MahjongMsgDef } from './MahjongMsgDef';

// What the messages of a table are about. Rule sets have some of their own, so the fields tell.

/** A seat has done something with tiles. */
export const isMove = (ack: Body): boolean => 'seat' in ack && ('tile' in ack || 'tiles' in ack);

export const isQuestion = (ack: Body): boolean => 'request_type' in ack;

const { MJOpenDoorAck, MJDrawAck, MJChowAck, MJPonAck, MJDiscardAck, MJTingAck } = MahjongMsgDef;

/** After these the seat has to discard, and after those others may claim its tile. */
const turns: readonly string[] = [MJOpenDoorAck, MJDrawAck, MJChowAck, MJPonAck];
const discards: readonly string[] = [MJDiscardAck, MJTingAck];

/** The question follows from the move. */
export function isAbout(question: Body, move: Body): boolean {
  const isOwn = question.seat === move.seat;
  const isForDiscard = (Number(question.request_type) & REQUEST_TYPE_DISCARD_TILE) !== 0;
  return isForDiscard
    ? isOwn && turns.includes(messageName(move))
    : !isOwn && discards.includes(messageName(move));
}
