/*
 * Checks how a sprite sizes its node and places its picture, and which texture coordinates a frame
 * gives. Nothing is drawn, so the texture has a size but no source. The size and border cases
 * share one 40 x 20 frame of an 80 x 60 picture.
 */
import { expect, test } from 'vitest';
import { Sprite } from './sprite';
import { SpriteFrame } from './spriteFrame';
import { stand } from './testStage';
import { Texture } from './texture';

const texture = new Texture({ width: 200, height: 100, source: null });
const spot = { x: 20, y: 10, width: 40, height: 20 };
const cut = new SpriteFrame(texture, spot, {
  untrimmed: { width: 80, height: 60 },
  offset: { x: 10, y: -5 },
});

test.each([
  ['auto', {}, [40, 20]],
  ['auto', { width: 300, height: 30 }, [300, 30]],
  ['trimmed', { width: 300, height: 30 }, [40, 20]],
  ['raw', {}, [80, 60]],
  ['custom', {}, [0, 0]],
] as const)('size mode "%s" on a node %o', (sizeMode, fields, expected) => {
  // The mode is set first, while there is no frame to fit; setting the frame then sizes the node.
  const { node } = Object.assign(stand(fields).addComponent(Sprite), { sizeMode, frame: cut });
  expect([node.width, node.height]).toEqual(expected);
});

test('a picture that keeps its empty border lies where it was in it', () => {
  const sprite = Object.assign(stand({ width: 160, height: 120 }).addComponent(Sprite), { frame: cut });
  expect(sprite.box).toEqual({ x: -80, y: -60, width: 160, height: 120 });
  // The scale is 160 / 80 = 2, so x = -80 + (20 + 10) * 2 = -20 and y = -60 + (20 - 5) * 2 = -30.
  sprite.trim = false;
  expect(sprite.box).toEqual({ x: -20, y: -30, width: 80, height: 40 });
});

test('texture coordinates of the corners, v growing downwards', () => {
  expect(cut.uv).toEqual([0.1, 0.3, 0.3, 0.3, 0.1, 0.1, 0.3, 0.1]);
  // Turned, it takes 20 x 40 of the texture: u ends at 40 / 200 = 0.2 and v at 50 / 100 = 0.5.
  const turned = new SpriteFrame(texture, spot, { isRotated: true });
  expect(turned.uv).toEqual([0.1, 0.1, 0.1, 0.5, 0.2, 0.1, 0.2, 0.5]);
  turned.flipY = true;
  expect(turned.uv).toEqual([0.2, 0.1, 0.2, 0.5, 0.1, 0.1, 0.1, 0.5]);
});

test('a picture that a packer has cut, turned and enlarged is shown as the whole it was', () => {
  const part = { x: 10, y: 0, width: 20, height: 10 };
  const packed = { width: 40, height: 20, isRotated: true, part };
  const frame = new SpriteFrame(texture, { ...spot, packed });
  // The width comes from the frame's rectangle, not from the 20 of its part.
  expect(Object.assign(stand().addComponent(Sprite), { frame }).node.width).toBe(40);
  expect([frame.stored, frame.part]).toEqual([{ x: 20, y: 10, width: 20, height: 40 }, part]);
  expect(frame.uv).toEqual([0.1, 0.1, 0.1, 0.5, 0.2, 0.1, 0.2, 0.5]);
});
