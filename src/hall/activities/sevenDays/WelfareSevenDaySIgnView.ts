/*
 * Draws a week of sign-in days with four milestone chests, and turns taps on them into claims.
 * What it shows comes from the inherited panel, which onReward replaces when an answer brings a
 * new one. The tap handlers read the same panel to choose the action they send, so drawing and
 * claiming agree on what is left to take. While isClaiming is set, the day buttons are off and
 * chest taps do nothing. Nodes are looked up by name, so the names must match those in the prefab.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { settings } from '../../../core/settings';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { Button } from '../../../engine/widgets/Button';
import { ProgressBar } from '../../../engine/widgets/ProgressBar';
import { showToast } from '../../../net/notices';
import { rewardList } from '../../../net/rewardList';
import { bindPath, useBind } from '../../../ui/bindPath';
import { pointAt } from '../../guide/pointAt';
import { UIUtil } from '../../UIUtil';
import { onTap } from '../../util/onTap';
import type { RewardAck } from '../ActivityDataService';
import { ActivityWindow } from '../ActivityWindow';
import { activityAdShareMgr } from '../ads/ActivityAdShareMgr';

interface Day {
  /** 1: taken. */
  base: number;
  /** 1: taken, after a video. */
  video: number;
  /** 1: there is one more reward to take. */
  recharge: number;
}

interface Panel {
  /** 1 to 7: the only day whose rewards can be taken. */
  today_weekday: number;
  /**
   * Day 1 is at index 0. A day that is missing here counts as one with nothing taken.
   */
  days: Partial<Day>[];
  signed_days: number;
  /** The milestones that were taken, by their bits. */
  milestone_mask: number;
}

/** How many signed days each takes, and how full the bar is when it was taken. */
const milestones = [
  { node: 'two_day_award', days: 2, bit: 0, share: 0, picture: 'seven_day_sign_icon_2day' },
  { node: 'three_day_award', days: 3, bit: 1, share: 0.3, picture: 'seven_day_sign_icon_3day' },
  { node: 'five_day_award', days: 5, bit: 2, share: 0.67, picture: 'seven_day_sign_icon_6day' },
  { node: 'six_day_award', days: 6, bit: 3, share: 1, picture: 'seven_day_sign_icon_6day' },
];

type Milestone = (typeof milestones)[number];

/** A hand that taps while it's shown. */
function point(figure: Node, isShown: boolean, reach: number): void {
  // Repeated draws with the same state stop here, so pointAt runs once per appearance and not on
  // each draw.
  if (figure.active === isShown) return;
  figure.active = isShown;
  if (isShown) pointAt(figure.child('hand'), { x: 0, y: 0 }, reach, 0.4);
}

/** Signing in on each day of a week, with chests for those who come often. */
@component('WelfareSevenDaySIgnView')
@useBind
export class WelfareSevenDaySIgnView extends ActivityWindow<Panel> {
  readonly activityId = ActivityId.WEEKLY_CHECKIN;
  @bindPath('content') private content!: Node;
  @bindPath('content/layout') private days!: Node;
  @bindPath(Label, 'content/label_day') private signedDays!: Label;
  @bindPath(ProgressBar, 'content/progress') private progress!: ProgressBar;

  override onLoad(): void {
    super.onLoad();
    for (let day = 1; day <= 7; day++) {
      // The button hangs over the edge of its day, which hears touches within the edge only.
      for (const taker of [this.cell(day), this.again(day)]) onTap(this, taker, () => this._onClickSign(day));
    }
    for (const milestone of milestones) {
      onTap(this, this.chest(milestone), () => this._onClickMileStoneAward(milestone));
    }
  }

  /**
   * Can run on an empty panel: no day is then today's, the count reads 0 and no chest is taken.
   */
  protected draw(): void {
    for (let day = 1; day <= 7; day++) this.drawDay(day);
    for (const milestone of milestones) this.drawMilestone(milestone);
    this.signedDays.text = String(this.panel.signed_days ?? 0);
    // The bar follows the milestones taken, not the days signed. With mask 3 the shares are 0 and
    // 0.3, so it stands at 0.3. The leading 0 matters when none is taken, since Math.max of
    // nothing is -Infinity.
    this.progress.progress = Math.max(
      0,
      ...milestones.filter((one) => this.isTaken(one)).map(({ share }) => share),
    );
  }

  private drawDay(day: number): void {
    const { base, video, recharge } = this.rewardsOf(day);
    const hasVideos = activityAdShareMgr.hasSupportAd();
    const isToday = day === this.panel.today_weekday;
    // A day whose base reward is taken stays open while recharge is 1, as another reward still
    // waits.
    const isDone = base === 1 && recharge !== 1;
    const isVideoLeft = hasVideos && video !== 1;
    const cell = this.cell(day);
    const show = (name: string, isShown: boolean) => {
      cell.child(name).active = isShown;
    };
    show('today', isToday);
    // With videos on offer just the finished days are veiled. Without them each day but today is
    // veiled too, whether it was signed or not.
    show('ylq_bg', isDone || (!hasVideos && !isToday));
    show('ylqicon', isDone);
    show('btn_zlyc', isToday && base === 1 && isVideoLeft);
    // The hand urges the player towards the base and recharge rewards; a video that is still left
    // doesn't bring it back.
    point(cell.child('figure'), isToday && !isDone, 15);
    // A finished today can still be tapped while a video is left: the tap then falls through to
    // the video branch of _onClickSign.
    cell.requireComponent(Button).interactable = !this.isClaiming && isToday && (!isDone || isVideoLeft);
    this.again(day).requireComponent(Button).interactable = !this.isClaiming;
  }

  private drawMilestone(milestone: Milestone): void {
    const chest = this.chest(milestone);
    const isTaken = this.isTaken(milestone);
    chest.child('ylq').active = isTaken;
    // A taken chest has its own picture: the three-day one changes from
    // seven_day_sign_icon_3day.png to seven_day_sign_icon_3day_n.png.
    const picture = `${milestone.picture}${isTaken ? '_n' : ''}.png`;
    chest.child('awardicon', Sprite).setSFAsyncEx(picture);
    const isReached = (this.panel.signed_days ?? 0) >= milestone.days;
    point(chest.child('figure'), !isTaken && isReached, 10);
  }

  private _onClickSign(day: number): void {
    const { base, video, recharge } = this.rewardsOf(day);
    const isToday = day === this.panel.today_weekday;
    const claim = (action: string) => this.claim('cproto.SevenSignRewardReq', { action, day });
    // The order decides what a tap takes. With base 0, recharge 1 and video 0, today's first tap
    // claims base; once the panel shows that as taken, the next claims recharge, and after that a
    // tap starts the video.
    if (isToday && base !== 1) claim('base');
    else if (isToday && recharge === 1) claim('recharge');
    else if (this.panel.days && video !== 1 && activityAdShareMgr.hasRewardAd()) {
      this.claimByVideo(settings.adUnits.sevenDaySign, 'cproto.SevenSignRewardReq', { action: 'video', day });
    }
  }

  /** The server chooses the chest that it opens. */
  private _onClickMileStoneAward(milestone: Milestone): void {
    // A chest that was taken, or a tap during a claim, is passed over in silence. Just a count
    // that is too low gets a message. The request names no milestone, so these checks concern the
    // tapped chest alone.
    if (this.isClaiming || !this.panel.days || this.isTaken(milestone)) return;
    if (milestone.days > (this.panel.signed_days ?? 0)) showToast('累计签到天数不足，无法领取里程碑奖励');
    else this.claim('cproto.SevenSignRewardReq', { action: 'milestone' });
  }

  /**
   * An answer without items opens no reward window, and one without a panel leaves the present
   * panel in place.
   */
  protected override onReward({ items = {}, panel }: RewardAck): void {
    const rewards = rewardList(items);
    if (rewards.length > 0) UIUtil.showRewards({ rewards });
    if (panel) this.panel = panel as Panel;
  }

  private rewardsOf(day: number): Partial<Day> {
    return this.panel.days?.[day - 1] ?? {};
  }
  /**
   * Each milestone owns one bit: mask 5 has bits 0 and 2 set, so the two-day and five-day chests
   * are taken.
   */
  private isTaken({ bit }: Milestone): boolean {
    return ((this.panel.milestone_mask ?? 0) & (1 << bit)) !== 0;
  }
  private cell(day: number): Node {
    return this.days.child(`day${day}`);
  }
  private again(day: number): Node {
    return this.cell(day).child('btn_zlyc');
  }
  private chest({ node }: Milestone): Node {
    return this.content.child(node);
  }
}
