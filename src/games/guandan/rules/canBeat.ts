import { getComparablePatterns } from './beatOrder';
import { byRank } from './byRank';
import type { GuandanCard } from './GuandanCard';
import {
  GUANDAN_VALID_RANK,
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
} from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { getCardPatternMainNumber, getCardPatternStraightLength, getPatternRank } from './kinds';
import { straightWindows, topOf } from './straights';

const singleRanks = GUANDAN_VALID_RANK.map((rank) => [rank]);

/**
 * Whether any play of these cards beats the target: the one answer to that question. It counts cards instead of
 * building plays, so it takes microseconds.
 */
export function canBeat(cards: readonly GuandanCard[], target: GuandanCardPattern, levelRank: Rank): boolean {
  const naturals = cards.filter((card) => !card.isWildFlag());
  const wildCount = cards.length - naturals.length;
  const hand = new NaturalCards(naturals);
  return getComparablePatterns(target.getPattern()).some((kind) => {
    const bar = kind === target.getPattern() ? target.getMainRank() : Rank.INVALID;
    return mainRanksOf(kind).some(
      (ranks) =>
        getPatternRank(kind, topOf(ranks), levelRank) > bar &&
        hand.lackingFor(kind, ranks, levelRank) <= wildCount,
    );
  });
}

function mainRanksOf(kind: Kind): readonly (readonly Rank[])[] {
  if (kind === Kind.SINGLE || kind === Kind.PAIR) return singleRanks;
  if (kind === Kind.BOMB_JOKER) return [[Rank.BLACKJOKER, Rank.REDJOKER]];
  return straightWindows(getCardPatternStraightLength(kind));
}

class NaturalCards {
  private readonly ids = new Set<number>();
  private readonly counts = byRank(() => 0);

  constructor(cards: readonly GuandanCard[]) {
    for (const card of cards) {
      this.ids.add(card.getActualId());
      this.counts[card.getActualRank()]++;
    }
  }

  /** How many wild cards it takes to form a play of these main ranks. */
  lackingFor(kind: Kind, ranks: readonly Rank[], levelRank: Rank): number {
    if (kind === Kind.STRAIGHT_FLUSH) {
      const lackingIn = (suit: number) => ranks.filter((rank) => !this.ids.has(13 * suit + rank)).length;
      return Math.min(...[0, 1, 2, 3].map(lackingIn));
    }
    const rank = topOf(ranks);
    // Wild cards alone are nothing but level cards.
    if (kind <= Kind.PAIR && this.counts[rank] === 0 && rank !== levelRank) return Number.POSITIVE_INFINITY;
    const size = getCardPatternMainNumber(kind);
    const lacking = ranks.reduce((sum, each) => sum + this.lacking(each, size), 0);
    if (kind !== Kind.TRIPLE_CARRY_PAIR) return lacking;
    const pairRanks = GUANDAN_VALID_RANK.filter((other) => other !== rank);
    return lacking + Math.min(...pairRanks.map((other) => this.lacking(other, 2)));
  }

  /** No wild card stands for a joker. */
  private lacking(rank: Rank, size: number): number {
    const missing = Math.max(0, size - this.counts[rank]);
    return missing > 0 && rank >= Rank.BLACKJOKER ? Number.POSITIVE_INFINITY : missing;
  }
}
