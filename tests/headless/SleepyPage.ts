import type { Host } from '../../src/host/host';

/**
 * A page that can be put to sleep, as phones do with what nobody looks at: its timers, and what its connections have to
 * say, wait until it wakes.
 */
export class SleepyPage {
  /** By timer, or by a number below 0, in the order in which they came. Null while the page is awake. */
  private waiting: Map<number, () => void> | null = null;
  private heard = 0;

  constructor(host: Host) {
    const { setTimeout, clearTimeout, openSocket } = host;
    host.setTimeout = (run, ms) => {
      const id = setTimeout(() => this.reach(run, id), ms);
      return id;
    };
    host.clearTimeout = (id) => {
      clearTimeout(id);
      this.waiting?.delete(id);
    };
    host.openSocket = (address) => {
      // As they are when it wakes: a connection that was closed meanwhile has nothing more to say.
      const listeners: Record<PropertyKey, (...said: unknown[]) => void> = {};
      return new Proxy(openSocket(address), {
        set: (socket, key, value) => {
          if (typeof value !== 'function') return Reflect.set(socket, key, value);
          listeners[key] = value;
          const later = (...said: unknown[]) => this.reach(() => listeners[key]!(...said), --this.heard);
          return Reflect.set(socket, key, later);
        },
      });
    };
  }

  sleep(): void {
    this.waiting ??= new Map();
  }

  wake(): void {
    const { waiting } = this;
    this.waiting = null;
    for (const [id, run] of waiting ?? []) if (waiting!.delete(id)) run();
  }

  private reach(run: () => void, id: number): void {
    if (this.waiting) this.waiting.set(id, run);
    else run();
  }
}
