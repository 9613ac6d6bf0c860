import type { PayChannel } from '../../core/defs/PayDef';
import { host } from '../../host/host';
import { answerShell } from '../../host/native/shell';
import { readAnswer } from '../readAnswer';
import type { Cashier, PayOrder, PayParams } from './Cashier';
import { orderQuery } from './OrderQuery';
import { reportFailure } from './reportFailure';

type StoreBridge = 'OppoSDKBridge' | 'VivoSDKBridge' | 'HonorSDKBridge' | 'MiSDKBridge';

export function openStore(
  bridge: StoreBridge | 'WeChatSDKBridge',
  { orderId }: PayOrder,
  params: PayParams,
): void {
  if (!host.native) throw new Error(`${bridge} is in apps only`);
  host.native.call(bridge, 'pay', JSON.stringify({ ...params, orderId }));
}

/** A store that tells the server of payments itself: the server is asked until it knows. */
export function storeCashier(channel: PayChannel, bridge: 'OppoSDKBridge' | 'VivoSDKBridge'): Cashier {
  answerShell(bridge, {
    onPaySuccess: (result) =>
      orderQuery.expectPaid(readAnswer(result)?.('orderId', 'order_id', 'cpOrderId') ?? ''),
    onPayFailure: reportFailure,
  });
  return {
    channel,
    open(order, params) {
      orderQuery.follow(order);
      openStore(bridge, order, params);
    },
  };
}
