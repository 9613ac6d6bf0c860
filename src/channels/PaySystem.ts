import { res_map } from '../assets/res_map';
import { msgCenter } from '../core/bus/MsgCenter';
import { Route } from '../core/defs/GameDef';
import { PayChannel } from '../core/defs/PayDef';
import { timer } from '../core/Timer';
import { engine } from '../engine/engine';
import { host } from '../host/host';
import { ApiMsgEnum } from '../net/Api';
import type { RecvMessage } from '../net/connection/envelope';
import { showToast } from '../net/notices';
import { userinfo } from '../net/records/UserInfo';
import { accountSystem } from '../net/systems/AccountSystem';
import { activitySystem } from '../net/systems/ActivitySystem';
import { ask } from '../net/systems/requests';
import { uiSystem } from '../ui/BaseUISystem';
import { type PayParams, vendorCashier } from './pay/cashiers';
import { OrderQuery, type PayOrder } from './pay/OrderQuery';
import { resolveActivityIdByProduct } from './pay/products';

/** Stands in for a store in development builds. */
const devCashier = 'devCashier.prefab';

/** How long the server may take to open an order. */
const ORDER_PATIENCE = 10_000;

/**
 * Takes a wish that costs money to the cashier, and its payment to the goods: the server says what is to be paid, opens
 * an order, and later whether it was paid. Balances come from it alone.
 */
class PaySystem {
  private readonly orders = new OrderQuery((order) => this.onChannelOrderPaid(order));
  private lastCreateProductId_ = '';
  private isOrdering = false;
  /** Asks for the order that is being opened. One that was given up may still be answered. */
  private request = 0;
  /** An order has one cashier, however often the server tells of it. */
  private readonly opened = new Set<string>();

  subscribe(): void {
    msgCenter.on(ApiMsgEnum.NeedPayAck, this, this.onNeedPayAck);
    msgCenter.on(ApiMsgEnum.CreatePayOrderAck, this, this.onCreatePayOrderAck);
    this.orders.subscribe();
  }

  /** The answer to a purchase that the player has replaced by another one is old news. */
  onNeedPayAck({ id, data: { ack } }: RecvMessage<'cproto.NeedPayAck'>): void {
    if (id !== 0 && id < accountSystem.purchaseRequest) return;
    this.CreatePayOrderReq(ack.server_id, ack.session_id, ack.price, ack.product_id);
  }

  /** While one order is being opened there is no second. */
  CreatePayOrderReq(server_id: string, session_id: number, price: number, product_id = ''): void {
    if (this.isOrdering) return;
    this.isOrdering = true;
    this.lastCreateProductId_ = product_id;
    timer.once(ORDER_PATIENCE, this, this.giveUpOrder);
    this.request = ask(Route.pay, ApiMsgEnum.CreatePayOrderReq, {
      server_type: 'pay',
      server_id,
      session_id,
      price,
      product_id,
      pay_channel: this.getPayChannel(),
      session_key: userinfo.sessionKey,
      openid: userinfo.channelOpenId,
    });
  }

  getPayChannel(): PayChannel {
    return vendorCashier()?.channel ?? PayChannel.UNKNOWN;
  }

  /** An order that comes later than this is left unpaid. */
  private giveUpOrder(): void {
    this.isOrdering = false;
    showToast('订单创建失败，未扣款，请重试');
  }

  onCreatePayOrderAck({ id, data: { ack } }: RecvMessage<'cproto.CreatePayOrderAck'>): void {
    const isAsked = this.isOrdering && (id === 0 || id === this.request);
    if (!isAsked || this.opened.has(ack.order_id)) return;
    this.isOrdering = false;
    timer.clear(this, this.giveUpOrder);
    const params = readParams(ack.pay_params);
    if (!params) return;
    this.opened.add(ack.order_id);
    this.openCashier(ack.order_id, params);
  }

  private openCashier(orderId: string, params: PayParams): void {
    const productId = this.lastCreateProductId_ || String(params.productId ?? params.product_id ?? '');
    const cashier = vendorCashier();
    if (cashier && host.native) {
      const missing = cashier.needs?.find((key) => !params[key]);
      if (missing) {
        this.onChannelPayFailure('params', `missing ${missing}`, -1);
        showToast('支付暂不可用，未扣款');
        return;
      }
      this.orders.follow({ orderId, productId });
      try {
        host.native.call(cashier.bridge, 'pay', JSON.stringify({ ...params, orderId }));
      } catch (error) {
        this.onChannelPayFailure('nativeCall', String(error), -1);
      }
    } else if (res_map.data.has(devCashier)) {
      this.orders.follow({ orderId, productId });
      uiSystem.openUI(devCashier, { data: { orderId, productId } });
    } else {
      engine.console.warn('该渠道无原生收银台，未发起支付', orderId);
      showToast('当前渠道暂不支持支付，未扣款');
    }
  }

  /** A cashier's answer. It names the order, but the server decides. */
  onChannelPaySuccess(result: string): void {
    const { orderId, order_id, cpOrderId } = readParams(result) ?? {};
    this.orders.expectPaid(String(orderId ?? order_id ?? cpOrderId ?? ''), this.lastCreateProductId_);
  }

  /** The order stays until the server says how it ended. */
  onChannelPayFailure(stage: string, message: string, code: number): void {
    engine.console.error('PaySystem', stage, message, code);
  }

  /** The player is back from a cashier that covered the program. */
  onCashierClosed(): void {
    this.orders.queryLater();
  }

  private onChannelOrderPaid({ productId }: PayOrder): void {
    showToast('支付成功，奖励已到账');
    accountSystem.BackpackReq();
    activitySystem.ActsListReq();
    const activity = resolveActivityIdByProduct(productId);
    if (activity) activitySystem.ActPanelReq(activity);
  }
}

function readParams(text: string): PayParams | null {
  try {
    const params: unknown = JSON.parse(text || '{}');
    if (params && typeof params === 'object') return params as PayParams;
  } catch {
    // As below.
  }
  engine.console.warn('PaySystem', 'unreadable pay parameters');
  return null;
}

export const paySystem = new PaySystem();
