import type { Done } from '../engine/bundle';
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
