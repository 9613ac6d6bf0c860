import { PayChannel } from '../../core/defs/PayDef';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import type { Cashier } from './Cashier';
import { reportFailure } from './reportFailure';

const text = (value: unknown): string => String(value ?? '');

/** The mini-game platform tells the player and the server itself how a payment ended. */
export const miniGameCashier: Cashier = {
  channel: PayChannel.WX_MINIGAME,
  open({ orderId }, { signData, paySig, signature }) {
    if (!host.miniGame) throw new Error('this is no mini game');
    host.miniGame.requestMidasPaymentGameItem({
      signData: text(signData),
      paySig: text(paySig),
      signature: text(signature),
      success: () => engine.console.log('PaySystem', 'paid', orderId),
      fail: ({ errMsg = '', errCode = -1 }) => reportFailure('miniGame', errMsg, errCode),
    });
  },
};
