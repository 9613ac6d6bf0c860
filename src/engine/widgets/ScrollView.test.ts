/*
 * Drives a scroll view with simulated fingers, the wheel and direct calls, then compares its
 * offset and the events it sent. Frames run only inside advance(), so a test can look at the
 * moment between letting go and the first frame of gliding. makeList() builds the scene and
 * records the events; drag() runs one frame a step, from which the view measures the finger's
 * speed.
 */
import { describe, expect, test } from 'vitest';
import type { Node } from '../node';
import { advance, record, stand, touch } from '../testStage';
import { touchSink } from '../touch';
import type { Point } from '../transform';
import { Button } from './Button';
import { ScrollView } from './ScrollView';

const events = ['scroll-began', 'scrolling', 'touch-up', 'bounce-left', 'bounce-right', 'scroll-ended'];

/** A window of 200 x 200 in the middle of the screen, over content of 200 x `height`. */
function makeList(height = 1000): { view: ScrollView; content: Node; heard: string[] } {
  // The outer node carries the view; the inner one is the window, being the content's parent. In
  // its space the upper edge is at 100, so content with its anchor on top and y 100 starts at
  // offset 0.
  const window = stand({ width: 200, height: 200 }, stand({ x: 640, y: 360, width: 200, height: 200 }));
  const content = stand({ width: 200, height, anchorY: 1, y: 100 }, window);
  const view = Object.assign(window.parent!.addComponent(ScrollView), { content });
  return { view, content, heard: record(view.node, ...events) };
}

/** Moves a finger from the middle of the window, a frame for each step, and lifts it. */
function drag(...steps: Point[]): void {
  let place = { x: 640, y: 360 };
  touch('start', place);
  for (const step of steps) {
    place = { x: place.x + step.x, y: place.y + step.y };
    touch('move', place);
    advance(1 / 60);
  }
  // No frame follows, so the caller sees the view just as it was let go.
  touch('end', place);
}

const up = (y: number) => ({ x: 0, y });

describe('a drag', () => {
  test('becomes one when the finger does more than roll, and what lies below gets no click', () => {
    const { view, content, heard } = makeList();
    const card = stand({ width: 200, height: 200, y: -100 }, content);
    card.addComponent(Button);
    const told = record(card, 'click', 'touch-cancel');
    // The view scrolls only upright, so the 30 sideways do not count, and 6 is below the drag
    // distance of 7.
    drag({ x: 30, y: 6 });
    expect([told, heard]).toEqual([['click'], []]);
    drag(up(6), up(6), up(50));
    expect(told).toEqual(['click', 'touch-cancel']);
    expect(view.offset.y).toBeCloseTo(51); // without a jump
    expect(heard.slice(0, 2)).toEqual(['scroll-began', 'scrolling']);
  });

  test('glides on after a swipe, and tells when it rests', () => {
    const { view, content, heard } = makeList(5000);
    view.horizontal = true;
    // Wider content keeps its middle in place, so its left end lies 2400 units beyond the window's
    // and there is room to glide both ways.
    content.width = 5000;
    drag(up(10), ...Array(4).fill({ x: -20, y: 20 }));
    const { x, y } = view.offset;
    expect(heard.at(-1)).toBe('touch-up');
    advance(3);
    expect(view.offset.x).toBeGreaterThan(x + 100);
    expect(view.offset.y).toBeGreaterThan(y + 100);
    expect(heard.filter((type) => type !== 'scrolling')).toEqual([
      'scroll-began',
      'touch-up',
      'scroll-ended',
    ]);
  });

  test('a finger that rests before it lifts throws nothing', () => {
    const { view } = makeList(5000);
    // A still frame leaves about 57% of the measured speed, so after twenty of them next to
    // nothing is left to glide on.
    drag(up(10), up(40), ...Array(20).fill(up(0)));
    const { y } = view.offset;
    advance(1);
    expect(view.offset.y).toBeCloseTo(y, 0);
  });

  test.each([
    ['frames of a sixtieth', 1 / 60],
    ['a stall of two seconds', 2],
  ])('springs back from beyond the end: %s', (_, step) => {
    const { view, content, heard } = makeList();
    Object.assign(view, { horizontal: true, vertical: false });
    content.width = 1000;
    view.scrollTo({ x: 0, y: 1 });
    // The first step already pulls the content past its left end, so the second moves it by half:
    // 50 for 100.
    drag({ x: 20, y: 0 }, { x: 100, y: 0 });
    expect(view.isBouncing).toBe(true);
    const way: number[] = [];
    view.node.on('scrolling', () => way.push(view.offset.x));
    advance(4, step);
    expect(Math.max(...way)).toBeCloseTo(0); // and no further
    expect([view.isBouncing, view.offset.x]).toEqual([false, expect.closeTo(0)]);
    expect(heard.filter((type) => type !== 'scrolling')).toEqual([
      'scroll-began',
      'touch-up',
      'bounce-left',
      'scroll-ended',
    ]);
  });

  test('one that is hidden under the finger can be dragged again', () => {
    const { view } = makeList();
    touch('start', { x: 640, y: 360 });
    touch('move', { x: 640, y: 400 });
    // Disabling drops the held drag. If it were kept, the next touch-start would be ignored, as a
    // view follows one finger at a time.
    view.node.active = false;
    touch('end', { x: 640, y: 400 });
    view.node.active = true;
    const { y } = view.offset;
    drag(up(20), up(50));
    expect(view.offset.y - y).toBeCloseTo(59); // without a jump
  });

  test('a touch on fast content stops it and clicks nothing', () => {
    const { view, content, heard } = makeList(50_000);
    drag(up(10), up(60), up(60), up(60), up(60));
    // Covers the whole content, so it lies under the finger wherever the glide has come to.
    const clicks = record(stand({ width: 200, height: 50_000, y: -25_000 }, content), 'touch-end');
    advance(0.1);
    // The content still moves faster than 200 units a second, so the view takes this touch for
    // itself and sets the speed to zero. It rests while held, and `scroll-ended` follows in a
    // frame after the finger lifts.
    touch('start', { x: 640, y: 360 });
    const { y } = view.offset;
    advance(0.1);
    touch('end', { x: 640, y: 360 });
    advance(0.1);
    expect([view.offset.y, clicks]).toEqual([y, []]);
    expect(heard.at(-1)).toBe('scroll-ended');
  });
});

test('follows the wheel of the mouse that is over it', () => {
  const { view } = makeList();
  const turn = (x: number, way: number) => touchSink.wheel(x, 360, way);
  turn(640, 120);
  // Adds to the goal of the scroll under way, not to the place reached so far: 120 + 120 = 240.
  // The next turn, at x 100, is outside the window, which spans 540 to 740.
  turn(640, 120);
  turn(100, 120);
  advance(1);
  expect(view.offset.y).toBe(240);
  // 240 - 900 is clamped to 0.
  turn(640, -900);
  advance(1);
  expect(view.offset.y).toBe(0);
});

describe('scrolling by code', () => {
  test.each([
    ['larger', 1000, 800],
    ['smaller', 50, 0],
  ])('jumps at once when the content is %s than the window', (_, height, lowest) => {
    const { view, content, heard } = makeList(height);
    // Moves the content off its place, so that the jumps must bring it back to an exact y.
    content.y = 33;
    content.width = 50;
    expect(view.maxOffset).toEqual({ x: 0, y: lowest });
    view.scrollTo({ x: 0, y: 0 });
    expect(view.offset.y).toBe(lowest);
    view.scrollToEdge('top');
    expect([view.offset.y, content.y]).toEqual([0, 100]);
    advance(1);
    // A jump stops all motion and asks for no frames, so no `scroll-ended` comes after it.
    expect(heard.every((type) => type === 'scrolling')).toBe(true);
  });

  test('with a time it arrives exactly, and tells the end in a later frame, also without a way to go', () => {
    const { view, heard } = makeList();
    view.scrollToOffset({ x: 0, y: 300 }, 0.5);
    advance(0.25);
    // Half the time leaves 0.5 cubed, or 0.125, of the way: the offset is about 262.
    expect(view.offset.y).toBeGreaterThan(200); // fast at first
    expect(heard).not.toContain('scroll-ended');
    advance(0.3);
    expect([view.offset.y, heard.at(-1)]).toEqual([300, 'scroll-ended']);
    heard.length = 0;
    // Start and goal are the same, so nothing moves and no `scrolling` is sent, yet the end is
    // still told by the next frame.
    view.scrollToOffset({ x: 0, y: 300 }, 0.01);
    expect(heard).toEqual([]);
    advance(1 / 60);
    expect(heard).toEqual(['scroll-ended']);
  });
});
