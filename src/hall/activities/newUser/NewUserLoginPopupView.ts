/*
 * Offers a new player coins through two buttons, one for a plain claim and one for a video. Each
 * tap first passes mayClaim, which checks the activity's brief; the reward then arrives in
 * onReward, which shows the coins and closes the window.
 */
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { EnumItem } from '../../../core/defs/ItemDef';
import { settings } from '../../../core/settings';
import { component } from '../../../engine/registry';
import { Button } from '../../../engine/widgets/Button';
import { showToast } from '../../../net/notices';
import type { ItemCounts } from '../../../net/records/UserInfo';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import type { RewardAck } from '../ActivityDataService';
import { activityMgr } from '../ActivityMgr';
import { ActivityWindow } from '../ActivityWindow';
import { showCoins } from '../showCoins';

const CLAIM = 'cproto.RegisterRewardReq';

/** Coins for a new player, twice as many for a video. No screen opens it: today's servers offer the other gift. */
@component('NewUserLoginPopupView')
@useBind
export class NewUserLoginPopupView extends ActivityWindow {
  readonly activityId = ActivityId.NEW_USER_LOGIN;
  @bindPath(Button, 'content/btnNormal') private btnNormal!: Button;
  @bindPath(Button, 'content/btnDouble') private btnDouble!: Button;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btnNormal.node, () => this.mayClaim() && this.claim(CLAIM, { action: 'normal' }));
    onTap(this, this.btnDouble.node, () => {
      const { newUserGift } = settings.adUnits;
      if (this.mayClaim())
        this.claimByVideo(newUserGift, CLAIM, { action: 'video' }, '观看完整广告才能获得翻倍奖励');
    });
  }

  /**
   * Nothing to ask for: draw needs only isClaiming, and mayClaim reads the brief from the activity
   * manager.
   */
  protected override askPanel(): void {}

  protected draw(): void {
    // Both are locked during either claim, so a player can't start the second while the first is
    // under way.
    this.btnNormal.interactable = this.btnDouble.interactable = !this.isClaiming;
  }

  private mayClaim(): boolean {
    const brief = activityMgr.getActBrief(this.activityId);
    // A missing brief leaves the window open for another try, while a status that can't be claimed
    // closes it.
    if (!brief) {
      showToast('活动数据异常，请稍后重试');
      return false;
    }
    const isOpen = brief.status === ActivityStatus.CAN_CLAIM_REWARD;
    if (!isOpen) {
      showToast('当前无法领取新手礼包');
      this.hide();
    }
    return isOpen;
  }

  protected override onReward({ goods, bonus_vals, vals }: RewardAck): void {
    // The first of the three fields that is neither null nor undefined wins, even an empty one:
    // goods of {} would hide a filled bonus_vals.
    const won = (goods ?? bonus_vals ?? vals ?? {}) as ItemCounts;
    showCoins(won[EnumItem.COIN], '领取成功');
    this.hide();
  }
}
