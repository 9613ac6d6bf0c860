import { range, uniq } from 'es-toolkit';

/** Characters, bamboos, dots, winds and dragons, by the number of their ranks. */
const suits = [9, 9, 9, 4, 3];

/** Each kind of tile by its id, which its four copies share. */
export const kinds: readonly number[] = suits.flatMap((ranks, suit) =>
  range(ranks).map((rank) => idOf(suit, rank)),
);

export const allTiles: readonly number[] = kinds.flatMap((id) => [id, id, id, id]);

export function idOf(suit: number, rank: number): number {
  return (suit << 8) | (rank << 4) | 1;
}

/** The tile `steps` ranks higher; undefined beyond the ends and for honours, which make no runs. */
export function neighbour(id: number, steps: number): number | undefined {
  const [suit, rank] = [id >> 8, ((id >> 4) & 15) + steps];
  return suit <= 2 && rank >= 0 && rank < 9 ? idOf(suit, rank) : undefined;
}

export const countOf = (tiles: readonly number[], id: number): number =>
  tiles.filter((tile) => tile === id).length;

/** Sets that a hand needs beside its pair. */
const SETS = 4;

/** By whether a pair is set apart and by the number of sets: how many sets are begun beside them; -1 for can't be. */
type Split = number[][];
const nothing = (): Split => [0, 1].map(() => range(SETS + 1).map(() => -1));

/** The ways to split the tiles of one suit, by the number of each. */
const splits = new Map<string, Split>();

function splitSuit(counts: number[], hasRuns: boolean): Split {
  const key = `${hasRuns}${counts}`;
  const known = splits.get(key);
  if (known) return known;
  const best = nothing();
  const visit = (from: number, pair: number, sets: number, begun: number): void => {
    const at = counts.findIndex((count, rank) => rank >= from && count > 0);
    if (at < 0) {
      if (sets <= SETS) best[pair]![sets] = Math.max(best[pair]![sets]!, begun);
      return;
    }
    const take = (ranks: number[], then: () => void) => {
      for (const rank of ranks) counts[rank]!--;
      if (ranks.every((rank) => counts[rank]! >= 0)) then();
      for (const rank of ranks) counts[rank]!++;
    };
    take([at, at, at], () => visit(at, pair, sets + 1, begun));
    take([at, at], () => visit(at, pair, sets, begun + 1));
    if (pair === 0) take([at, at], () => visit(at, 1, sets, begun));
    if (hasRuns) {
      take([at, at + 1, at + 2], () => visit(at, pair, sets + 1, begun));
      take([at, at + 1], () => visit(at, pair, sets, begun + 1));
      take([at, at + 2], () => visit(at, pair, sets, begun + 1));
    }
    take([at], () => visit(at, pair, sets, begun));
  };
  visit(0, 0, 0, 0);
  splits.set(key, best);
  return best;
}

function join(a: Split, b: Split): Split {
  const both = nothing();
  for (const pairA of [0, 1]) {
    for (const pairB of pairA ? [0] : [0, 1]) {
      for (let setsA = 0; setsA <= SETS; setsA++) {
        for (let setsB = 0; setsA + setsB <= SETS; setsB++) {
          const [begunA, begunB] = [a[pairA]![setsA]!, b[pairB]![setsB]!];
          const row = both[pairA + pairB]!;
          if (begunA >= 0 && begunB >= 0) row[setsA + setsB] = Math.max(row[setsA + setsB]!, begunA + begunB);
        }
      }
    }
  }
  return both;
}

/** How many tiles a hand is away from waiting for its last one: 0 when it waits, -1 when it has won. */
export function distance(tiles: readonly number[], melds: number): number {
  const counts = suits.map((ranks) => range(ranks).map(() => 0));
  for (const id of tiles) counts[id >> 8]![(id >> 4) & 15]!++;
  const split = counts.map((suit, index) => splitSuit(suit, index <= 2)).reduce(join);
  const needed = SETS - melds;
  let least = 2 * needed;
  split.forEach((row, pair) => {
    row.forEach((begun, sets) => {
      if (begun < 0 || sets > needed) return;
      least = Math.min(least, 2 * (needed - sets) - Math.min(begun, needed - sets) - pair);
    });
  });
  return least;
}

/** The tiles that would complete a hand between its turns. */
export function waitsOf(tiles: readonly number[], melds: number): number[] {
  if (distance(tiles, melds) !== 0) return [];
  return kinds.filter((id) => countOf(tiles, id) < 4 && distance([...tiles, id], melds) === -1);
}

export const without = (tiles: readonly number[], ids: readonly number[]): number[] => {
  const rest = [...tiles];
  for (const id of ids) rest.splice(rest.indexOf(id), 1);
  return rest;
};

/** By the discard that makes a hand wait, what it would wait for. */
export function readyDiscards(tiles: readonly number[], melds: number): Map<number, number[]> {
  if (distance(tiles, melds) > 0) return new Map();
  const waits = uniq(tiles).map((id) => [id, waitsOf(without(tiles, [id]), melds)] as const);
  return new Map(waits.filter(([, ids]) => ids.length > 0));
}
