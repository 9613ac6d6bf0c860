import { msgCenter } from '../../core/bus/MsgCenter';
import {
  EventId,
  LoadingState,
  type LoadingStateChange,
  type NetStateChange,
  WssState,
} from '../../core/defs/EventDef';
import { Route } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { events } from '../../engine/events';
import { ApiMsgEnum } from '../../net/Api';
import type { RecvMessage } from '../../net/connection/envelope';
import { NetworkState, networkNewMgr } from '../../net/connection/NetworkNewManager';
import { showToast } from '../../net/notices';
import { ask } from '../../net/systems/requests';

export enum PayOrderStatus {
  Pending = 0,
  Paid = 1,
  Cancelled = 2,
  Expired = 3,
}

export interface PayOrder {
  orderId: string;
  productId: string;
}

const MAX_QUERIES = 8;
/** Several signs of a restored line end in one query. */
const DEBOUNCE = 600;
const ANSWER_PATIENCE = 5000;
/** After a cashier has reported success. */
const QUERY_DELAYS = [800, 2500, 6000, 12_000];

/** Follows an order until the server says how it ended: a cashier's word for it isn't enough. */
export class OrderQuery {
  private pending: PayOrder | null = null;
  private attempts = 0;
  private isSending = false;
  private lastPaidId = '';
  private ticks: (() => void)[] = [];

  constructor(private readonly onPaid: (order: PayOrder) => void) {}

  subscribe(): void {
    msgCenter.on(ApiMsgEnum.QueryOrderAck, this, this.onAnswer);
    msgCenter.on(EventId.HANDSHAKE_SUCCESS, this, this.queryLater);
    msgCenter.on(EventId.NET_STATE_CHANGE, this, ({ param }: NetStateChange) => {
      if (param === WssState.OPEN) this.queryLater();
    });
    msgCenter.on(EventId.LOADING_STATE_CHANGE, this, ({ state }: LoadingStateChange) => {
      if (state === LoadingState.LOGIN_SUCCESS) this.queryLater();
    });
    events.on('show', this.queryLater, this);
  }

  /** From the moment in which its cashier opens. */
  follow(order: PayOrder): void {
    this.forget();
    this.pending = order;
  }

  /** The cashier says that it was paid. */
  expectPaid(orderId: string, productId: string): void {
    if (orderId && orderId === this.lastPaidId) return;
    if (!this.pending && orderId) this.follow({ orderId, productId });
    this.clearTicks();
    for (const delay of QUERY_DELAYS) {
      const tick = () => this.query();
      this.ticks.push(tick);
      timer.once(delay, this, tick);
    }
  }

  queryLater(): void {
    if (this.pending) timer.once(DEBOUNCE, this, this.query);
  }

  private query(): void {
    const order = this.pending;
    if (!order || this.isSending || networkNewMgr.getState() !== NetworkState.Connected) return;
    if (this.attempts >= MAX_QUERIES) {
      engine.console.error('PaySystem', 'gives up asking for the order', order.orderId);
      return;
    }
    this.attempts++;
    this.isSending = true;
    ask(Route.pay, ApiMsgEnum.QueryOrderReq, { order_id: order.orderId });
    timer.once(ANSWER_PATIENCE, this, this.giveUpAnswer);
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
        this.lastPaidId = order.orderId;
        this.forget();
        this.onPaid(order);
        break;
      case PayOrderStatus.Cancelled:
        this.forget();
        showToast('支付已取消，未扣款');
        break;
      case PayOrderStatus.Expired:
        this.forget();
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
  }

  private clearTicks(): void {
    for (const tick of this.ticks) timer.clear(this, tick);
    this.ticks = [];
  }
}
