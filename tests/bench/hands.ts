import { execFileSync } from 'node:child_process';
import { memoize, minBy } from 'es-toolkit';
import type { Figure } from './figure';

interface FrameTimes {
  median: number;
  slow: number;
}

const names = { ddz: 'Dou Di Zhu', guandan: 'Guandan', runfast: 'Run Fast', stare: 'Stare' };

/** Whole hands on a mounted table, in a client without a screen; the headless run tells what its frames took. */
function playHands(game: string): FrameTimes {
  const args = ['tools/play.mjs', 'hands', '--game', game, '--count', '20'];
  const said = execFileSync(process.execPath, args, { encoding: 'utf8' });
  return JSON.parse(said.trim().split('\n').at(-1)!).frame;
}

/** The best of several runs: the machine's other work only ever adds. */
const frames = memoize(
  (game: string) => minBy([playHands(game), playHands(game), playHands(game)], ({ slow }) => slow)!,
);

export const figures: Figure[] = Object.entries(names).flatMap(([game, name]): Figure[] => [
  {
    name: `${name}: half of all frames of running hands, without the drawing`,
    unit: 'ms',
    atMost: 1,
    measure: () => frames(game).median,
  },
  {
    name: `${name}: 99 of 100 frames of running hands, without the drawing`,
    unit: 'ms',
    atMost: 4,
    measure: () => frames(game).slow,
  },
]);
