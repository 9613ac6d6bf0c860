export type PayOutcome = 'paid' | 'cancelled' | 'refused';

/** A store's cashier, in a test's hand. */
export interface FakeCashier {
  /** The orders that it was opened for. */
  readonly orders: string[];
  /** Tells the client how a payment ended, again if a test wants it. The server is told by the test. */
  answer(outcome: PayOutcome, orderId?: string): void;
}

/** What the server takes as proof of a payment. */
export const proofOf = (orderId: string | undefined): string => `paid:${orderId}`;
