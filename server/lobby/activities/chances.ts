import type { Random } from '../../../src/cards/deck';

/** One of several rows, by the hundredths in which each comes: `{ amount: 50, probability: 25 }`. */
export function pickByChance<Row extends { probability: number }>(random: Random, rows: readonly Row[]): Row {
  let left = random() * 100;
  const picked = rows.find(({ probability }) => {
    left -= probability;
    return left < 0;
  });
  return picked ?? rows.at(-1)!;
}
