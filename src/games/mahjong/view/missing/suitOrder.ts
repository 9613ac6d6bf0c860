import { range } from 'es-toolkit';
import type { Hand } from '../../state/Hand';

export const numberSuits = range(3);

/** From the left: the last is what the hand can best do without. */
export function suitOrder(hand: Hand): readonly number[] {
  const worth = hand.getColorValue();
  return [...numberSuits].sort((a, b) => worth[b]! - worth[a]!);
}

/** For rule sets that suggest a suit: it stands last, the one with most tiles first. */
export function getNewSequence(counts: readonly number[], suggested?: number): number[] {
  const last = suggested ?? counts.indexOf(Math.min(...counts));
  const first = counts.indexOf(Math.max(...counts));
  return [first, numberSuits.find((suit) => suit !== first && suit !== last)!, last];
}
