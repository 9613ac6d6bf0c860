import { PayChannel } from '../../core/defs/PayDef';
import { engine } from '../../engine/engine';
import { HonorPayCode } from '../../host/native/honor';
import { answerShell } from '../../host/native/shell';
import { showToast } from '../../net/notices';
import { userinfo } from '../../net/records/UserInfo';
import { readAnswer, readAnswers } from '../readAnswer';
import type { Cashier } from './Cashier';
import { orderQuery } from './OrderQuery';
import { proofQueue } from './ProofQueue';
import { reportFailure } from './reportFailure';
import { openStore } from './storeCashier';

/** The player is shown the reason: nobody else knows that he has paid. */
function onPaySuccess(result: string): void {
  const read = readAnswer(result);
  const token = read?.('purchaseToken', 'purchase_token');
  const orderId = read?.('orderId', 'order_id', 'bizOrderNo', 'biz_order_no');
  if (!read) showToast('支付结果解析失败，请联系客服');
  else if (!token) showToast('支付凭证缺失，请联系客服');
  else if (!orderId) showToast('订单号缺失，请联系客服');
  else {
    showToast('支付成功，到账以服务器为准');
    const fields = { order_id: orderId, purchase_token: token };
    proofQueue.add(orderId, { payment: token, request: 'cproto.ConfirmHonorPayReq', fields });
  }
}

function onPayFailure(stage: string, message: string, code: number): void {
  if (code === HonorPayCode.Unconsumed) {
    orderQuery.expectNothing();
    requestHonorPurchaseRestore();
    showToast('检测到未完成订单，请联系客服处理');
    return;
  }
  orderQuery.expectRefusal();
  if (code === HonorPayCode.Cancelled || code === HonorPayCode.CancelledAtCashier) {
    engine.console.warn('PaySystem', 'cancelled', stage, code);
  } else reportFailure(stage, message, code);
}

/** What was paid and not delivered, as the store has brought it up. */
const restored: string[] = [];

/** The store can't be asked for it, but it may speak before anybody has signed in. */
export function requestHonorPurchaseRestore(): void {
  if (userinfo.isSignedIn) for (const each of restored.splice(0)) onPaySuccess(each);
}

answerShell('HonorSDKBridge', {
  onPaySuccess,
  onPayFailure,
  onPayRestore(purchases) {
    restored.push(...readAnswers(purchases));
    requestHonorPurchaseRestore();
  },
});

/** The client carries the store's proof to the server. */
export const honorCashier: Cashier = {
  channel: PayChannel.HONOR,
  open: (order, params) => openStore('HonorSDKBridge', order, params),
};
