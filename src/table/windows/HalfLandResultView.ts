import { msgCenter } from '../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { timer } from '../../core/Timer';
import { component } from '../../engine/registry';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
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

  /** At a coin table the hand is over for him. While it went on he could ask for no other. */
  protected override onClickContinue(): void {
    if (userMatch.isCoinTable) gameSystemMgr.curGameSystem?.gameData?.missEnd();
    super.onClickContinue();
  }

  private beReady(): void {
    msgCenter.notify(MahjongEventDef.GAME_SETTLEMENT_DISPLAY_READY, { prefabName: 'halfLandResult.prefab' });
  }
}
