/*
 * Opens the packet of one sender, taken from the data that the window was opened with or else from
 * the link that findLink yields. askPanel keeps the sender in a field, and open later sends it
 * with the claim; with no sender the base class asks for its usual panel and a tap brings just a
 * toast.
 */
import { ActivityStatus } from '../../../core/defs/ActivityDef';
import { YuxTime } from '../../../core/utils/YuxTime';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { reqEnvelope } from '../../../net/connection/envelope';
import { showToast } from '../../../net/notices';
import { bindPath, useBind } from '../../../ui/bindPath';
import { activityDataService } from '../ActivityDataService';
import { findLink } from '../popups/SharedPacketCheck';
import { PacketView } from './PacketView';

/** What a link says of its red packet. */
interface PacketLink {
  send_id?: number | string;
  share_time?: number | string;
}

/** For who came by a friend's red packet. */
@component('ShareRedPacketGuideView')
@useBind
export class ShareRedPacketGuideView extends PacketView<PacketLink> {
  @bindPath('content/taken') private taken!: Node;
  private sender = '';

  protected override askPanel(): void {
    // ActivityPopupMgr hands over a send_id without a share_time, which passes the check of the
    // day below.
    const link = this._data?.send_id ? this._data : findLink();
    if (link.send_id) this.recvPanelReq(link);
    else super.askPanel();
  }

  /** Of a packet from another day the server tells only when it's opened. */
  recvPanelReq({ send_id, share_time }: PacketLink): void {
    if (!send_id) return;
    // Kept before the day is checked: a packet from yesterday asks for no panel, yet open still
    // has a sender to claim with.
    this.sender = String(send_id);
    if (share_time && !YuxTime.isToday(share_time)) return;
    const { req } = reqEnvelope('cproto.RedpacketRcvPanelReq', { sender_uid: this.sender });
    activityDataService.requestActivityPanel(this.activityId, req);
  }

  protected override draw(): void {
    super.draw();
    // While the prize is out both the seal and the coin are hidden; otherwise exactly one of them
    // shows.
    this.taken.active = this.panel.status === ActivityStatus.FULLY_CLAIMED && !this.prize.active;
    this.coin.node.active = !this.taken.active && !this.prize.active;
  }

  protected open(): void {
    if (this.sender) this.claim('cproto.RedpacketReq', { action: 'link', sender_uid: this.sender });
    else showToast('红包已失效');
  }

  protected onShown(): void {
    // PacketView has shown the rewards just before, so its onDisable finds an empty list and
    // doesn't show them twice.
    this.hide();
  }
}
