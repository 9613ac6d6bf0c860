import { range } from 'es-toolkit';
import { stareDeck } from '../rules/deck';
import { StareCardAdapter } from '../rules/StareCardAdapter';
import { StarePokerCard } from '../rules/StarePokerCard';
import { StarePokerCardValue as Value, StarePokerDef as Wild } from '../rules/StarePokerDef';

/** How many cards of each kind the own player has not seen, by the keys of `STARE_JPQ_KEYS`. */
export class CardRecorder {
  readonly counts = new Map<number, number>();

  constructor() {
    for (const key of stareDeck.map(StareCardAdapter.jpqKey)) this.counts.set(key, this.count(key) + 1);
  }

  count(key: number): number {
    return this.counts.get(key) ?? 0;
  }

  see(cards: readonly number[]): void {
    for (const key of cards.map(StareCardAdapter.jpqKey))
      this.counts.set(key, Math.max(0, this.count(key) - 1));
  }

  /** Cards as good as the real ones, whose suits nobody knows. */
  get unseen(): StarePokerCard[] {
    return [...this.counts].flatMap(([key, count]) =>
      range(count).map((i) =>
        key === Value.WILD
          ? new StarePokerCard(4, key - Value.DIFF, Wild.WILD, Wild.WILD_NIL, Wild.LZ_ORGINAL_INDEX + i)
          : new StarePokerCard(i % 4, key - Value.DIFF),
      ),
    );
  }
}
