/*
 * Takes one page through a chain of changes and asks after each which views would be hidden. Each
 * expectation rests on what the former steps left, so their order matters.
 */
import { expect, test } from 'vitest';
import { canvas } from '../scene';
import { Sprite } from '../sprite';
import { SpriteFrame } from '../spriteFrame';
import { stand } from '../testStage';
import { Texture } from '../texture';
import { view } from '../view';
import { viewsBehindWall } from './walls';

test('a page hides the views behind it for as long as its wall fills the window', () => {
  const [lobby, page, toast] = ['lobby', 'page', 'toast'].map((name) => stand({ name }, canvas));
  const wall = stand({ width: view.width, height: view.height }, page);
  const sprite = wall.addComponent(Sprite);
  const hidden = () => [...viewsBehindWall()].map(({ name }) => name);
  sprite.frame = new SpriteFrame(Texture.fromPixels(new Uint8Array(4), 1, 1));
  expect(hidden()).toEqual([]);
  sprite.isOpaque = true;
  expect(hidden()).toEqual(['lobby']);
  page!.opacity = 254;
  expect(hidden()).toEqual([]);
  page!.opacity = 255;
  wall.x = 1;
  expect(hidden()).toEqual([]);
  wall.x = 0;
  // Order on the canvas decides: the page now comes last, at index 2, so slice(0, 2) takes both
  // others.
  page!.zIndex = 1;
  expect(hidden()).toEqual(['lobby', 'toast']);
  // The canvas is shared. With no wall left the index is -1, which Math.max makes 0.
  for (const node of [lobby, page, toast]) node!.destroy();
  expect(hidden()).toEqual([]);
});
