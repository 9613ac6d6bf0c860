import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { UIStateType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import { StageOutcome } from '../../net/records/stage';
import { userMatch } from '../../net/records/UserMatch';
import { BaseView } from '../../ui/BaseView';
import type { ScreenName } from '../../ui/screens';
import { uiManager } from '../../ui/UIManagerEx';

/** After these, nothing comes for the player before the other tables of the round have ended. */
const waiting = [StageOutcome.Pending, StageOutcome.Eliminated, StageOutcome.Bye];

/** Questions, and what says that the line is lost: that opens only after the first attempts at another one. */
const windows: ScreenName[] = [
  'switchMatch.prefab',
  'keepSearching.prefab',
  'tipWindow.prefab',
  'connectWaitWindow.prefab',
  'connectFailWindow.prefab',
];

function waitsForOthers(): boolean {
  const { current, stageResult } = userMatch;
  return current?.hasStages() === true && waiting.includes(stageResult?.stage_info.result ?? 0);
}

/**
 * Says that a table is being put together, or that the others of a tournament still play. It may be asked for late, when
 * the hand runs already. It lies in front of everything: what the player has to read stands in the same place, so it
 * steps back for that.
 */
@component('ZuZhuoView')
export class ZuZhuoView extends BaseView {
  override onEnable(): void {
    super.onEnable();
    this.stepBack();
    this._updateUIData();
    if (userMatch.isPlaying) this.hide();
  }

  override _updateUIData(): void {
    const waits = waitsForOthers();
    this.node.child('tip').active = !waits;
    this.node.child('others').active = waits;
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(EventId.START_CLIENT_ACK, this, this._updateUIData);
    for (const change of [UIStateType.Open, UIStateType.Close]) msgCenter.on(change, this, this.stepBack);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  private stepBack(): void {
    this.node.opacity = windows.some((name) => uiManager.hasInView(name)) ? 0 : 255;
  }
}
