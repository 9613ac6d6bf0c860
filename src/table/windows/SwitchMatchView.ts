import { UILayerType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import type { MatchInfo } from '../../net/records/MatchInfo';
import { userMatch } from '../../net/records/UserMatch';
import { leaveTable } from '../../net/systems/way/leaveTable';
import { otherMatch } from '../../net/systems/way/otherMatch';
import { BaseView } from '../../ui/BaseView';
import { hearAnswer } from './question';

/** Another match has begun while the player sits at a table. A still newer one takes its place. */
@component('SwitchMatchView')
export class SwitchMatchView extends BaseView<{ type: number; matchInfo: MatchInfo }> {
  /** Above the result of a hand that ends meanwhile: nobody leaves his table without having read this. */
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_5;
  }

  override onLoad(): void {
    super.onLoad();
    hearAnswer(this, this.enter, this.stay);
  }

  private enter(): void {
    this.hide();
    // A table that was never reached has no match to leave: the server would end the new one.
    leaveTable(userMatch.isSeated);
  }

  private stay(): void {
    this.hide();
    otherMatch.putOff();
  }
}
