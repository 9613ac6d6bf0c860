import type { PayChannel } from '../../core/defs/PayDef';
import { host } from '../../host/host';
import { answerShell } from '../../host/native/shell';
import { type ReadAnswer, readAnswer } from '../readAnswer';
import type { Cashier, PayOrder, PayParams } from './Cashier';
import { orderQuery } from './OrderQuery';
import { findPurchase } from './purchases';
import { reportFailure } from './reportFailure';

type StoreBridge = 'OppoSDKBridge' | 'VivoSDKBridge' | 'MiSDKBridge';

export function openStore(
  bridge: StoreBridge | 'HonorSDKBridge' | 'WeChatSDKBridge',
  { orderId }: PayOrder,
  params: PayParams,
): void {
  if (!host.native) throw new Error(`${bridge} is in apps only`);
  host.native.call(bridge, 'pay', JSON.stringify({ ...params, orderId }));
}

/** Which number in a store's answer is ours: it may have its own beside that, or alone. */
export function ownOrder(read: ReadAnswer): string {
  const names = ['orderId', 'order_id', 'cpOrderId', 'bizOrderNo', 'biz_order_no'];
  return names.map((name) => read(name)).find((number) => number && findPurchase(number)) ?? '';
}

/** A store that tells the server of payments itself: the server is asked until it knows. */
export function storeCashier(channel: PayChannel, bridge: StoreBridge): Cashier {
  answerShell(bridge, {
    onPaySuccess(result) {
      const read = readAnswer(result);
      orderQuery.expectPaid(read ? ownOrder(read) : '');
    },
    onPayFailure(...failure) {
      orderQuery.expectRefusal();
      reportFailure(...failure);
    },
  });
  return { channel, open: (order, params) => openStore(bridge, order, params) };
}
