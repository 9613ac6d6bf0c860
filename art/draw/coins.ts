import { color } from '../theme';

/** Where each stack stands, and how many coins it has; the front ones come last. */
const piles: [x: number, y: number, count: number][][] = [
  [[0, 20, 3]],
  [
    [-22, 16, 4],
    [24, 22, 2],
  ],
  [
    [0, 4, 6],
    [-32, 20, 4],
    [34, 22, 3],
  ],
  [
    [-20, 2, 7],
    [26, 4, 6],
    [-50, 22, 4],
    [2, 24, 4],
    [52, 24, 3],
  ],
  [
    [0, -8, 9],
    [-40, 0, 7],
    [40, 2, 7],
    [-68, 24, 4],
    [-20, 28, 4],
    [26, 28, 4],
    [70, 26, 3],
  ],
];

function drawStack(x: number, y: number, count: number): string {
  const coins = Array.from({ length: count }, (_, i) => {
    const top = y - i * 9;
    const face = i === count - 1 ? '#ffe08a' : '#f4b13c';
    return `<path d="M${x - 24} ${top}V${top + 8}A24 9 0 0 0 ${x + 24} ${top + 8}V${top}Z" fill="#f0a63a" stroke="#a65f14" stroke-width="1.4"/><ellipse cx="${x}" cy="${top}" rx="24" ry="9" fill="${face}" stroke="#b86f18" stroke-width="1.2"/>`;
  });
  const hole = `<rect x="${x - 5}" y="${y - (count - 1) * 9 - 3}" width="10" height="6" rx="1" fill="#b86f18"/>`;
  return coins.join('') + hole;
}

/** Stacks of coins around (0, 0), from 1, a few, to 5, a heap 190 wide. */
export const drawCoins = (level: number): string =>
  `<ellipse cy="36" rx="${28 + level * 12}" ry="11" fill="${color.night}" opacity=".2"/>${piles[level - 1]!.map((stack) => drawStack(...stack)).join('')}`;
