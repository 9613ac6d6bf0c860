import { ActivityId } from '../../../core/defs/ActivityDef';
import { YuxTime } from '../../../core/utils/YuxTime';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { reqEnvelope } from '../../../net/connection/envelope';
import { userinfo } from '../../../net/records/UserInfo';
import { rewardList } from '../../../net/rewardList';
import { bindPath, useBind } from '../../../ui/bindPath';
import { shareMgr } from '../../share/ShareMgr';
import { ShareTypeDef } from '../../share/ShareTypeDef';
import { UIUtil } from '../../UIUtil';
import { onTap } from '../../util/onTap';
import { activityDataService, type RewardAck } from '../ActivityDataService';
import { ActivityWindow } from '../ActivityWindow';

/** Sends a red packet to a group: whoever opens it there, the player too, finds coins in it. */
@component('ShareRedPacketPopupView')
@useBind
export class ShareRedPacketPopupView extends ActivityWindow {
  readonly activityId = ActivityId.SHARE_RED_PACKET;
  @bindPath('content/btn_share') private btn_share!: Node;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btn_share, this.share);
  }

  protected draw(): void {}

  protected override askPanel(): void {}

  /** Nobody tells whether the player really shares, so the server hears of it first. */
  private share(): void {
    const send_id = String(userinfo.userId);
    const { req } = reqEnvelope('cproto.RedpacketReq', { action: 'share', sender_uid: send_id });
    if (shareMgr.canShare) activityDataService.requestActivityReward(this.activityId, req);
    shareMgr.shareAppMessage(ShareTypeDef.SHARE_GROUP, {
      shareTitle: '分享金币红包，一起拆红包领金币！',
      send_id,
      share_time: YuxTime.getCurrentServerTime(),
    });
  }

  /** A friend's packet may have been opened over this window, which shows its coins itself. */
  protected override onReward({ items = {}, action = 'share' }: RewardAck): void {
    const rewards = rewardList(items);
    if (rewards.length > 0 && action === 'share') UIUtil.showRewards({ rewards });
  }
}
