/*
 * Opens payment through the shell and turns the single result callback into word for orderQuery:
 * paid, or nothing to expect. A result that can't be read is only logged and leaves orderQuery as
 * it was.
 */
import { PayChannel } from '../../core/defs/PayDef';
import { answerShell } from '../../host/native/shell';
import { WeChatPayCode } from '../../host/native/weChatApp';
import { showToast } from '../../net/notices';
import { readAnswer } from '../readAnswer';
import type { Cashier } from './Cashier';
import { orderQuery } from './OrderQuery';
import { reportFailure } from './reportFailure';
import { openStore, ownOrder } from './storeCashier';

const needed = ['appId', 'partnerId', 'prepayId', 'package', 'nonceStr', 'timeStamp', 'sign'];

function onPayResult(result: string | null): void {
  const read = readAnswer(result);
  if (!read) {
    reportFailure('parseResult', 'invalid pay result', -1);
    return;
  }
  // An errCode that is no number becomes NaN, which equals no code, and so ends as a failure.
  const code = Number(read('errCode') || -1);
  if (code === WeChatPayCode.Paid) {
    orderQuery.expectPaid(ownOrder(read));
    return;
  }
  const isCancelled = code === WeChatPayCode.Cancelled;
  const reason = isCancelled ? 'user cancelled' : read('errStr') || 'wechat pay failed';
  orderQuery.expectNothing(ownOrder(read));
  showToast(isCancelled ? '已取消支付' : `支付失败：${reason}`);
  reportFailure('wechat', reason, code);
}

answerShell('WeChatSDKBridge', { onPayResult });

/** Payment through the messenger's app. It tells the server itself. */
export const weChatAppCashier: Cashier = {
  channel: PayChannel.WX_APP,
  open(order, params) {
    // Checked before the shell is called; an empty value counts as missing. Without partnerId and
    // sign the error names partnerId, the first in the list.
    const missing = needed.find((key) => !params[key]);
    if (missing) throw new Error(`missing ${missing}`);
    openStore('WeChatSDKBridge', order, params);
  },
};
