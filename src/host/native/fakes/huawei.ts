/*
 * Both fakes answer by being polled instead of calling the client. The sign-in hands out each
 * answer once, in order, and then null. The payment holds a single result that every poll reads
 * again, until opening the next cashier clears it.
 */
import type { HuaweiLoginHelper, HuaweiPayHelper } from '../huawei';
import { type FakeCashier, numbersOf, type PayOutcome, proofOf } from './cashier';
import type { FakeSignIn } from './signIn';

/** Keeps what the sign-in answers until it is asked for. */
export function fakeHuaweiLogin(signIn: FakeSignIn): HuaweiLoginHelper {
  let answers: (string | null)[] = [];
  return {
    'entry/startLogin'() {
      // The listeners below push to whatever list is current, so a late answer to an earlier
      // sign-in ends up in the new list.
      answers = [];
      signIn.open({
        onLoginSuccess: (result) => answers.push(result),
        // Polling yields only text, so a failure's three values are packed into one.
        onLoginFailure: (stage, error, code) => answers.push(JSON.stringify({ stage, error, code })),
      });
      return undefined; // others say "OK"
    },
    'entry/pollResult': () => answers.shift() ?? null,
  };
}

export class FakeHuaweiPay implements HuaweiPayHelper, FakeCashier {
  readonly orders: string[] = [];
  private result: string | null = null;

  'entry/startPay'(order: string): undefined {
    this.orders.push(JSON.parse(order).orderId);
    this.result = null;
  }

  /** The last one's again, until the next cashier opens. */
  'entry/pollResult'(): string | null {
    return this.result;
  }

  say(text: string | null): void {
    this.result = text;
  }

  /**
   * By default the order is named only if it isn't the latest: after orders a and b, a result for
   * a carries its name, one for b doesn't.
   */
  answer(outcome: PayOutcome, orderId = this.orders.at(-1), isNamed = orderId !== this.orders.at(-1)): void {
    const paid = { stage: 'success', purchaseToken: proofOf(orderId), purchaseOrderId: `hw-${orderId}` };
    const end = outcome === 'paid' ? paid : { stage: outcome };
    this.say(JSON.stringify({ ...numbersOf(orderId, isNamed), ...end }));
  }
}
