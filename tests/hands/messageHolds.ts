import { clock } from '../../src/engine/headless/clock';
import { holds } from '../../src/table/holds';
import { record } from './record';
import { tell } from './session';

// Notes each animation that holds up the table's messages until its limit, or for good.

/** Holds whose limit is their length. */
const pauses = ['rocket', 'turn', 'calls', 'play', 'records', 'resist'];
const limits = new Map<string, number>();
const { take, free } = holds;

holds.take = (name, limit) => {
  record.taken++;
  limits.set(name, clock.now + limit);
  take.call(holds, name, limit);
};
holds.free = (name) => {
  if (!pauses.includes(name) && holds.has(name) && clock.now >= limits.get(name)!) noteHeld(name);
  free.call(holds, name);
};

function noteHeld(name: string): void {
  record.held++;
  tell(`the messages were held by "${name}" until its limit, or longer`);
}

/** Nothing moves any more. */
export function noteForgotten(): void {
  for (const name of limits.keys()) if (holds.has(name)) noteHeld(name);
}

/** The program has slept, and its animations with it. */
export function allowLonger(ms: number): void {
  for (const [name, limit] of limits) limits.set(name, limit + ms);
}
