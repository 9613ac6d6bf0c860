import { CardCodec, CardPoint } from '../../../cards/CardCodec';
import { BIG_JOKER, SMALL_JOKER } from './points';

const displayRanks = ['3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A', '2'] as const;
type DisplayRank = (typeof displayRanks)[number];

/** What the card-counter bar shows. */
export type SurplusDisplay = Record<DisplayRank | 'King', number> & {
  /** Some opponent may hold a bomb or the rocket. */
  Boom: boolean;
};

/** The full deck by comparison point; no card has the points 0 to 2. */
const fullDeck = [0, 0, 0, ...displayRanks.map(() => 4), 1, 1];

/** Counts the cards that the own seat hasn't seen. */
export class DdzSurplusTracker {
  /** By comparison point; empty between hands. */
  private counts: number[] = [];

  /** The comparison point, or -1 for what is no card. */
  static toLordCardValue(card: number): number {
    return CardCodec.pointValue(card) > CardPoint.JokerBig ? -1 : CardCodec.point(card);
  }

  reset() {
    this.counts = [...fullDeck];
  }

  clear() {
    this.counts = [];
  }

  isReady(): boolean {
    return this.counts.length > 0;
  }

  reduce(cards: readonly number[]) {
    for (const card of cards) {
      const point = DdzSurplusTracker.toLordCardValue(card);
      if (this.counts[point]) this.counts[point]--;
    }
  }

  countByLordValue(point: number): number {
    return this.counts[point] ?? 0;
  }

  getDisplay(): SurplusDisplay {
    const jokers = this.countByLordValue(SMALL_JOKER) + this.countByLordValue(BIG_JOKER);
    const ranks = displayRanks.map((rank, i) => [rank, this.countByLordValue(3 + i)]);
    return { ...Object.fromEntries(ranks), King: jokers, Boom: jokers === 2 || this.counts.includes(4) };
  }
}
