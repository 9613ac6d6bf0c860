import { headlessHost } from '../host/headless/host';
import { type Host, installHost } from '../host/host';

/** A host for this folder's tests, on a clock that they set themselves. */
export function installTestHost(parts: Partial<Host> = {}) {
  const clock = { time: 1_000_000 };
  const host = headlessHost({ now: () => clock.time, uptime: () => clock.time, ...parts });
  installHost(host);
  return Object.assign(clock, host);
}
