/*
 * One fake serves four Android stores; the class name picks the global through which the client is
 * answered. Paying just notes the order, and the test later tells how it ended, each time twice.
 * Signing in is left to a FakeSignIn made from the given credentials.
 */
import { HonorPayCode } from '../honor';
import type { StoreShell } from '../stores';
import { type FakeCashier, LEFT_BEHIND, numbersOf, type PayOutcome, proofOf } from './cashier';
import { answersOf, twice } from './shell';
import { FakeSignIn } from './signIn';

type StoreClass = 'OppoSDKBridge' | 'VivoSDKBridge' | 'HonorSDKBridge' | 'MiSDKBridge';

/**
 * For order "a" this gives the store's number "store-a", the token "paid:a" and, if named, "a"
 * itself under two keys.
 */
const resultOf = (orderId: string | undefined, isNamed = true) => ({
  ...numbersOf(orderId, isNamed),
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
    // The listener is looked up at once, so a login without one throws here and not later.
    this.signIn.open(answersOf(this.name));
  }

  pay(order: string): void {
    this.orders.push(JSON.parse(order).orderId);
    const leftBehind = JSON.stringify([resultOf(LEFT_BEHIND)]);
    // Only this store tells of the other player's payment as the cashier opens, before `pay`
    // returns.
    if (this.name === 'HonorSDKBridge') answersOf(this.name).onPayRestore(leftBehind);
  }

  say(text: string | null, outcome: PayOutcome = 'paid'): void {
    const code = outcome === 'cancelled' ? HonorPayCode.Cancelled : 7;
    // The same text fills both the first and the second argument, so only the code tells a
    // cancelled payment from a refused one.
    if (outcome === 'paid') answersOf(this.name).onPaySuccess(text);
    else answersOf(this.name).onPayFailure(text, text, code);
  }

  answer(outcome: PayOutcome, orderId = this.orders.at(-1), isNamed = true): void {
    const text = outcome === 'paid' ? JSON.stringify(resultOf(orderId, isNamed)) : null;
    twice(() => this.say(text, outcome));
  }
}
