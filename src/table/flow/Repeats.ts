import type { Body } from '../../net/connection/envelope';

/** After a history the server may go on so many messages before its end. */
const REACH = 10;

/** What would count twice. Without it, another message may well read like an earlier one. */
const counted = ['requestid', 'card', 'cards', 'draws', 'scores', 'results'];
const counts = (ack: Body) => counted.some((field) => [ack[field]].flat().some(Boolean));

/** Knows which messages of a table come again: the last one, and after a history those at its end. */
export class Repeats {
  private said: readonly string[] = [];

  /** A question that stands may be asked again. */
  has(ack: Body, isHistory: boolean): boolean {
    const text = JSON.stringify(ack);
    const { said } = this;
    const isLast = text === said.at(-1);
    if (isLast) return counts(ack) && !ack.requestid;
    if (isHistory) {
      this.said = [...said, text].slice(-REACH);
      return false;
    }
    const at = said.indexOf(text);
    this.said = at < 0 ? [text] : said.slice(at);
    return at >= 0 && counts(ack);
  }
}
