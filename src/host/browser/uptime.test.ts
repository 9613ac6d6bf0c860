import { expect, test, vi } from 'vitest';
import { countSleep, uptime } from './uptime';

test('sleep behind a hidden page counts, and what the clock is set by in view does not', () => {
  const [timeOfDay, ownClock] = [vi.spyOn(Date, 'now'), vi.spyOn(performance, 'now')];
  const [day, own] = [Date.now(), performance.now()];
  /** Seconds so far, when the two clocks have gone on by so many. */
  const at = (daySeconds: number, ownSeconds: number) => {
    timeOfDay.mockReturnValue(day + 1000 * daySeconds);
    ownClock.mockReturnValue(own + 1000 * ownSeconds);
    return Math.round((uptime() - own) / 1000);
  };
  expect(at(3605, 5)).toBe(5);
  countSleep(true);
  at(3665, 6);
  countSleep(false);
  expect(at(3666, 7)).toBe(66);
  countSleep(false); // a mini game may be entered twice in a row
  expect(at(3667, 8)).toBe(67);
});
