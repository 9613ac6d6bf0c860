/*
 * Measures what a tick costs while 10,000 timers and 10,000 listeners are registered and 200 of
 * them are called. The calls are counted too, so a tick that skips work can't pass for a fast one.
 */
import { MsgCenter } from '../../src/core/bus/MsgCenter';
import { Timer } from '../../src/core/Timer';
import { type Host, installHost } from '../../src/host/host';
import type { Figure } from './figure';

const STANDING_BY = 10_000;
const CALLED = 100;
const TICKS = 3000;
const HOUR = 3_600_000;

/** The slowest of a hundred ticks, with a crowded bus and scheduler. */
function slowTick(): number {
  installHost({ now: () => Date.now(), uptime: () => performance.now() } as Host);
  const timer = new Timer();
  const bus = new MsgCenter();
  let calls = 0;
  const hit = () => calls++;
  for (let i = 0; i < STANDING_BY; i++) {
    if (i % CALLED === 0) timer.frameLoop(1, { i }, hit);
    else timer.loop(HOUR, { i }, hit);
    bus.on(`message ${i % CALLED}`, { i }, hit);
  }

  const times: number[] = [];
  for (let tick = 0; tick < TICKS; tick++) {
    const start = performance.now();
    timer._update();
    bus.notify(`message ${tick % CALLED}`, tick);
    times.push(performance.now() - start);
  }
  // New timers wait for the second tick.
  const expected = 2 * CALLED * TICKS - CALLED;
  // The bus makes 300,000 calls and the timers 299,900, together 599,900.
  if (calls !== expected) throw new Error(`${calls} calls in place of ${expected}`);
  // Index 2970 of 3000 in rising order, so the 29 slowest ticks are left out.
  return times.sort((a, b) => a - b)[Math.floor(0.99 * TICKS)]!;
}

export const figures: Figure[] = [
  { name: 'a tick among 10,000 listeners and timers', unit: 'ms', atMost: 4, measure: slowTick },
];
