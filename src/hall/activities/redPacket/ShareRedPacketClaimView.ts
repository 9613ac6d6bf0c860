/*
 * Lets the player open the packet that a share link names, and then one more for a video. The
 * count of rewards drives the window: at 0 the coin shows, at 1 the button for another go if there
 * is a video to watch, at 2 neither. Both claims are answered through onReward, which moves the
 * count on before PacketView plays the prize.
 */
import { settings } from '../../../core/settings';
import { Label } from '../../../engine/label';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { Button } from '../../../engine/widgets/Button';
import { showToast } from '../../../net/notices';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import type { RewardAck } from '../ActivityDataService';
import { activityAdShareMgr } from '../ads/ActivityAdShareMgr';
import { activityShareParamMgr } from '../share/ActivityShareParamMgr';
import { PacketView } from './PacketView';

const ONLY_IN_GROUP = '只有从微信群打开此链接才可以领取';

/** For who came by an activity's link that names a packet. It opens in the group only to which it was sent. */
@component('ShareRedPacketClaimView')
@useBind
export class ShareRedPacketClaimView extends PacketView {
  @bindPath(Label, 'content/labelTip') private labelTip!: Label;
  @bindPath(Button, 'content/btnAgain') private btnAgain!: Button;
  /** Packets opened: the friend's, and another one for a video. */
  private count = 0;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btnAgain.node, this.openAgain);
  }

  /**
   * No panel is needed: draw and open go by the share parameters, the count and isClaiming.
   */
  protected override askPanel(): void {}

  protected override draw(): void {
    super.draw();
    const isFromGroup = activityShareParamMgr.isFromWeChatGroup();
    const invitation = isFromGroup ? '点击拆红包，领取群友分享的红包' : ONLY_IN_GROUP;
    this.labelTip.text = this.count > 0 ? '恭喜获得金币！' : invitation;
    this.coin.node.active = this.count === 0;
    // Grey is a matter of looks: the coin still takes a tap, and open then tells the player why he
    // gets nothing.
    this.coin.node.requireComponent(Sprite).material = isFromGroup ? '' : 'gray';
    this.btnAgain.node.active = this.count === 1 && activityAdShareMgr.hasRewardAd();
    this.btnAgain.interactable = !this.isClaiming;
  }

  protected open(): void {
    // The group is checked before the id, so whoever comes from elsewhere is told about the group
    // even if the link names no packet.
    const shareId = activityShareParamMgr.getRedPacketParam(this.activityId)?.shareId;
    if (!activityShareParamMgr.isFromWeChatGroup()) showToast(ONLY_IN_GROUP);
    else if (shareId) this.claim('cproto.RedpacketReq', { action: 'claim', shareId });
    else showToast('当前无法拆红包');
  }

  private openAgain(): void {
    const { redPacket } = settings.adUnits;
    this.claimByVideo(redPacket, 'cproto.RedpacketReq', { action: 'video' }, '观看完整广告才能再领一次');
  }

  protected override onReward(ack: RewardAck): void {
    // Counted before the base class looks inside, since PacketView returns early when there are no
    // items; an empty packet uses up its turn too.
    this.count++;
    super.onReward(ack);
  }

  /**
   * Unlike the guide's window this one stays open, so that the button for the second packet can be
   * used.
   */
  protected onShown(): void {}
}
