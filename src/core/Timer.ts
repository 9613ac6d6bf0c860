import { assign } from '../engine/assign';
import { host } from '../host/host';
import type { Method } from './bus/Handler';

/** A scheduled call, and the handle that cancels it. */
export interface TimerEntry {
  caller: object | null;
  method: Method;
  args: readonly unknown[] | null;
  repeat: boolean;
  /** Counted in ticks, else in milliseconds. */
  userFrame: boolean;
  /** 0 marks a deferred call. */
  delay: number;
  /** When it is due: a value of `currFrame` or of `currTimer`. */
  exeTime: number;
  /** Makes up for every missed period instead of skipping them. */
  jumpFrame: boolean;
  /** Cleared, or a one-shot that ran. */
  isOver: boolean;
}

type Task<A extends unknown[]> = (...args: A) => unknown;
type Args<A extends unknown[]> = Readonly<A> | null;

/**
 * The program's one scheduler, ticked once a frame. A timer is known by its owner and method, so setting it
 * again replaces it. A delay of 0 runs inside the call. What a destroyed component has set never runs.
 *
 *   timer.loop(1000, this, this.countDown);
 *   timer.clear(this, this.countDown);
 */
export class Timer {
  /** 0 freezes all timers; the frozen time is not made up for. */
  scale = 1;
  currFrame = 0;
  /** Milliseconds that the last tick added. */
  delta = 0;
  private clock = 0;
  /** By the host's uptime; NaN until the scheduler is first used. */
  private lastTick = Number.NaN;
  private timers: TimerEntry[] = [];
  private readonly deferred: TimerEntry[] = [];
  private runningDeferred: TimerEntry | null = null;
  /** Deferred calls that asked for themselves again while they ran. */
  private readonly deferredAgain: TimerEntry[] = [];
  /** Who ran keeps its key until the list is tidied, and can be armed again in its old place. */
  private readonly keys = new Map<object | null, Map<Method, TimerEntry>>();

  /** Milliseconds as of the last tick, less what was frozen. They begin with the time of day, which may be set since. */
  get currTimer(): number {
    this.start();
    return this.clock;
  }

  /** The same as of now: when the program comes back, its last tick is long past. */
  get now(): number {
    return this.currTimer + this.sinceLastTick();
  }

  once<A extends unknown[]>(
    delay: number,
    caller: object | null,
    method: Task<A>,
    args: Args<A> = null,
    coverBefore = true,
  ): TimerEntry | null {
    return this.set(newEntry(caller, method, args, delay), coverBefore);
  }

  loop<A extends unknown[]>(
    delay: number,
    caller: object | null,
    method: Task<A>,
    args: Args<A> = null,
    coverBefore = true,
    jumpFrame = false,
  ): TimerEntry | null {
    return this.set({ ...newEntry(caller, method, args, delay), repeat: true, jumpFrame }, coverBefore);
  }

  frameOnce<A extends unknown[]>(
    frames: number,
    caller: object | null,
    method: Task<A>,
    args: Args<A> = null,
    coverBefore = true,
  ): TimerEntry | null {
    return this.set({ ...newEntry(caller, method, args, frames), userFrame: true }, coverBefore);
  }

  frameLoop<A extends unknown[]>(
    frames: number,
    caller: object | null,
    method: Task<A>,
    args: Args<A> = null,
    coverBefore = true,
  ): TimerEntry | null {
    const entry = { ...newEntry(caller, method, args, frames), userFrame: true, repeat: true };
    return this.set(entry, coverBefore);
  }

  clear(caller: object | null, method: Method): void {
    const entry = this.find(caller, method);
    if (entry) this.clearHandler(entry);
  }

  clearHandler(entry: TimerEntry): void {
    entry.isOver = true;
    this.release(entry);
  }

  /** The owner's timers; its deferred calls still run. */
  clearAll(caller: object | null): void {
    if (!caller) return;
    for (const entry of this.timers) if (entry.caller === caller) this.clearHandler(entry);
  }

  /** Once, at the end of the tick; dropped while anything holds the key. */
  callLater<A extends unknown[]>(caller: object | null, method: Task<A>, args: Args<A> = null): void {
    if (this.find(caller, method)) return;
    const entry = newEntry(caller, method, args, 0);
    this.hold(entry);
    const running = this.runningDeferred;
    const isAgain = running?.caller === caller && running.method === method;
    (isAgain ? this.deferredAgain : this.deferred).push(entry);
  }

  /** Runs a pending timer or deferred call now, and ends it. */
  runCallLater(caller: object | null, method: Method): void {
    const entry = this.find(caller, method);
    if (!entry || entry.isOver) return;
    this.clearHandler(entry);
    call(entry);
  }

  // @others
  readonly runTimer = this.runCallLater;
  readonly runTimer2 = this.runCallLater;

  /** One tick, for the hub alone. An error in a callback ends it; what stood behind waits for the next. */
  _update(): void {
    const elapsed = this.sinceLastTick();
    this.lastTick += elapsed;
    if (this.scale <= 0) return;
    this.currFrame += this.scale;
    this.delta = elapsed * this.scale;
    this.clock += this.delta;
    this.runTimers();
    this.runDeferred();
  }

  toString(): string {
    return `callLater:${this.deferred.length} handlers:${this.timers.length} pool:0`;
  }

  /** Not at construction: this module is loaded before a test installs its host. */
  private start(): void {
    if (!Number.isNaN(this.lastTick)) return;
    this.clock = host.now();
    this.lastTick = host.uptime();
  }

  private sinceLastTick(): number {
    this.start();
    return host.uptime() - this.lastTick;
  }

  private set(entry: TimerEntry, coverBefore: boolean): TimerEntry | null {
    if (!(entry.delay > 0)) {
      call(entry);
      return null;
    }
    entry.exeTime = entry.delay + (entry.userFrame ? this.currFrame : this.now);
    const former = coverBefore ? this.find(entry.caller, entry.method) : undefined;
    if (former && former.delay > 0) return assign(former, entry);
    if (former) this.clearHandler(former);
    // A new timer is due one unit later than a replaced one.
    entry.exeTime++;
    this.timers.push(entry);
    this.hold(entry);
    return entry;
  }

  private runTimers(): void {
    // What a callback adds is looked at from the next tick on.
    const count = this.timers.length;
    let over = 0;
    for (let i = 0; i < count; i++) {
      const entry = this.timers[i]!;
      if (entry.isOver) over++;
      else if (entry.exeTime <= this.timeOf(entry)) this.run(entry);
    }
    if (over > 30 || this.currFrame % 200 === 0) this.tidy();
  }

  private run(entry: TimerEntry): void {
    if (!entry.repeat) {
      entry.isOver = true;
      call(entry);
    } else if (entry.jumpFrame) {
      while (!entry.isOver && entry.exeTime <= this.timeOf(entry)) {
        entry.exeTime += entry.delay;
        call(entry);
      }
    } else {
      const missed = Math.ceil((this.timeOf(entry) - entry.exeTime) / entry.delay);
      entry.exeTime += entry.delay * Math.max(1, missed);
      call(entry);
    }
  }

  private timeOf(entry: TimerEntry): number {
    return entry.userFrame ? this.currFrame : this.clock;
  }

  private runDeferred(): void {
    try {
      for (let entry = this.deferred.shift(); entry; entry = this.deferred.shift()) {
        if (entry.isOver) continue;
        this.clearHandler(entry);
        this.runningDeferred = entry;
        call(entry);
      }
    } finally {
      this.runningDeferred = null;
      if (this.deferredAgain.length > 0) this.deferred.push(...this.deferredAgain.splice(0));
    }
  }

  /** Seldom, so that clearing a timer costs nothing. */
  private tidy(): void {
    for (const entry of this.timers) if (entry.isOver) this.release(entry);
    this.timers = this.timers.filter((entry) => !entry.isOver);
  }

  private find(caller: object | null, method: Method): TimerEntry | undefined {
    return this.keys.get(caller)?.get(method);
  }

  private hold(entry: TimerEntry): void {
    const own = this.keys.get(entry.caller);
    if (own) own.set(entry.method, entry);
    else this.keys.set(entry.caller, new Map([[entry.method, entry]]));
  }

  /** Unless another entry has taken the key over. */
  private release(entry: TimerEntry): void {
    const own = this.keys.get(entry.caller);
    if (own?.get(entry.method) !== entry) return;
    own.delete(entry.method);
    if (own.size === 0) this.keys.delete(entry.caller);
  }
}

function newEntry(
  caller: object | null,
  method: Method,
  args: readonly unknown[] | null,
  delay: number,
): TimerEntry {
  const kind = { repeat: false, userFrame: false, jumpFrame: false };
  return { caller, method, args, delay, exeTime: 0, isOver: false, ...kind };
}

function call(entry: TimerEntry): void {
  const { caller, method, args } = entry;
  if (caller && (caller as { isValid?: boolean }).isValid === false) entry.isOver = true;
  else Reflect.apply(method, caller, args ?? []);
}

export const timer = new Timer();
