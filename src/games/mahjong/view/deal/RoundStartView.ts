import { msgCenter } from '../../../../core/bus/MsgCenter';
import { GameMsgEvents } from '../../../../core/defs/GameMsgEvents';
import { HoldMsg } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { component } from '../../../../engine/registry';
import { BaseComponent } from '../../../../ui/BaseComponent';
import type { ClientRequest } from '../../flow/events';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';

/** Four tiles for each player at a time. */
const STEPS = 3;
const STEP_SECONDS = 0.25;

/** Deals a hand: it tells how far the deal is, and the play view shows so many tiles. */
@component('RoundStartView')
export class RoundStartView extends BaseComponent {
  private step = 0;
  private done: () => void = () => {};

  playDispatchAnim(done: () => void): void {
    this.step = 0;
    this.done = done;
    msgCenter.notify(GameMsgEvents.GAME_LOCK_MSG, HoldMsg.HOLD_BIT_TIDY_TILES);
    this.schedule(this.deal, STEP_SECONDS);
  }

  private deal(): void {
    const isOver = ++this.step > STEPS;
    const request: ClientRequest = {
      requestId: MahjongClientReqDef.MJE_REQ_DISPATCH,
      step: isOver ? 0 : this.step,
    };
    msgCenter.notify(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, request);
    if (isOver) this.end();
  }

  private end(): void {
    this.unschedule(this.deal);
    msgCenter.notify(GameMsgEvents.GAME_UNLOCK_MSG, HoldMsg.HOLD_BIT_TIDY_TILES);
    this.done();
    this.done = () => {};
  }

  override onDisable(): void {
    super.onDisable();
    this.unscheduleAll();
  }
}
