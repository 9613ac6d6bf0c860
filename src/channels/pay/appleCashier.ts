import { PayChannel } from '../../core/defs/PayDef';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { answerShell } from '../../host/native/shell';
import { showToast } from '../../net/notices';
import { onLogin } from '../../net/systems/onLogin';
import { readAnswer, readAnswers } from '../readAnswer';
import type { Cashier, PayOrder, PayParams } from './Cashier';
import { orderQuery } from './OrderQuery';
import { proofQueue } from './ProofQueue';
import { lastOrder } from './purchases';
import { reportFailure } from './reportFailure';

/** After a login, when everybody else has asked what he needs. */
const RESTORE_DELAY = 2000;

const text = (...values: unknown[]): string => String(values.find(Boolean) ?? '');

/**
 * Purchases in the store of iPhones. The client carries the signed transaction to the server; the store keeps each one,
 * over restarts, until it is told that the goods are there.
 */
class AppleCashier implements Cashier {
  readonly channel = PayChannel.APPLE;
  private isOpen = false;

  constructor() {
    answerShell('AppleIAPBridge', {
      onPaySuccess: (result) => this.onPaySuccess(result),
      onPayFailure: (stage, message, code) => this.onPayFailure(stage, message, code),
      onPayRestore: (results) => this.onPayRestore(results),
    });
    onLogin(this, () => {
      if (host.os === 'ios') timer.once(RESTORE_DELAY, this, this.restore);
    });
  }

  open(order: PayOrder, params: PayParams): void {
    const productId = text(params.product_id, params.productId, order.productId);
    const orderId = text(params.order_id, params.orderId, order.orderId);
    const appAccountToken = text(params.app_account_token, params.appAccountToken);
    const refuse = (reason: string) => {
      orderQuery.expectNothing(order.orderId);
      showToast(reason);
    };
    if (!appAccountToken) {
      refuse('支付参数缺少 app_account_token，请确认支付服已部署');
    } else if (!productId || !orderId) {
      refuse('支付参数不完整，无法拉起 Apple 支付');
    } else if (this.isOpen || !proofQueue.isEmpty) {
      // Whatever the store has not been able to say comes with the restore.
      refuse('上一笔支付正在处理，未重复扣款，请稍后再试');
      if (proofQueue.isEmpty) this.restore();
      else proofQueue.flush();
    } else {
      this.isOpen = true;
      try {
        shell().call('AppleIAPBridge', 'pay:', JSON.stringify({ productId, orderId, appAccountToken }));
      } catch (error) {
        this.isOpen = false;
        engine.console.error('PaySystem', 'pay:', error);
        refuse('无法调用 Apple 支付原生接口');
      }
    }
  }

  finish(payment: string): void {
    attempt(() => shell().call('AppleIAPBridge', 'finish:', payment));
  }

  /** Also while the app starts, for what an earlier run has left. */
  private onPaySuccess(result: string | null): void {
    const { isOpen } = this;
    this.isOpen = false;
    if (!this.confirm(result, isOpen ? lastOrder() : '') && isOpen) showToast('支付结果解析失败，请联系客服');
  }

  /** Has the server told of the proof, if there is one. */
  private confirm(result: string | null, last = ''): boolean {
    const read = readAnswer(result);
    const orderId = read?.('orderId', 'order_id') || last;
    const payment = read?.('transactionId', 'transaction_id');
    const signed_transaction = read?.('jwsRepresentation', 'jws_representation');
    if (!orderId || !payment || !signed_transaction) {
      engine.console.error('PaySystem', 'an incomplete purchase', orderId, payment);
      return false;
    }
    const fields = { order_id: orderId, signed_transaction };
    proofQueue.add(orderId, { payment, request: 'cproto.ConfirmApplePayReq', fields });
    return true;
  }

  private onPayFailure(stage: string | null, message: string | null, code: number): void {
    this.isOpen = false;
    orderQuery.expectNothing();
    reportFailure(stage, message, code);
    if (stage === 'cancel') showToast('已取消支付');
    else if (stage === 'product') showToast(`商品不可用(${message || ''})`);
    else showToast(`支付失败[${stage || ''}] ${message || ''}`.trim());
  }

  /** Answers for a cashier, too, that has been silent since. */
  private onPayRestore(results: string | null): void {
    this.isOpen = false;
    for (const each of readAnswers(results)) this.confirm(each);
  }

  private restore(): void {
    attempt(() => shell().call('AppleIAPBridge', 'restorePending'));
  }
}

function shell() {
  if (!host.native) throw new Error('no app around the client');
  return host.native;
}

/** What fails is done again: the store brings up whatever isn't finished. */
function attempt(call: () => void): void {
  try {
    call();
  } catch (error) {
    engine.console.error('PaySystem', 'AppleIAPBridge', error);
  }
}

export const appleCashier = new AppleCashier();
