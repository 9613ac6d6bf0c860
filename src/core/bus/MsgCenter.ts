import { EventDispatcher, type MsgName } from './EventDispatcher';
import type { Method } from './Handler';
import type { Hearer, Payload } from './News';

/**
 * The message bus by which components, views and systems talk without holding each other. Server messages
 * travel under their full names, client events under those of `EventId`, mahjong events under numbers.
 *
 *   msgCenter.on(EventId.HANDSHAKE_SUCCESS, this, this.onHandshake);
 *   msgCenter.offAll(this);
 */
export class MsgCenter {
  private readonly dispatcher = new EventDispatcher();

  on<Name extends MsgName>(name: Name, caller: object | null, method: Hearer<Name>): EventDispatcher;
  /** These come before what comes with the news. */
  on(name: MsgName, caller: object | null, method: Method, args: readonly unknown[] | null): EventDispatcher;
  on(
    name: MsgName,
    caller: object | null,
    method: Method,
    args: readonly unknown[] | null = null,
  ): EventDispatcher {
    return this.dispatcher.on(name, caller, method, args);
  }

  off(name: MsgName, caller: object | null, method: Method | null = null): EventDispatcher {
    return this.dispatcher.off(name, caller, method);
  }

  /** Every listener of an owner, whatever the name. */
  offAll(caller: object | null): EventDispatcher {
    return this.dispatcher.offAllCaller(caller);
  }

  /** A list becomes the listeners' arguments: post `[list]` for a list that is one argument. */
  notify<Name extends MsgName>(name: Name, payload?: Payload<Name>): boolean {
    return this.dispatcher.event(name, payload);
  }

  pause(name: MsgName): void {
    this.dispatcher.pause(name);
  }

  resume(name: MsgName): void {
    this.dispatcher.resume(name);
  }
}

export const msgCenter = new MsgCenter();
