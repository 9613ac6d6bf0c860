import { GuandanCardView } from '../cards/GuandanCardView';

// Where the cards of the hand stand, in units from the lower left corner of its layer.

/** Between the middles of two columns, where there is room. */
const WIDEST_GAP = 102;
/** The first and the last column together stay so far from the layer's sides. */
const MARGINS = 240 + WIDEST_GAP;
const LOWEST = 58 + GuandanCardView.HEIGHT / 2;
const ROW_GAP = 42;
/** Higher columns close up, so that none is higher than one of five. */
const HIGHEST = 4 * ROW_GAP;

export function columnX(column: number, columns: number, width: number): number {
  const gap = columns > 1 ? Math.min((width - MARGINS) / (columns - 1), WIDEST_GAP) : 0;
  return width / 2 + (column - (columns - 1) / 2) * gap;
}

/** Counted from the lowest card. */
export function rowY(row: number, rows: number): number {
  return LOWEST + row * Math.min(ROW_GAP, HIGHEST / Math.max(1, rows - 1));
}

/** Each column covers the one to its left, and each card the ones above it. */
export const depth = (column: number, row: number): number => 10 * column + 10 - row;
