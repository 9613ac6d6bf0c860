/*
 * Importing this replaces `engine.frame` with a timed call of the original; the durations gather
 * in one list until they are summed up.
 */
import { round } from 'es-toolkit';
import { engine } from '../../src/engine/engine';

const frames: number[] = [];
const { frame } = engine;
engine.frame = (dt) => {
  const start = performance.now();
  frame.call(engine, dt);
  frames.push(performance.now() - start);
};

/** For what no player does. */
export async function unmeasured<T>(act: () => Promise<T>): Promise<T> {
  const measured = frames.length;
  const result = await act();
  frames.length = measured;
  return result;
}

export function frameTimes(): { median: number; slow: number } {
  // Sorts in place, so `unmeasured` can't cut off the right frames afterwards. Of 200 frames, the
  // entries at 100 and 198 are taken.
  frames.sort((a, b) => a - b);
  const share = (part: number) => round(frames[Math.floor(frames.length * part)]!, 3);
  return { median: share(0.5), slow: share(0.99) };
}
