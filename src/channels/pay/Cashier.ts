import type { PayChannel } from '../../core/defs/PayDef';
import type { Purchase } from './purchases';

export type PayOrder = Readonly<Pick<Purchase, 'orderId' | 'productId'>>;

/** What the server gives a store's cashier for an order. */
export type PayParams = Readonly<Record<string, unknown>>;

/** Where the player pays. It says itself how the server learns of it. */
export interface Cashier {
  /** As the server counts them. */
  readonly channel: PayChannel;
  /** Throws when it can't, with a text for the log. */
  open(order: PayOrder, params: PayParams): void;
  /** The server has confirmed that payment, by the store's own number: the store may forget it. */
  finish?(payment: string): void;
}
