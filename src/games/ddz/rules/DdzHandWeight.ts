import { without } from '../../../cards/without';
import { countByPoint, isJoker, MAX_SEQ, TWO } from './points';

/** How hard a hand is to play out: lower is better, the weight first, then the number of single cards. */
export interface HandRating {
  weight: number;
  single: number;
}

export const compareRatings = (a: HandRating, b: HandRating) => a.weight - b.weight || a.single - b.single;

/** Both in one number, whose order is that of the rating. A hand has fewer than 32 single cards. */
const cost = (weight: number, single = 0) => weight * 32 + single;

/** By the number of cards of one point. */
const groupCosts = [0, cost(10, 1), cost(10), cost(0), cost(-20)];
const ROCKET = cost(-20);
const LONE_JOKER = cost(4, 1);

/** A chain costs the same whatever its length. */
const chains = [
  { width: 1, shortest: 5, cost: cost(20) },
  { width: 2, shortest: 3, cost: cost(10) },
  { width: 3, shortest: 2, cost: cost(-10) },
];

/** The cheapest way to split the points from `from` to the ace into groups and chains. */
function split(counts: number[], from: number): number {
  let low = from;
  while (low <= MAX_SEQ && !counts[low]) low++;
  if (low > MAX_SEQ) return 0;

  const held = counts[low]!;
  counts[low] = 0;
  let best = groupCosts[held]! + split(counts, low + 1);
  counts[low] = held;

  for (const chain of chains) {
    let end = low;
    while (end <= MAX_SEQ && counts[end]! >= chain.width) {
      counts[end]! -= chain.width;
      end++;
      if (end - low >= chain.shortest) best = Math.min(best, chain.cost + split(counts, low));
    }
    while (end > low) counts[--end]! += chain.width;
  }
  return best;
}

export class DdzHandWeight {
  static calc(cards: readonly number[]): HandRating {
    const counts = countByPoint(cards);
    const jokers = cards.filter(isJoker).length;
    const total =
      groupCosts[counts[TWO]!]! + (jokers === 2 ? ROCKET : jokers * LONE_JOKER) + split(counts, 3);
    const weight = Math.floor(total / 32);
    return { weight, single: total - weight * 32 };
  }

  static calcAfterPlay(hand: readonly number[], played: readonly number[]): HandRating {
    return DdzHandWeight.calc(without(hand, played));
  }
}
