import { sdkMgr } from '../../../core/channel/SDKManager';
import { ActivityStatus } from '../../../core/defs/ActivityDef';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { reqEnvelope } from '../../../net/connection/envelope';
import { showToast } from '../../../net/notices';
import { bindPath, useBind } from '../../../ui/bindPath';
import { activityDataService } from '../ActivityDataService';
import { PacketView } from './PacketView';

/** For who came by a friend's red packet. */
@component('ShareRedPacketGuideView')
@useBind
export class ShareRedPacketGuideView extends PacketView<{ send_id?: number | string }> {
  @bindPath('content/taken') private taken!: Node;

  private get sender(): string {
    const link = sdkMgr.channel?.getLanchOption()?.query;
    return String(this._data?.send_id ?? link?.send_id ?? '');
  }

  protected override askPanel(): void {
    const { req } = reqEnvelope('cproto.RedpacketRcvPanelReq', { sender_uid: this.sender });
    if (this.sender) activityDataService.requestActivityPanel(this.activityId, req);
    else super.askPanel();
  }

  protected override draw(): void {
    super.draw();
    this.taken.active = this.panel.status === ActivityStatus.FULLY_CLAIMED && !this.prize.active;
    this.coin.node.active = !this.taken.active && !this.prize.active;
  }

  protected open(): void {
    if (this.sender) this.claim('cproto.RedpacketReq', { action: 'link', sender_uid: this.sender });
    else showToast('红包已失效');
  }

  protected onShown(): void {
    this.hide();
  }
}
