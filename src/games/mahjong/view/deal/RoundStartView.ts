import { msgCenter } from '../../../../core/bus/MsgCenter';
import { HoldMsg } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { NotifyEvent } from '../../../../core/defs/NotifyEvent';
import { timer } from '../../../../core/Timer';
import { component } from '../../../../engine/registry';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { hold, release } from '../../flow/QueueHolds';
import { mahjongData } from '../../state/currentTable';
import { type DealRequest, type DealtHand, tellStep } from './DealView';

/** So long a deal may take at most. */
const SAFETY_MS = 4000;
/** The event that began the deal is over by then. */
const MOMENT_MS = 10;

const SHORT = 'fanpaiview.prefab';
const LONG = 'fanpai17view.prefab';

/** Deals a hand. The table's messages wait for it. */
@component('RoundStartView')
export class RoundStartView extends BaseComponent {
  private view: typeof SHORT | typeof LONG = SHORT;
  /** Of the deal under way. */
  private finish: (() => void) | null = null;

  override addEvent(): void {
    msgCenter.on(NotifyEvent.HIDE_FANPAI_LAYER, this, this.giveUp);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  /** @others */
  playGameStartAnim(): void {}

  /** `done` comes in every case, but for a table that is left. */
  playDispatchAnim(isBanker: boolean, tileData: DealtHand, done?: () => void): void {
    timer.clearAll(this);
    hold(HoldMsg.HOLD_BIT_TIDY_TILES);
    const callback = () => this.end(done);
    this.finish = callback;
    timer.once(MOMENT_MS, this, () => {
      timer.once(SAFETY_MS, this, this.giveUp);
      this.open({ isBanker, tileData, callback });
    });
  }

  private open(data: DealRequest): void {
    const gameType = mahjongData()?.gameType;
    this.view = gameType !== undefined && ProjectDef.tileUse17(gameType) ? LONG : SHORT;
    const finishCb = (error?: unknown) => {
      if (error) this.giveUp();
    };
    uiSystem.openUI(this.view, { data, notUseLoading: true, finishCb });
  }

  /** A view that is still loading, or came later, would hide the tiles of a hand that is being played. */
  private giveUp(): void {
    const { finish } = this;
    if (!finish) return;
    uiSystem.closeUI(this.view);
    tellStep(0);
    finish();
  }

  private end(done?: () => void): void {
    timer.clearAll(this);
    this.letGo();
    timer.once(MOMENT_MS, this, () => {
      const gameType = mahjongData()?.gameType;
      if (gameType !== undefined && !ProjectDef.delayInitGoodState(gameType))
        msgCenter.notify(MahjongEventDef.GAME_INITIAL_GOOD_TILE);
    });
    done?.();
  }

  private letGo(): void {
    if (!this.finish) return;
    this.finish = null;
    release(HoldMsg.HOLD_BIT_TIDY_TILES);
  }

  override onDisable(): void {
    super.onDisable();
    timer.clearAll(this);
    if (this.finish) uiSystem.closeUI(this.view);
    this.letGo();
  }
}
