import { engine } from '../../engine/engine';
import { Handler, type Method } from './Handler';

export type MsgName = string | number;

interface Listeners {
  /** In the order in which they are called. Who was removed leaves a gap. */
  slots: (Handler | null)[];
  /** Posts of the name that are walking the slots now. */
  posts: number;
}

/** Listeners by message name. A listener is an owner and one of its methods, known by the function itself. */
export class EventDispatcher {
  private readonly listeners = new Map<MsgName, Listeners>();
  /** What each owner has listened to. A scene that closes has hundreds, who hear little or nothing. */
  private readonly names = new WeakMap<object, Set<MsgName>>();
  private readonly paused = new Map<MsgName, { isSave: boolean; data: unknown }>();

  /** Registered again, a method takes its new arguments and moves to the end of the calling order. */
  on(name: MsgName, caller: object | null, method: Method, args: readonly unknown[] | null = null): this {
    this.off(name, caller ?? this, method);
    return this.add(name, Handler.create(caller ?? this, method, args, false));
  }

  once(name: MsgName, caller: object | null, method: Method, args: readonly unknown[] | null = null): this {
    this.off(name, caller ?? this, method, true);
    return this.add(name, Handler.create(caller ?? this, method, args, true));
  }

  /** Without a caller, whoever owns the method; without a method, all of the caller's. */
  off(name: MsgName, caller: object | null, method: Method | null = null, onceOnly = false): this {
    const list = this.listeners.get(name);
    list?.slots.forEach((handler, i) => {
      if (!handler || (onceOnly && !handler.once)) return;
      if ((caller && handler.caller !== caller) || (method && handler.method !== method)) return;
      list.slots[i] = null;
      handler.recover();
    });
    if (list) this.closeGaps(name, list);
    return this;
  }

  /** Without a name, the listeners of all. */
  offAll(name?: MsgName): this {
    for (const each of name === undefined ? [...this.listeners.keys()] : [name]) this.off(each, null);
    return this;
  }

  offAllCaller(caller: object | null): this {
    if (!caller) return this;
    for (const name of this.names.get(caller) ?? []) this.off(name, caller);
    this.names.delete(caller);
    return this;
  }

  hasListener(name: MsgName): boolean {
    return this.listeners.get(name)?.slots.some((handler) => handler !== null) ?? false;
  }

  /** Posts a message. True when listeners were called; an error in one of them ends the post. */
  event(name: MsgName, payload?: unknown): boolean {
    const list = this.listeners.get(name);
    if (!list || !this.hasListener(name)) return false;
    const held = this.paused.get(name);
    if (held) {
      held.isSave = true;
      held.data = payload;
      return false;
    }
    // Who is registered by a listener stands behind these and hears the next post.
    const count = list.slots.length;
    list.posts++;
    try {
      for (let i = 0; i < count; i++) {
        const handler = list.slots[i];
        if (!handler) continue;
        if (handler.once) list.slots[i] = null;
        handler.runWith(payload);
      }
    } finally {
      list.posts--;
      this.closeGaps(name, list);
    }
    return true;
  }

  /** Holds a name back: of its posts only the last is kept, until `resume` delivers it. */
  pause(name: MsgName): void {
    if (this.paused.has(name)) engine.console.error(`重复pause type = ${name}`);
    else this.paused.set(name, { isSave: false, data: undefined });
  }

  resume(name: MsgName): void {
    const held = this.paused.get(name);
    if (!held) {
      engine.console.error(`重复resume type = ${name}`);
      return;
    }
    this.paused.delete(name);
    if (held.isSave) this.event(name, held.data);
  }

  private add(name: MsgName, handler: Handler): this {
    const owner = handler.caller!;
    this.names.set(owner, (this.names.get(owner) ?? new Set()).add(name));
    const list = this.listeners.get(name);
    if (list) list.slots.push(handler);
    else this.listeners.set(name, { slots: [handler], posts: 0 });
    return this;
  }

  /** Not while a post walks the list, or it would skip a listener. */
  private closeGaps(name: MsgName, list: Listeners): void {
    if (list.posts > 0 || !list.slots.includes(null)) return;
    list.slots = list.slots.filter((handler) => handler !== null);
    if (list.slots.length === 0) this.listeners.delete(name);
  }
}
