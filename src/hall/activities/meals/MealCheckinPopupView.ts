import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { EnumItem } from '../../../core/defs/ItemDef';
import { settings } from '../../../core/settings';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { Button } from '../../../engine/widgets/Button';
import { showToast } from '../../../net/notices';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import type { RewardAck } from '../ActivityDataService';
import { activityMgr } from '../ActivityMgr';
import { ActivityWindow } from '../ActivityWindow';
import { activityAdShareMgr } from '../ads/ActivityAdShareMgr';
import { showCoins } from '../showCoins';
import { getCurrentMealPeriod } from '../WelfareCfg';

/** 1: the meal was checked in today. */
type Panel = Record<'lunch' | 'dinner', number>;
type Meal = keyof Panel;

const meals = ['lunch', 'dinner'] as const;
const tips = {
  lunch: { early: '当前不在午间饭点，请在 11-14 点打卡', done: '今日午间已打卡' },
  dinner: { early: '当前不在饭点时间内，请在19-22 点打卡', done: '今日晚间已打卡' },
};

/** A meal is checked in by a video, or without one where there is none to watch. */
const hasVideos = () => settings.adUnits.mealCheckin !== '' && activityAdShareMgr.hasRewardAd();

/** Coins for those who come at lunch and at dinner. */
@component('MealCheckinPopupView')
@useBind
export class MealCheckinPopupView extends ActivityWindow<Panel> {
  readonly activityId = ActivityId.MEAL_CHECKIN;
  @bindPath('content/lunch') private lunch!: Node;
  @bindPath('content/dinner') private dinner!: Node;

  override onLoad(): void {
    super.onLoad();
    for (const meal of meals) {
      const button = this[meal].child('btn_watch_ad');
      onTap(this, button, () => this.checkIn(meal));
      if (!hasVideos()) button.requireComponent(Sprite).setSFAsyncEx('meal_check_lqbtn.png');
    }
  }

  /** By the hour, and by the server's word: the device's clock may be ahead or behind. */
  protected draw(): void {
    const now = getCurrentMealPeriod();
    for (const meal of meals) {
      const isDone = this.panel[meal] === 1;
      const isOpen = now === meal && this.isClaimable;
      const show = (name: string, isShown: boolean) => {
        this[meal].child(name).active = isShown;
      };
      show('btn_watch_ad', isOpen && !isDone);
      show('text_not_open', !isOpen && !isDone && (now !== meal || this.hasPanel));
      show('lbl_tips', isDone);
      this[meal].child('btn_watch_ad', Button).interactable = !this.isClaiming;
    }
  }

  private checkIn(meal: Meal): void {
    const refusal = this.refusalOf(meal);
    if (refusal) {
      showToast(refusal);
      this.draw();
    } else if (hasVideos()) {
      const tip = '观看完整广告才能获得打卡奖励';
      this.claimByVideo(settings.adUnits.mealCheckin, 'cproto.MealtimeReq', { action: meal }, tip);
    } else {
      this.claim('cproto.MealtimeReq', { action: meal });
    }
  }

  /** The server's list speaks of the whole day: once a meal was had, the hour alone tells of the other. */
  private get isClaimable(): boolean {
    const { status } = activityMgr.getActivityData(this.activityId);
    return status === ActivityStatus.CAN_CLAIM_REWARD || meals.some((meal) => this.panel[meal] === 1);
  }

  /** Why the meal can't be checked in now. */
  private refusalOf(meal: Meal): string {
    if (!this.hasPanel) return '活动数据异常，请稍后重试';
    if (getCurrentMealPeriod() !== meal) return tips[meal].early;
    if (this.panel[meal] === 1) return tips[meal].done;
    return this.isClaimable ? '' : '当前无法打卡';
  }

  protected override onReward(ack: RewardAck): void {
    this.panel = ack as Partial<Panel>;
    showCoins(ack.items?.[EnumItem.COIN], '打卡成功');
  }
}
