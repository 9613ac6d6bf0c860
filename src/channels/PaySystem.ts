import { res_map } from '../assets/res_map';
import { msgCenter } from '../core/bus/MsgCenter';
import { EnumLoadingType } from '../core/defs/EnumLoadingType';
import { Route } from '../core/defs/GameDef';
import { PayChannel } from '../core/defs/PayDef';
import { GameConfig } from '../core/GameConfig';
import { timer } from '../core/Timer';
import { engine } from '../engine/engine';
import { ApiMsgEnum } from '../net/Api';
import type { RecvMessage } from '../net/connection/envelope';
import { showToast } from '../net/notices';
import { userinfo } from '../net/records/UserInfo';
import { accountSystem } from '../net/systems/AccountSystem';
import { ask } from '../net/systems/requests';
import { uiSystem } from '../ui/BaseUISystem';
import { UIHelper } from '../ui/UIHelper';
import { builtChannel } from './builtChannels';
import type { Cashier, PayParams } from './pay/Cashier';
import { orderQuery } from './pay/OrderQuery';
import { payReward } from './pay/PayReward';
import { reportFailure } from './pay/reportFailure';
import { soldProducts } from './pay/soldProducts';

/** Stands in for a store in development builds. */
const devCashier = 'devCashier.prefab';

const UNAVAILABLE = '支付暂不可用，请稍后再试';

/** How long the server may take to open an order. */
const ORDER_PATIENCE = 10_000;

/**
 * Takes a wish that costs money to the cashier, and its payment to the goods: the server says what is to be paid, opens
 * an order, and later whether it was paid. Balances come from it alone.
 */
class PaySystem {
  private lastCreateProductId_ = '';
  private isOrdering = false;
  /** Asks for the order that is being opened. One that was given up may still be answered. */
  private request = 0;

  subscribe(): void {
    msgCenter.on(ApiMsgEnum.NeedPayAck, this, this.onNeedPayAck);
    msgCenter.on(ApiMsgEnum.CreatePayOrderAck, this, this.onCreatePayOrderAck);
    msgCenter.on(ApiMsgEnum.ErrorAck, this, this.onError);
    payReward.subscribe();
    orderQuery.subscribe();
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
    UIHelper.showLoading({ type: EnumLoadingType.LOADING, delayTime: ORDER_PATIENCE });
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
    return this.cashier()?.channel ?? PayChannel.UNKNOWN;
  }

  /** An order that comes later than this is left unpaid. */
  private giveUpOrder(): void {
    this.isOrdering = false;
    showToast('订单创建失败，未扣款，请重试');
  }

  /** The player has read why, and may try again. */
  private onError({ id }: RecvMessage): void {
    if (this.isOrdering && id === this.request) this.endOrder();
  }

  private endOrder(): void {
    this.isOrdering = false;
    timer.clear(this, this.giveUpOrder);
    UIHelper.hideLoading();
  }

  onCreatePayOrderAck({ id, data: { ack } }: RecvMessage<'cproto.CreatePayOrderAck'>): void {
    // An order has one cashier, however often the server tells of it.
    const isAsked = this.isOrdering && (id === 0 || id === this.request);
    if (!isAsked || soldProducts.has(ack.order_id)) return;
    this.endOrder();
    const params = readParams(ack.pay_params);
    if (params) this.openCashier(ack.order_id, params);
    else showToast(UNAVAILABLE);
  }

  private openCashier(orderId: string, params: PayParams): void {
    const productId = this.lastCreateProductId_ || String(params.productId ?? params.product_id ?? '');
    const order = { orderId, productId };
    soldProducts.set(orderId, productId);
    payReward.onOrderOpen(productId);
    const cashier = this.cashier();
    if (cashier) {
      try {
        cashier.open(order, params);
      } catch (error) {
        reportFailure('open', String(error), -1);
        showToast(UNAVAILABLE);
      }
    } else if (res_map.data.has(devCashier)) {
      orderQuery.follow(order);
      uiSystem.openUI(devCashier, { data: order });
    } else {
      engine.console.warn('该渠道无原生收银台，未发起支付', orderId);
      showToast('当前渠道暂不支持支付，未扣款');
    }
  }

  /** Of the running channel, where it has one. */
  private cashier(): Cashier | undefined {
    return builtChannel(GameConfig.Channel)?.cashier;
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
