import { HonorPayCode } from '../honor';
import type { StoreShell } from '../stores';
import { type FakeCashier, type PayOutcome, proofOf } from './cashier';
import { answersOf } from './shell';
import { FakeSignIn } from './signIn';

type StoreClass = 'OppoSDKBridge' | 'VivoSDKBridge' | 'HonorSDKBridge' | 'MiSDKBridge';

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
  }

  answer(outcome: PayOutcome, orderId = this.orders.at(-1)): void {
    const answers = answersOf(this.name);
    const result = { orderId: `store-${orderId}`, cpOrderId: orderId, purchaseToken: proofOf(orderId) };
    if (outcome === 'paid') answers.onPaySuccess(JSON.stringify(result));
    else if (outcome === 'cancelled') answers.onPayFailure('pay', 'user cancel', HonorPayCode.Cancelled);
    else answers.onPayFailure('pay', 'no money', 7);
  }
}
