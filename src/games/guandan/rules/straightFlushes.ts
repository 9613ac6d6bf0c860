import { filterStraightAllStartWithWildCard } from './filters';
import type { GuandanCard } from './GuandanCard';
import type { GUANDAN_CARD_SUIT as Suit } from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { sortByLessWild } from './order';

/** The straight flushes behind the four suit buttons. */
export class StraightFlushes {
  private readonly bySuit = new Map<Suit, GuandanCardPattern[]>();
  private readonly cardIds = new Set<number>();

  /** Files them under the suit of their top card, fewest wild cards first. */
  constructor(flushes: GuandanCardPattern[]) {
    for (const flush of filterStraightAllStartWithWildCard(sortByLessWild(flushes))) {
      const suit = flush.getLastMainCard()!.getSuit();
      this.bySuit.set(suit, [...this.get(suit), flush]);
      for (const card of flush.getCards()) this.cardIds.add(card.getActualId());
    }
  }

  getSuits(): Suit[] {
    return [...this.bySuit.keys()];
  }

  get(suit: Suit): GuandanCardPattern[] {
    return this.bySuit.get(suit) ?? [];
  }

  /** Both copies of a card count. */
  holds(card: GuandanCard): boolean {
    return this.cardIds.has(card.getActualId());
  }

  /** Puts a locked group in place of the same straight flush, and has the others use loose cards if they can. */
  bind(lockedGroups: readonly GuandanCardPattern[], cards: readonly GuandanCard[]) {
    for (const flushes of this.bySuit.values()) {
      flushes.forEach((flush, i) => {
        const locked = lockedGroups.find((group) => group.isSameCardPattern(flush));
        if (locked) flushes[i] = locked;
        else flush.setCards(pickCards(flush, cards));
      });
    }
  }
}

/** The hand's own objects for the cards of the flush, the first ones in the list that fit. */
function pickCards(flush: GuandanCardPattern, cards: readonly GuandanCard[]): GuandanCard[] {
  const picked = new Set<GuandanCard>();
  return flush.getCards().map((card) => {
    const held = cards.find((other) => other.getActualId() === card.getActualId() && !picked.has(other))!;
    picked.add(held);
    if (!card.isWildMatch()) return held;
    const copy = held.clone();
    copy.setSuitAndRank(card.getSuit(), card.getRank(), true);
    return copy;
  });
}
