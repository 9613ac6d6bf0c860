import { PayChannel } from '../../core/defs/PayDef';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { HUAWEI_PAY } from '../../host/native/huawei';
import { showToast } from '../../net/notices';
import { onLogin } from '../../net/systems/onLogin';
import { readAnswer } from '../readAnswer';
import type { Cashier, PayOrder, PayParams } from './Cashier';
import { orderQuery } from './OrderQuery';
import { proofQueue } from './ProofQueue';
import { findPurchase, openPurchases, Phase } from './purchases';

const POLL_INTERVAL = 500;
/** For a cashier that an earlier run has opened. */
const SLOW_POLL_INTERVAL = 5000;

/**
 * The store's answer has to be fetched, however long the player takes, and also by the next run. What it is worth the
 * server says, given the proof.
 */
class HuaweiCashier implements Cashier {
  readonly channel = PayChannel.HUAWEI;
  /** Whose answer isn't there yet. */
  private order: PayOrder | null = null;

  constructor() {
    onLogin(this, () => {
      if (host.os !== 'harmony') return;
      this.order ??= openPurchases().findLast(({ phase }) => phase === Phase.AtCashier) ?? null;
      this.poll();
    });
  }

  open(order: PayOrder, params: PayParams): void {
    const productId = String(params.product_id ?? params.productId ?? '');
    if (!host.native) throw new Error('Huawei pays in its app only');
    if (!productId) throw new Error('华为 IAP 缺少 product_id，未发起支付');
    // The answer to the last order may have come in this very moment: it must not count for the new one.
    this.poll();
    const text = JSON.stringify({ productId, orderId: order.orderId });
    const answer = host.native.call(HUAWEI_PAY, 'entry/startPay', text);
    if (answer?.startsWith('ERR:')) throw new Error(answer);
    this.order = order;
    this.pollSoon();
  }

  /** Unless the server has closed the order. */
  private pollSoon(): void {
    const purchase = this.order && findPurchase(this.order.orderId);
    if (purchase?.phase !== Phase.AtCashier) return;
    timer.once(purchase.request > 0 ? POLL_INTERVAL : SLOW_POLL_INTERVAL, this, this.poll);
  }

  private poll(): void {
    const { order } = this;
    const result = this.fetchResult();
    if (!result) {
      this.pollSoon();
      return;
    }
    const read = readAnswer(result);
    const orderId = read?.('orderId') || order?.orderId;
    // Some apps give the last answer until the next cashier opens.
    if (orderId === undefined) return;
    // An earlier cashier may have had its answer only now.
    if (orderId === order?.orderId) this.order = null;
    else this.pollSoon();
    const token = read?.('purchaseToken');
    const purchase = read?.('purchaseOrderId');
    if (read?.('stage') === 'success' && token && purchase) this.onPaid(orderId, token, purchase);
    else if (order && !this.order) {
      engine.console.error('PaySystem', 'Huawei was not paid', read?.('stage'));
      orderQuery.expectNothing(order.orderId);
      showToast('支付未完成');
    }
  }

  private fetchResult(): string | undefined {
    try {
      return host.native?.call(HUAWEI_PAY, 'entry/pollResult', '');
    } catch (error) {
      engine.console.error('PaySystem', HUAWEI_PAY, error);
      return undefined;
    }
  }

  private onPaid(orderId: string, purchase_token: string, purchase_order_id: string): void {
    orderQuery.expectPaid(orderId);
    const fields = { order_id: orderId, purchase_token, purchase_order_id };
    proofQueue.add(orderId, { payment: purchase_order_id, request: 'cproto.ConfirmHuaweiPayReq', fields });
  }
}

export const huaweiCashier = new HuaweiCashier();
