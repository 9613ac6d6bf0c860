import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { timer } from '../../core/Timer';
import { host } from '../../host/host';
import { ApiMsgEnum } from '../../net/Api';
import { type Body, messageName, type RecvMessage, TYPE_URL } from '../../net/connection/envelope';
import type { ItemCounts } from '../../net/records/UserInfo';
import { rewardList } from '../../net/rewardList';
import { accountSystem } from '../../net/systems/AccountSystem';
import { activitySystem } from '../../net/systems/ActivitySystem';
import { uiSystem } from '../../ui/BaseUISystem';
import { resolveActivityIdByProduct, resolvePackageIdByProduct } from './products';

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
  private productId = '';
  /** Its order is open. */
  private isOpen = false;
  private isPaid = false;
  private paidAt = Number.NEGATIVE_INFINITY;
  /** Here or elsewhere. */
  private isShown = true;
  /** The activity whose panel should show the pack, or 0. */
  private awaited = 0;

  subscribe(): void {
    msgCenter.on(ApiMsgEnum.ActPanelAck, this, this.onPanel);
    msgCenter.on(ApiMsgEnum.PurchasePkgAck, this, this.onPackDelivered);
    msgCenter.on('ActivityRewardClaimed', this, this.onClaimed);
  }

  onOrderOpen(productId: string): void {
    this.productId = productId;
    this.isOpen = true;
    this.isPaid = false;
    this.isShown = false;
  }

  onOrderClosed(): void {
    this.isOpen = false;
  }

  onPaid(productId: string): void {
    if (productId !== this.productId) this.onOrderOpen(productId);
    this.isOpen = false;
    this.isPaid = true;
    this.paidAt = host.now();
    this.refresh();
    timer.once(SECOND_LOOK, this, this.lookAgain);
  }

  /** The goods may be there before the server says that they were paid. */
  refresh(): void {
    accountSystem.BackpackReq();
    activitySystem.ActsListReq();
    this.askPanel();
  }

  private lookAgain(): void {
    if (!this.isShown) this.askPanel();
  }

  private askPanel(): void {
    const activity = resolveActivityIdByProduct(this.productId);
    if (!activity) return;
    if (!this.isShown && !this.awaited) {
      this.awaited = activity;
      timer.once(PANEL_PATIENCE, this, this.stopWaiting);
    }
    activitySystem.ActPanelReq(activity);
  }

  private stopWaiting(): void {
    this.awaited = 0;
    timer.clear(this, this.stopWaiting);
  }

  private onPanel({ data: { ack } }: RecvMessage<'cproto.ActPanelAck'>): void {
    if (!this.awaited || ack.activity_id !== this.awaited || this.isShown) return;
    const panel = ack.ack as PackPanel;
    const packs = panel.packages ?? [];
    const packId = resolvePackageIdByProduct(this.productId);
    const pack = packs.find(({ id }) => Number(id) === packId) ?? packs.find(isBought) ?? packs[0];
    const goods = pack?.items ?? pack?.vals ?? panel.vals;
    // Unless the server has said that it was paid, the panel must.
    if (!this.isPaid && !(goods && (isBought(panel) || (pack && isBought(pack))))) return;
    this.stopWaiting();
    this.show(ack.activity_id, Number(pack?.id) || packId || 1, goods ?? {});
  }

  /** The activities' windows hear that it was bought, and that its goods were seen. */
  private show(activity_id: number, pkg_id: number, items: ItemCounts): void {
    this.isShown = true;
    const rewards = rewardList(items);
    if (rewards.length > 0) uiSystem.openUI('CommonAwardTips.prefab', { data: { rewards } });
    const typed = (name: string) => ({ '@type': TYPE_URL + name, items: items as Record<string, number> });
    const mark = { fromPayReconcile: true };
    msgCenter.notify(convertMsg2ViewMsg(ApiMsgEnum.PurchasePkgAck), {
      ...typed(ApiMsgEnum.PurchasePkgAck),
      activity_id,
      pkg_id,
      ...mark,
    });
    msgCenter.notify('ActivityRewardClaimed', {
      activityId: activity_id,
      ackData: typed('cproto.PurchaseResp'),
      ...mark,
    });
  }

  /** The window that sold it shows what was in it. */
  private onPackDelivered({ data: { ack } }: RecvMessage<'cproto.PurchasePkgAck'>): void {
    const isExpected = ack.activity_id === resolveActivityIdByProduct(this.productId);
    if (this.isPaying() && isExpected && Object.keys(ack.items).length > 0) this.isShown = true;
  }

  private onClaimed({ ackData }: { ackData?: Body }): void {
    if (!this.isPaying() || !ackData || messageName(ackData) === ApiMsgEnum.NeedPayAck) return;
    if (ackData.items || ackData.goods || ackData.vals) this.isShown = true;
  }

  private isPaying(): boolean {
    return this.isOpen || this.awaited !== 0 || host.now() - this.paidAt < PAID_LATELY;
  }
}

export const payReward = new PayReward();
