/*
 * Exercises the bus through its public calls and compares what the listeners wrote down, in
 * calling order, with what is expected. Each owner appends its name and arguments to the shared
 * `heard`, then runs an optional callback that changes the bus in the middle of a post. Bus and
 * record are replaced before each test, so no registration or pause carries over.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MsgCenter } from './MsgCenter';

let bus: MsgCenter;
let heard: unknown[];
/** An owner whose one method writes down its name and what it was called with. */
const owner = (name: string, then?: () => void) => ({
  hear(...args: unknown[]) {
    // Written before `then` runs, so an owner whose callback throws or posts again is already on
    // record.
    heard.push([name, ...args]);
    then?.();
  },
});

beforeEach(() => {
  bus = new MsgCenter();
  heard = [];
});

// A list is flattened by one level with or without bound arguments, so `[['a', 'b']]` arrives as
// the single argument `['a', 'b']`.
test.each([
  { bound: null, payload: undefined, args: [] },
  { bound: null, payload: null, args: [] },
  { bound: null, payload: 0, args: [0] },
  { bound: null, payload: '', args: [''] },
  { bound: null, payload: ['a', 'b'], args: ['a', 'b'] },
  { bound: null, payload: [['a', 'b']], args: [['a', 'b']] },
  { bound: ['x'], payload: undefined, args: ['x'] },
  { bound: ['x'], payload: false, args: ['x', false] },
  { bound: ['x'], payload: ['a', 'b'], args: ['x', 'a', 'b'] },
])('bound $bound and payload $payload arrive as $args', ({ bound, payload, args }) => {
  const a = owner('a');
  bus.on('msg', a, a.hear, bound);
  expect(bus.notify('msg', payload)).toBe(true);
  expect(heard).toEqual([['a', ...args]]);
});

test('a method registered again takes its new arguments and goes to the end', () => {
  const [a, b] = [owner('a'), owner('b')];
  bus.on('msg', a, a.hear, [1]);
  bus.on('msg', b, b.hear);
  bus.on('msg', a, a.hear, [2]);
  bus.notify('msg');
  expect(heard).toEqual([['b'], ['a', 2]]);
});

test('who is removed during a post stays silent, who is added hears the next one', () => {
  const [b, c, late] = [owner('b'), owner('c'), owner('late')];
  const a = owner('a', () => {
    bus.off('msg', a, a.hear);
    bus.off('msg', b, b.hear);
    // With slots a, b, c the post has fixed its count at 3; `late` lands at index 3 and isn't
    // reached.
    bus.on('msg', late, late.hear);
  });
  for (const each of [a, b, c]) bus.on('msg', each, each.hear);
  bus.notify('msg');
  expect(heard).toEqual([['a'], ['c']]);
  heard = [];
  bus.notify('msg');
  expect(heard).toEqual([['c'], ['late']]);
});

test('a post inside a post of the same name skips nobody', () => {
  let isInner = false;
  const [gone, c, d] = [owner('gone'), owner('c'), owner('d')];
  const b = owner('b', () => {
    if (isInner) return;
    isInner = true;
    bus.off('msg', gone, gone.hear);
    // The inner post must leave the gap of `gone` in place: the outer one goes on at index 2,
    // which is `c` now but would be `d` in a closed-up list.
    bus.notify('msg');
  });
  for (const each of [gone, b, c, d]) bus.on('msg', each, each.hear);
  bus.notify('msg');
  expect(heard).toEqual([['gone'], ['b'], ['b'], ['c'], ['d'], ['c'], ['d']]);
});

test('a listener that throws ends the post, and the next one reaches everybody left', () => {
  const b = owner('b');
  const a = owner('a', () => {
    bus.offAll(a);
    throw new Error('broken view');
  });
  bus.on('msg', a, a.hear);
  bus.on('msg', b, b.hear);
  expect(() => bus.notify('msg')).toThrow('broken view');
  bus.notify('msg');
  expect(heard).toEqual([['a'], ['b']]);
});

test('an owner leaves under every name, and nobody else with it', () => {
  const [a, b] = [owner('a'), owner('b')];
  // The bound name shows under which registration a call came in.
  for (const name of ['one', 2]) for (const each of [a, b]) bus.on(name, each, each.hear, [name]);
  bus.offAll(a);
  bus.notify('one');
  bus.notify(2);
  expect(heard).toEqual([
    ['b', 'one'],
    ['b', 2],
  ]);
  bus.offAll(b);
  expect(bus.notify('one')).toBe(false);
});

test('a paused name keeps its last post until it is resumed', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const a = owner('a');
  bus.pause('msg');
  // Without a listener the post is dropped before the pause is looked at, so the later `resume`
  // has nothing to deliver.
  bus.notify('msg', 'before anybody listens');
  bus.on('msg', a, a.hear);
  bus.resume('msg');
  expect(heard).toEqual([]);

  bus.pause('msg');
  for (const payload of [1, 2, 3]) expect(bus.notify('msg', payload)).toBe(false);
  // A second pause only logs; the held 3 survives it.
  bus.pause('msg');
  bus.resume('msg');
  bus.resume('msg');
  expect(heard).toEqual([['a', 3]]);
  expect(error.mock.calls).toEqual([['重复pause type = msg'], ['重复resume type = msg']]);
});
