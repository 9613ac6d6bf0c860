import { CardCodec } from '../../../cards/CardCodec';

/** The ace is the highest point of any chain. */
export const MAX_SEQ = 14;
export const TWO = 15;
export const SMALL_JOKER = 16;
export const BIG_JOKER = 17;

/** How many cards each comparison point holds, indexed by it. */
export function countByPoint(cards: readonly number[]): number[] {
  const counts: number[] = new Array(BIG_JOKER + 1).fill(0);
  for (const card of cards) counts[CardCodec.point(card)]!++;
  return counts;
}

export const isJoker = (card: number) => CardCodec.suit(card) === CardCodec.SUIT_JOKER;

/** The first `width` cards of each of `length` points up to `top`, in the order of the list. */
export function takeRun(cards: readonly number[], width: number, length: number, top: number): number[] {
  const taken: number[] = new Array(BIG_JOKER + 1).fill(0);
  return cards.filter((card) => {
    const point = CardCodec.point(card);
    return point <= top && point > top - length && ++taken[point]! <= width;
  });
}
