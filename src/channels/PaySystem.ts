import { res_map } from '../assets/res_map';
import { msgCenter } from '../core/bus/MsgCenter';
import { EnumLoadingType } from '../core/defs/EnumLoadingType';
import { Route } from '../core/defs/GameDef';
import { PayChannel } from '../core/defs/PayDef';
import { GameConfig } from '../core/GameConfig';
import { timer } from '../core/Timer';
import type { Id } from '../core/utils/sameId';
import { engine } from '../engine/engine';
import type { RecvMessage } from '../net/connection/envelope';
import { showToast } from '../net/notices';
import { userinfo } from '../net/records/UserInfo';
import { ask } from '../net/systems/requests';
import { uiSystem } from '../ui/BaseUISystem';
import { UIHelper } from '../ui/UIHelper';
import { builtChannel } from './builtChannels';
import type { Cashier, PayParams } from './pay/Cashier';
import { BEING_CONFIRMED, orderQuery } from './pay/OrderQuery';
import { payReward } from './pay/PayReward';
import {
  addPurchase,
  enter,
  findPurchase,
  isLeft,
  isOwed,
  Phase,
  type Purchase,
  purchases,
  restorePurchases,
} from './pay/purchases';
import { reportFailure } from './pay/reportFailure';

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
  subscribe(): void {
    restorePurchases();
    msgCenter.on('cproto.NeedPayAck', this, this.onNeedPayAck);
    msgCenter.on('cproto.CreatePayOrderAck', this, this.onCreatePayOrderAck);
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    payReward.subscribe();
    orderQuery.subscribe();
  }

  /** The player wants something that costs money, and has asked for it by that request. */
  begin(request: number): void {
    addPurchase({ request });
  }

  /** The answer to a purchase that the player has replaced by another one is old news. */
  onNeedPayAck({ id, data: { ack } }: RecvMessage<'cproto.NeedPayAck'>): void {
    if (id !== 0 && id < (purchases.at(-1)?.request ?? 0)) return;
    this.CreatePayOrderReq(ack.server_id, ack.session_id, ack.price, ack.product_id);
  }

  /** While one order is being opened there is no second, and none for what is paid already and only late. */
  CreatePayOrderReq(server_id: string, session_id: Id, price: number, product_id = ''): void {
    if (this.ordered) return;
    if (isOwed(product_id)) {
      this.refuse();
      return;
    }
    const wish = purchases.at(-1);
    const purchase = wish?.phase === Phase.Wished ? wish : addPurchase({});
    purchase.phase = Phase.Ordered;
    purchase.productId = product_id;
    timer.once(ORDER_PATIENCE, this, this.giveUpOrder);
    UIHelper.showLoading({ type: EnumLoadingType.LOADING, delayTime: ORDER_PATIENCE });
    purchase.request = ask(Route.pay, 'cproto.CreatePayOrderReq', {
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

  private get ordered(): Purchase | undefined {
    return purchases.find(({ phase }) => phase === Phase.Ordered);
  }

  /** An order that comes later than this is left unpaid. */
  private giveUpOrder(): void {
    this.ordered!.phase = Phase.Unpaid;
    showToast('订单创建失败，未扣款，请重试');
  }

  /** The player has read why, and may try again. */
  private onError({ id }: RecvMessage): void {
    const { ordered } = this;
    if (id !== ordered?.request) return;
    ordered.phase = Phase.Unpaid;
    this.endWait();
  }

  private endWait(): void {
    timer.clear(this, this.giveUpOrder);
    UIHelper.hideLoading();
  }

  /** The player would pay twice. */
  private refuse(): void {
    UIHelper.hideLoading();
    showToast(BEING_CONFIRMED);
    orderQuery.queryUnasked();
  }

  onCreatePayOrderAck({ id, data: { ack } }: RecvMessage<'cproto.CreatePayOrderAck'>): void {
    const { ordered } = this;
    if (!ordered || (id !== 0 && id !== ordered.request)) return;
    const params = readParams(ack.pay_params);
    // Some servers name order and product only to the cashier.
    const orderId = ack.order_id || String(params?.order_id ?? params?.orderId ?? '');
    const productId = ordered.productId || String(params?.productId ?? params?.product_id ?? '');
    const former = orderId ? findPurchase(orderId) : undefined;
    // Told unasked, a known one is old news, unless the player has left it unpaid and wants the same again.
    const isReturn = former && isLeft(former) && productId !== '' && former.productId === productId;
    if (id === 0 && former?.request && !isReturn) return;
    this.endWait();
    ordered.productId = productId;
    ordered.phase = Phase.Unpaid; // unless its cashier opens
    if (!params) showToast(UNAVAILABLE);
    else if (isOwed(productId, orderId)) this.refuse();
    else {
      if (former) former.phase = Phase.Unpaid; // an order is followed once
      this.openCashier(ordered, orderId, params);
    }
  }

  private openCashier(purchase: Purchase, orderId: string, params: PayParams): void {
    purchase.orderId = orderId;
    purchase.points = userinfo.vip;
    enter(purchase, Phase.AtCashier);
    const cashier = this.cashier();
    if (cashier) {
      try {
        cashier.open(purchase, params);
      } catch (error) {
        orderQuery.expectNothing(orderId);
        reportFailure('open', String(error), -1);
        showToast(UNAVAILABLE);
      }
    } else if (res_map.data.has(devCashier)) {
      uiSystem.openUI(devCashier, { data: purchase });
    } else {
      enter(purchase, Phase.Unpaid);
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
