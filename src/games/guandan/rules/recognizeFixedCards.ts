/*
 * Decides which play a fixed set of cards makes. Wild cards are set apart and only counted, the
 * others are grouped by rank, and the kinds are tried in a fixed order in which the first fit
 * wins. The helpers answer with a rank or null, from which the pattern is built.
 */
import type { GuandanCard } from './GuandanCard';
import { GUANDAN_CARD_PATTERN as Kind, GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import { GuandanCardPattern } from './GuandanCardPattern';
import { type CardsByRank, groupByRank } from './groupByRank';
import {
  getCardPatternMainNumber,
  getCardPatternStraightLength,
  getPatternRank,
  getSameRankPattern,
} from './kinds';
import { straightWindows } from './straights';

const isJoker = (card: GuandanCard) => card.getActualRank() >= Rank.BLACKJOKER;

/**
 * One reading of the cards as they were played; wild cards count as whatever is missing. The order of the cards
 * matters only for two pairs with a wild: the first pair becomes the triple.
 */
export function recognizeFixedCards(cards: GuandanCard[], levelRank: Rank): GuandanCardPattern {
  if (cards.length === 0) return new GuandanCardPattern({ pattern: Kind.EMPTY });
  const naturals = cards.filter((card) => !card.isWildFlag());
  const wildCount = cards.length - naturals.length;
  const play = (pattern: Kind, rank: Rank) =>
    new GuandanCardPattern({
      pattern,
      mainRank: getPatternRank(pattern, rank, levelRank),
      mainActualRank: rank,
      cards,
      wildCount,
    });

  // Has to come before the check for one rank, which four jokers of two ranks would fail.
  if (cards.length === 4 && cards.every(isJoker)) return play(Kind.BOMB_JOKER, Rank.REDJOKER);

  const ranks = groupByRank(naturals, false);
  // With wild cards alone there is no group, and they count as level cards: 7♥ 7♥ is a pair of the
  // level.
  const [rank = levelRank] = ranks.keys();
  const isOneRank = ranks.size <= 1 && !(wildCount > 0 && naturals.some(isJoker));
  const sameRankKind = isOneRank ? getSameRankPattern(cards.length) : Kind.OTHER;
  if (sameRankKind !== Kind.OTHER) return play(sameRankKind, rank);

  if (cards.length === 5) {
    const triple = findTripleWithPair(ranks, wildCount);
    // Compared with null because the rank of the two is 0.
    if (triple !== null) return play(Kind.TRIPLE_CARRY_PAIR, triple);
    // Wild cards are left out, so 7♥ doesn't spoil a flush of spades.
    const suits = new Set(naturals.map((card) => card.getActualSuit()));
    const top = findStraight(Kind.SINGLE_STRAIGHT, ranks, cards.length);
    if (top !== null) return play(suits.size === 1 ? Kind.STRAIGHT_FLUSH : Kind.SINGLE_STRAIGHT, top);
  }
  // Six cards can fit both kinds; 3 3 4 4 with two wild cards becomes the double straight.
  for (const kind of [Kind.DOUBLE_STRAIGHT, Kind.TRIPLE_STRAIGHT]) {
    const top = findStraight(kind, ranks, cards.length);
    if (top !== null) return play(kind, top);
  }
  return new GuandanCardPattern({ cards, wildCount });
}

/** The rank of the triple. Wild cards never join a joker. */
function findTripleWithPair(ranks: CardsByRank, wildCount: number): Rank | null {
  if (ranks.size !== 2) return null;
  // The sort is stable, so of two equally long groups the earlier one stays first.
  const [triple] = [...ranks]
    .filter(([rank]) => rank < Rank.BLACKJOKER)
    .sort(([, a], [, b]) => b.length - a.length);
  const pair = [...ranks].find((group) => group[0] !== triple?.[0]);
  if (!triple || !pair) return null;
  const missingInPair = Math.max(0, 2 - pair[1].length);
  if (missingInPair > 0 && pair[0] >= Rank.BLACKJOKER) return null;
  // For 5 5 5 5 6 the triple lacks max(0, -1) = 0 and the pair 1, too many without a wild card.
  // Unclamped, the surplus five would cancel the missing six.
  return Math.max(0, 3 - triple[1].length) + missingInPair <= wildCount ? triple[0] : null;
}

/** The lowest top rank at which the naturals fit, the wild cards filling the gaps. */
function findStraight(kind: Kind, ranks: CardsByRank, cardCount: number): Rank | null {
  const size = getCardPatternMainNumber(kind);
  const length = getCardPatternStraightLength(kind);
  if (cardCount !== size * length) return null;
  const runs = straightWindows(length);
  // The card count already matches, so if no group exceeds its size, the wild cards fill the gaps
  // exactly.
  const run = runs.find((window) =>
    [...ranks].every(([rank, group]) => window.includes(rank) && group.length <= size),
  );
  return run?.at(-1) ?? null;
}
