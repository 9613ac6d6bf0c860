import { msgCenter } from '../../core/bus/MsgCenter';
import { Route } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { events } from '../../engine/events';
import type { RecvMessage } from '../../net/connection/envelope';
import { networkMgr } from '../../net/connection/NetworkManager';
import { showTip, showToast } from '../../net/notices';
import { ANY_ERROR, ErrorCode, registerErrorHandler } from '../../net/systems/errorHandlers';
import { onLogin } from '../../net/systems/onLogin';
import { ask } from '../../net/systems/requests';
import { payReward } from './PayReward';
import {
  addPurchase,
  enter,
  findPurchase,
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
const ANSWER_PATIENCE = 5000;
/** Between the queries for an order that the cashier says was paid. The last one holds on. */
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
    onLogin(this, this.queryLater);
    events.on('show', this.queryLater, this);
  }

  /** The cashier says that it was paid: the last one, when it names no order. */
  expectPaid(orderId: string): void {
    const purchase = findPurchase(orderId) ?? (orderId ? addPurchase({ orderId }) : undefined);
    if (!purchase || purchase.phase === Phase.Paid || purchase.phase === Phase.Delivered) return;
    timer.clearAll(purchase);
    purchase.queries = 0;
    enter(purchase, Phase.Paid);
    timer.once(PAUSES[0]!, purchase, this.query, [purchase]);
    for (const delay of REFRESH_DELAYS) timer.once(delay, purchase, () => payReward.refresh());
    timer.once(PATIENCE, purchase, () => showToast(BEING_CONFIRMED));
    showToast('支付成功，正在确认到账…');
  }

  /** The player knows that it wasn't paid, so he needn't hear it from the server. */
  expectNothing(orderId = ''): void {
    const purchase = findPurchase(orderId);
    if (purchase?.phase === Phase.AtCashier) enter(purchase, Phase.Left);
  }

  queryLater(): void {
    for (const each of openPurchases()) timer.once(DEBOUNCE, each, this.query, [each]);
  }

  /** The server has the money: once an order, whoever hears of it first. */
  settle(purchase: Purchase): void {
    if (purchase.phase === Phase.Delivered) return;
    timer.clearAll(purchase);
    enter(purchase, Phase.Delivered);
    showToast('支付成功，奖励已到账', 0, 290); // above the goods, if a window shows them
    payReward.onPaid(purchase);
  }

  /** Without a login the server wouldn't answer; the next one asks again. */
  private readonly query = (purchase: Purchase): void => {
    if (!isOpen(purchase) || !isOwn(purchase) || !networkMgr.isSignedIn) return;
    const { orderId, phase, proof } = purchase;
    const isPaid = phase === Phase.Paid;
    purchase.queries++;
    purchase.query = ask(Route.pay, 'cproto.QueryOrderReq', { order_id: orderId });
    const pause = isPaid ? (PAUSES[purchase.queries] ?? PAUSES.at(-1)!) : ANSWER_PATIENCE;
    timer.once(pause, purchase, this.query, [purchase]);
    if (!isPaid || proof || purchase.queries !== MAX_QUERIES) return;
    engine.console.error('PaySystem', 'the server does not know of the payment of', orderId);
    showSupport(orderId);
  };

  private onAnswer({ id, data: { ack } }: RecvMessage<'cproto.QueryOrderAck'>): void {
    const purchase = ack.order_id ? findPurchase(ack.order_id) : findQueried(id);
    if (!purchase || !isOpen(purchase)) return;
    switch (Number(ack.status)) {
      case PayOrderStatus.Paid:
        this.settle(purchase);
        break;
      case PayOrderStatus.Cancelled:
        this.close(purchase, '支付已取消，未扣款');
        break;
      case PayOrderStatus.Expired:
        this.close(purchase, '订单已过期，未扣款');
        break;
      default:
        // What may never be paid is asked for again when the player comes back. A cashier that was left without a word
        // may have been paid this moment.
        if (purchase.phase === Phase.Left) timer.clear(purchase, this.query);
    }
  }

  private close(purchase: Purchase, told: string): void {
    const { phase, orderId, request } = purchase;
    timer.clearAll(purchase);
    enter(purchase, Phase.Unpaid);
    if (phase === Phase.Paid) showSupport(orderId);
    else if (phase === Phase.AtCashier && request > 0) {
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
