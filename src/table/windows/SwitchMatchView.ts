import { UILayerType } from '../../core/defs/UIEnum';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import type { MatchInfo } from '../../net/records/MatchInfo';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { leaveTable, TABLE_OVER } from '../../net/systems/way/leaveTable';
import { otherMatch } from '../../net/systems/way/otherMatch';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import { hearAnswer } from './question';

const isMatchOver = () => gameSystemMgr.curGameSystem?.gameData?.isMatchOver ?? false;

/** Another match has begun while the player sits at a table. A still newer one takes its place. */
@component('SwitchMatchView')
@useBind
export class SwitchMatchView extends BaseView<{ type: number; matchInfo: MatchInfo }> {
  @bindPath(Label, 'holder/cancelBtn/text') private cancelText!: Label;

  /** Above the result of a hand that ends meanwhile: nobody leaves his table without having read this. */
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_5;
  }

  override onLoad(): void {
    super.onLoad();
    hearAnswer(this, this.enter, this.stay);
  }

  override onEnable(): void {
    super.onEnable();
    // Who looks at how he stood has no table to stay at. He is led on when he has seen it.
    this.cancelText.text = isMatchOver() ? '稍后进入' : '留在本桌';
  }

  private enter(): void {
    this.hide();
    // A table that was never reached has no match to leave, nor has one that is over: the server would end the new one.
    leaveTable(TABLE_OVER, userMatch.isSeated && !isMatchOver());
  }

  private stay(): void {
    this.hide();
    otherMatch.putOff();
  }
}
