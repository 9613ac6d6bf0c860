import type { StoreAnswers, StoreShell } from './stores';

export interface OppoShell extends StoreShell {
  isOppoChannel(): boolean;
  /** Who plays, as JSON text: roleId, roleName, roleLevel, realmId, realmName, chapter. */
  reportRole(role: string): void;
}

/**
 * A login's result is JSON text with `token` and `ssoid`, a payment's with the order as `orderId`, `order_id` or
 * `cpOrderId`.
 */
export type OppoAnswers = StoreAnswers;
