/*
 * Checks that filling and outlining share one path until the next shape begins a new one, and that
 * clearing drops the path along with the drawings.
 */
import { expect, test } from 'vitest';
import { Graphics } from './graphics';

test('shapes can be filled and outlined in turn; the next shape begins anew', () => {
  const graphics = new Graphics();
  graphics.circle(0, 0, 5);
  graphics.rect(0, 0, 4, 4);
  graphics.fill();
  graphics.lineWidth = 2;
  graphics.stroke();
  graphics.rect(1, 1, 2, 2);
  graphics.fill();
  expect(graphics.drawings.map(({ shapes, lineWidth }) => [shapes.length, lineWidth])).toEqual([
    [2, 0],
    [2, 2],
    [1, 0],
  ]);
  graphics.clear();
  graphics.fill();
  expect(graphics.drawings).toEqual([]);
});
