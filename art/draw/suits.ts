/*
 * Draws suit symbols as SVG paths and decides their colour. `drawSuit` fits a shape from its
 * square of 80 to the wanted size and place; without a `fill` it takes the gradient that
 * `suitPaint` picks through `isRed`. That is a reference, so the picture also needs the gradient's
 * definition.
 */
import { paint } from './paints';

export type Suit = 'spade' | 'heart' | 'club' | 'diamond';

export const suits: readonly Suit[] = ['diamond', 'club', 'heart', 'spade'];

/** In a square of 80. */
const shapes: Record<Suit, string> = {
  heart:
    'M40 75C17 57 5 43 5 27C5 14 14 6 24 6C31 6 37 10 40 17C43 10 49 6 56 6C66 6 75 14 75 27C75 43 63 57 40 75Z',
  spade:
    'M40 3C54 23 75 33 75 51C75 62 67 69 58 69C51 69 46 66 43 61C44 68 48 73 54 77H26C32 73 36 68 37 61C34 66 29 69 22 69C13 69 5 62 5 51C5 33 26 23 40 3Z',
  diamond: 'M40 3C49 18 59 30 70 40C59 50 49 62 40 77C31 62 21 50 10 40C21 30 31 18 40 3Z',
  club: 'M40 4C50 4 58 12 58 22C58 27 56 31 53 34C55 33 57 33 59 33C69 33 76 40 76 50C76 60 69 67 59 67C52 67 46 64 43 59C44 67 48 73 54 77H26C32 73 36 67 37 59C34 64 28 67 21 67C11 67 4 60 4 50C4 40 11 33 21 33C23 33 25 33 27 34C24 31 22 27 22 22C22 12 30 4 40 4Z',
};

export const isRed = (suit: Suit) => suit === 'heart' || suit === 'diamond';

export const suitPaint = (suit: Suit) => (isRed(suit) ? paint.suitRed : paint.suitBlack);

/** A suit symbol, `size` wide and high, its centre at (x, y). */
export function drawSuit(suit: Suit, x: number, y: number, size: number, fill = suitPaint(suit)): string {
  const scale = size / 80;
  // The move isn't scaled, as it stands before `scale`. Size 40 at (100, 50) moves by (80, 30),
  // and the shape's middle, 40 × 0.5 = 20 further, lands on (100, 50).
  return `<path d="${shapes[suit]}" transform="translate(${x - size / 2} ${y - size / 2}) scale(${scale})" fill="${fill}"/>`;
}
