import { type Id, sameId } from '../../core/utils/sameId';
import { type Body, messageName } from '../../net/connection/envelope';
import type { PokerData } from '../state/PokerData';

/** After a history the server may go on so many messages before its end. */
const REACH = 10;
/** Else a message that comes twice is one of the last. Further back, the same card may have been played. */
const NEAR = 3;

/** What would count twice. Without it, another message may well read like an earlier one. */
const counted = [
  'requestid',
  'property',
  'hand_cards',
  'call_score',
  'card',
  'cards',
  'draws',
  'scores',
  'results',
];
const counts = (ack: Body) => counted.some((field) => [ack[field]].flat().some(Boolean));

/** Knows which messages of a table come again: one of the last, and after a history those at its end. */
export class Repeats {
  private said: readonly string[] = [];
  /** What comes may be the end of a history. */
  private isBack = false;

  has(ack: Body, { isInHistory, currentRequestId, untold }: PokerData): boolean {
    if (!messageName(ack).startsWith('pb.')) return false; // whom the server plays for, as often as it says so
    const text = JSON.stringify(ack);
    const { said } = this;
    const isRetold = this.isBack && !isInHistory;
    const at = said.lastIndexOf(text);
    if (at < (isRetold ? 0 : Math.max(0, said.length - NEAR))) {
      this.said = [...said, text].slice(-REACH);
      this.isBack = isInHistory;
      return false;
    }
    // What came long before won't come again. Neighbours may have changed places.
    if (isRetold) this.said = said.slice(Math.max(0, at - NEAR));
    else if (!counts(ack)) return false;
    const stands = untold.length > 0 && sameId(ack.requestid as Id, currentRequestId);
    if (stands) this.isBack = isInHistory; // a history ends with it, and who loses it may be asked again
    return !stands;
  }
}
