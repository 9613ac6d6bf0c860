import { ActivityId } from '../../../core/defs/ActivityDef';
import type { Node } from '../../../engine/node';
import { stopTweens, tween } from '../../../engine/tween';
import { type Reward, rewardList } from '../../../net/rewardList';
import { bindPath } from '../../../ui/bindPath';
import { UIUtil } from '../../UIUtil';
import { onTap } from '../../util/onTap';
import type { RewardAck } from '../ActivityDataService';
import { ActivityWindow } from '../ActivityWindow';
import { OpenCoin } from './openCoin';

export interface PacketPanel {
  /** 1: can be opened, 3: has been. */
  status: number;
}

/** A packet that the player opens: its coin turns while the server looks inside, then the coins leap out. */
export abstract class PacketView<Data = unknown> extends ActivityWindow<PacketPanel, Data> {
  readonly activityId = ActivityId.SHARE_RED_PACKET;
  @bindPath(OpenCoin, 'content/btnOpen') protected coin!: OpenCoin;
  /** What was inside. */
  @bindPath('content/prize') protected prize!: Node;
  /** On the account already, and about to be shown. */
  private rewards: Reward[] = [];

  protected abstract open(): void;
  /** The player has seen what he got. */
  protected abstract onShown(): void;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.coin.node, () => this.isClaiming || this.open());
  }

  override onEnable(): void {
    this.prize.active = false;
    super.onEnable();
  }

  override onDisable(): void {
    super.onDisable();
    stopTweens(this.prize);
    this.showRewards();
  }

  protected draw(): void {
    this.coin.isTurning = this.isClaiming;
  }

  protected override onReward({ items = {} }: RewardAck): void {
    this.rewards = rewardList(items);
    if (this.rewards.length === 0) return;
    this.prize.active = true;
    this.prize.scale = 0.2;
    tween(this.prize)
      .to(0.4, { scale: 1 }, 'backOut')
      .delay(0.4)
      .call(() => {
        this.showRewards();
        this.onShown();
      })
      .start();
  }

  private showRewards(): void {
    const rewards = this.rewards.splice(0);
    if (rewards.length > 0) UIUtil.showRewards({ rewards });
  }
}
