/*
 * Tries out the capturing components with a darkroom that notes the size of each shot instead of
 * drawing it. `advance` runs the frames in which components start and update, and the shared
 * `shots` list, emptied before each test, tells how often and how large they pictured.
 */
import { beforeEach, expect, test } from 'vitest';
import { RenderTexture, type Shot } from '../../engine/renderTexture';
import { Sprite } from '../../engine/sprite';
import { advance, stand } from '../../engine/testStage';
import { FBOComponent, UpdateMode } from './FBOComponent';
import { FBOScreenRegionComponent } from './FBOScreenRegionComponent';

/** What was pictured: the width and height of each shot. */
const shots: [number, number][] = [];
RenderTexture.darkroom = {
  develop: (_, { width, height }: Shot) => shots.push([width, height]),
  read: () => new Uint8Array(),
};

beforeEach(() => {
  shots.length = 0;
});

test('a region is pictured once at the start and on request, and shown on a sprite', () => {
  const target = stand();
  const region = Object.assign(stand({ width: 200, height: 80 }).addComponent(FBOScreenRegionComponent), {
    zoom_: 2,
    target,
  });
  expect([region.renderTexture, region.node.group]).toEqual([null, 'fbo']);
  advance(0.1);
  // A zoom of 2 makes `orthoSize` 80 / 2 / 2 = 20, so the shot is 40 high and 100 wide, while the
  // texture keeps 200 x 80.
  expect(shots).toEqual([[100, 40]]);
  region.updateFBO();
  expect(shots).toHaveLength(2);
  expect(region.renderTexture).toMatchObject({ width: 200, height: 80 });
  expect(target.requireComponent(Sprite).frame!.texture).toBe(region.renderTexture);
});

test('the texture stays one object at any size', () => {
  const capture = Object.assign(stand().addComponent(FBOComponent), { autoUpdateWhenStart: false });
  capture.ensureSize(0, 400);
  expect(capture.renderTexture).toBeNull();
  capture.ensureSize(500, 400);
  const texture = capture.renderTexture!;
  capture.ensureSize(10, 20);
  // `start` runs here and keeps the texture that `ensureSize` made; with `autoUpdateWhenStart` off
  // it takes no picture.
  advance(0.1);
  expect([capture.renderTexture === texture, texture.readPixels().length, shots]).toEqual([true, 0, []]);
  expect([texture.width, texture.height]).toEqual([10, 20]);
});

test('a picture of every frame can be held', () => {
  const capture = Object.assign(stand().addComponent(FBOComponent), { updateMode: UpdateMode.ALWAYS });
  // `updateFBO` does nothing while the texture's width is 0, so the size comes before the frames
  // are counted.
  capture.ensureSize(64, 36);
  advance(0.1);
  const { length } = shots;
  expect(length).toBeGreaterThan(5);
  capture.pause();
  advance(0.1);
  expect(shots).toHaveLength(length);
  capture.resume();
  advance(0.1);
  expect(shots.length).toBeGreaterThan(length);
});
