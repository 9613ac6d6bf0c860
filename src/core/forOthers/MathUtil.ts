import { type Vector2, vec2 } from './Vector2';

export { clamp } from 'es-toolkit';

export const EPSILON = 0.0001;

/** Cannon seats on a screen of 1280 x 720 whose y grows downwards: 0 and 1 at its lower edge. */
export const CannonPosList: readonly Vector2[] = [vec2(310, 720), vec2(970, 720), vec2(970, 0), vec2(310, 0)];
export const FireCenterHeight = 48;
/** From a cannon's centre to where its bullets start. */
export const PaoTongLength = 70;

/** A whole number from `min` to `max`, both included. */
export const random = (min: number, max: number): number => Math.floor(Math.random() * (max + 1 - min) + min);

// Angles are in degrees from here on, unless named otherwise.

/** By a rounded factor: half a turn gives 3.13992. */
export const deg2Rad = (degrees: number): number => 0.017444 * degrees;
export const rad2Deg = (radians: number): number => 57.29578 * radians;

/** A negative or fractional count of digits changes nothing. */
export function floor_fix(value: number, digits: number): number {
  if (digits < 0 || !Number.isInteger(digits)) return value;
  return Math.round(value * 10 ** digits) / 10 ** digits;
}

export const cos_fix2 = (radians: number): number => floor_fix(Math.cos(radians), 2);
export const sin_fix2 = (radians: number): number => floor_fix(Math.sin(radians), 2);
/** Radians. */
export const arctan_fix2 = ({ x, y }: Vector2): number => floor_fix(Math.atan(y / x), 2);

export const deg2Dir = (degrees: number): Vector2 =>
  vec2(cos_fix2(deg2Rad(degrees)), sin_fix2(deg2Rad(degrees)));

export function dir2Deg(direction: Vector2): number {
  const degrees = rad2Deg(arctan_fix2(direction));
  return direction.x < 0 ? degrees + 180 * Math.sign(direction.y) : degrees;
}

/** From the screen, y downwards, to coordinates around its centre, y upwards. */
export const spos2cpos = ({ x, y }: Vector2, flip = false): Vector2 =>
  vec2(x - 640, 360 - (flip ? 720 - y : y));

export const cpos2spos = ({ x, y }: Vector2, flip = false): Vector2 =>
  vec2(x + 640, flip ? 360 + y : 360 - y);

const isLowerSeat = (seat: number) => seat === 0 || seat === 1;

export const cannon_center_position = (seat: number): Vector2 =>
  CannonPosList[seat]!.add(vec2(0, isLowerSeat(seat) ? -FireCenterHeight : FireCenterHeight));

export const bullet_born_position = (seat: number, angle: number): Vector2 =>
  cannon_center_position(seat).add(vec2(PaoTongLength, 0).rotate_by_angle(vec2(), deg2Rad(-angle)));

/** Off a wall, given the direction that the wall faces. */
export const angle_reflect = (angle: number, normal: Vector2): number =>
  Math.abs(normal.x) === 1 ? (-angle - 180) % 360 : -angle;

const maybeReflected = (angle: number, reflect: boolean) =>
  reflect ? angle_reflect(angle, vec2(0, 1)) : angle;

// From the screen's angles to those of a picture that points up, right or down.
export const sangle2cangle_Ynormal = (angle: number, reflect = false): number =>
  (270 - maybeReflected(angle, reflect)) % 360;
export const sangle2cangle_Xnormal = (angle: number, reflect = false): number =>
  -maybeReflected(angle, reflect);
export const sangle2cangle_NegYnormal = (angle: number, reflect = false): number =>
  (maybeReflected(angle, reflect) - 90) % 360;

/** Whether a seat may fire there: into the screen, and not along its edge. */
export function angle_is_valid(seat: number, angle: number): boolean {
  if (!CannonPosList[seat]) return false;
  const inwards = isLowerSeat(seat) ? -angle : angle;
  return inwards >= 1 && inwards <= 179;
}
