/*
 * Checks that `countHand` itself starts a new day: two hands at 20:00 and one at 8:00 next morning
 * leave a count of 1.
 */
import { expect, test } from 'vitest';
import { countHand, handsToday } from './hands';

test("the day's first hand counts, though nobody has looked since yesterday", () => {
  const clock = { now: new Date(2026, 0, 5, 20).getTime() };
  const who = { account: { handsPlayed: new Map() }, world: { clock } } as unknown as Parameters<
    typeof countHand
  >[0];
  countHand(who, 701);
  countHand(who, 701);
  clock.now += 12 * 3_600_000;
  countHand(who, 901);
  expect(handsToday(who)).toBe(1);
});
