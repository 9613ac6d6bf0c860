import { type Host, installHost, type TextStore } from '../host/host';

const memoryStore = (): TextStore => {
  const texts = new Map<string, string>();
  return {
    get: (key) => texts.get(key) ?? null,
    set: (key, value) => void texts.set(key, value),
    remove: (key) => void texts.delete(key),
    clear: () => texts.clear(),
  };
};

/** What this folder's tests need of a host: a clock that they set, empty stores and an address. */
export function installTestHost(parts: Partial<Host> = {}) {
  const clock = { time: 1_000_000 };
  const host = {
    now: () => clock.time,
    storage: memoryStore(),
    secrets: memoryStore(),
    os: 'browser',
    page: { address: 'http://localhost:5173/' },
    ...parts,
  };
  installHost(host as unknown as Host);
  return Object.assign(clock, host);
}
