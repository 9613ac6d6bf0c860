import type { StoreAnswers, StoreShell } from './stores';

export interface VivoShell extends StoreShell {
  isVivoChannel(): boolean;
}

/**
 * A login's result is JSON text with `openid` and `authToken`, a payment's with the order as `orderId`, `order_id` or
 * `cpOrderId`.
 */
export type VivoAnswers = StoreAnswers;
