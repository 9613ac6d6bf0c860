export type PayOutcome = 'paid' | 'cancelled' | 'refused';

/** A store's cashier, in a test's hand. */
export interface FakeCashier {
  /** The orders that it was opened for. */
  readonly orders: string[];
  /** The app starts, and tells what was paid and not delivered. */
  start?(): void;
  /**
   * Tells the client how a payment ended, again if a test wants it. The server is told by the test. Unless the order is
   * named, it's that of the last cashier.
   */
  answer(outcome: PayOutcome, orderId?: string, isNamed?: boolean): void;
  /** Says that in place of a receipt, or of a reason. */
  say(text: string | null, outcome?: PayOutcome): void;
}

/** Another player has paid for that on this phone, and not come back since. */
export const LEFT_BEHIND = 'o-ben';

/** What the server takes as proof of a payment. */
export const proofOf = (orderId: string | undefined): string => `paid:${orderId}`;

/** Stores have an order number of their own, and name ours where they like. */
export const numbersOf = (orderId: string | undefined, isNamed = true) => ({
  orderId: `store-${orderId}`,
  ...(isNamed && { cpOrderId: orderId, bizOrderNo: orderId }),
});
