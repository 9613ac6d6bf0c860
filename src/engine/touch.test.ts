/*
 * Plays fingers and a mouse on a headless window and checks which nodes hear which steps of a
 * touch, and in what order. The pads write each step to the shared `log`. Fingers from `h.touch()`
 * are placed in units of the world, while direct calls of `touchSink` take pixels of the page.
 * Window and canvas are shared by all tests, so a test that resizes the one or listens on the
 * other has to undo that itself.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { Component } from './component';
import { spendTap } from './doubleTap';
import { engine } from './engine';
import { headless } from './headless/headless';
import { Node } from './node';
import { ports } from './ports';
import { canvas } from './scene';
import { takeTouch, touchSink } from './touch';
import type { TouchEvent } from './touchEvent';

const h = await headless();
let log: string[] = [];
const phases = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'];

/** A square of 100 units that logs its touches; places count from the middle of the window. */
function pad(name: string, x = 0, fields: Partial<Node> = {}, parent: Node = canvas): Node {
  // `fields` come last and so override the defaults. Listening is also what makes the node
  // touchable, as the search passes over nodes without listeners or touch components.
  const node = Object.assign(new Node(name), { x, width: 100, height: 100 }, fields);
  for (const phase of phases) node.on(phase, () => log.push(`${name} ${phase.slice(6)}`));
  parent.addChild(node);
  return node;
}

/** From the middle of the window. */
const at = (x: number, y = 0) => ({ x: 640 + x, y: 360 + y });

function tapAt(x: number, to = x): string[] {
  log = [];
  const finger = h.touch();
  finger.start(at(x));
  if (to !== x) finger.move(at(to));
  finger.end();
  return log;
}

beforeEach(() => {
  canvas.destroyAllChildren();
  engine.multiTouch = true;
  log = [];
});

// `search` goes from the last child to the first, so `high` is met before `low`. It ignores
// opacity, and `silent`, though on top, has no listener.
test('the topmost node that listens takes the touch, whatever is seen of it', () => {
  pad('low');
  const high = pad('high', 0, { opacity: 0 });
  const silent = Object.assign(new Node('silent'), { width: 500, height: 500 });
  canvas.addChild(silent);
  expect(tapAt(0)).toEqual(['high start', 'high end']);
  high.swallowTouches = false;
  expect(tapAt(0)).toEqual(['high start', 'low start', 'high end', 'low end']);
  high.active = false;
  expect(tapAt(0)).toEqual(['low start', 'low end']);
  // `low` does not become a second owner here: it hears the steps of `inner` on their way up, once
  // each.
  pad('inner', 0, { swallowTouches: false }, canvas.getChildByName('low')!);
  expect(tapAt(0)).toEqual(['inner start', 'low start', 'inner end', 'low end']);
});

// The number is the tap's distance from the middle; a plain pad reaches 50. Turned by 45 degrees
// its corner reaches 50 * 1.414 = 70.7, so 65 hits. Scaled by 0.5 it ends at 25, so 26 misses.
// With `scaleX` 0 the matrix has no inverse, and the search skips the node.
test.each<[string, Partial<Node>, number, boolean]>([
  ['inside', {}, 49, true],
  ['outside', {}, 51, false],
  ['turned, where its corner is', { angle: 45 }, 65, true],
  ['scaled', { scale: 0.5 }, 26, false],
  ['squeezed to nothing', { scaleX: 0 }, 0, false],
  ['of no size', { width: 0, height: 0 }, 0, false],
  ['anchored at its left edge', { anchorX: 0 }, 99, true],
])('a node %s', (_, fields, x, isHit) => {
  pad('pad', 0, fields);
  expect(tapAt(x).length > 0).toBe(isHit);
});

test('a mask above cuts the touches off', () => {
  const window = Object.assign(new Node('window'), { width: 60, height: 60 });
  window.clips = (x, y) => window.holds(x, y);
  canvas.addChild(window);
  pad('pad', 0, {}, window);
  expect(tapAt(29)).not.toEqual([]);
  expect(tapAt(31)).toEqual([]);
});

// Owners are chosen when the touch begins, so `other` hears nothing though the finger is lifted on
// it. Only the end tests the place, 200 from the middle, against the node and its `releaseMargin`.
test('the touch stays with its node, and is cancelled when it is let go outside', () => {
  const node = pad('pad');
  pad('other', 200);
  expect(tapAt(0, 200)).toEqual(['pad start', 'pad move', 'pad cancel']);
  node.releaseMargin = Number.POSITIVE_INFINITY;
  expect(tapAt(0, 200)).toEqual(['pad start', 'pad move', 'pad end']);
});

test('capturing listeners hear it from the root down, then the node, then those above it', () => {
  const outer = pad('outer');
  const inner = pad('inner', 0, {}, outer);
  canvas.on('touch-start', () => log.push('canvas captures'), null, { capture: true });
  outer.on('touch-start', () => log.push('outer captures'), null, { capture: true });
  const all = ['canvas captures', 'outer captures', 'inner start', 'outer start', 'inner end', 'outer end'];
  expect(tapAt(0)).toEqual(all);
  // Holds back this one step only: each step has a record of its own, so 'outer end' still comes.
  inner.on('touch-start', (event: TouchEvent) => event.stop());
  expect(tapAt(0)).toEqual(all.filter((entry) => entry !== 'outer start'));
  // `beforeEach` destroys only the children of the canvas; its own listeners would stay.
  canvas.offAll();
});

// `onTouch` is called on the component, so `off` doesn't reach it, and a running component with
// this hook keeps the node touchable.
test('a widget keeps working when all listeners of its node are removed', () => {
  class Widget extends Component {
    override onTouch(event: TouchEvent) {
      log.push(`widget ${event.type.slice(6)}`);
    }
  }
  const node = pad('pad');
  const widget = node.addComponent(Widget);
  expect(tapAt(0)).toEqual(['pad start', 'widget start', 'pad end', 'widget end']);
  for (const phase of phases) node.off(phase);
  expect(tapAt(0)).toEqual(['widget start', 'widget end']);
  widget.enabled = false;
  expect(tapAt(0)).toEqual([]);
});

test.each<[string, (node: Node) => void]>([
  [
    'hidden',
    (node) => {
      node.active = false;
    },
  ],
  ['destroyed', (node) => node.destroy()],
  [
    'below a hidden one',
    (node) => {
      node.parent!.active = false;
    },
  ],
])('a node that leaves during its touch gets a cancel after its onDisable: %s', (_, leave) => {
  class Leaver extends Component {
    override onDisable() {
      log.push('disabled');
    }
  }
  const holder = new Node();
  canvas.addChild(holder);
  const node = pad('pad', 0, {}, holder);
  node.addComponent(Leaver);
  const finger = h.touch();
  finger.start(at(0));
  leave(node);
  finger.end();
  expect(log).toEqual(['pad start', 'disabled', 'pad cancel']);
});

// `end` forgets the touch before it tells the nodes. Destroying `outer` therefore finds no touch
// to cancel, and the way up skips `outer` as no longer active.
test('a node destroyed by its own touch-end hears no more of it', () => {
  const outer = pad('outer');
  const inner = pad('inner', 0, {}, outer);
  inner.on('touch-end', () => outer.destroy());
  expect(tapAt(0)).toEqual(['inner start', 'outer start', 'inner end']);
});

// The capture runs before `card` hears the move. `takeTouch` cancels `card` on a way up that stops
// below `scroller`, and the rest of the move is dropped, as `card` owns nothing any more. The 20
// pixels must exceed the roll of 11, or there would be no move.
test('a node above can take a drag over', () => {
  const scroller = pad('scroller');
  pad('card', 0, {}, scroller);
  scroller.on('touch-move', (event: TouchEvent) => takeTouch(event.id, scroller), null, { capture: true });
  expect(tapAt(0, 20)).toEqual(['card start', 'scroller start', 'card cancel', 'scroller end']);
});

test('going to the background and a lost end cancel touches', () => {
  pad('pad');
  h.touch().start(at(0));
  h.hide();
  h.show();
  h.ports.down.clear();
  const lost = h.touch(2);
  lost.start(at(0));
  lost.lose();
  // Lands beside the pad and logs nothing itself, but its arrival reveals that finger 2 is gone.
  h.touch(3).start(at(300));
  expect(log).toEqual(['pad start', 'pad cancel', 'pad start', 'pad cancel']);
  h.touch(3).end();
  for (const _ of [1, 2]) h.touch(2).start(at(0)); // the same finger again
  expect(log.slice(4)).toEqual(['pad start', 'pad cancel', 'pad start']);
  h.touch(2).end();
});

test('each finger has a touch of its own', () => {
  const counts: number[] = [];
  pad('left', -200).on('touch-start', (event: TouchEvent) => counts.push(event.down));
  pad('right', 200).on('touch-start', (event: TouchEvent) => counts.push(event.down));
  const [stays, leaves] = [h.touch(1), h.touch(2)];
  stays.start(at(-200));
  leaves.start(at(200));
  leaves.cancel();
  stays.end();
  expect(log).toEqual(['left start', 'right start', 'right cancel', 'left end']);
  expect(counts).toEqual([1, 2]);
});

describe('with one touch at a time', () => {
  let [left, right] = [h.touch(1), h.touch(2)];
  // Runs after the outer `beforeEach`, which has just allowed many touches again. Each test here
  // begins with the left finger down and 'left start' in the log.
  beforeEach(() => {
    engine.multiTouch = false;
    pad('left', -200);
    pad('right', 200);
    [left, right] = [h.touch(1), h.touch(2)];
    left.start(at(-200));
  });

  const inTurn = ['left start', 'left end', 'right start', 'right end'];

  // The orders are functions because the table is built before `beforeEach` assigns the fingers of
  // the test.
  test.each([
    ['in turn', () => [left, right]],
    ['one within the other', () => [right, left]],
  ])('two thumbs tap %s', (_, order) => {
    right.start(at(200));
    expect(log).toEqual(['left start']);
    for (const finger of order()) finger.end();
    expect(log).toEqual(inTurn);
  });

  // Finger 2 waits twice under one id: a lifted touch no longer counts as known, so the second
  // start queues another. Its move doesn't cancel the left touch, since that one has moved, too.
  test('a tap and a swipe during another swipe wait for its end', () => {
    left.move(at(-160));
    right.start(at(200));
    right.end();
    right.start(at(200));
    right.move(at(240));
    left.end();
    right.end();
    expect(log).toEqual([
      'left start',
      'left move',
      ...inTurn.slice(1),
      'right start',
      'right move',
      'right end',
    ]);
  });

  // The left finger rests from 0 ms on. It gives way after 500 ms to a finger that is down (500 +
  // 0, or 400 + 120 = 520), after 250 ms to one already lifted (270), and at once to one that
  // moves beyond its roll (30 pixels) while the left has not.
  test.each<[string, number, number, () => void]>([
    ['comes', 500, 0, () => {}],
    ['waits for that', 400, 120, () => {}],
    ['has tapped', 0, 270, () => right.end()],
    ['moves', 0, 0, () => right.move(at(230))],
  ])('a thumb that rests gives way to another that %s', async (_, before, after, act) => {
    await h.advance(before);
    right.start(at(200));
    act();
    await h.advance(after);
    right.end();
    left.end();
    const heard = log.filter((entry) => entry !== 'right move');
    expect(heard).toEqual(['left start', 'left cancel', 'right start', 'right end']);
  });

  test('fingers that move together, as for a picture of the screen, press nothing', () => {
    right.start(at(200));
    left.move(at(-200, 90));
    right.move(at(200, 90));
    left.end();
    right.end();
    expect(log.filter((entry) => entry.endsWith('end'))).toEqual([]);
  });

  // The right finger came down on `right`, but when its turn comes `window` lies on top. `begin`
  // sees another topmost node than at the arrival and gives the touch to nobody.
  test('a finger presses nothing that the one before it has brought', () => {
    canvas.getChildByName('left')!.on('touch-end', () => pad('window', 200));
    right.start(at(200));
    left.end();
    right.end();
    expect(log).toEqual(['left start', 'left end']);
  });
});

// At 640 pixels of width one pixel is 2 units. A finger that goes 10 pixels stays below the roll
// of 11 and ends where it began, at 640. With 12 it has moved and ends at 640 + 24 = 664. A mouse
// has no roll, so 9 pixels are a move to 658.
test('a finger rolls some pixels while it taps, on a phone more units than at a desk; a mouse stands still', () => {
  const places: number[] = [];
  pad('pad', 0, { width: 400 }).on('touch-end', ({ location }: TouchEvent) => places.push(location.x));
  h.resize(640, 360);
  const units = (pixels: number) => 640 + pixels * 2;
  const touch = (pixels: number, isMouse: boolean) => {
    touchSink.touch('start', 1, 320, 180, undefined, isMouse);
    touchSink.touch('move', 1, 320 + pixels, 180);
    touchSink.touch('end', 1, 320 + pixels, 180);
  };
  touch(10, false);
  touch(12, false);
  touch(9, true);
  h.resize(1280, 720);
  expect(log.join(' ')).toBe('pad start pad end pad start pad move pad end pad start pad move pad end');
  expect(places).toEqual([640, units(12), units(9)]);
});

// The way is measured on the page: 5 and 3 pixels make about 5.8, less than 11. In units the
// resize alone could look like a move.
test('a page that changes its size under a finger, as when a keyboard leaves, takes no tap away', () => {
  h.resize(1280, 360);
  pad('pad');
  touchSink.touch('start', 1, 640, 200);
  h.resize(1280, 720);
  touchSink.touch('end', 1, 645, 203);
  expect(log).toEqual(['pad start', 'pad end']);
});

// Columns: pause in milliseconds, distance in units, width of the window. 60 units are 60 pixels
// at a width of 1280 but only 30 at 640, which still counts as the same place.
test.each([
  ['at once', 100, 0, 1280, []],
  ['a moment later', 450, 0, 1280, ['low start', 'low end']],
  ['at once, elsewhere', 100, 60, 1280, ['low start', 'low end']],
  ['at once, as far on a phone, which is near', 100, 60, 640, []],
])('what a tap has uncovered answers the next one %s or not', async (_, pause, x, width, expected) => {
  h.resize(width, (width * 9) / 16);
  pad('low', 0, { width: 200 });
  const high = pad('high');
  high.on('touch-end', () => {
    high.active = false;
  });
  const finger = h.touch();
  finger.start(at(0));
  finger.end();
  await h.advance(pause);
  log = [];
  finger.start(at(x));
  finger.end();
  h.resize(1280, 720);
  expect(log).toEqual(expected);
});

// Taps come about 0, 250 and 500 ms after the first. The second is dropped, and the third is heard
// although it follows that one by only 250 ms: a dropped tap must not begin the wait anew.
test('who taps on and on, without a pause, is heard again', async () => {
  const high = pad('high');
  high.once('touch-end', () => pad('new'));
  const finger = h.touch();
  for (let i = 0; i < 3; i++) {
    finger.start(at(0));
    finger.end();
    await h.advance(250);
  }
  expect(log).toEqual(['high start', 'high end', 'new start', 'new end']);
});

test('who stays hears both halves of a double tap, unless the first has asked for something', () => {
  const stays = pad('stays');
  h.tap(stays);
  spendTap(); // the program asks by itself
  h.tapAgain();
  expect(log).toEqual(['stays start', 'stays end', 'stays start', 'stays end']);
  log = [];
  stays.on('touch-end', spendTap);
  h.tap(stays);
  h.tapAgain();
  expect(log).toEqual(['stays start', 'stays end']);
});

// The start carries its own time, 100 ms after the tap, though it is delivered after 700. `begin`
// judges by that time, not by the clock, so `buy` is not pressed twice.
test('the second half of a double tap stays one when a busy program hears of it late', async () => {
  const buy = pad('buy');
  buy.on('touch-end', spendTap);
  h.tap(buy);
  const soon = ports.now() + 100;
  await h.advance(700);
  log = [];
  touchSink.touch('start', 1, 640, 360, soon);
  touchSink.touch('end', 1, 640, 360);
  expect(log).toEqual([]);
});
