import { GuandanCardView } from '../cards/GuandanCardView';

// Where the cards of the hand stand, in units from the lower left corner of its layer.

/** Between the middles of two columns, where there is room. */
const WIDEST_GAP = 102;
/** The first and the last column together stay so far from the layer's sides. */
const MARGINS = 240 + WIDEST_GAP;
export const LOWEST = 66 + GuandanCardView.HEIGHT / 2;
export const ROW_GAP = 40;
/** Higher columns close up, so that none is higher than one of five. */
const HIGHEST = 4 * ROW_GAP;

export function columnX(column: number, columns: number, width: number): number {
  const gap = columns > 1 ? Math.min((width - MARGINS) / (columns - 1), WIDEST_GAP) : 0;
  return width / 2 + (column - (columns - 1) / 2) * gap;
}

/**
 * Of a column's cards, counted from the lowest. In a higher column the lowest of each rank keeps its strip, so that every
 * rank can be read, and the others share the rest.
 */
export function rowsY(ranks: readonly number[]): number[] {
  const isLowest = ranks.map((rank, row) => row > 0 && rank !== ranks[row - 1]);
  const kept = isLowest.filter(Boolean).length;
  const others = ranks.length - 1 - kept;
  const rest = Math.min(ROW_GAP, (HIGHEST - kept * ROW_GAP) / Math.max(1, others));
  let y = LOWEST;
  return isLowest.map((isKept, row) => {
    if (row > 0) y += isKept ? ROW_GAP : rest;
    return y;
  });
}

/** Each column covers the one to its left, and each card the ones above it. */
export const depth = (column: number, row: number): number => 10 * column + 10 - row;
