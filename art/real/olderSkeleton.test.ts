/*
 * Checks two helpers for older exports: modernise, by playing a converted skeleton halfway, and
 * isMultiplied, by PNGs of two pixels built by hand.
 */
import { deflateSync } from 'node:zlib';
import { expect, it } from 'vitest';
import { SkeletonData } from '../../src/engine/skeletonData';
import { isMultiplied } from './multiplied';
import { modernise } from './olderSkeleton';

it('plays what Spine 3.8 has exported as it was', () => {
  const old = {
    skeleton: { spine: '3.8.99' },
    bones: [
      { name: 'root' },
      { name: 'arm', parent: 'root', transform: 'noScale' },
      { name: 'hand', parent: 'arm' },
    ],
    slots: [{ name: 'card', bone: 'arm' }],
    transform: [
      { name: 'follow', bones: ['hand'], target: 'arm', x: 7, rotateMix: 0, scaleMix: 0, shearMix: 0 },
    ],
    animations: {
      turn: {
        bones: {
          arm: {
            rotate: [{ angle: 170 }, { time: 1, angle: -170 }],
            translate: [
              { curve: 0, c2: 1 },
              { time: 1, x: 80 },
            ],
          },
        },
        slots: { card: { color: [{ color: 'ffffffff' }, { time: 1, color: 'ffffff00' }] } },
      },
    },
  };
  const rig = new SkeletonData('old', JSON.stringify(modernise(old)), {}).createRig(() => {});
  rig.state.setAnimation(0, 'turn', false);
  rig.advance(0.5);
  const { bones, slots } = rig.skeleton;
  const arm = bones[1]!.appliedPose;
  // From 170 to -170 the short way is 20 degrees, so halfway the arm points at 180, where the
  // cosine is -1 and the sine 0.
  expect([arm.a, arm.c]).toEqual([expect.closeTo(-1), expect.closeTo(0)]); // by way of 180 degrees
  expect(arm.worldX).toBeGreaterThan(60); // half the time, and most of the way
  // The offset of 7 is along the arm's own x axis, which points left by now, so it's subtracted.
  expect(bones[2]!.appliedPose.worldX).toBeCloseTo(arm.worldX - 7);
  expect(slots[0]!.pose.color.a).toBeCloseTo(0.5);
});

/** One pixel beside the other, the second told by its difference from the first. */
function png(first: number[], second: number[]): Buffer {
  const chunk = (name: string, data: Buffer) => {
    const length = Buffer.alloc(4);
    length.writeUInt32BE(data.length);
    return Buffer.concat([length, Buffer.from(name), data, Buffer.alloc(4)]);
  };
  // Filter 1 stores differences from the left pixel, wrapped to a byte: 20 after 100 is stored as
  // 176, and 100 + 176 wraps back to 20.
  const row = [1, ...first, ...second.map((value, i) => (value - first[i]! + 256) % 256)];
  // Width 2, height 1, depth 8, colour type 6, not interlaced.
  const head = Buffer.from('00000002000000010806000000', 'hex');
  return Buffer.concat([Buffer.alloc(8), chunk('IHDR', head), chunk('IDAT', deflateSync(Buffer.from(row)))]);
}

it('sees by its pixels whether a picture is multiplied by its alpha', () => {
  expect(isMultiplied(png([100, 90, 0, 100], [20, 20, 20, 20]))).toBe(true);
  // A red of 255 exceeds the alpha of 20 by more than the 1 allowed for rounding.
  expect(isMultiplied(png([100, 90, 0, 100], [255, 255, 0, 20]))).toBe(false);
});
