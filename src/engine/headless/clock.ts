interface Timer {
  due: number;
  /** Time stands still until a promise that it gives back is settled. */
  run: () => unknown;
}

const RealDate = Date;
const nextTurn = setImmediate;

/** Time that moves only when a test lets it. It drives frames, the program's timers and `Date`. */
class VirtualClock {
  /** Milliseconds since 1970; whole numbers, so that sums stay exact. */
  now = RealDate.UTC(2026, 0, 5, 4);
  private readonly timers = new Map<number, Timer>();
  private lastId = 0;

  setTimeout(run: Timer['run'], ms: number): number {
    this.timers.set(++this.lastId, { due: this.now + Math.max(0, Math.round(ms) || 0), run });
    return this.lastId;
  }

  clearTimeout(id: number): void {
    this.timers.delete(id);
  }

  /** From one due moment to the next, with promises settled after each. */
  async advance(ms: number): Promise<void> {
    const end = this.now + ms;
    await settle();
    for (let next = this.next(end); next; next = this.next(end)) {
      const [id, timer] = next;
      this.timers.delete(id);
      this.now = Math.max(this.now, timer.due);
      await timer.run();
      await settle();
    }
    this.now = end;
  }

  /** Time that nobody lives through, as on a phone that sleeps: whatever waits is put off by as much. */
  skip(ms: number): void {
    this.now += ms;
    for (const timer of this.timers.values()) timer.due += ms;
  }

  /** The earliest, and of equals the first that was asked for. */
  private next(end: number): [number, Timer] | null {
    let found: [number, Timer] | null = null;
    for (const entry of this.timers) {
      if (entry[1].due <= end && (!found || entry[1].due < found[1].due)) found = entry;
    }
    return found;
  }
}

export const clock = new VirtualClock();

/** Lets everything run that waits for promises only. */
export function settle(): Promise<void> {
  return new Promise((resolve) => nextTurn(resolve));
}

/** `Date` and chance as the program sees them: the same in every run. */
export function replaceGlobals(seed: number): void {
  globalThis.Date = class extends RealDate {
    constructor(...args: [] | [number]) {
      super(...(args.length === 0 ? ([clock.now] as [number]) : args));
    }
    static override now(): number {
      return clock.now;
    }
  } as DateConstructor;
  let state = seed;
  Math.random = () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
  const getRandomValues = (list: Uint32Array) => {
    const chance = Math.random();
    return list.map((_, i) => chance * 10 ** (i + 1));
  };
  Object.defineProperty(globalThis, 'crypto', { value: { getRandomValues }, configurable: true });
}
