import type { AppleIapShell } from '../apple';
import { type FakeCashier, type PayOutcome, proofOf } from './cashier';
import { answersOf } from './shell';

/** Keeps what was paid until the client says that the goods are there. */
export class FakeAppleStore implements AppleIapShell, FakeCashier {
  readonly orders: string[] = [];
  /** Results by transaction. */
  readonly unfinished = new Map<string, object>();

  'pay:'(order: string): void {
    this.orders.push(JSON.parse(order).orderId);
  }

  'finish:'(transactionId: string): void {
    this.unfinished.delete(transactionId);
  }

  restorePending(): void {
    answersOf('AppleIAPBridge').onPayRestore(JSON.stringify([...this.unfinished.values()]));
  }

  /** The money, without a word to the client, as when that has ended meanwhile. */
  take(orderId = this.orders.at(-1)): object {
    const transactionId = `apple-${orderId}`;
    const result = { orderId, transactionId, jwsRepresentation: proofOf(orderId) };
    this.unfinished.set(transactionId, result);
    return result;
  }

  answer(outcome: PayOutcome, orderId = this.orders.at(-1)): void {
    const answers = answersOf('AppleIAPBridge');
    if (outcome === 'paid') answers.onPaySuccess(JSON.stringify(this.take(orderId)));
    else if (outcome === 'cancelled') answers.onPayFailure('cancel', '', 2);
    else answers.onPayFailure('purchase', 'no money', 7);
  }
}
