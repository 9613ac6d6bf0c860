import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId, type NetStateChange, WssState } from '../../core/defs/EventDef';
import { component } from '../../engine/registry';
import { userMatch } from '../../net/records/UserMatch';
import { BaseView } from '../../ui/BaseView';

interface Data {
  /** No table is due before the others have played theirs to the end. */
  waitsForOthers?: boolean;
}

/** Says that a table is being put together. It may be asked for late, when the hand runs already. */
@component('ZuZhuoView')
export class ZuZhuoView extends BaseView<Data> {
  override onEnable(): void {
    super.onEnable();
    this.node.opacity = 255;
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
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.off(EventId.NET_STATE_CHANGE, this, this.onNetState);
  }

  /** It lies in front of everything, also of what says that the line is lost. */
  private onNetState({ param }: NetStateChange): void {
    this.node.opacity = param === WssState.OPEN ? 255 : 0;
  }
}
