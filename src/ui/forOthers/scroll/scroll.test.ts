/*
 * Checks the scrolling helpers on a test stage: which of two nested views a touch moves, how a
 * list folds its groups, when a marquee runs and which rows are drawn. Positions and sizes are
 * chosen so that the expected values can be worked out by hand from the constants in the
 * components.
 */
import { expect, test } from 'vitest';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { ScrollBtnEvent, UIEventIds } from '../../../core/defs/UIEventTypes';
import { Label } from '../../../engine/label';
import { advance, stand, touch } from '../../../engine/testStage';
import { ScrollView } from '../../../engine/widgets/ScrollView';
import { ScrollHelper } from './ScrollHelper';
import { ScrollImgBtn } from './ScrollImgBtn';
import { ScrollImgBtnContent } from './ScrollImgBtnContent';
import { ScrollLabel } from './ScrollLabel';
import { ScrollViewInner } from './ScrollViewInner';
import { ScrollViewOuter } from './ScrollViewOuter';

// The first step is clear by a little, 10 against 8, and the second leans the other way, 60
// against 20. The decision of the first has to hold.
test.each([
  [
    'sideways',
    [
      { x: 10, y: 8 },
      { x: 20, y: 60 },
    ],
    [true, false],
  ],
  [
    'upright',
    [
      { x: 8, y: 10 },
      { x: 60, y: 20 },
    ],
    [false, true],
  ],
])('of two scroll views a touch that begins %s moves only one', (_, steps, expected) => {
  const outer = stand({ x: 640, y: 360, width: 200, height: 200 }).addComponent(ScrollViewOuter);
  const pages = stand({ width: 600, height: 200 }, outer.node);
  const inner = stand({ width: 200, height: 200 }, pages).addComponent(ScrollViewInner);
  // Rows of 900 in a view of 200 make the inner view scrollable; otherwise the outer one would
  // plan "any" and ignore the direction.
  const rows = stand({ width: 200, height: 900 }, inner.node);
  inner.content = rows;
  Object.assign(outer, { content: pages, horizontal: true, vertical: false, m_InnerScrollViews: [inner] });
  touch('start', { x: 640, y: 360 });
  for (const { x, y } of steps) touch('move', { x: 640 + x, y: 360 + y });
  expect([pages.x !== 0, rows.y !== 0]).toEqual(expected);
  touch('end', { x: 640, y: 360 });
});

test('a group of a list folds out and in, and the list keeps its top edge', () => {
  const content = stand({ y: 100 });
  const members = [40, 60].map((height) => stand({ height }, content));
  for (const member of members) member.addComponent(ScrollImgBtn);
  // Added after the members have their ScrollImgBtn, because onLoad folds only the children that
  // carry one.
  content.addComponent(ScrollImgBtnContent);
  const seen = () => [content.y, ...members.map(({ active }) => active)];
  const click = () => msgCenter.notify(UIEventIds.ON_EVENT_SCROLL_BTN, ScrollBtnEvent.FS_ROLE_BTN_1);
  expect(seen()).toEqual([100, false, false]);
  click();
  // Unfolding moves the middle down by (40 + 10) / 2 + (60 + 10) / 2 = 60, from 100 to 40.
  expect(seen()).toEqual([40, true, true]);
  click();
  expect(seen()).toEqual([100, false, false]);
  click();
  content.active = false;
  content.active = true;
  // The group was open when the list was hidden; onEnable folds it and takes back the 60.
  expect(seen()).toEqual([100, false, false]);
});

test('a marquee runs when its text is wider than its frame', () => {
  const frame = stand({ width: 200, height: 40 });
  const lab = Object.assign(stand({}, frame).addComponent(Label), { fontSize: 20 });
  const marquee = Object.assign(frame.addComponent(ScrollLabel), { lab });
  // Ten characters of 20 are exactly 200 wide, and a text that just fits stays at 0.
  marquee.string = '十个字的一行正好二百';
  advance(1);
  expect(lab.node.x).toBe(0);
  marquee.string = '十五个字的一行比它的框要宽一些';
  // Fifteen characters make 300, so the text starts at the frame's right edge.
  expect(lab.node.x).toBe(200);
  // The first pass lasts 300 / 50 = 6 seconds.
  advance(6 + 1 / 60); // out at the left, and in again from its own width
  expect(lab.node.x).toBeCloseTo(300, -1);
  // Later passes cover 600, from 300 to -300, in the same 6 seconds, so half of one ends at 0.
  advance(3);
  expect(lab.node.x).toBeCloseTo(0, -1);
});

test('a scroll helper shows what reaches into the view', () => {
  const view = stand({ x: 640, y: 360, width: 200, height: 100 });
  const content = stand({ width: 200, height: 300, anchorY: 1, y: 50 }, view);
  const rows = [-50, -150, -250].map((y) => stand({ y, width: 200, height: 90 }, content));
  const scroll = Object.assign(view.addComponent(ScrollView), { content });
  // Comes after content is set, since onEnable scrolls to the top and culls at once.
  view.addComponent(ScrollHelper);
  const seen = () => rows.map(({ opacity }) => opacity > 0);
  expect(seen()).toEqual([true, false, false]);
  scroll.scrollToOffset({ x: 0, y: 150 });
  // The content is 150 higher: the second row now spans 5 to 95 and the third -95 to -5, each with
  // one edge within -50 to 50.
  expect(seen()).toEqual([false, true, true]);
});
