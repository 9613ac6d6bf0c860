import type { PayChannel } from '../../core/defs/PayDef';
import { host } from '../../host/host';
import { answerShell } from '../../host/native/shell';
import { readAnswer } from '../readAnswer';
import type { Cashier, PayOrder, PayParams } from './Cashier';
import { orderQuery } from './OrderQuery';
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

/** A store that tells the server of payments itself: the server is asked until it knows. */
export function storeCashier(channel: PayChannel, bridge: StoreBridge): Cashier {
  answerShell(bridge, {
    onPaySuccess: (result) =>
      orderQuery.expectPaid(readAnswer(result)?.('orderId', 'order_id', 'cpOrderId') ?? ''),
    onPayFailure(...failure) {
      orderQuery.expectRefusal();
      reportFailure(...failure);
    },
  });
  return { channel, open: (order, params) => openStore(bridge, order, params) };
}
