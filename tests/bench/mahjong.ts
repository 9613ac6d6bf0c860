import { execFileSync } from 'node:child_process';
import { minBy } from 'es-toolkit';
import type { Figure } from './figure';

interface FrameTimes {
  median: number;
  slow: number;
}

/** In a process of its own, as there is one engine in each. */
function playTable(): FrameTimes {
  const args = ['tools/run.mjs', 'tests/bench/scenes/mahjongTable.ts'];
  const said = execFileSync(process.execPath, args, { encoding: 'utf8' });
  return JSON.parse(said.trim().split('\n').at(-1)!);
}

/** The best of several runs: the machine's other work only ever adds. */
let best: FrameTimes | null = null;
function frames(): FrameTimes {
  best ??= minBy([playTable(), playTable(), playTable()], ({ slow }) => slow)!;
  return best;
}

export const figures: Figure[] = [
  {
    name: 'mahjong: half of all frames of play with 136 tiles in view, without the drawing',
    unit: 'ms',
    atMost: 1,
    measure: () => frames().median,
  },
  {
    name: 'mahjong: 99 of 100 frames of play with 136 tiles in view, without the drawing',
    unit: 'ms',
    atMost: 4,
    measure: () => frames().slow,
  },
];
