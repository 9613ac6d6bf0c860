import { HonorPayCode } from '../honor';
import type { StoreShell } from '../stores';
import { type FakeCashier, LEFT_BEHIND, type PayOutcome, proofOf } from './cashier';
import { answersOf } from './shell';
import { FakeSignIn } from './signIn';

type StoreClass = 'OppoSDKBridge' | 'VivoSDKBridge' | 'HonorSDKBridge' | 'MiSDKBridge';

const resultOf = (orderId: string | undefined) => ({
  orderId: `store-${orderId}`,
  cpOrderId: orderId,
  bizOrderNo: orderId,
  purchaseToken: proofOf(orderId),
});

/** The shell of an Android store. */
export class FakeStore implements StoreShell, FakeCashier {
  readonly signIn: FakeSignIn;
  readonly orders: string[] = [];

  constructor(
    private readonly name: StoreClass,
    credentials: Record<string, string>,
    private readonly packageName: string,
  ) {
    this.signIn = new FakeSignIn(credentials);
  }

  getPackageName(): string {
    return this.packageName;
  }

  login(): void {
    this.signIn.open(answersOf(this.name));
  }

  pay(order: string): void {
    this.orders.push(JSON.parse(order).orderId);
    const leftBehind = JSON.stringify([resultOf(LEFT_BEHIND)]);
    if (this.name === 'HonorSDKBridge') answersOf(this.name).onPayRestore(leftBehind);
  }

  answer(outcome: PayOutcome, orderId = this.orders.at(-1)): void {
    const answers = answersOf(this.name);
    if (outcome === 'paid') answers.onPaySuccess(JSON.stringify(resultOf(orderId)));
    else if (outcome === 'cancelled') answers.onPayFailure('pay', 'user cancel', HonorPayCode.Cancelled);
    else answers.onPayFailure('pay', 'no money', 7);
  }
}
