import { range } from 'es-toolkit';
import { CardCodec, CardPoint, CardSuit } from './CardCodec';

const { Diamond, Club, Heart, Spade, Joker } = CardSuit;

/** The 52 cards without jokers, suit by suit. */
export const plainCards: readonly number[] = [Diamond, Club, Heart, Spade].flatMap((suit) =>
  range(CardPoint.P2, CardPoint.A + 1).map((point) => CardCodec.encode(suit, point)),
);

/** The small one and the big one. */
export const jokers: readonly number[] = [CardPoint.JokerSmall, CardPoint.JokerBig].map((point) =>
  CardCodec.encode(Joker, point),
);

/** A number source like `Math.random`, the same for the same seed. */
export type Random = () => number;

export function seededRandom(seed: number): Random {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** A shuffled copy. */
export function shuffled<T>(list: readonly T[], random: Random): T[] {
  const copy = [...list];
  for (let i = copy.length - 1; i > 0; i--) {
    const j = Math.floor(random() * (i + 1));
    [copy[i], copy[j]] = [copy[j]!, copy[i]!];
  }
  return copy;
}
