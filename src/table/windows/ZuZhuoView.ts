import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId, type NetStateChange, WssState } from '../../core/defs/EventDef';
import { UIStateType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import { userMatch } from '../../net/records/UserMatch';
import { BaseView } from '../../ui/BaseView';
import { uiManager } from '../../ui/UIManagerEx';

interface Data {
  /** No table is due before the others have played theirs to the end. */
  waitsForOthers?: boolean;
}

/**
 * Says that a table is being put together. It may be asked for late, when the hand runs already. It lies in front of
 * everything: what the player has to read stands in the same place, so it steps back for that.
 */
@component('ZuZhuoView')
export class ZuZhuoView extends BaseView<Data> {
  private isOnline = true;

  override onEnable(): void {
    super.onEnable();
    this.isOnline = true;
    this.stepBack();
    this._updateUIData();
    if (userMatch.matchinfo?.isPlaying) this.hide();
  }

  override _updateUIData(): void {
    const waits = this._data?.waitsForOthers ?? false;
    this.node.child('tip').active = !waits;
    this.node.child('others').active = waits;
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(EventId.NET_STATE_CHANGE, this, this.onNetState);
    for (const change of [UIStateType.Open, UIStateType.Close]) msgCenter.on(change, this, this.stepBack);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  private onNetState({ param }: NetStateChange): void {
    this.isOnline = param === WssState.OPEN;
    this.stepBack();
  }

  private stepBack(): void {
    const isAsked = uiManager.hasInView('switchMatch.prefab') || uiManager.hasInView('tipWindow.prefab');
    this.node.opacity = this.isOnline && !isAsked ? 255 : 0;
  }
}
