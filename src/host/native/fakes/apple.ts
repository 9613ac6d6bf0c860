/*
 * Plays the store's side of a purchase. Opening the cashier only notes the order; the test then
 * decides how it ends, and the client hears of it through its global `AppleIAPBridge`, which must
 * exist by then. What was paid stays in a map, to be told again on a restore, until the client
 * finishes the transaction.
 */
import type { AppleIapShell } from '../apple';
import { type FakeCashier, LEFT_BEHIND, type PayOutcome, proofOf } from './cashier';
import { answersOf, twice } from './shell';

const resultOf = (orderId: string | undefined) => ({
  orderId,
  transactionId: `apple-${orderId}`,
  jwsRepresentation: proofOf(orderId),
});

/** Keeps what was paid until the client says that the goods are there. */
export class FakeAppleStore implements AppleIapShell, FakeCashier {
  readonly orders: string[] = [];
  /** This player's results, by transaction. */
  readonly unfinished = new Map<string, object>();

  start(): void {
    this.say(JSON.stringify(resultOf(LEFT_BEHIND)));
  }

  'pay:'(order: string): void {
    this.orders.push(JSON.parse(order).orderId);
  }

  'finish:'(transactionId: string): void {
    this.unfinished.delete(transactionId);
  }

  restorePending(): void {
    // The other player's payment isn't in the map, so finishing it doesn't keep it from being told
    // at the next restore.
    const results = [resultOf(LEFT_BEHIND), ...this.unfinished.values()];
    answersOf('AppleIAPBridge').onPayRestore(JSON.stringify(results));
  }

  /** The money, without a word to the client, as when that has ended meanwhile. */
  take(orderId = this.orders.at(-1)): object {
    const result = resultOf(orderId);
    this.unfinished.set(result.transactionId, result);
    return result;
  }

  say(text: string | null, outcome: PayOutcome = 'paid'): void {
    const answers = answersOf('AppleIAPBridge');
    if (outcome === 'paid') answers.onPaySuccess(text);
    else if (outcome === 'cancelled') answers.onPayFailure('cancel', text, 2);
    else answers.onPayFailure('purchase', text, 7);
  }

  answer(outcome: PayOutcome, orderId = this.orders.at(-1), isNamed = true): void {
    // Only the text told now loses the order's name; the kept result still has it, and a restore
    // tells it.
    const named = isNamed ? {} : { orderId: null };
    // The payment is kept before the client hears of it, so that a `finish:` called from within
    // the answer finds it.
    const text = outcome === 'paid' ? JSON.stringify({ ...this.take(orderId), ...named }) : 'no money';
    twice(() => this.say(text, outcome));
  }
}
