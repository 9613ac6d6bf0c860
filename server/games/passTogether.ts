import { range } from 'es-toolkit';
import type { Hand } from './Game';

/** Behind a play: all others in their order, where the server tells it at once that none of them can beat it. */
export function passTogether(
  { habits }: Hand,
  hands: readonly number[][],
  seat: number,
  canBeat: (handCards: readonly number[]) => boolean,
): number[] {
  const others = range(1, hands.length).map((steps) => (seat + steps) % hands.length);
  return habits.passesTogether && !others.some((other) => canBeat(hands[other]!)) ? others : [];
}
