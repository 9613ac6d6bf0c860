import { range } from 'es-toolkit';
import { GameType } from '../../../../core/defs/GameDef';
import type { Hand } from '../../state/Hand';

export const numberSuits = range(3);

/** From the left: the last is what the hand can best do without. */
export function suitOrder(hand: Hand, gameType: GameType): readonly number[] {
  const suits = hand.getSortedSuit();
  if (gameType !== GameType.MJXL && hand.getSortByValue() && suits.length >= numberSuits.length)
    return suits.slice(0, numberSuits.length).reverse();
  for (const suit of numberSuits) if (!suits.includes(suit)) suits.push(suit);
  return suits;
}

/** For rule sets that suggest a suit: it stands last, the one with most tiles first. */
export function getNewSequence(counts: readonly number[], suggested?: number): number[] {
  const last = suggested ?? counts.indexOf(Math.min(...counts));
  const first = counts.indexOf(Math.max(...counts));
  return [first, numberSuits.find((suit) => suit !== first && suit !== last)!, last];
}
