import { msgCenter } from '../../core/bus/MsgCenter';
import { Route } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { events } from '../../engine/events';
import { ApiMsgEnum } from '../../net/Api';
import type { RecvMessage } from '../../net/connection/envelope';
import { networkMgr } from '../../net/connection/NetworkManager';
import { showTip, showToast } from '../../net/notices';
import { onLogin } from '../../net/systems/onLogin';
import { ask } from '../../net/systems/requests';
import type { PayOrder } from './Cashier';
import { payReward } from './PayReward';
import { soldProducts } from './soldProducts';

export enum PayOrderStatus {
  Pending = 0,
  Paid = 1,
  Cancelled = 2,
  Expired = 3,
}

const MAX_QUERIES = 8;
/** Several signs of the player's return end in one query. */
const DEBOUNCE = 600;
const ANSWER_PATIENCE = 5000;
/** After a cashier has reported success: when the server is asked, and when bag and activities are looked at. */
const QUERY_DELAYS = [800, 2500, 6000, 12_000];
const REFRESH_DELAYS = [3000, 8000, 15_000];
/** When the player is told that it takes longer. */
const PATIENCE = 18_000;

/** Follows an order until the server says how it ended: a cashier's word for it isn't enough. */
class OrderQuery {
  private pending: PayOrder | null = null;
  private attempts = 0;
  private isSending = false;
  /** The cashier says that it was paid. */
  private isReported = false;
  /** All that the server has been paid for. */
  private readonly paid = new Set<string>();
  private ticks: (() => void)[] = [];

  subscribe(): void {
    msgCenter.on(ApiMsgEnum.QueryOrderAck, this, this.onAnswer);
    onLogin(this, this.queryLater);
    events.on('show', this.queryLater, this);
  }

  /** From the moment in which its cashier opens. */
  follow(order: PayOrder): void {
    this.forget();
    this.pending = order;
  }

  /** The cashier says that an order was paid. */
  expectPaid(orderId: string): void {
    if (this.paid.has(orderId)) return;
    if (!this.pending && orderId) this.follow({ orderId, productId: soldProducts.get(orderId) ?? '' });
    // It may be an earlier one, which the server delivers all the same.
    this.isReported = !orderId || orderId === this.pending?.orderId;
    this.clearTicks();
    for (const delay of QUERY_DELAYS) this.tick(delay, () => this.query());
    for (const delay of REFRESH_DELAYS) this.tick(delay, () => payReward.refresh());
    this.tick(PATIENCE, () => showToast('支付结果确认中，到账后自动发放'));
    showToast('支付成功，正在确认到账…');
  }

  queryLater(): void {
    if (this.pending) timer.once(DEBOUNCE, this, this.query);
  }

  /** The server has the money: once an order, whoever hears of it first. */
  settle(orderId: string): void {
    if (this.paid.has(orderId)) return;
    this.paid.add(orderId);
    if (orderId === this.pending?.orderId) this.forget();
    showToast('支付成功，奖励已到账', 0, 290); // above the goods, if a window shows them
    payReward.onPaid(soldProducts.get(orderId) ?? '');
  }

  /** It won't be paid any more, and needn't be asked for. */
  drop(): void {
    this.forget();
    payReward.onOrderClosed();
  }

  private tick(delay: number, run: () => void): void {
    this.ticks.push(run);
    timer.once(delay, this, run);
  }

  /** Without a login the server wouldn't answer; the next one asks again. */
  private query(): void {
    const order = this.pending;
    if (!order || this.isSending || !networkMgr.isSignedIn) return;
    if (this.attempts >= MAX_QUERIES) {
      this.giveUp(order);
      return;
    }
    this.attempts++;
    this.isSending = true;
    ask(Route.pay, ApiMsgEnum.QueryOrderReq, { order_id: order.orderId });
    timer.once(ANSWER_PATIENCE, this, this.giveUpAnswer);
  }

  private giveUp({ orderId }: PayOrder): void {
    engine.console.error('PaySystem', 'gives up asking for the order', orderId);
    if (!this.isReported) return;
    this.isReported = false;
    showTip(`支付已完成，到账以服务器为准。\n若长时间未到账，请联系客服，订单号：${orderId}`);
  }

  /** Also asks again: the answer may have gone with the line. */
  private giveUpAnswer(): void {
    this.isSending = false;
    this.queryLater();
  }

  private onAnswer({ data: { ack } }: RecvMessage<'cproto.QueryOrderAck'>): void {
    this.isSending = false;
    timer.clear(this, this.giveUpAnswer);
    const order = this.pending;
    if (!order || (ack.order_id && ack.order_id !== order.orderId)) return;
    switch (Number(ack.status)) {
      case PayOrderStatus.Paid:
        this.settle(order.orderId);
        break;
      case PayOrderStatus.Cancelled:
        this.drop();
        showToast('支付已取消，未扣款');
        break;
      case PayOrderStatus.Expired:
        this.drop();
        showToast('订单已过期，未扣款');
        break;
    }
  }

  private forget(): void {
    this.clearTicks();
    timer.clear(this, this.query);
    timer.clear(this, this.giveUpAnswer);
    this.pending = null;
    this.attempts = 0;
    this.isSending = false;
    this.isReported = false;
  }

  private clearTicks(): void {
    for (const tick of this.ticks) timer.clear(this, tick);
    this.ticks = [];
  }
}

export const orderQuery = new OrderQuery();
