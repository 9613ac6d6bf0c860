/*
 * Bars, sliders and masks are driven through their properties and through simulated touches, and
 * judged by the sizes, places and events that result. Nodes stand at known coordinates, so each
 * expected number follows from the node's place and width.
 */
import { expect, test } from 'vitest';
import { Sprite } from '../sprite';
import { record, stand, tap, touch } from '../testStage';
import { Button } from './Button';
import { Mask } from './Mask';
import { ProgressBar } from './ProgressBar';
import { Slider } from './Slider';

test('a progress bar keeps any number and shows it as a share', () => {
  const node = stand({ width: 200, height: 20 });
  const sprite = stand({ name: 'bar', width: 180, height: 20 }, node).addComponent(Sprite);
  const bar = node.addComponent(ProgressBar);
  // The full width is 180, so 0.5 gives 90. Shares beyond the ends show as full or empty, and NaN
  // shows as empty.
  const widths = [0.5, 1.4, -1, Number.NaN].map((progress) => {
    bar.progress = progress;
    return sprite.node.width;
  });
  expect(widths).toEqual([90, 180, 0, 0]);
  bar.progress = 1.4;
  expect(bar.progress).toBe(1.4);
  // A filled sprite takes the share as its `fill`, and its node gets the full width back.
  sprite.type = 'filled';
  bar.progress = 0.25;
  expect([sprite.fill, sprite.node.width]).toEqual([0.25, 180]);
});

test('a slider follows the finger within its width and sits silently where code puts it', () => {
  const node = stand({ x: 300, y: 100, width: 200, height: 40 });
  const handle = stand({ name: 'handle' }, node);
  const slider = node.addComponent(Slider);
  const heard = record(node, 'slide');
  slider.progress = 0.25;
  // The handle sits at (0.25 - 0.5) * 200 = -50.
  expect([handle.x, heard.length]).toEqual([-50, 0]);
  // The finger is 50 right of the node's centre, so the share is 50 / 200 + 0.5 = 0.75.
  touch('start', { x: 350, y: 100 });
  expect(slider.progress).toBeCloseTo(0.75);
  touch('move', { x: 900, y: 300 });
  // The end of a touch changes no progress, so only the start and the move send `slide`.
  touch('end', { x: 900, y: 300 });
  expect([slider.progress, handle.x, heard.length]).toEqual([1, 100, 2]);
});

test.each([
  ['rect', true, false],
  ['ellipse', false, false],
] as const)('a mask (%s) cuts touches until it is switched off', (shape, isCornerHit, isOutsideHit) => {
  const window = stand({ x: 300, y: 300, width: 100, height: 200 });
  const mask = Object.assign(window.addComponent(Mask), { shape });
  const clicksAt = (x: number, y: number) => {
    const button = stand({ x, y, width: 10, height: 10 }, window).addComponent(Button);
    const clicks = record(button.node, 'click');
    tap(button.node);
    return clicks.length === 1;
  };
  // The half axes are 50 and 100. For (44, 88) the ellipse sum is 0.88² + 0.88² ≈ 1.55, more than
  // 1, so this point is inside the rectangle but outside the ellipse; (80, 0) is outside both.
  expect([clicksAt(0, 80), clicksAt(44, 88), clicksAt(80, 0)]).toEqual([true, isCornerHit, isOutsideHit]);
  mask.enabled = false;
  expect(clicksAt(80, 0)).toBe(true);
});
