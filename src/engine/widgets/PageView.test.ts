/*
 * Drives a page view and its row of dots together, with a simulated finger and by code. The dots
 * hear of a change only through `page-turned`, so their number, places and opacity show whether
 * that event came at the right moments.
 */
import { expect, test } from 'vitest';
import { advance, record, stand, touch } from '../testStage';
import { PageView } from './PageView';
import { PageViewIndicator } from './PageViewIndicator';

/** Three pages behind a window of 200 x 100 in the middle of the screen, and a dot for each. */
function makePages() {
  // Inactive until the content is set, as the view subscribes to its content and lays out the
  // pages when it loads.
  const frame = stand({ x: 640, y: 360, width: 200, height: 100, active: false });
  const content = stand({}, stand({ width: 200, height: 100 }, frame));
  const pages = [0, 1, 2].map(() => stand({ width: 200, height: 100 }, content));
  const view = frame.addComponent(PageView);
  view.content = content;
  frame.active = true;
  const row = stand({ active: false });
  Object.assign(row.addComponent(PageViewIndicator), { view, spacing: 30 });
  return { view, pages, row };
}

/** From the middle of the window to the left. */
function pull(way: number): void {
  touch('start', { x: 640, y: 360 });
  touch('move', { x: 640 - way, y: 360 });
  advance(0.1);
  touch('end', { x: 640 - way, y: 360 });
  advance(0.5);
}

test('a short pull turns one page, a shorter one none, and the dots tell which it is', () => {
  const { view, pages, row } = makePages();
  row.active = true;
  const turned = record(view.node, 'page-turned');
  // Distance of each page's middle from the window's; the page in view has 0.
  const shown = () => pages.map((page) => page.toWorld({ x: 0, y: 0 }).x - 640);
  const dots = () => row.children.map((dot) => [dot.x, dot.opacity]);
  expect(shown()).toEqual([0, 200, 400]);
  // 40 of 200 is 0.2 of a page; with 0.4 added it rounds to 1.
  pull(40);
  expect([view.currentPage, shown()]).toEqual([1, [-200, 0, 200]]);
  pull(20);
  expect([view.currentPage, shown()]).toEqual([1, [-200, 0, 200]]);
  expect(dots()).toEqual([
    [-30, 128],
    [0, 255],
    [30, 128],
  ]);
  pages[2]!.destroy();
  // Page 9 is clamped to the last one left, 1.
  view.scrollToPage(9);
  advance(0.5);
  expect([view.currentPage, turned.length > 2, dots()]).toEqual([
    1,
    true,
    [
      [-15, 128],
      [15, 255],
    ],
  ]);
});
