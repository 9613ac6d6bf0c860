/*
 * Shows the prize wheel and carries a draw from the tap to the prize. The state from the server
 * lies in panel, and draw paints segments, progress, winners and buttons from it. A tap goes
 * through spin to a claim; the reply comes to onReward, which turns the wheel to the prize, and
 * showPrize then presents it. While prize is set, a draw is still being played out and both
 * buttons stay disabled.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { itemText } from '../../../core/defs/ItemDef';
import { settings } from '../../../core/settings';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { escapeRich, RichText } from '../../../engine/richText';
import { Sprite } from '../../../engine/sprite';
import { Button } from '../../../engine/widgets/Button';
import { showToast } from '../../../net/notices';
import type { ItemCounts } from '../../../net/records/UserInfo';
import { type Reward, rewardList } from '../../../net/rewardList';
import { bindPath, useBind } from '../../../ui/bindPath';
import { itemPicture } from '../../../ui/itemPicture';
import { UIUtil } from '../../UIUtil';
import { formatNickname } from '../../util/names';
import { onTap } from '../../util/onTap';
import { openScreen } from '../../util/openScreen';
import type { RewardAck } from '../ActivityDataService';
import { ActivityWindow } from '../ActivityWindow';
import { activityAdShareMgr } from '../ads/ActivityAdShareMgr';
import { TurningWheel } from './TurningWheel';

interface Wheel {
  /** Its eight segments. */
  wheel: { items: ItemCounts }[];
  /** What others have won. */
  prize_records: { nickname: string; items: ItemCounts }[];
  /** Hands that earn the day's draw, and those played. */
  goal: number;
  /**
   * May exceed the goal; only the text on the window caps it.
   */
  cur_count: number;
  /** 0 while the draw for hands, and that for a video, is open. */
  match_rem: number;
  video_rem: number;
}

/**
 * Stands in when the panel brings no goal, or 0.
 */
const GOAL = 5;

/**
 * Only the first reward counts as the prize. Without one the result is undefined, and callers must
 * allow for that.
 */
const prizeOf = (items?: ItemCounts): Reward | undefined => rewardList(items)[0];

const nameOf = ({ dtId, cbMount }: Reward): string => itemText(dtId, cbMount);

/** A prize wheel: a draw a day for a few hands, and another one for a video. The server draws. */
@component('LuckyWheelView')
@useBind
export class LuckyWheelView extends ActivityWindow<Wheel> {
  readonly activityId = ActivityId.LUCKY_WHEEL;
  @bindPath(TurningWheel, 'content/content') private wheel!: TurningWheel;
  @bindPath(Button, 'content/btn_lottery_draw') private btn_lottery_draw!: Button;
  @bindPath('content/btn_lottery_draw/flag') private flag!: Node;
  @bindPath(Button, 'content/btn_lottery_draw_ad') private btn_lottery_draw_ad!: Button;
  @bindPath('content/drawdisabled') private drawdisabled!: Node;
  @bindPath(Label, 'content/textbg/lbl_match_count') private lbl_match_count!: Label;
  @bindPath(Label, 'content/textbg/text') private goalText!: Label;
  @bindPath(RichText, 'content/recordbg/scrollView/view/content/lbl_records') private lbl_records!: RichText;
  @bindPath('content/btn_tips') private btn_tips!: Node;

  /** What the wheel is turning to. It is on the account already. */
  private prize: Reward | null = null;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btn_lottery_draw.node, () => this.spin('wheel'));
    onTap(this, this.btn_lottery_draw_ad.node, () => this.spin('video'));
    onTap(this, this.btn_tips, () => openScreen({ name: 'luckyWheelTipsView.prefab' }));
  }

  /** Who doesn't wait for the wheel hears of his prize at once. */
  override onDisable(): void {
    super.onDisable();
    this.showPrize();
  }

  protected draw(): void {
    const { wheel = [], prize_records = [] } = this.panel;
    const goal = this.panel.goal || GOAL;
    for (const [i, { items }] of wheel.entries()) this.drawSegment(i, items);
    this.goalText.text = `完成${goal}局对局获得1次抽奖机会`;
    // With 7 hands played and a goal of 5 this reads (5/5).
    this.lbl_match_count.text = `(${Math.min(this.panel.cur_count ?? 0, goal)}/${goal})`;
    this.lbl_records.text = prize_records
      .map(({ nickname, items }) => {
        const prize = prizeOf(items);
        // The nickname is a player's own text inside rich text, so it is escaped lest its
        // characters be read as tags.
        return `<color=#35270B>${escapeRich(formatNickname(nickname, 7))}</color>抽中<color=#8B313C>${prize ? nameOf(prize) : ''}</color>`;
      })
      .join('<br/>');
    this.drawButtons(goal);
  }

  private drawSegment(i: number, items?: ItemCounts): void {
    const segment = this.wheel.node.getChildByName(`award${i + 1}`);
    const prize = prizeOf(items);
    // A segment without a node or a prize keeps what the prefab gave it. Nodes count from 1 and
    // the list from 0, so items[0] goes to award1.
    if (!segment || !prize) return;
    segment.child('icon', Sprite).setSFAsyncEx(itemPicture(`lucky_wheel_${prize.dtId}.png`));
    segment.child('lbl', Label).text = nameOf(prize);
  }

  /**
   * Exactly one of the three is shown: the draw for hands first, then the one for a video, then
   * the note that the day's draws are used.
   */
  private drawButtons(goal: number): void {
    const { cur_count = 0, match_rem = 0, video_rem = 0 } = this.panel;
    const isReached = cur_count >= goal;
    const isGameDrawUsed = match_rem !== 0;
    const isVideoDrawUsed = video_rem !== 0 && activityAdShareMgr.hasRewardAd();
    // The hands must be played for the video draw as well. An open claim or a prize not yet shown
    // blocks both, so no second draw starts while the wheel turns.
    const mayDraw = isReached && !this.isClaiming && !this.prize;
    this.btn_lottery_draw.node.active = !isGameDrawUsed;
    this.btn_lottery_draw_ad.node.active = isGameDrawUsed && !isVideoDrawUsed;
    this.drawdisabled.active = isGameDrawUsed && isVideoDrawUsed;
    this.btn_lottery_draw.interactable = this.btn_lottery_draw_ad.interactable = mayDraw;
    this.flag.active = isReached;
  }

  private spin(action: 'wheel' | 'video'): void {
    // A count that is missing passes as unused, and the claim goes out. The goal isn't checked
    // here: the disabled buttons see to that.
    const used = action === 'wheel' ? this.panel.match_rem : this.panel.video_rem;
    const request = 'cproto.EngageRewardReq';
    if (used) showToast('没有可用的抽奖机会');
    else if (action === 'wheel') this.claim(request, { action });
    else this.claimByVideo(settings.adUnits.luckyWheel, request, { action }, '观看完整广告才能获得抽奖机会');
  }

  /** A prize that isn't on the wheel is shown without a turn. */
  protected override onReward({ items = {}, match_rem = 0, video_rem = 0 }: RewardAck): void {
    // The reply is merged in, so the segments and winners stay. Number matters because drawButtons
    // compares strictly with 0, and the text '0' would count as used.
    this.panel = { ...this.panel, match_rem: Number(match_rem), video_rem: Number(video_rem) };
    this.prize = prizeOf(items) ?? null;
    // Both the item and its amount must match, since several segments may hold the same item: 88,
    // 68 and 38 coins differ only in amount.
    const segment = (this.panel.wheel ?? []).findIndex((each) => {
      const prize = prizeOf(each.items);
      return prize?.dtId === this.prize?.dtId && prize?.cbMount === this.prize?.cbMount;
    });
    // The test for a prize comes first: with no prize, undefined would equal undefined at an empty
    // segment and send the wheel there.
    if (this.prize && segment >= 0) this.wheel.turnTo(segment, () => this.showPrize());
    else this.showPrize();
  }

  /**
   * Both the end of the turn and onDisable come here. Whichever is first clears prize, so the
   * other does nothing and the reward is shown once. It is cleared before draw, or the buttons
   * would stay disabled.
   */
  private showPrize(): void {
    if (!this.prize) return;
    UIUtil.showRewards({ rewards: [this.prize] });
    this.prize = null;
    this.draw();
  }
}
