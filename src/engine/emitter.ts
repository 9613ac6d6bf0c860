import { errors } from './errors';

// biome-ignore lint/suspicious/noExplicitAny: listeners of one emitter take many forms
type Listener = (...args: any[]) => void;

interface Entry {
  type: string;
  run: Listener;
  owner: unknown;
  once: boolean;
  capture: boolean;
}

export interface ListenOptions {
  /** Touches only: hear it before the node that was touched, from the root down. */
  capture?: boolean;
}

/** Listeners by event name, called in order of registration. */
export class Emitter {
  private listeners: Entry[] | null = null;

  /** The same (type, function, owner) is kept once. */
  on(type: string, run: Listener, owner?: unknown, options?: ListenOptions): void {
    this.add(type, run, owner, false, options);
  }

  once(type: string, run: Listener, owner?: unknown, options?: ListenOptions): void {
    this.add(type, run, owner, true, options);
  }

  /** Without a function, every listener of the type; without an owner, whoever owns it. */
  off(type: string, run?: Listener, owner?: unknown): void {
    this.keep((l) => l.type !== type || (run && l.run !== run) || (owner !== undefined && l.owner !== owner));
  }

  offOwner(owner: unknown): void {
    this.keep((l) => l.owner !== owner);
  }

  offAll(): void {
    this.listeners = null;
  }

  hears(type: string): boolean {
    return this.listeners?.some((l) => l.type === type) ?? false;
  }

  emit(type: string, ...args: unknown[]): void {
    this.dispatch(type, args);
  }

  /** With a phase, only its listeners: the capturing ones, or the others. */
  dispatch(type: string, args: unknown[], capture?: boolean): void {
    const now = this.listeners;
    if (!now) return;
    for (const entry of now) {
      if (entry.type !== type || (capture !== undefined && entry.capture !== capture)) continue;
      if (this.listeners !== now && !this.listeners?.includes(entry)) continue; // removed by an earlier listener
      if (entry.once) this.keep((l) => l !== entry);
      try {
        entry.run.apply(entry.owner, args);
      } catch (error) {
        errors.report(error, `a listener of "${type}"`);
      }
    }
  }

  private add(type: string, run: Listener, owner: unknown, once: boolean, options?: ListenOptions): void {
    if (this.listeners?.some((l) => l.type === type && l.run === run && l.owner === owner)) return;
    const entry = { type, run, owner, once, capture: options?.capture ?? false };
    this.listeners = this.listeners ? [...this.listeners, entry] : [entry];
  }

  /** Lists are replaced, never changed: a running dispatch goes on over the one it began with. */
  private keep(test: (entry: Entry) => unknown): void {
    if (!this.listeners) return;
    const kept = this.listeners.filter(test);
    if (kept.length !== this.listeners.length) this.listeners = kept.length > 0 ? kept : null;
  }
}
