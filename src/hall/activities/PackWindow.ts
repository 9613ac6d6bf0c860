import { paySystem } from '../../channels/PaySystem';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { messageName } from '../../net/connection/envelope';
import type { Reply } from '../../net/replies/Schema';
import { type Reward, rewardList } from '../../net/rewardList';
import { UIUtil } from '../UIUtil';
import type { RewardAck, RewardClaimed } from './ActivityDataService';
import { ActivityWindow } from './ActivityWindow';

type Bought = Reply<'cproto.PurchasePkgAck'> & {
  /** The payment system has shown the goods already. */
  fromPayReconcile?: boolean;
};

/**
 * The base of windows that sell packs for money. The server answers a wish with what has to be paid, and tells when
 * the pack has been delivered, whichever window sold it.
 */
export abstract class PackWindow<Panel extends object, Data = unknown> extends ActivityWindow<Panel, Data> {
  /** The pack whose goods were shown before the message of their delivery came. */
  private shownEarly = 0;

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.PurchasePkgAck'), this, this.hearBought);
    // The answer to a wish may come by itself: then the payment system sees to it.
    msgCenter.on('cproto.NeedPayAck', this, () => this.isClaiming && this.endClaim());
  }

  /** One wish at a time. Buttons stay on: a payment may be given up and begun anew. */
  protected buy(package_id: number): void {
    if (this.isClaiming) return;
    this.shownEarly = 0;
    this.claim('cproto.ActPurchaseReq', { package_id });
  }

  /** After the goods were shown. */
  protected onBought(): void {
    this.askPanel();
  }

  protected override onReward(ack: RewardAck, { fromPayReconcile }: RewardClaimed): void {
    if (messageName(ack) === 'cproto.NeedPayAck') {
      const { server_id, session_id, price, product_id } = ack as unknown as Reply<'cproto.NeedPayAck'>;
      paySystem.CreatePayOrderReq(server_id, session_id, price, product_id);
    } else if (!fromPayReconcile) {
      showRewards(rewardsOf(ack));
    }
  }

  private hearBought({ pkg_id, items, fromPayReconcile }: Bought): void {
    if (fromPayReconcile) this.shownEarly = pkg_id;
    else if (pkg_id !== this.shownEarly) showRewards(rewardList(items));
    this.onBought();
  }
}

/** What an answer brought, under whichever name. */
function rewardsOf({ items, goods, bonus_vals, vals }: RewardAck): Reward[] {
  return rewardList(items ?? ((goods ?? bonus_vals ?? vals ?? {}) as object as Record<string, number>));
}

function showRewards(rewards: Reward[]): void {
  if (rewards.length > 0) UIUtil.showRewards({ rewards });
}
