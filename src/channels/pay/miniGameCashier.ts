/*
 * Hands the signed payment data to the mini-game platform and passes the outcome on to orderQuery
 * under the order's own number.
 */
import { PayChannel } from '../../core/defs/PayDef';
import { host } from '../../host/host';
import type { Cashier } from './Cashier';
import { orderQuery } from './OrderQuery';
import { reportFailure } from './reportFailure';

/**
 * A missing parameter becomes '' rather than the text "undefined".
 */
const text = (value: unknown): string => String(value ?? '');

/** The mini-game platform tells the player itself when he hasn't paid. */
export const miniGameCashier: Cashier = {
  channel: PayChannel.WX_MINIGAME,
  open({ orderId }, { signData, paySig, signature }) {
    if (!host.miniGame) throw new Error('this is no mini game');
    host.miniGame.requestMidasPaymentGameItem({
      signData: text(signData),
      paySig: text(paySig),
      signature: text(signature),
      success: () => orderQuery.expectPaid(orderId),
      fail(error?) {
        orderQuery.expectNothing(orderId);
        // A failure without details is logged with '' and -1.
        reportFailure('miniGame', error?.errMsg ?? '', error?.errCode ?? -1);
      },
    });
  },
};
