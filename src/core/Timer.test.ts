/*
 * Steps one `Timer` by hand: `tick` moves the host's time, calls `_update` once and gives the
 * calls made in it. The numbers depend on two rules of `Timer`: a new timer is due one unit after
 * its delay, and a timer set over another of the same owner and method exactly at its delay. A
 * one-shot that ran still counts as such a former timer until it is cleared or tidied away.
 */
import { beforeEach, expect, test } from 'vitest';
import { Timer } from './Timer';
import { installTestHost } from './testHost';

let host: ReturnType<typeof installTestHost>;
let timer: Timer;
let calls: unknown[];
const owner = {
  isValid: true,
  // `??` lets the arguments 0 and NaN through, which the test of such delays compares.
  hit: (...args: unknown[]) => calls.push(args[0] ?? 'hit'),
};

/** One tick after so many milliseconds; gives what was called in it. */
function tick(ms = 0): unknown[] {
  // A new array, so results of earlier ticks in one expectation stay as they were.
  calls = [];
  host.time += ms;
  timer._update();
  return calls;
}

beforeEach(() => {
  host = installTestHost();
  timer = new Timer();
  owner.isValid = true;
  tick();
});

test('a new timer is due one unit after its delay, a replaced one exactly then', () => {
  timer.once(500, owner, owner.hit, ['old']);
  timer.once(800, owner, owner.hit, ['new']);
  expect([tick(799), tick(1), tick(5000)]).toEqual([[], ['new'], []]);

  // The one-shot that ran still holds its key; without this the next one would take its place and
  // come at 1000.
  timer.clear(owner, owner.hit);
  timer.once(1000, owner, owner.hit);
  expect([tick(1000), tick(1)]).toEqual([[], ['hit']]);
  timer.clear(owner, owner.hit);
  timer.frameOnce(1, owner, owner.hit);
  expect([tick(), tick()]).toEqual([[], ['hit']]);
});

test.each([
  { jumpFrame: false, hits: 1 },
  { jumpFrame: true, hits: 3 },
])('a tick 2500 ms late brings $hits calls, and the rhythm stays', ({ jumpFrame, hits }) => {
  timer.loop(1000, owner, owner.hit, null, true, jumpFrame);
  // Due at 1001, the loop is 2500 ms late. Skipping makes one call and moves it by ceil(2500 /
  // 1000) = 3 periods; making up calls at 1001, 2001 and 3001. Both are next due at 4001, 500 ms
  // on.
  expect(tick(1001 + 2500)).toHaveLength(hits);
  expect([tick(499).length, tick(1).length]).toEqual([0, 1]);
});

test('a delay of 0, below 0 or NaN runs inside the call and leaves a pending timer alone', () => {
  timer.once(100, owner, owner.hit, ['pending']);
  calls = [];
  for (const delay of [0, -5, Number.NaN]) expect(timer.loop(delay, owner, owner.hit, [delay])).toBe(null);
  expect(calls).toEqual([0, -5, Number.NaN]);
  expect(tick(101)).toEqual(['pending']);
});

test('a timer can be armed again from inside its own callback', () => {
  const again = () => {
    calls.push('again');
    timer.once(100, owner, again);
  };
  timer.once(100, owner, again);
  expect([tick(101), tick(99), tick(1), tick(100)]).toEqual([['again'], [], ['again'], ['again']]);
});

test('timers of one key can stand side by side; the key reaches the last', () => {
  const first = timer.once(500, owner, owner.hit, ['first'], false);
  timer.once(500, owner, owner.hit, ['second'], false);
  // The key belongs to the second timer by now, so it survives the end of the first.
  timer.clearHandler(first!);
  expect(tick(501)).toEqual(['second']);

  timer.clear(owner, owner.hit);
  timer.once(500, owner, owner.hit, ['first'], false);
  timer.once(500, owner, owner.hit, ['second'], false);
  timer.clear(owner, owner.hit);
  expect(tick(501)).toEqual(['first']);
});

test('an owner takes its timers along, but not its deferred calls', () => {
  const later = () => calls.push('later');
  timer.loop(10, owner, owner.hit);
  timer.callLater(owner, later);
  timer.clearAll(owner);
  expect([tick(50), tick(50)]).toEqual([['later'], []]);
});

test('what a destroyed component has set never runs', () => {
  timer.loop(10, owner, owner.hit);
  timer.callLater(owner, () => calls.push('later'));
  owner.isValid = false;
  expect(tick(50)).toEqual([]);
  // The skipped call ended the timer, so an owner that is valid again does not revive it.
  owner.isValid = true;
  expect(tick(50)).toEqual([]);
});

test('frozen time is not counted, nor what the device clock is set by', () => {
  let set = 0;
  host = installTestHost({ now: () => host.time + set });
  timer.once(1000, owner, owner.hit);
  timer.scale = 0;
  tick(60_000);
  timer.scale = 1;
  set = 3_600_000;
  // The frozen minute and the clock's hour count for nothing: 900 + 101 = 1001.
  expect(tick(900)).toEqual([]);
  set = -3_600_000;
  expect(tick(101)).toEqual(['hit']);
});

test('deferred calls run at the end of the tick, those that they ask for too', () => {
  const second = () => calls.push('second');
  timer.once(10, owner, () => {
    timer.callLater(owner, owner.hit, ['first']);
    timer.callLater(owner, owner.hit, ['dropped: the key is taken']);
    timer.callLater(owner, () => timer.callLater(owner, second));
    calls.push('timer');
  });
  expect(tick(11)).toEqual(['timer', 'first', 'second']);
});

test('a deferred call that asks for itself waits for the next tick', () => {
  const again = () => {
    calls.push('again');
    // Set aside until the loop over the deferred calls ends; queued at once, it would keep this
    // tick from ending.
    timer.callLater(owner, again);
  };
  timer.callLater(owner, again);
  expect([tick(), tick()]).toEqual([['again'], ['again']]);
});

test('a deferred call that throws is gone, and those behind it follow at the next tick', () => {
  timer.callLater(owner, () => {
    throw new Error('broken view');
  });
  timer.callLater(owner, owner.hit);
  expect(() => tick()).toThrow('broken view');
  expect([tick(), tick()]).toEqual([['hit'], []]);
});

test('a timer takes the place of a deferred call of the same key', () => {
  timer.callLater(owner, owner.hit, ['deferred']);
  timer.once(100, owner, owner.hit, ['timer']);
  expect([tick(50), tick(51)]).toEqual([[], ['timer']]);
});

test('runCallLater brings a pending call forward and ends it', () => {
  timer.loop(100, owner, owner.hit, ['now']);
  calls = [];
  timer.runCallLater(owner, owner.hit);
  timer.runCallLater(owner, owner.hit);
  expect(calls).toEqual(['now']);
  expect(tick(500)).toEqual([]);
});

test('cleared timers leave the list', () => {
  for (let i = 0; i < 100; i++) timer.once(1000, {}, owner.hit);
  const kept = timer.once(1000, owner, owner.hit);
  for (let i = 0; i < 31; i++) timer.once(5, {}, owner.hit);
  tick(6);
  // The tick before marks the 31 short timers as over; this one counts 31, more than 30, and
  // tidies. 101 are left: the 100 and `kept`.
  tick();
  expect(timer.toString()).toBe('callLater:0 handlers:101 pool:0');
  timer.clearHandler(kept!);
  expect(tick(1000)).toHaveLength(100);
});
