import { type Body, messageName } from '../../../net/connection/envelope';
import { MahjongMsgDef } from './MahjongMsgDef';
import { isAbout, isMove, isQuestion } from './moves';

const { MJGameStartAck, MJOpenDoorAck, MJResultAck } = MahjongMsgDef;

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
    if (isQuestion(ack)) this.question = ack;
    if (!isMove(ack)) return [ack];
    this.question = null;
    // It was asked at once, as nobody knows what is still to come. The move has ended it.
    return question && isAbout(question, ack) ? [ack, question] : [ack];
  }
}
