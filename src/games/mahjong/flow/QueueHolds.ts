import { msgCenter } from '../../../core/bus/MsgCenter';
import { GameMsgEvents } from '../../../core/defs/GameMsgEvents';
import { HoldMsg } from '../../../core/defs/MahjongDef';
import { type TimerEntry, timer } from '../../../core/Timer';
import { host } from '../../../host/host';
import { msgQueue } from '../../../net/queue/MsgQueue';

const SWEEP_MS = 1000;
/** The player reads what they show. */
const longHolds: readonly (HoldMsg | undefined)[] = [HoldMsg.HOLD_BIT_PAOMA, HoldMsg.HOLD_BIT_RESULT];

/** The table's next message waits until this bit is free again. */
export const hold = (bit: HoldMsg) => msgCenter.notify(GameMsgEvents.GAME_LOCK_MSG, bit);
export const release = (bit: HoldMsg) => msgCenter.notify(GameMsgEvents.GAME_UNLOCK_MSG, bit);

/** Lets views hold the table's messages, each by a bit of its own, and ends what they forget. */
export class QueueHolds {
  /** By bit, when it was last taken. */
  private readonly taken = new Map<number | undefined, number>();
  private sweep: TimerEntry | null = null;

  constructor(private readonly limit: number) {}

  listen(): void {
    msgCenter.on(GameMsgEvents.GAME_LOCK_MSG, this, this.take);
    msgCenter.on(GameMsgEvents.GAME_UNLOCK_MSG, this, this.free);
  }

  watch(): void {
    this.sweep ??= timer.loop(SWEEP_MS, this, this.freeForgotten);
  }

  end(): void {
    msgCenter.offAll(this);
    timer.clearAll(this);
    this.taken.clear();
  }

  private take(bit?: number): void {
    this.taken.set(bit, host.uptime());
    msgQueue.pauseMsg(bit);
  }

  private free(bit?: number): void {
    this.taken.delete(bit);
    msgQueue.resumeMsg(bit);
  }

  private freeForgotten(): void {
    const now = host.uptime();
    for (const [bit, since] of this.taken) {
      const limit = longHolds.includes(bit) ? 2 * this.limit : this.limit;
      if (now - since >= limit) this.free(bit);
    }
  }
}
