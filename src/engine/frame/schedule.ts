import type { Component } from '../component';
import { errors } from '../errors';
import { frames, HAIR } from './frames';

interface Schedule {
  run: (dt: number) => void;
  interval: number;
  /** Calls still to make. */
  left: number;
  /** Seconds until the next call. */
  due: number;
  elapsed: number;
  /** The frame in which it was made: it counts from the next one on. */
  born: number;
  over: boolean;
}

/** A component's list is replaced, never changed, so a running pass goes on over the one it began with. */
const schedules = new Map<Component, Schedule[]>();

export function addSchedule(
  owner: Component,
  run: (dt: number) => void,
  interval: number,
  times: number,
  delay: number,
): void {
  removeSchedule(owner, run);
  const schedule = { run, interval, left: times, due: delay, elapsed: 0, born: frames.count, over: false };
  schedules.set(owner, [...(schedules.get(owner) ?? []), schedule]);
}

export function removeSchedule(owner: Component, run: (dt: number) => void): void {
  const former = schedules.get(owner)?.find((s) => s.run === run);
  if (former) end(owner, former);
}

export function removeSchedules(owner: Component): void {
  for (const schedule of schedules.get(owner) ?? []) schedule.over = true;
  schedules.delete(owner);
}

function end(owner: Component, schedule: Schedule): void {
  schedule.over = true;
  const rest = schedules.get(owner)!.filter((s) => s !== schedule);
  if (rest.length > 0) schedules.set(owner, rest);
  else schedules.delete(owner);
}

export function runSchedules(dt: number): void {
  for (const [owner, own] of schedules) {
    for (const schedule of own) {
      if (!owner.life.running) break;
      if (!schedule.over && schedule.born !== frames.count) advance(owner, schedule, dt);
    }
  }
}

/** One call a frame at most; missed periods are skipped and the rhythm is kept. */
function advance(owner: Component, schedule: Schedule, dt: number): void {
  schedule.elapsed += dt;
  schedule.due -= dt;
  if (schedule.due > HAIR) return;
  const { interval, elapsed } = schedule;
  const missed = interval > 0 ? Math.floor((HAIR - schedule.due) / interval) : 0;
  schedule.due += interval * (missed + 1);
  schedule.elapsed = 0;
  if (--schedule.left <= 0) end(owner, schedule);
  try {
    schedule.run.call(owner, elapsed);
  } catch (error) {
    errors.report(error, `a schedule of ${owner.constructor.name}`);
  }
}
