export interface Size {
  width: number;
  height: number;
}

export interface Place<T> {
  item: T;
  x: number;
  y: number;
}

/** Free space between neighbours, so that a scaled picture never shows the one beside it. */
const GAP = 2;

/** A level part of the line up to which the sheet is filled. */
interface Ledge {
  x: number;
  y: number;
  width: number;
}

/** Lays the items out on a sheet that is about as wide as high: the highest first, each as far up as it fits. */
export function pack<T extends Size>(items: readonly T[]): Size & { places: Place<T>[] } {
  const area = items.reduce((sum, item) => sum + (item.width + GAP) * (item.height + GAP), 0);
  const limit = Math.max(...items.map((item) => item.width + GAP), Math.ceil(Math.sqrt(area) * 1.04));
  let line: Ledge[] = [{ x: 0, y: 0, width: limit }];
  const places = [...items]
    .sort((a, b) => b.height - a.height || b.width - a.width)
    .map((item) => {
      const width = item.width + GAP;
      const spots = line
        .filter(({ x }) => x + width <= limit)
        .map(({ x }) => ({ x, y: restingLevel(line, x, width) }));
      const spot = spots.reduce((best, next) => (next.y < best.y ? next : best));
      line = raise(line, spot.x, width, spot.y + item.height + GAP);
      return { item, ...spot };
    });
  return {
    width: Math.max(...places.map(({ item, x }) => x + item.width)),
    height: Math.max(...places.map(({ item, y }) => y + item.height)),
    places,
  };
}

const restingLevel = (line: Ledge[], x: number, width: number) =>
  Math.max(...line.filter((ledge) => ledge.x < x + width && ledge.x + ledge.width > x).map(({ y }) => y));

/** The line after the stretch from `x` on was filled down to `y`. */
function raise(line: Ledge[], x: number, width: number, y: number): Ledge[] {
  const end = x + width;
  const rest = line.flatMap((ledge) => {
    const ledgeEnd = ledge.x + ledge.width;
    if (ledge.x >= end || ledgeEnd <= x) return [ledge];
    return ledgeEnd > end ? [{ x: end, y: ledge.y, width: ledgeEnd - end }] : [];
  });
  return [...rest, { x, y, width }].sort((a, b) => a.x - b.x);
}
