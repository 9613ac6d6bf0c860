import { PendingPurchases } from '../../core/defs/StorageKeyDef';
import { StorageUtil } from '../../core/StorageUtil';
import { sameId } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { userinfo } from '../../net/records/UserInfo';
import { isPack, isSameOffer } from './products';

/** How far a purchase is. From its cashier until it is delivered or closed, money may be owed. */
export enum Phase {
  /** The server is asked what has to be paid. */
  Wished,
  /** The server opens an order for it. */
  Ordered,
  /** The player pays, or doesn't: nobody has said. */
  AtCashier,
  /** The player has gone on, or the cashier says that he hasn't paid: he needn't hear how the order ends. */
  Left,
  /** The cashier says so. Only the server knows. */
  Paid,
  /** The server has the money, and the player his goods. */
  Delivered,
  /** The server has closed the order. */
  Unpaid,
}

/** What a store gives when it has taken the money, for the server to check. */
export interface Proof {
  /** The store's own number of the payment. */
  payment: string;
  /** The message that carries it. */
  request: string;
  fields: Record<string, string>;
  isConfirmed: boolean;
}

/** One purchase for money, from the wish to the goods. */
export interface Purchase {
  phase: Phase;
  buyer: string | number;
  /** '' until the server has opened the order. */
  orderId: string;
  productId: string;
  /** Milliseconds of the device clock. */
  begunAt: number;
  /** By which the server was last asked for it, up to its cashier; 0 in a later run. */
  request: number;
  /** How often the server was asked how the payment ended, and the last time's request. */
  queries: number;
  query: number;
  proof?: Proof;
  /** What was in it has been shown, if it's a pack. */
  isSeen: boolean;
}

/** An order that nobody says was paid is asked for so often. */
export const MAX_QUERIES = 8;
/** A month later no server settles it any more. */
const KEPT_FOR = 30 * 86_400_000;

/** All of this run, and those of earlier ones that may still be owed. The newest is the last. */
export const purchases: Purchase[] = [];

export function addPurchase(parts: Partial<Purchase>): Purchase {
  const purchase: Purchase = {
    phase: Phase.Wished,
    buyer: userinfo.userId,
    orderId: '',
    productId: '',
    begunAt: host.now(),
    request: 0,
    queries: 0,
    query: 0,
    isSeen: false,
    ...parts,
  };
  purchases.push(purchase);
  return purchase;
}

/** Without an id the one whose cashier was opened last. */
export const findPurchase = (orderId: string): Purchase | undefined =>
  purchases.findLast((each) => (orderId ? each.orderId === orderId : each.orderId));

export function enter(purchase: Purchase, phase: Phase): void {
  purchase.phase = phase;
  savePurchases();
}

/** Whether the server should be asked how its payment ended. */
export const isOpen = ({ phase, queries }: Purchase): boolean =>
  phase === Phase.Paid || ((phase === Phase.AtCashier || phase === Phase.Left) && queries < MAX_QUERIES);

/** Another player may have bought on this device. */
export const isOwn = ({ buyer }: Purchase): boolean => sameId(buyer, userinfo.userId);

export const openPurchases = (): Purchase[] => purchases.filter((each) => isOwn(each) && isOpen(each));

/** It is paid and not delivered yet, or may be, or something else is that rules it out: it must not be paid again. */
export const isOwed = (productId: string): boolean =>
  openPurchases().some((each) => each.phase !== Phase.Left && isSameOffer(each.productId, productId));

/** A pack that is delivered, but the player doesn't know yet what was in it. */
export const isUnseen = ({ phase, isSeen, productId }: Purchase): boolean =>
  phase === Phase.Delivered && !isSeen && isPack(productId);

const isKept = (each: Purchase): boolean =>
  isOpen(each) || isUnseen(each) || each.proof?.isConfirmed === false;

export function savePurchases(): void {
  try {
    StorageUtil.setLocalData_Json(PendingPurchases, purchases.filter(isKept));
  } catch (error) {
    // A device without room takes payments all the same.
    engine.console.error('PaySystem', 'purchases are not stored', error);
  }
}

/** At start-up: what an earlier run has left. */
export function restorePurchases(): void {
  const stored = StorageUtil.getLocalData_Json(PendingPurchases);
  if (!Array.isArray(stored)) return;
  const kept = (stored as Purchase[]).filter(({ begunAt }) => host.now() - begunAt < KEPT_FOR);
  purchases.unshift(...kept.map((each) => ({ ...each, request: 0, query: 0 })));
}
