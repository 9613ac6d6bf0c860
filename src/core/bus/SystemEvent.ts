// @others

/** What a listener of the second bus gets. */
export interface Event {
  readonly type: string;
  readonly param: number;
  readonly data: unknown;
}

type Callback = (event: Event) => void;

/** A second, small bus: here the callback comes before its owner, and each post is one record. */
export class SystemEvent {
  private readonly listeners = new Map<string, { callback: Callback; target: unknown }[]>();

  on(name: string, callback: Callback, target?: unknown): void {
    const list = this.listeners.get(name) ?? [];
    if (list.some((l) => l.callback === callback && l.target === target)) return;
    this.listeners.set(name, [...list, { callback, target }]);
  }

  off(name: string, callback: Callback, target?: unknown): void {
    const list = this.listeners.get(name) ?? [];
    const kept = list.filter((l) => l.callback !== callback || l.target !== target);
    this.listeners.set(name, kept);
  }

  dispatchEvent(name: string, param = 0, data: unknown = null): void {
    const event: Event = Object.freeze({ type: name, param, data });
    for (const { callback, target } of this.listeners.get(name) ?? []) callback.call(target, event);
  }
}

export const systemEvent = new SystemEvent();
