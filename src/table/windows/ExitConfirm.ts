import { UILayerType } from '../../core/defs/UIEnum';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import { hearAnswer } from './question';

/** Asks before the player leaves a hand that is being played. */
@component('ExitConfirm')
@useBind
export class ExitConfirm extends BaseView {
  @bindPath(Label, 'holder/infoHolder') private infoHolder!: Label;

  override get usePool(): boolean {
    return false;
  }
  /** Above the overlay of the auto-play that begins while the player makes up his mind. */
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_3;
  }

  override onLoad(): void {
    super.onLoad();
    hearAnswer(this, this.leave, this.hide, true);
  }

  override onEnable(): void {
    super.onEnable();
    this.infoHolder.text = userMatch.matchinfo?.isZyzMatch()
      ? '游戏进行中，离开会损失金币！\n'
      : '比赛进行中，退赛即放弃比赛！';
  }

  private leave(): void {
    this.hide();
    gameSystemMgr.curGameSystem?.exitToHallFromGame();
  }
}
