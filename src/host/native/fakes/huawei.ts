import type { HuaweiLoginHelper, HuaweiPayHelper } from '../huawei';
import { type FakeCashier, type PayOutcome, proofOf } from './cashier';
import type { FakeSignIn } from './signIn';

/** Keeps what the sign-in answers until it is asked for. */
export function fakeHuaweiLogin(signIn: FakeSignIn): HuaweiLoginHelper {
  let answer = '';
  return {
    'entry/startLogin'() {
      answer = '';
      signIn.open({
        onLoginSuccess: (result) => {
          answer = result;
        },
        onLoginFailure: (stage, error, code) => {
          answer = JSON.stringify({ stage, error, code });
        },
      });
      return undefined; // others say "OK"
    },
    'entry/pollResult'() {
      const told = answer;
      answer = '';
      return told;
    },
  };
}

export class FakeHuaweiPay implements HuaweiPayHelper, FakeCashier {
  readonly orders: string[] = [];
  private result = '';

  'entry/startPay'(order: string): string {
    this.orders.push(JSON.parse(order).orderId);
    this.result = '';
    return 'OK';
  }

  /** The last one's again, until the next cashier opens. */
  'entry/pollResult'(): string {
    return this.result;
  }

  /** Names the order where it isn't that of the last cashier. */
  answer(outcome: PayOutcome, orderId = this.orders.at(-1)): void {
    const named = orderId === this.orders.at(-1) ? {} : { orderId };
    this.result = JSON.stringify(
      outcome === 'paid'
        ? { ...named, stage: 'success', purchaseToken: proofOf(orderId), purchaseOrderId: `hw-${orderId}` }
        : { ...named, stage: outcome },
    );
  }
}
