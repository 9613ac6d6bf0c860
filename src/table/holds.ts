import { msgCenter } from '../core/bus/MsgCenter';
import { GameMsgEvents } from '../core/defs/GameMsgEvents';
import { type TimerEntry, timer } from '../core/Timer';

/**
 * Makes the table's next message wait for an animation. The message queue has one hold for the whole table, so the
 * messages go on when the last of these is free.
 *
 *   holds.take('deal', 4000);
 *   tween(card).to(...).call(() => holds.free('deal'));
 */
class Holds {
  private readonly limits = new Map<string, TimerEntry | null>();

  /** Ends by itself after `limit` milliseconds, for an animation that never comes to its end. */
  take(name: string, limit: number): void {
    this.forget(name);
    this.limits.set(
      name,
      timer.once(limit, null, () => this.free(name)),
    );
    // Each time, as the queue may have been emptied and freed while another hold lasted.
    msgCenter.notify(GameMsgEvents.GAME_LOCK_MSG);
  }

  free(name: string): void {
    if (this.forget(name) && this.isFree) msgCenter.notify(GameMsgEvents.GAME_UNLOCK_MSG);
  }

  /** For a view that closes or clears its desk. */
  freeAll(): void {
    for (const name of [...this.limits.keys()]) this.free(name);
  }

  get isFree(): boolean {
    return this.limits.size === 0;
  }

  has(name: string): boolean {
    return this.limits.has(name);
  }

  private forget(name: string): boolean {
    const limit = this.limits.get(name);
    if (limit) timer.clearHandler(limit);
    return this.limits.delete(name);
  }
}

export const holds = new Holds();
