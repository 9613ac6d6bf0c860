/*
 * Opens the store's cashier through the app's shell and queues the purchase token that comes back
 * as proof for the server. Answers don't return from the opening call but reach the handlers
 * registered when the module loads, so each has to be matched with its order again.
 */
import { PayChannel } from '../../core/defs/PayDef';
import { engine } from '../../engine/engine';
import { HonorPayCode } from '../../host/native/honor';
import { answerShell } from '../../host/native/shell';
import { showToast } from '../../net/notices';
import { readAnswer, readAnswers } from '../readAnswer';
import type { Cashier } from './Cashier';
import { orderQuery } from './OrderQuery';
import { proofQueue } from './ProofQueue';
import { lastOrder } from './purchases';
import { reportFailure } from './reportFailure';
import { openStore, ownOrder } from './storeCashier';

/** Has the server told of the proof. Returns what is to be said of it. */
function confirm(result: string | null, last = ''): string {
  const read = readAnswer(result);
  const token = read?.('purchaseToken', 'purchase_token');
  if (!read) return '支付结果解析失败，请联系客服';
  if (!token) return '支付凭证缺失，请联系客服';
  // A number that findPurchase knows wins, then the order opened last, then whatever number the
  // answer carries. A restored purchase comes without `last`, so one this device has forgotten
  // still goes out under the store's number.
  const orderId = ownOrder(read) || last || read('bizOrderNo', 'biz_order_no', 'orderId', 'order_id');
  if (!orderId) return '订单号缺失，请联系客服';
  const fields = { order_id: orderId, purchase_token: token };
  proofQueue.add(orderId, { payment: token, request: 'cproto.ConfirmHonorPayReq', fields });
  return '支付成功，到账以服务器为准';
}

function onPayFailure(stage: string | null, message: string | null, code: number): void {
  // Returns before expectRefusal, and without naming an order.
  if (code === HonorPayCode.Unconsumed) {
    orderQuery.expectNothing();
    showToast('检测到未完成订单，请联系客服处理');
    return;
  }
  orderQuery.expectRefusal();
  if (code === HonorPayCode.Cancelled || code === HonorPayCode.CancelledAtCashier) {
    engine.console.warn('PaySystem', 'cancelled', stage, code);
  } else reportFailure(stage, message, code);
}

answerShell('HonorSDKBridge', {
  // The player is shown the reason, too: nobody else knows that he has paid.
  onPaySuccess: (result) => showToast(confirm(result, lastOrder())),
  onPayFailure,
  onPayRestore(purchases) {
    // The proof is queued while the log's arguments are evaluated: without this line restored
    // purchases would not be confirmed.
    for (const each of readAnswers(purchases)) engine.console.warn('PaySystem', 'restored', confirm(each));
  },
});

/** The client carries the store's proof to the server. */
export const honorCashier: Cashier = {
  channel: PayChannel.HONOR,
  open: (order, params) => openStore('HonorSDKBridge', order, params),
};
