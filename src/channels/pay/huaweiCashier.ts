import { PayChannel } from '../../core/defs/PayDef';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { HUAWEI_PAY } from '../../host/native/huawei';
import { showToast } from '../../net/notices';
import { onLogin } from '../../net/systems/onLogin';
import { type ReadAnswer, readAnswer } from '../readAnswer';
import type { Cashier, PayOrder, PayParams } from './Cashier';
import { orderQuery } from './OrderQuery';
import { proofQueue } from './ProofQueue';
import { findPurchase, Phase, purchases } from './purchases';
import { ownOrder } from './storeCashier';

const POLL_INTERVAL = 500;
/** For a cashier that an earlier run has opened. */
const SLOW_POLL_INTERVAL = 5000;

/**
 * The store's answer has to be fetched, however long the player takes, and also by the next run. What it is worth the
 * server says, given the proof.
 */
class HuaweiCashier implements Cashier {
  readonly channel = PayChannel.HUAWEI;
  /** Whose cashier was opened last. */
  private order: PayOrder | null = null;

  constructor() {
    onLogin(this, () => {
      if (host.os !== 'harmony') return;
      this.order ??= purchases.findLast(({ phase }) => phase === Phase.AtCashier) ?? null;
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

  /** Unless there is an answer, or the server has closed the order. */
  private pollSoon(): void {
    const purchase = this.order && findPurchase(this.order.orderId);
    if (purchase?.phase !== Phase.AtCashier) return;
    timer.once(purchase.request > 0 ? POLL_INTERVAL : SLOW_POLL_INTERVAL, this, this.poll);
  }

  private poll(): void {
    const result = this.fetchResult();
    if (result) this.take(readAnswer(result));
    this.pollSoon();
  }

  /** An earlier cashier may have had its answer only now. Some apps give the last one until the next cashier opens. */
  private take(read: ReadAnswer | null): void {
    const { order } = this;
    const orderId = (read && ownOrder(read)) || (order ? order.orderId : (read?.('orderId') ?? ''));
    const token = read?.('purchaseToken');
    const payment = read?.('purchaseOrderId');
    if (read?.('stage') === 'success' && token && payment) {
      if (order || orderId) this.onPaid(orderId, token, payment);
    } else if (order?.orderId === orderId && findPurchase(orderId)?.phase === Phase.AtCashier) {
      engine.console.error('PaySystem', 'Huawei was not paid', read?.('stage'));
      orderQuery.expectNothing(orderId);
      showToast('支付未完成');
    }
  }

  private fetchResult(): string | null | undefined {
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
