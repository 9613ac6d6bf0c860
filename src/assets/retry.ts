import type { Done } from '../engine/bundle';
import { NoAnswer } from '../engine/errors';
import { loadSettings } from '../engine/loads';
import { host } from '../host/host';

/** Tries once, and after a failure up to `retries` times more, `interval` milliseconds apart. */
export function retry<T>(
  attempt: (count: number, done: Done<T>) => void,
  retries: number,
  interval: number,
  done: Done<T>,
  count = 0,
): void {
  attempt(count, (error, result) => {
    if (!error || count >= retries) done(error, result);
    else host.setTimeout(() => retry(attempt, retries, interval, done, count + 1), interval);
  });
}

/** Milliseconds for which a web server without an answer is asked for what the player can't go on without ... */
export const PATIENCE = 20_000;
/** ... and for a scene, at which he may have paid for his seat. */
export const SCENE_PATIENCE = 60_000;

/** Asks until it comes, nobody wants it any more, or patience is over. What is missing for good ends it at once. */
export function insist<T>(
  attempt: (done: Done<T>) => void,
  patience: number,
  done: Done<T>,
  isWanted = () => true,
): void {
  const end = host.uptime() + patience;
  const ask = () =>
    attempt((error, result) => {
      if (error instanceof NoAnswer && host.uptime() < end && isWanted())
        host.setTimeout(ask, loadSettings.firstPause * 1000);
      else done(error, result);
    });
  ask();
}
