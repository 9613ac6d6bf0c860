/*
 * Drives the page widgets on a test stage with played touches and stepped time. makePages builds a
 * page view with its culling, and drag plays a swipe from the middle of the screen. The tests then
 * read opacity, sprite frames and child counts back from the nodes.
 */
import { expect, test } from 'vitest';
import { installSpriteSetters } from '../../../assets/sprites/install';
import { Sprite } from '../../../engine/sprite';
import { SpriteFrame } from '../../../engine/spriteFrame';
import { advance, stand, touch } from '../../../engine/testStage';
import { Texture } from '../../../engine/texture';
import { PageView } from '../../../engine/widgets/PageView';
import { PageViewIndicator } from '../../../engine/widgets/PageViewIndicator';
import { PageIndicatorPoint } from './PageIndicatorPoint';
import { PageViewEx } from './PageViewEx';
import { PageViewIndicatorEx } from './PageViewIndicatorEx';
import { ProductViewIndicator } from './ProductViewIndicator';

const frame = (size: number) => new SpriteFrame(new Texture({ width: size, height: size, source: null }));

function makePages(count: number) {
  const node = stand({ x: 640, y: 360, width: 200, height: 100 });
  const content = stand({ height: 100 }, node);
  for (let i = 0; i < count; i++) stand({ width: 200, height: 100 }, content);
  // Kept inactive while the components are added, so that content is in place when they are
  // enabled and the first refresh finds the pages.
  node.active = false;
  const view = Object.assign(node.addComponent(PageView), { content });
  node.addComponent(PageViewEx);
  node.active = true;
  return { view, content, shown: () => view.pages.flatMap(({ opacity }, i) => (opacity > 0 ? [i] : [])) };
}

function drag(by: number): void {
  touch('start', { x: 640, y: 360 });
  touch('move', { x: 640 + by, y: 360 });
  advance(0.1);
  touch('end', { x: 640 + by, y: 360 });
}

test('a drag turns one page, and only what the window shows is drawn', () => {
  const { view, shown } = makePages(4);
  expect(shown()).toEqual([0]);
  drag(-60);
  // Just after the release the view stands between two pages: at an offset of 60, page 1 would be
  // 140 away, less than its width of 200.
  expect(shown()).toEqual([0, 1]);
  advance(0.5);
  expect([view.currentPage, shown()]).toEqual([1, [1]]);
  // 15 of 200 is too short to turn the page, so the view settles on page 1 again.
  drag(-15);
  advance(0.5);
  expect([view.currentPage, shown()]).toEqual([1, [1]]);
  // Four pages end at index 3, and a larger index stops there.
  view.scrollToPage(9, 0);
  expect([view.currentPage, shown()]).toEqual([3, [3]]);
  drag(-60);
  advance(0.5);
  expect(shown()).toEqual([3]);
});

test('the dots follow the pages', () => {
  const { view, content } = makePages(3);
  const [current, other] = [frame(20), frame(12)];
  const node = stand();
  // PageViewIndicatorEx reads its two fields once, in onLoad, so they must be set before the node
  // becomes active.
  node.active = false;
  Object.assign(node.addComponent(PageViewIndicator), { view, frame: current });
  Object.assign(node.addComponent(PageViewIndicatorEx), { spriteFrame2: other, trimMode: true });
  node.active = true;
  const dots = () => node.children.map((dot) => dot.requireComponent(Sprite).frame === current);
  // 12 is the width of the other picture, which the second dot takes on through trimMode.
  expect([dots(), node.children[1]!.width]).toEqual([[true, false, false], 12]);
  view.scrollToPage(2);
  expect(dots()).toEqual([false, false, true]);
  // The current page moves from index 2 to 1 when the first one goes, and the selection moves with
  // it.
  content.children[0]!.destroy();
  expect(dots()).toEqual([false, true]);
});

test('a single page has no dots, and a hidden row gives them back', () => {
  installSpriteSetters();
  const row = stand().addComponent(ProductViewIndicator);
  const count = () => row.node.children.length;
  const numbers = () =>
    row.node.children.map((dot) => dot.requireComponent(PageIndicatorPoint).indicateNumber);
  row.initNodes(1);
  expect(count()).toBe(0);
  row.initNodes(4, true);
  expect(numbers()).toEqual([0, 1, 2, 3]);
  row.node.active = false;
  expect(count()).toBe(0);
});
