import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { Route } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { events } from '../../engine/events';
import { host } from '../../host/host';
import type { RecvMessage } from '../../net/connection/envelope';
import { networkMgr } from '../../net/connection/NetworkManager';
import { showTip, showToast } from '../../net/notices';
import { userinfo } from '../../net/records/UserInfo';
import { ANY_ERROR, ErrorCode, registerErrorHandler } from '../../net/systems/errorHandlers';
import { onLogin } from '../../net/systems/onLogin';
import { ask } from '../../net/systems/requests';
import { AWARD_CAME } from './events';
import { payReward } from './PayReward';
import {
  enter,
  findPurchase,
  hasEnded,
  isOpen,
  isOwn,
  MAX_QUERIES,
  openPurchases,
  Phase,
  type Purchase,
  purchases,
} from './purchases';

export enum PayOrderStatus {
  Pending = 0,
  Paid = 1,
  Cancelled = 2,
  Expired = 3,
}

/** Several signs of the player's return end in one query. */
const DEBOUNCE = 600;
/** An order that no cashier says was paid is asked for so often in a row. The other queries wait for later returns. */
const ROW = 5;
/** Between them, times their number so far. */
const STEP = 3600;
/** Between those for one that the cashier says was paid. The last one holds on. */
const PAUSES = [800, 1700, 3500, 6000, 15_000, 30_000, 60_000, 120_000, 300_000];
/** When bag and activities are looked at meanwhile. */
const REFRESH_DELAYS = [3000, 8000, 15_000];
/** When the player is told that it takes longer. */
const PATIENCE = 18_000;
export const BEING_CONFIRMED = '支付结果确认中，到账后自动发放';

/** Follows each order until the server says how it ended: a cashier's word for it isn't enough. */
class OrderQuery {
  subscribe(): void {
    msgCenter.on('cproto.QueryOrderAck', this, this.onAnswer);
    // A refusal is as good as no answer, and nothing that the player has asked for.
    registerErrorHandler(
      ANY_ERROR,
      (code, _message, _detail, { id }) => code !== ErrorCode.LOGIN_INVALID && findQueried(id) !== undefined,
    );
    msgCenter.on(AWARD_CAME, this, this.onGoods);
    msgCenter.on(convertMsg2ViewMsg('cproto.ItemsAck'), this, this.onGoods);
    onLogin(this, this.onGoods);
    onLogin(this, this.queryLater);
    events.on('show', this.queryLater, this);
  }

  /** The cashier says that it was paid: the last one, when it names no order. */
  expectPaid(orderId: string): void {
    const purchase = findPurchase(orderId);
    if (!purchase || purchase.phase === Phase.Paid || purchase.phase === Phase.Delivered) return;
    timer.clearAll(purchase);
    purchase.queries = 0;
    enter(purchase, Phase.Paid);
    if (!isOwn(purchase)) return; // its buyer hears of it when he signs in
    timer.once(PAUSES[0]!, purchase, this.query, [purchase]);
    for (const delay of REFRESH_DELAYS) timer.once(delay, purchase, () => payReward.refresh());
    timer.once(PATIENCE, purchase, () => showToast(BEING_CONFIRMED));
    showToast('支付成功，正在确认到账…');
    this.onGoods();
  }

  /** The player knows that it wasn't paid, so he needn't hear it from the server. */
  expectNothing(orderId = ''): void {
    const purchase = findPurchase(orderId);
    if (purchase?.phase === Phase.AtCashier) enter(purchase, Phase.Left);
  }

  /** The cashier that was opened last says that it wasn't paid. The server tells the player. */
  expectRefusal(): void {
    const purchase = findPurchase('');
    if (purchase?.phase !== Phase.AtCashier) return;
    enter(purchase, Phase.Refused);
    if (purchase.orderId) this.queryLater();
    else this.close(purchase, '支付未完成');
  }

  queryLater(): void {
    openPurchases().forEach(this.querySoon);
  }

  /** The player is back from a cashier, though nothing has told of his return. */
  queryUnasked(): void {
    openPurchases()
      .filter(({ queries }) => queries === 0)
      .forEach(this.querySoon);
  }

  private readonly querySoon = (purchase: Purchase): void => {
    timer.once(DEBOUNCE, purchase, this.query, [purchase]);
  };

  /** The server has the money: once an order, whoever hears of it first. */
  settle(purchase: Purchase): void {
    if (purchase.phase === Phase.Delivered) return;
    timer.clearAll(purchase);
    enter(purchase, Phase.Delivered);
    // Above the goods, if a window shows them. A store may bring up old ones that this device has forgotten.
    if (purchase.buyer) showToast('支付成功，奖励已到账', 0, 290);
    payReward.onPaid(purchase);
  }

  /** Without a login the server wouldn't answer; the next one asks again. */
  private readonly query = (purchase: Purchase): void => {
    if (!isOpen(purchase) || !isOwn(purchase) || !networkMgr.isSignedIn) return;
    const { orderId, phase, proof } = purchase;
    const isPaid = phase === Phase.Paid;
    purchase.queries++;
    purchase.askedAt ||= host.now();
    purchase.query = ask(Route.pay, 'cproto.QueryOrderReq', { order_id: orderId });
    const pause = isPaid ? (PAUSES[purchase.queries] ?? PAUSES.at(-1)!) : STEP * purchase.queries;
    if (isPaid || purchase.queries < ROW) timer.once(pause, purchase, this.query, [purchase]);
    if (!isPaid || proof || purchase.queries !== MAX_QUERIES) return;
    engine.console.error('PaySystem', 'the server does not know of the payment of', orderId);
    showSupport(orderId);
  };

  /** An order without a number can't be asked for: that it was paid is known by what it brings. */
  private onGoods(): void {
    const purchase = purchases.find((each) => {
      const { orderId, points, phase, isTold } = each;
      const isOpen = !orderId && points !== undefined && !hasEnded(each) && isOwn(each);
      return isOpen && (isTold || (phase === Phase.Paid && userinfo.vip > points));
    });
    if (purchase) this.settle(purchase);
  }

  private onAnswer({ id, data: { ack } }: RecvMessage<'cproto.QueryOrderAck'>): void {
    const purchase = ack.order_id ? findPurchase(ack.order_id) : findQueried(id);
    if (!purchase || hasEnded(purchase)) return;
    switch (ack.status) {
      case PayOrderStatus.Paid:
        this.settle(purchase);
        break;
      case PayOrderStatus.Cancelled:
        this.close(purchase, '支付已取消，未扣款');
        break;
      case PayOrderStatus.Expired:
        this.close(purchase, '订单已过期，未扣款');
    }
  }

  /** Who has opened another cashier since, or knows, needn't read that nothing was paid. */
  private close(purchase: Purchase, told: string): void {
    const { phase, orderId, request } = purchase;
    timer.clearAll(purchase);
    enter(purchase, Phase.Unpaid);
    if (phase === Phase.Paid) showSupport(orderId);
    else if (phase !== Phase.Left && request > 0 && purchase === findPurchase('')) {
      const isOtherPaid = openPurchases().some((each) => each.phase === Phase.Paid);
      showToast(isOtherPaid ? `${told}；上一笔支付正在确认到账` : told);
    }
  }
}

/** What the server was asked about by that request. */
const findQueried = (id: number): Purchase | undefined =>
  id === 0 ? undefined : purchases.find(({ query }) => query === id);

/** Cashier and server disagree, or the server is late. */
function showSupport(orderId: string): void {
  showTip(`支付已完成，到账以服务器为准。\n若长时间未到账，请联系客服，订单号：${orderId}`);
}

export const orderQuery = new OrderQuery();
