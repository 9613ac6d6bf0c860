import { REQUEST_TYPE_DISCARD_TILE } from '../../../core/defs/MahjongDef';
import { type Body, messageName } from '../../../net/connection/envelope';
import { MahjongMsgDef } from './MahjongMsgDef';

const { MJGameStartAck, MJOpenDoorAck, MJResultAck } = MahjongMsgDef;
const { MJDrawAck, MJChowAck, MJPonAck, MJDiscardAck, MJTingAck } = MahjongMsgDef;

/** A seat has done something with tiles. Rule sets have messages of their own, so the fields tell. */
const isMove = (ack: Body): boolean => 'seat' in ack && ('tile' in ack || 'tiles' in ack);

/** After these the seat has to discard, and after those others may claim its tile. */
const turns: readonly string[] = [MJOpenDoorAck, MJDrawAck, MJChowAck, MJPonAck];
const discards: readonly string[] = [MJDiscardAck, MJTingAck];

/** The question follows from the move. */
function isAbout(question: Body, move: Body): boolean {
  const isOwn = question.seat === move.seat;
  const isForDiscard = (Number(question.request_type) & REQUEST_TYPE_DISCARD_TILE) !== 0;
  return isForDiscard
    ? isOwn && turns.includes(messageName(move))
    : !isOwn && discards.includes(messageName(move));
}

/** Puts what the server tells too early behind what it follows from. */
export class Early {
  private hasBegun = false;
  /** The tiles of a hand that hasn't begun. */
  private deals: Body[] = [];
  /** Nobody has moved since. */
  private question: Body | null = null;

  /** What the table is to hear now that this has come. */
  putBehind(ack: Body): Body[] {
    const name = messageName(ack);
    if (name === MJGameStartAck || name === MJResultAck) {
      this.hasBegun = name === MJGameStartAck;
      this.question = null;
    }
    if (name === MJOpenDoorAck && !this.hasBegun) {
      this.deals.push(ack);
      return [];
    }
    const deals = this.deals.splice(0);
    if (deals.length > 0) return name === MJGameStartAck ? [ack, ...deals] : [...deals, ack];
    const { question } = this;
    if ('request_type' in ack) this.question = ack;
    if (!isMove(ack)) return [ack];
    this.question = null;
    // It was asked at once, as nobody knows what is still to come. The move has ended it.
    return question && isAbout(question, ack) ? [ack, question] : [ack];
  }
}
