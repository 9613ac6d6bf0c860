import { countBy, uniq } from 'es-toolkit';

const GANG = 16;
const TRIPLET = 8;
const PAIR = 4;
const RUN = 4.5;
const TWO_IN_A_ROW = 2.5;

/** What the tiles of one suit are worth to a hand, by their ranks. A suit that is worth little is given up first. */
export function checkTileValue(ranks: readonly number[]): number {
  const counts = countBy(ranks, (rank) => rank);
  const sets = Object.values(counts).map((count) => [0, 0, PAIR, TRIPLET, GANG][count] ?? TRIPLET);
  const singles = uniq(ranks)
    .filter((rank) => counts[rank] === 1)
    .sort((a, b) => a - b);
  const runs = takeRuns(singles, 3);
  const pairs = takeRuns(singles, 2, ([low, high]) => low === 0 || high === 8);
  const length = Math.min(8, Math.max(0, 2 * (ranks.length - 6)));
  const sum = sets.reduce((total, value) => total + value, 0);
  return length + sum + runs * RUN + pairs * TWO_IN_A_ROW + singles.length + ranks.length / 100;
}

/** Takes neighbours out of the sorted ranks, the lowest first. Gives how many groups there were. */
function takeRuns(ranks: number[], length: number, isUseless = (_: number[]) => false): number {
  let count = 0;
  for (let at = 0; at + length <= ranks.length; ) {
    const run = ranks.slice(at, at + length);
    if (run.at(-1)! - run[0]! !== length - 1 || isUseless(run)) {
      at++;
      continue;
    }
    ranks.splice(at, length);
    count++;
  }
  return count;
}
