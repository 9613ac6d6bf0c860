export type Point = [x: number, y: number];
/** On the table: x to the right, y away from the viewer, z up. One unit is the width of a tile. */
export type Vector = [x: number, y: number, z: number];

export const add = (a: Vector, b: Vector, k = 1): Vector => [
  a[0] + b[0] * k,
  a[1] + b[1] * k,
  a[2] + b[2] * k,
];
export const scale = ([x, y, z]: Vector, k: number): Vector => [x * k, y * k, z * k];
export const up: Vector = [0, 0, 1];
export const away: Vector = [0, 1, 0];
export const across: Vector = [1, 0, 0];

/** From the table to the screen, 1280 x 720 with y down. */
export type Camera = (point: Vector) => Point;

interface Lens {
  /** Looks down by this angle, in degrees. */
  tilt: number;
  /** From the eye to the middle of the table. */
  distance: number;
  zoom: number;
  /** Where that middle lies on the screen. */
  middle: Point;
}

function camera({ tilt, distance, zoom, middle }: Lens): Camera {
  const sin = Math.sin((tilt * Math.PI) / 180);
  const cos = Math.cos((tilt * Math.PI) / 180);
  return ([x, y, z]) => {
    const size = zoom / (distance + y * cos - z * sin);
    return [middle[0] + x * size, middle[1] - (y * sin + z * cos) * size];
  };
}

/** Everything on the cloth is seen by this one, so sizes, slants and overlaps agree by themselves. */
export const tableCamera = camera({ tilt: 35.7, distance: 51.35, zoom: 2437, middle: [640, 360] });

/** The own melds lie nearer and are seen more from above. */
export const OWN_LYING = 67;
export const meldCamera = camera({ tilt: 42, distance: 39, zoom: 39 * OWN_LYING, middle: [640, 654] });

/** The own hand stands right under the eye: no perspective. */
const handCamera = camera({ tilt: 50, distance: 4000, zoom: 4000 * 85.5, middle: [0, 0] });
export const handCameraAt = ([x, y]: Point): Camera => {
  return (point) => {
    const [dx, dy] = handCamera(point);
    return [x + dx, y + dy];
  };
};
