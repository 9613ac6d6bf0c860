/*
 * Stands three views on the canvas, the middle one with a wall as large as the window, and asks
 * after each change which views count as hidden. All steps share this one scene, so each gap is
 * undone before the next is tried, and the nodes are destroyed at the end.
 */
import { expect, test } from 'vitest';
import { canvas } from './scene';
import { Sprite } from './sprite';
import { SpriteFrame } from './spriteFrame';
import { stand } from './testStage';
import { Texture } from './texture';
import { view } from './view';
import { viewsBehindWall, Wall } from './wall';

test('a page hides the views behind it for as long as its wall fills the window', () => {
  const lobby = stand({ name: 'lobby' }, canvas);
  const page = stand({ name: 'page' }, canvas);
  const toast = stand({ name: 'toast' }, canvas);
  const wall = stand({ width: view.width, height: view.height }, page);
  const sprite = wall.addComponent(Sprite);
  wall.addComponent(Wall);
  const hidden = () => viewsBehindWall().map(({ name }) => name);
  const file = { width: 1, height: 1, source: null };
  sprite.frame = new SpriteFrame(new Texture(file));
  expect(hidden(), 'its file is missing').toEqual([]);
  sprite.frame.texture.file = { ...file, source: {} };
  expect(hidden()).toEqual(['lobby']);

  // Any one of these is enough to show the lobby again; a wall one unit too narrow already fails
  // `fillsWindow`.
  const gaps: [object, object][] = [
    [page, { opacity: 254 }],
    [page, { active: false }],
    [page, { group: 'camera' }],
    [page, { x: 1 }],
    [sprite, { opacity: 254 }],
    [sprite, { enabled: false }],
    [wall, { width: view.width - 1 }],
  ];
  for (const [thing, change] of gaps) {
    const former = Object.fromEntries(Object.keys(change).map((key) => [key, Reflect.get(thing, key)]));
    Object.assign(thing, change);
    expect(hidden(), JSON.stringify(change)).toEqual([]);
    Object.assign(thing, former);
    expect(hidden()).toEqual(['lobby']);
  }

  // Moves the page from index 1 to 2 among the canvas's children, so the slice before it now holds
  // the toast too.
  page.zIndex = 1;
  expect(hidden()).toEqual(['lobby', 'toast']);
  page.destroy();
  expect(hidden()).toEqual([]);
  for (const node of [lobby, toast]) node.destroy();
});
