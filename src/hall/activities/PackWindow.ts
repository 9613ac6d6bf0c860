import { paySystem } from '../../channels/PaySystem';
import { PACK_DELIVERED } from '../../channels/pay/events';
import { msgCenter } from '../../core/bus/MsgCenter';
import { messageName } from '../../net/connection/envelope';
import { needPayAckSchema } from '../../net/replies/activity';
import { type Reward, rewardList } from '../../net/rewardList';
import { UIUtil } from '../UIUtil';
import type { RewardAck } from './ActivityDataService';
import { ActivityWindow } from './ActivityWindow';

/**
 * The base of windows that sell packs for money. The server answers a wish with what has to be paid. The payment system
 * shows what was in the pack, whether or not the window is still open.
 */
export abstract class PackWindow<Panel extends object, Data = unknown> extends ActivityWindow<Panel, Data> {
  override addEvent(): void {
    super.addEvent();
    msgCenter.on(PACK_DELIVERED, this, () => this.onBought());
    // The answer to a wish may come by itself: then the payment system sees to it.
    msgCenter.on('cproto.NeedPayAck', this, () => this.isClaiming && this.endClaim());
  }

  /** One wish at a time. Buttons stay on: a payment may be given up and begun anew. */
  protected buy(package_id: number): void {
    if (!this.isClaiming) this.claim('cproto.ActPurchaseReq', { package_id });
  }

  /** A pack was delivered, whichever window sold it. */
  protected onBought(): void {
    this.askPanel();
  }

  protected override onReward(ack: RewardAck): void {
    if (messageName(ack) === 'cproto.NeedPayAck') {
      const { server_id, session_id, price, product_id } = needPayAckSchema(ack);
      paySystem.CreatePayOrderReq(server_id, session_id, price, product_id);
    } else {
      const rewards = rewardsOf(ack);
      if (rewards.length > 0) UIUtil.showRewards({ rewards });
    }
  }
}

/** What an answer brought, under whichever name. */
function rewardsOf({ items, goods, bonus_vals, vals }: RewardAck): Reward[] {
  return rewardList(items ?? ((goods ?? bonus_vals ?? vals ?? {}) as object as Record<string, number>));
}
