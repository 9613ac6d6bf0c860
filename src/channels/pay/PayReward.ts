import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { timer } from '../../core/Timer';
import { host } from '../../host/host';
import { type Body, messageName, type RecvMessage, TYPE_URL } from '../../net/connection/envelope';
import type { ItemCounts } from '../../net/records/UserInfo';
import { rewardList } from '../../net/rewardList';
import { accountSystem } from '../../net/systems/AccountSystem';
import { activitySystem } from '../../net/systems/ActivitySystem';
import { uiSystem } from '../../ui/BaseUISystem';
import { resolveActivityIdByProduct, resolvePackageIdByProduct } from './products';
import { Phase, type Purchase, purchases } from './purchases';

/** So long an activity may take to show that the pack is bought. */
const PANEL_PATIENCE = 8000;
const SECOND_LOOK = 2500;
/** What is delivered or claimed so soon after a payment is what was paid for. */
const PAID_LATELY = 20_000;

interface Pack {
  id: number | string;
  purchased?: boolean | number;
  items?: ItemCounts;
  vals?: ItemCounts;
}

/** What the activities that sell packs have in common. */
interface PackPanel {
  packages?: Pack[];
  purchased?: boolean;
  vals?: ItemCounts;
}

const isBought = ({ purchased }: Pick<Pack, 'purchased'>) => purchased === true || purchased === 1;

/**
 * Brings bag and activities up to date when something was paid, and shows once what a pack held: here, as soon as its
 * activity shows it as bought, or in the activity's own window when that hears of it first.
 */
class PayReward {
  subscribe(): void {
    msgCenter.on('cproto.ActPanelAck', this, this.onPanel);
    msgCenter.on('cproto.PurchasePkgAck', this, this.onPackDelivered);
    msgCenter.on('ActivityRewardClaimed', this, this.onClaimed);
  }

  onPaid(purchase: Purchase): void {
    purchase.deliveredAt = host.now();
    this.refresh(purchase);
    timer.once(SECOND_LOOK, purchase, () => {
      if (!purchase.isSeen) askPanel(purchase);
    });
  }

  /** The goods may be there before the server says that they were paid. */
  refresh(purchase: Purchase): void {
    accountSystem.BackpackReq();
    activitySystem.ActsListReq();
    askPanel(purchase);
  }

  private onPanel({ data: { ack } }: RecvMessage<'cproto.ActPanelAck'>): void {
    const panel = ack.ack as PackPanel;
    for (const each of unseen(ack.activity_id)) if (host.now() < each.awaitedUntil) showPack(each, panel);
  }

  /** The window that sold it shows what was in it. */
  private onPackDelivered({ data: { ack } }: RecvMessage<'cproto.PurchasePkgAck'>): void {
    if (Object.keys(ack.items).length === 0) return;
    const sold = unseen(ack.activity_id).filter(isPaying);
    const isSame = ({ productId }: Purchase) => resolvePackageIdByProduct(productId) === ack.pkg_id;
    const delivered = sold.find(isSame) ?? sold[0];
    if (delivered) delivered.isSeen = true;
  }

  /** Whatever is claimed so soon is taken for what was paid. */
  private onClaimed({ ackData }: { ackData?: Body }): void {
    if (!ackData || messageName(ackData) === 'cproto.NeedPayAck') return;
    if (!ackData.items && !ackData.goods && !ackData.vals) return;
    for (const each of purchases) if (isPaying(each)) each.isSeen = true;
  }
}

const unseen = (activity: number): Purchase[] =>
  purchases.filter((each) => !each.isSeen && resolveActivityIdByProduct(each.productId) === activity);

function isPaying({ phase, awaitedUntil, deliveredAt }: Purchase): boolean {
  if (phase === Phase.AtCashier || phase === Phase.Paid) return true;
  return host.now() < Math.max(awaitedUntil, deliveredAt + PAID_LATELY);
}

function askPanel(purchase: Purchase): void {
  const activity = resolveActivityIdByProduct(purchase.productId);
  if (!activity) return;
  if (host.now() >= purchase.awaitedUntil) purchase.awaitedUntil = host.now() + PANEL_PATIENCE;
  activitySystem.ActPanelReq(activity);
}

/** The activities' windows hear that it was bought, and that its goods were seen. */
function showPack(purchase: Purchase, panel: PackPanel): void {
  const packs = panel.packages ?? [];
  const packId = resolvePackageIdByProduct(purchase.productId);
  const pack = packs.find(({ id }) => Number(id) === packId) ?? packs.find(isBought) ?? packs[0];
  const goods = pack?.items ?? pack?.vals ?? panel.vals;
  // Unless the server has said that it was paid, the panel must.
  const isDelivered = purchase.phase === Phase.Delivered;
  if (!isDelivered && !(goods && (isBought(panel) || (pack && isBought(pack))))) return;
  purchase.isSeen = true;
  purchase.awaitedUntil = 0;
  const items = (goods ?? {}) as Record<string, number>;
  const rewards = rewardList(items);
  if (rewards.length > 0) uiSystem.openUI('CommonAwardTips.prefab', { data: { rewards } });
  const typed = (name: string) => ({ '@type': TYPE_URL + name, items });
  const activity = resolveActivityIdByProduct(purchase.productId);
  const mark = { fromPayReconcile: true };
  msgCenter.notify(convertMsg2ViewMsg('cproto.PurchasePkgAck'), {
    ...typed('cproto.PurchasePkgAck'),
    activity_id: activity,
    pkg_id: Number(pack?.id) || packId || 1,
    ...mark,
  });
  msgCenter.notify('ActivityRewardClaimed', {
    activityId: activity,
    ackData: typed('cproto.PurchaseResp'),
    ...mark,
  });
}

export const payReward = new PayReward();
