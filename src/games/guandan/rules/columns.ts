/*
 * Builds the row of columns in which a hand is shown: locked groups go in as they are, split into
 * bombs and the rest, while the loose cards are gathered by rank and each rank becomes a new play
 * named by its card count.
 */
import type { GuandanCard } from './GuandanCard';
import { GUANDAN_VALID_RANK, type GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import { GuandanCardPattern } from './GuandanCardPattern';
import { groupByRank } from './groupByRank';
import { getPatternRank, getSameRankPattern, getSinglePatternRank, isBombKindPattern } from './kinds';
import { sortCardPatternsForDisplay } from './order';

/** The hand's columns from the left: locked bombs, the loose cards rank by rank, the other locked groups. */
export function layOutColumns(
  lockedGroups: readonly GuandanCardPattern[],
  looseCards: readonly GuandanCard[],
  levelRank: Rank,
  byFaceRank: boolean,
): GuandanCardPattern[] {
  const isBomb = (group: GuandanCardPattern) => isBombKindPattern(group.getPattern());
  const bombs = lockedGroups.filter(isBomb);
  const others = lockedGroups.filter((group) => !isBomb(group));
  // Both lists are fresh from `filter`, so sorting in place leaves the caller's groups in their
  // order.
  sortCardPatternsForDisplay(bombs);
  sortCardPatternsForDisplay(others);

  const ranks = groupByRank(looseCards, byFaceRank);
  // With FIVE as the level rank, the fives stand to the left of the aces.
  const strength = (rank: Rank) => getSinglePatternRank(rank, levelRank);
  const rankColumns = GUANDAN_VALID_RANK.filter((rank) => ranks.has(rank))
    .sort((a, b) => strength(b) - strength(a))
    .map((rank) => rankColumn(rank, ranks.get(rank)!, levelRank));
  return [...bombs, ...rankColumns, ...others];
}

function rankColumn(rank: Rank, cards: GuandanCard[], levelRank: Rank): GuandanCardPattern {
  // Four cards make a BOMB_4, for example.
  const pattern = getSameRankPattern(cards.length);
  const mainRank = getPatternRank(pattern, rank, levelRank);
  return new GuandanCardPattern({ pattern, mainRank, mainActualRank: rank, cards });
}
