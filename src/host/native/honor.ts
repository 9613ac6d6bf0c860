import type { StoreAnswers, StoreShell } from './stores';

export interface HonorShell extends StoreShell {
  isHonorChannel(): boolean;
  /** Who plays, as JSON text: roleId, roleName, roleLevel, realmId, realmName, chapter. */
  reportRole(role: string): void;
}

/**
 * A login's result is JSON text with `unionToken`, a payment's with the order as `bizOrderNo` or `orderId` and its
 * proof as `purchaseToken`. A payment's failure has one of these codes, or another.
 */
export interface HonorAnswers extends StoreAnswers {
  /**
   * Purchases that were paid before and not delivered: a list, in JSON text, of what `onPaySuccess` gets. Comes at any
   * time, and after each start of the app: the client can't ask for it.
   */
  onPayRestore(purchases: string | null): void;
}

export enum HonorPayCode {
  /** An earlier purchase has not been delivered. */
  Unconsumed = 10406,
  CancelledAtCashier = 800010,
  Cancelled = 80016,
}
