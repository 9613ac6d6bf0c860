/** By the drawn rank (from 0): ranks held once with it and ranks that are missing, to fill the one gap of a run. */
export const gapsFilled: readonly (readonly { once: readonly number[]; absent: readonly number[] }[])[] = [
  [],
  [{ once: [0, 2], absent: [3] }],
  [
    { once: [0, 1], absent: [3] },
    { once: [1, 3], absent: [0, 4] },
  ],
  [{ once: [2, 4], absent: [1, 5] }],
  [{ once: [3, 5], absent: [2, 6] }],
  [{ once: [4, 6], absent: [3, 7] }],
  [
    { once: [7, 8], absent: [5] },
    { once: [5, 7], absent: [4, 8] },
  ],
  [{ once: [6, 8], absent: [5] }],
  [],
];
