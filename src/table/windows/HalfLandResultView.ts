import { msgCenter } from '../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { timer } from '../../core/Timer';
import { component } from '../../engine/registry';
import { PlayOnWindow } from './PlayOnWindow';

/** The player has lost all he had, while the others play on. */
@component('HalfLandResultView')
export class HalfLandResultView extends PlayOnWindow {
  override onEnable(): void {
    msgCenter.notify(MahjongEventDef.SHOW_EXIT_BTN);
    super.onEnable();
    timer.frameOnce(2, this, this.beReady);
  }

  override onDisable(): void {
    super.onDisable();
    timer.clearAll(this);
  }

  private beReady(): void {
    msgCenter.notify(MahjongEventDef.GAME_SETTLEMENT_DISPLAY_READY, { prefabName: 'halfLandResult.prefab' });
  }
}
