import type { GuandanCard } from './GuandanCard';
import type { GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';

export type CardsByRank = Map<Rank, GuandanCard[]>;

/** By the face of the cards, or by what they physically are. */
export function groupByRank(cards: readonly GuandanCard[], byFace = true): CardsByRank {
  const groups: CardsByRank = new Map();
  for (const card of cards) {
    const rank = byFace ? card.getRank() : card.getActualRank();
    const group = groups.get(rank);
    if (group) group.push(card);
    else groups.set(rank, [card]);
  }
  return groups;
}
