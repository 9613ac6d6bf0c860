import { ports } from './ports';

/**
 * Errors thrown by hooks, listeners, timers and tween calls end here, and the engine goes on with the next
 * one: a broken view never stops a frame or an `addChild` half-way.
 */
export const errors = {
  report(error: unknown, where: string): void {
    (ports ?? globalThis).console.error(where, error); // before the start there are no ports
  },
};

/** A file that couldn't be fetched this time. Every other failed load means that the file itself is no good. */
export class NoAnswer extends Error {}

/** Calls one piece of the program's code from the engine. */
export function guard(where: string, run: () => void): void {
  try {
    run();
  } catch (error) {
    errors.report(error, where);
  }
}
