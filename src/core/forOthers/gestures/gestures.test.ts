/*
 * Sends touches to a node that a `GestureDelegate` listens to, and compares the callbacks heard
 * with those expected, in order. Time passes only when a test moves `host.time` and runs the
 * timer. The list and the node are new for each test, while the host and the timer are shared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Node } from '../../../engine/node';
import { timer } from '../../Timer';
import { installTestHost } from '../../testHost';
import { GestureDelegate } from './GestureDelegate';
import { GestureType } from './gesture';

const host = installTestHost();
vi.spyOn(console, 'warn').mockImplementation(() => {});
const { Tap, LongPress, Slide, Swipe } = GestureType;
let heard: string[];
let node: Node;

function subscribe(...types: GestureType[]): GestureDelegate {
  const gestures = new GestureDelegate(node);
  const hear = (what: string) => () => void heard.push(what);
  gestures.subscribe(
    types.map((type) => ({
      type,
      actionCb: hear(GestureType[type]!),
      touchEndCb: hear(`${GestureType[type]} ends`),
    })),
  );
  gestures.enable(true);
  return gestures;
}

/**
 * The timer runs between start and end, so a press that is due fires before the finger is lifted.
 */
function touch(ms: number, end = 'touch-end', down = 1): void {
  const at = { x: 0, y: 0 };
  const event = { location: at, startLocation: at, down };
  node.emit('touch-start', event);
  host.time += ms;
  timer._update();
  node.emit(end, event);
}

beforeEach(() => {
  heard = [];
  node = new Node();
});

// After 1100 ms the long press has fired at 1000, so the tap at the end comes too late. With two
// fingers down no press is timed, and the tap counts. Tap and slide both complete at the end of
// the touch, where the order of subscription decides.
test.each([
  { types: [Tap, LongPress], ms: 1100, expected: ['LongPress', 'LongPress ends'] },
  { types: [Tap, LongPress], ms: 200, expected: ['Tap'] },
  { types: [Tap, LongPress], ms: 1100, down: 2, expected: ['Tap'] },
  { types: [Tap, LongPress], ms: 200, end: 'touch-cancel', expected: [] },
  { types: [Tap, Slide], ms: 200, expected: ['Tap'] },
  { types: [Slide, Tap], ms: 200, expected: ['Slide'] },
])('$types, let go after $ms ms: $expected', ({ types, ms, end, down, expected }) => {
  subscribe(...types);
  touch(ms, end, down);
  // Two more seconds would bring out a press whose timer the end of the touch had failed to clear.
  host.time += 2000;
  timer._update();
  expect(heard).toEqual(expected);
});

test('switched off, a press that has begun comes to nothing', () => {
  const gestures = subscribe(LongPress);
  // Added after the delegate's own listener, which starts the timer that `enable(false)` must then
  // clear.
  node.on('touch-start', () => gestures.enable(false));
  touch(1100);
  expect(heard).toEqual([]);
});

test('a gesture that nothing reads is refused', () => {
  expect(() => subscribe(Swipe)).toThrow('暂未实现的手势');
});
