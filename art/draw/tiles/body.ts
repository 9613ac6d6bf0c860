import { add, type Camera, type Point, scale, type Vector } from './camera';

/** Where a tile is and how it's turned: `right` and `up` as its reader sees the face, `out` points out of the face. */
export interface Pose {
  /** Middle of the back. */
  at: Vector;
  right: Vector;
  up: Vector;
  out: Vector;
  /** Against a tile of the hands. */
  size?: number;
  /** Own melds are drawn thicker. */
  depth?: number;
}

/** A colour in the light and in the shade. */
export interface Material {
  lit: readonly [r: number, g: number, b: number];
  dim: readonly [r: number, g: number, b: number];
}

export const tile = { width: 1, height: 1.34, depth: 0.62 };
const ivory: Material = { lit: [255, 251, 239], dim: [196, 176, 142] };
/** The part of the depth that has the colour of the back. */
const BACK = 0.4;
const CORNER = 0.1;
/** Points of each rounded corner. */
const STEPS = 3;

/** The lamp hangs over the middle, a little towards the viewer: pictures can be mirrored. */
const lamp: Vector = [0, -0.42, 0.91];

function shade({ lit, dim }: Material, normal: Vector, boost = 0): string {
  const light = normal[0] * lamp[0] + normal[1] * lamp[1] + normal[2] * lamp[2];
  const k = Math.min(1.05, Math.max(0, 0.12 + 0.98 * light) + boost);
  const parts = lit.map((value, i) => Math.round(Math.min(255, dim[i]! + (value - dim[i]!) * k)));
  return `#${parts.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
}

/** A rectangle with round corners, as points around its middle, counter-clockwise. */
function outline(width: number, height: number, corner: number): Point[] {
  return [0, 1, 2, 3].flatMap((quarter) => {
    const x = (width / 2 - corner) * (quarter % 3 === 0 ? 1 : -1);
    const y = (height / 2 - corner) * (quarter < 2 ? 1 : -1);
    return Array.from({ length: STEPS + 1 }, (_, i): Point => {
      const angle = ((quarter + i / STEPS) * Math.PI) / 2;
      return [x + Math.cos(angle) * corner, y + Math.sin(angle) * corner];
    });
  });
}

const round = (value: number) => Math.round(value * 10) / 10;
export const path = (points: readonly Point[]) =>
  `M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}Z`;
/** Negative for what faces the viewer. */
const area = (points: readonly Point[]) =>
  points.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = points[(i + 1) % points.length]!;
    return sum + x * nextY - nextX * y;
  }, 0);

/** Middle of the face. */
export const faceMiddle = ({ at, out, depth = tile.depth, size = 1 }: Pose) => add(at, out, depth * size);

/** The same tile upside down. */
export const turnedOver = (pose: Pose): Pose => ({
  ...pose,
  at: faceMiddle(pose),
  right: scale(pose.right, -1),
  out: scale(pose.out, -1),
});

/** The rectangle that a tile takes on the screen. */
export function boxOf({ at, right, up, out, depth = tile.depth, size = 1 }: Pose, see: Camera) {
  const corners = [-0.5, 0.5].flatMap((a) =>
    [-0.5, 0.5].flatMap((b) =>
      [0, 1].map((c) => {
        const place = add(add(at, right, a * tile.width * size), up, b * tile.height * size);
        return see(add(place, out, c * depth * size));
      }),
    ),
  );
  const xs = corners.map(([x]) => x);
  const ys = corners.map(([, y]) => y);
  const [left, top] = [Math.min(...xs), Math.min(...ys)];
  const [width, height] = [Math.max(...xs) - left, Math.max(...ys) - top];
  return { left, top, width, height, x: left + width / 2, y: top + height / 2 };
}

/** The body of a tile, without its face. */
export function drawBody(pose: Pose, see: Camera, back: Material): string {
  const { at, right, up, out, size = 1 } = pose;
  const depth = (pose.depth ?? tile.depth) * size;
  const edge = outline(tile.width * size * 0.985, tile.height * size * 0.985, CORNER * size);
  const place = ([a, b]: Point, c: number) => see(add(add(add(at, right, a), up, b), out, c));
  const ring = (c: number, points = edge) => points.map((point) => place(point, c));

  /** What is seen of a layer, strips of one tone together. */
  const side = (from: number, to: number, material: Material) => {
    const tones = new Map<string, string>();
    for (const [i, point] of edge.entries()) {
      const next = edge[(i + 1) % edge.length]!;
      const strip = [place(point, from), place(next, from), place(next, to), place(point, to)];
      if (area(strip) >= 0) continue;
      const [dx, dy] = [next[0] - point[0], next[1] - point[1]];
      const length = Math.hypot(dx, dy);
      const normal = add(scale(right, dy / length), up, -dx / length);
      const tone = shade(material, normal);
      tones.set(tone, (tones.get(tone) ?? '') + path(strip));
    }
    return [...tones]
      .map(([tone, strips]) => `<path d="${strips}" fill="${tone}" stroke="${tone}" stroke-width=".6"/>`)
      .join('');
  };

  const layers = [side(0, depth * BACK, back), side(depth * BACK, depth, ivory)];
  const front = ring(depth);
  if (area(front) < 0) {
    const rim = outline(tile.width * size * 0.93, tile.height * size * 0.95, CORNER * size * 0.9);
    const tone = shade(ivory, out);
    return `${layers.join('')}<path d="${path(front)}" fill="${tone}" stroke="${shade(ivory, out, -0.3)}" stroke-width=".8"/><path d="${path(ring(depth, rim))}" fill="none" stroke="#fff" stroke-opacity=".8"/>`;
  }
  const inner = outline(tile.width * size * 0.84, tile.height * size * 0.88, CORNER * size * 0.8);
  const normal = scale(out, -1);
  return `${layers.reverse().join('')}<path d="${path(ring(0).reverse())}" fill="${shade(back, normal)}" stroke="${shade(back, normal, -0.25)}" stroke-width=".8"/><path d="${path(ring(0, inner))}" fill="${shade(back, normal, 0.16)}"/>`;
}

/** How far a tile's shadow reaches below its body. */
export const SHADOW = 5;

/** It may only fall towards the viewer: sideways it would darken the neighbours. */
export function drawShadow(pose: Pose, see: Camera): string {
  const { left, top, width, height } = boxOf(pose, see);
  const strip = (reach: number, inset: number) =>
    `<rect x="${round(left + inset)}" y="${round(top + height - 14)}" width="${round(width - 2 * inset)}" height="${14 + reach}" rx="${4 + reach / 2}"/>`;
  return `<g fill="#04201c" opacity=".2">${strip(SHADOW, 1)}${strip(3.5, 0)}${strip(2, 0)}</g>`;
}
