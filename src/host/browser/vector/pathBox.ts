import { numbersIn } from './marks';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Numbers that follow each letter of a path. */
const counts: Record<string, number> = { M: 2, L: 2, H: 1, V: 1, Q: 4, C: 6, Z: 0 };

/** Points looked at on each curve. */
const STEPS = 12;

/** What a path covers. */
export function boxOfPath(path: string): Box {
  const xs: number[] = [];
  const ys: number[] = [];
  let [x, y] = [0, 0];
  let start = [x, y] as const;
  for (const [, letter, rest] of path.matchAll(/([a-df-z])([^a-df-z]*)/gi)) {
    let kind = letter!.toUpperCase();
    const count = counts[kind];
    if (count === undefined) throw new Error(`no gradient can follow "${letter}" in a path`);
    const [left, top] = letter === kind ? [0, 0] : [x, y];
    const numbers = numbersIn(rest!);
    while (numbers.length > 0) {
      const own = numbers.splice(0, count);
      if (kind === 'H') own.push(y - top);
      if (kind === 'V') own.unshift(x - left);
      const cornersX = [x, ...own.filter((_, i) => i % 2 === 0).map((value) => value + left)];
      const cornersY = [y, ...own.filter((_, i) => i % 2 === 1).map((value) => value + top)];
      const steps = kind === 'Q' || kind === 'C' ? STEPS : 1;
      for (let step = 1; step <= steps; step++) {
        xs.push(onCurve(cornersX, step / steps));
        ys.push(onCurve(cornersY, step / steps));
      }
      x = cornersX.at(-1)!;
      y = cornersY.at(-1)!;
      if (kind !== 'M') continue;
      start = [x, y];
      kind = 'L'; // for further corners
    }
    if (kind === 'Z') [x, y] = start;
  }
  const [minX, minY] = [Math.min(...xs), Math.min(...ys)];
  return { x: minX, y: minY, width: Math.max(...xs) - minX, height: Math.max(...ys) - minY };
}

/** One coordinate of a point on the curve through such corners, at a share of the way. */
function onCurve(corners: number[], share: number): number {
  if (corners.length === 1) return corners[0]!;
  const between = corners.slice(1).map((next, i) => corners[i]! + (next - corners[i]!) * share);
  return onCurve(between, share);
}
