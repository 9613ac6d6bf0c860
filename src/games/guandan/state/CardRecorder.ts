import { CardCodec, CardSuit } from '../../../cards/CardCodec';
import { GuandanCardAdapter } from '../rules/GuandanCardAdapter';
import { GUANDAN_JPQ_INITIAL } from '../rules/GuandanDef';

/** Counts the cards that the own player has not seen. */
export class CardRecorder {
  /** Two to ace, then the small and the big jokers. */
  readonly counts = [...GUANDAN_JPQ_INITIAL];
  /** Hearts that have been seen, in the same order. */
  private readonly hearts = this.counts.map(() => 0);
  /** Seats whose cards have all been seen. */
  private readonly open = new Set<number>();

  /** Of the two wild hearts, which are those of the level. */
  seenWilds(levelRank: number): number {
    return this.hearts[levelRank]!;
  }

  /** A whole hand becomes known; once for each seat. */
  openHand(seat: number, cards: readonly number[]): void {
    if (this.open.has(seat) || cards.length === 0) return;
    this.open.add(seat);
    for (const card of cards) this.count(card, -1);
  }

  play(seat: number, cards: readonly number[]): void {
    if (!this.open.has(seat)) for (const card of cards) this.count(card, -1);
  }

  /** A card that leaves an open hand for a hidden one is out there again. */
  move(card: number, from: number, to: number): void {
    this.count(card, Number(this.open.has(from)) - Number(this.open.has(to)));
  }

  private count(card: number, change: number): void {
    const kind = GuandanCardAdapter.jpqIndex(card);
    const former = this.counts[kind];
    if (former === undefined) return;
    this.counts[kind] = Math.min(Math.max(0, former + change), GUANDAN_JPQ_INITIAL[kind]!);
    if (CardCodec.suit(card) === CardSuit.Heart) this.hearts[kind]! -= change;
  }
}
