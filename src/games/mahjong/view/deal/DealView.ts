import type { Tile } from '../../../../cards/Tile';
import { timer } from '../../../../core/Timer';
import { Skeleton } from '../../../../engine/skeleton';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { BaseWindow } from '../../../../ui/BaseWindow';
import { Spine } from '../../../../ui/skeletons/Spine';
import { askRules } from '../../flow/askRules';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';

/** The own hand as it was dealt, by id, and as it stands afterwards. */
export interface DealtHand {
  unsorted?: readonly number[];
  sorted: readonly Tile[];
}

export interface DealRequest {
  isBanker: boolean;
  tileData: DealtHand;
  callback?: () => void;
}

const MASK_MS = 5000;
/** The table draws its tiles before these are gone. */
const CLOSE_MS = 100;

/** Tells the table how far the deal is: so many times four tiles lie before the others; 0 ends it. */
export const tellStep = (step: number) => askRules({ requestId: MahjongClientReqDef.MJE_REQ_DISPATCH, step });

/** Shows the own hand as it is dealt. Whatever happens to it, the deal ends once. */
export abstract class DealView extends BaseWindow<DealRequest> {
  _isSendCallBack = false;

  override get usePool(): boolean {
    return false;
  }

  protected get spine(): Spine {
    return this.node.child('fanpai_spine', Spine);
  }
  protected get faces(): Skeleton {
    return this.node.child('tiletexture_spine', Skeleton);
  }

  override onEnable(): void {
    super.onEnable();
    timer.clearAll(this);
    this._isSendCallBack = false;
    const mask = this.node.child('mask');
    mask.active = true;
    timer.once(MASK_MS, this, () => {
      mask.active = false;
    });
  }

  override onDisable(): void {
    super.onDisable();
    timer.clearAll(this);
  }

  protected dealStep(step: number): void {
    const { GAME_OPEN_DOOR, GAME_OPEN_DOOR1 } = MahjongSoundDef;
    MahjongSoundProxy.Instance.playEffectByName(step < 4 ? GAME_OPEN_DOOR1 : GAME_OPEN_DOOR);
    tellStep(step);
  }

  protected complete(): void {
    const callback = this._data?.callback;
    if (!this._isSendCallBack && callback) {
      tellStep(0);
      callback();
    }
    this._isSendCallBack = true;
  }

  /** The tiles stand, and can be touched. */
  protected finish(): void {
    this.node.child('mask').active = false;
    timer.once(CLOSE_MS, this, this.hide);
    this.complete();
  }

  protected breakOff(): void {
    this.complete();
    this.hide();
  }
}
