/*
 * Pins the rounding of the angle helpers, the firing range of the seats and the change of
 * coordinates.
 */
import { expect, test } from 'vitest';
import * as MathUtil from './MathUtil';
import { vec2 } from './Vector2';

test('angles follow the rounded factors of the cannons', () => {
  expect(MathUtil.deg2Rad(180)).toBeCloseTo(3.13992, 10);
  // The arctangent of -1 is cut to two digits, -0.79, which gives -45.264 degrees; the half turn
  // added makes 134.736.
  expect(MathUtil.dir2Deg(vec2(-1, 1))).toBeCloseTo(134.736, 3);
  expect(MathUtil.dir2Deg(vec2(-1, 0))).toBeCloseTo(0, 10);
  // `Math.round` takes halves upwards: -78.5 becomes -78.
  expect(MathUtil.floor_fix(-0.785, 2)).toBe(-0.78);
});

test('a seat fires into the screen only, and its bullets start at the barrel', () => {
  // Seat 4 has no cannon, so no angle passes.
  const valid = [0, 2, 4].map((seat) => [-90, 90, 0, 180].filter((a) => MathUtil.angle_is_valid(seat, a)));
  expect(valid).toEqual([[-90], [90], []]);
  // The centre lies at (310, 720 - 48), and the barrel adds 70 to x.
  const born = MathUtil.bullet_born_position(0, 0);
  expect([born.x, born.y]).toEqual([380, 672]);
});

test('screen and centred places turn into each other', () => {
  for (const flip of [false, true]) {
    const place = MathUtil.spos2cpos(vec2(100, 50), flip);
    expect(MathUtil.cpos2spos(place, flip)).toEqual(vec2(100, 50));
  }
});
