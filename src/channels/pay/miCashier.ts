/*
 * Opens the store's cashier through the shell and only shows or logs its answers: neither handler
 * touches orderQuery or the purchase, so an answer doesn't change the order's state here.
 */
import { PayChannel } from '../../core/defs/PayDef';
import { answerShell } from '../../host/native/shell';
import { showToast } from '../../net/notices';
import type { Cashier } from './Cashier';
import { reportFailure } from './reportFailure';
import { openStore } from './storeCashier';

answerShell('MiSDKBridge', {
  onPaySuccess: () => showToast('支付成功，到账以服务器为准'),
  onPayFailure: reportFailure,
});

/** The store tells the server, which delivers. */
export const miCashier: Cashier = {
  channel: PayChannel.UNKNOWN,
  open: (order, params) => openStore('MiSDKBridge', order, params),
};
