import type { Body } from '../../../net/connection/envelope';
import { isAbout, isMove, isQuestion } from './moves';

interface Said {
  ack: Body;
  text: string;
}

/** After a history the server may go on so many moves before its end. Four players' next round looks alike. */
const REACH = 7;

/** So far a message may be from its place. */
const NEIGHBOURS = 2;

/** What would count twice. Anything else may well read like an earlier message. */
const counted = ['tile', 'tiles', 'scores', 'player_results'];
const counts = (ack: Body) => isQuestion(ack) || counted.some((field) => field in ack);

/** Leaves out the messages of a table that come again: at once, behind the next one, or behind a history. */
export class Repeats {
  /** The last ones, the newest at the end. */
  private said: Said[] = [];
  private isAfterHistory = false;
  /** It reads like one of the history. The next message tells whether the history's end is being told again. */
  private doubtful: Said | null = null;

  /** What is new, now that this has come. */
  leaveOut(ack: Body, isInHistory: boolean): Body[] {
    if (!counts(ack)) return [ack];
    const said = { ack, text: JSON.stringify(ack) };
    if (said.text === this.doubtful?.text) return [];
    if (this.isKnown(said, this.isAfterHistory && !isInHistory)) {
      // A question that still stands may be asked again.
      const isAnswered = this.movesSince(said).some((move) => !isAbout(ack, move));
      return isQuestion(ack) && !isAnswered ? [ack] : [];
    }
    const news = this.doubtful ? [this.doubtful, said] : [said];
    this.doubtful = null;
    this.isAfterHistory = isInHistory;
    this.remember(news);
    return news.map((each) => each.ack);
  }

  private isKnown(said: Said, isAfterHistory: boolean): boolean {
    const at = this.said.findIndex(({ text }) => text === said.text);
    if (at < 0) return false;
    const { ack } = said;
    const moves = this.movesSince(said);
    // Nobody does the same again before he has done something else.
    const hasMoved = isMove(ack) && moves.some(({ seat }) => seat === ack.seat);
    const isSure = isQuestion(ack) || (moves.length < 2 && !hasMoved);
    if (!isAfterHistory) return isSure;
    this.doubtful = isSure || this.doubtful ? null : said;
    this.isAfterHistory = this.said.slice(at + 1).some((later) => isMove(later.ack));
    // What came before won't come again, but for neighbours that have changed places.
    this.said.splice(0, at - NEIGHBOURS);
    return true;
  }

  /** Since it was said last. */
  private movesSince({ text }: Said): Body[] {
    const at = this.said.findLastIndex((earlier) => earlier.text === text);
    return this.said.slice(at + 1).flatMap(({ ack }) => (isMove(ack) ? [ack] : []));
  }

  private remember(news: readonly Said[]): void {
    this.said.push(...news);
    let moves = 0;
    const last = this.said.findLastIndex(({ ack }) => isMove(ack) && ++moves > REACH);
    this.said.splice(0, last + 1);
  }
}
