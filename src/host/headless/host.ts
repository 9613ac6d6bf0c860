import { clock } from '../../engine/headless/clock';
import type { Host, Socket, TextStore } from '../host';

/** A host on the virtual clock of tests. Parts of it can be replaced, such as `openSocket`. */
export function headlessHost(parts: Partial<Host> = {}): Host {
  return {
    now: () => clock.now,
    uptime: () => clock.now,
    setTimeout: (run, ms) => clock.setTimeout(run, ms),
    clearTimeout: (id) => clock.clearTimeout(id),
    storage: memoryStore(),
    secrets: memoryStore(),
    openSocket: () => new SilentSocket(),
    request: () => ({ reply: Promise.reject(new Error('no network in this test')), abort: () => {} }),
    os: 'browser',
    page: { address: 'http://localhost/', leaveTo: () => {}, open: () => {} },
    ...parts,
  };
}

/** Keeps texts as long as the test runs. */
export function memoryStore(): TextStore {
  const texts = new Map<string, string>();
  return {
    get: (key) => texts.get(key) ?? null,
    set: (key, value) => void texts.set(key, value),
    remove: (key) => void texts.delete(key),
    clear: () => texts.clear(),
  };
}

/** A connection that nobody answers. */
class SilentSocket implements Socket {
  state: Socket['state'] = 'connecting';
  onOpen = () => {};
  onMessage: Socket['onMessage'] = () => {};
  onError: Socket['onError'] = () => {};
  onClose: Socket['onClose'] = () => {};
  send(): void {}
  close(): void {
    if (this.state === 'closed') return;
    this.state = 'closed';
    clock.setTimeout(() => this.onClose(1000, ''), 0);
  }
}
