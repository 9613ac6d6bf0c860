/** The stretches of neighbours that pass the test. */
export function runsOf<T>(list: readonly T[], test: (item: T) => boolean): T[][] {
  const runs: T[][] = [[]];
  for (const item of list) {
    if (test(item)) runs.at(-1)!.push(item);
    else runs.push([]);
  }
  return runs.filter((run) => run.length > 0);
}
