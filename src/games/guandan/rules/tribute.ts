import type { GuandanCard } from './GuandanCard';
import { GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import { getSinglePatternRank } from './kinds';

/** The cards of which one may be paid: all of the highest rank, but never a wild one. */
export function findTributeCards(cards: readonly GuandanCard[], levelRank: Rank): GuandanCard[] {
  const naturals = cards.filter((card) => !card.isWildFlag());
  const strength = (card: GuandanCard) => getSinglePatternRank(card.getActualRank(), levelRank);
  const highest = Math.max(...naturals.map(strength));
  return naturals.filter((card) => strength(card) === highest);
}

/** Whether the card may be given back for a tribute: at most a ten, and no level card. */
export const canReturn = (card: GuandanCard, levelRank: Rank) =>
  card.getActualRank() <= Rank.TEN && card.getActualRank() !== levelRank;
