import { msgCenter } from '../../core/bus/MsgCenter';
import { ActivityId } from '../../core/defs/ActivityDef';
import type { RecvMessage } from '../../net/connection/envelope';
import { readFields } from '../../net/replies/readFields';
import { type Reward, rewardList } from '../../net/rewardList';
import { accountSystem } from '../../net/systems/AccountSystem';
import { activitySystem } from '../../net/systems/ActivitySystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { AWARD_CAME, PACK_DELIVERED } from './events';
import { resolveActivityIdByProduct, resolvePackageIdByProduct } from './products';
import { addPurchase, isOwn, isUntold, Phase, type Purchase, purchases, savePurchases } from './purchases';

const WELCOME = '购买会员成功';

type Counts = Record<string, number>;

interface Pack {
  id?: number;
  purchased?: boolean | number;
  items?: Counts;
  vals?: Counts;
}

/** What the activities that sell packs have in common. */
interface PackPanel {
  packages?: Pack[];
  vals?: Counts;
}

/**
 * Brings bag and activities up to date when something was paid, and keeps what came with a pack or a membership until
 * the player has seen it. The server tells of a delivery; where that news is late or lost, the panel says it.
 */
class PayReward {
  subscribe(): void {
    msgCenter.on('cproto.PurchasePkgAck', this, this.onPackDelivered);
    msgCenter.on('cproto.BuyMemberAck', this, this.onMember);
    msgCenter.on('cproto.ActPanelAck', this, this.onPackPanel);
    msgCenter.on('cproto.MemberInfoAck', this, this.onMemberInfo);
    // What was delivered meanwhile is no news any more.
    askAtLogin(this, () => purchases.filter((each) => isOwn(each) && isUntold(each)).forEach(askPanel));
  }

  onPaid(purchase: Purchase): void {
    this.refresh();
    askPanel(purchase);
  }

  /** The goods may be there before the server says that they were paid. */
  refresh(): void {
    accountSystem.BackpackReq();
    activitySystem.ActsListReq();
  }

  private onPackDelivered({ data: { ack } }: RecvMessage<'cproto.PurchasePkgAck'>): void {
    msgCenter.notify(PACK_DELIVERED);
    this.onDelivered(bought(ack.activity_id, ack.pkg_id || nextPack(ack.activity_id)), ack.items);
  }

  private onMember({ data: { ack } }: RecvMessage<'cproto.BuyMemberAck'>): void {
    this.onDelivered(bought(ActivityId.SUPER_MEMBER, ack.type), ack.bonus, WELCOME);
  }

  /** None of them when it was bought on another device. The panel may have told it already, or has yet to. */
  private onDelivered(sold: Purchase[], items: Counts, tips?: string): void {
    const rewards = rewardList(items);
    if (!sold.at(-1)?.isTold && (rewards.length > 0 || tips)) this.tell(sold, rewards, tips);
  }

  private onPackPanel({ data: { ack } }: RecvMessage<'cproto.ActPanelAck'>): void {
    const panel = readFields(ack.ack) as PackPanel;
    for (const each of bought(ack.activity_id).filter(isUntold)) {
      const rewards = rewardList(goodsIn(panel, resolvePackageIdByProduct(each.productId)));
      if (rewards.length === 0) continue;
      this.tell([each], rewards);
      msgCenter.notify(PACK_DELIVERED);
    }
  }

  private onMemberInfo({ data: { ack } }: RecvMessage<'cproto.MemberInfoAck'>): void {
    const term = ack.types.find(({ type }) => type === ack.type);
    const sold = bought(ActivityId.SUPER_MEMBER, ack.type).filter(isUntold);
    if (term && sold.length > 0) this.tell(sold, rewardList(term.purchase_bonus), WELCOME);
  }

  private tell(sold: Purchase[], rewards: Reward[], tips?: string): void {
    for (const each of sold) each.isTold = true;
    const purchase = sold.at(-1) ?? addPurchase({ phase: Phase.Delivered, isTold: true });
    purchase.award = { rewards, tips };
    savePurchases();
    msgCenter.notify(AWARD_CAME);
  }
}

/** What this player has bought there, or may have: anything, or one of the packs. Some products name none. */
function bought(activity: number, pack = 0): Purchase[] {
  const isMeant = (product: string) =>
    resolveActivityIdByProduct(product) === activity &&
    (pack === 0 || [0, pack].includes(resolvePackageIdByProduct(product)));
  return purchases.filter((each) => isOwn(each) && each.phase !== Phase.Unpaid && isMeant(each.productId));
}

/** Which of its packs comes next, where the news of the delivery doesn't say it: one that is paid, or the newest. */
function nextPack(activity: number): number {
  const untold = bought(activity).filter(({ isTold }) => !isTold);
  const next = untold.find(({ phase }) => phase === Phase.Paid || phase === Phase.Delivered) ?? untold.at(-1);
  return resolvePackageIdByProduct(next?.productId ?? '');
}

function askPanel({ productId }: Purchase): void {
  const activity = resolveActivityIdByProduct(productId);
  if (activity === ActivityId.SUPER_MEMBER) accountSystem.MemberInfoReq();
  else if (activity) activitySystem.ActPanelReq(activity);
}

function goodsIn({ packages = [], vals = {} }: PackPanel, packId: number): Counts {
  const pack =
    packages.find(({ id }) => id === packId) ?? packages.find(({ purchased }) => purchased) ?? packages[0];
  return pack?.items ?? pack?.vals ?? vals;
}

export const payReward = new PayReward();
