/*
 * Lets the player draw fortune sticks, free or by watching a video, as the server's panel says.
 * `draw` picks the face of the button from `left_count` and `next_action`, and a tap then follows
 * the face that is showing. While a claim is under way the cup shakes and the button is off. The
 * reply to a claim serves as the next panel.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { EnumItem } from '../../../core/defs/ItemDef';
import { settings } from '../../../core/settings';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { stopTweens, tween } from '../../../engine/tween';
import { Button } from '../../../engine/widgets/Button';
import { showToast } from '../../../net/notices';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import type { RewardAck } from '../ActivityDataService';
import { ActivityWindow } from '../ActivityWindow';
import { showCoins } from '../showCoins';

interface Panel {
  count: number;
  left_count: number;
  /** How the next stick is drawn: "free" or "video". */
  next_action: string;
}

/** Fortune sticks, each worth some coins. */
@component('LuckySignPopupView')
@useBind
export class LuckySignPopupView extends ActivityWindow<Panel> {
  readonly activityId = ActivityId.LUCKY_SIGN;
  @bindPath('content/btn_cq') private drawButton!: Node;
  @bindPath('content/btn_cq/Background') private free!: Node;
  @bindPath('content/btn_cq/adBackground') private byVideo!: Node;
  @bindPath('content/stage/cup') private cup!: Node;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.drawButton, this._onClickCq);
  }

  protected draw(): void {
    const { left_count: left = 0, next_action: next } = this.panel;
    this.free.active = left > 0 && next === 'free';
    this.byVideo.active = left > 0 && next === 'video';
    // Before a panel arrives `left` is 0 too, so `hasPanel` keeps the window from saying that the
    // day's draws are used up.
    this.drawButton.child('done').active = this.hasPanel && left === 0;
    const button = this.drawButton.requireComponent(Button);
    // The press effect has to act on the face that is visible.
    button.target = this.free.active ? this.free : this.byVideo;
    button.interactable = left > 0 && !this.isClaiming;
    this.shake();
  }

  /** The cup is shaken until a stick falls out. */
  private shake(): void {
    stopTweens(this.cup);
    // A stopped tween can leave the cup tilted, so it's set upright before it rests or shakes
    // again.
    this.cup.angle = 0;
    if (this.isClaiming) {
      // Each round ends at 0, where the next begins. The middle swing covers 14 degrees in 0.14,
      // the outer ones 7 in 0.07, so the speed stays even.
      tween(this.cup).to(0.07, { angle: 7 }).to(0.14, { angle: -7 }).to(0.07, { angle: 0 }).forever().start();
    }
  }

  private _onClickCq(): void {
    if (this.isClaiming) return;
    if (!this.panel.left_count) {
      showToast('今日抽签次数已用完');
    } else if (this.free.active) {
      this.claim('cproto.LuckyReq', { action: 'free' });
    } else {
      const tip = '观看完整广告才能抽签哦';
      this.claimByVideo(settings.adUnits.luckySign, 'cproto.LuckyReq', { action: 'video' }, tip);
    }
  }

  protected override onReward(ack: RewardAck): void {
    // The count and the next action come with the reply, so the panel isn't asked for again here.
    this.panel = ack as Partial<Panel>;
    showCoins(ack.items?.[EnumItem.COIN], '领取成功');
  }
}
