import { PendingPurchases } from '../../core/defs/StorageKeyDef';
import { kept } from '../../core/kept';
import { type Id, sameId } from '../../core/utils/sameId';
import { host } from '../../host/host';
import { userinfo } from '../../net/records/UserInfo';
import type { Reward } from '../../net/rewardList';
import { isSameOffer, isToldByPanel } from './products';

/**
 * How far a purchase is. From its cashier until it is delivered or closed, money may be owed. The numbers are stored: a
 * new phase comes last.
 */
export enum Phase {
  /** The server is asked what has to be paid. */
  Wished,
  /** The server opens an order for it. */
  Ordered,
  /** The player pays, or doesn't: nobody has said. */
  AtCashier,
  /** The cashier says that it wasn't paid, and the player knows. */
  Left,
  /** The cashier says so. Only the server knows. */
  Paid,
  /** The server has the money, and the player his goods. */
  Delivered,
  /** The server has closed the order. */
  Unpaid,
  /** The cashier says that it wasn't paid. The player reads it when the server says so, too. */
  Refused,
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
  /** 0 where this device has forgotten him. */
  buyer: Id;
  /** '' until the server has opened the order, and where nobody names its number. */
  orderId: string;
  productId: string;
  /** Milliseconds of the device clock. */
  begunAt: number;
  /** By which the server was last asked for it, up to its cashier; 0 in a later run. */
  request: number;
  /** The buyer's VIP points when its cashier opened: each payment adds some. */
  points?: number;
  /** When the server was first asked how the payment ended; 0 until then. */
  askedAt: number;
  /** How often it was, and the last time's request. */
  queries: number;
  query: number;
  proof?: Proof;
  /** The server has said what came with it, so no panel has to be asked. */
  isTold: boolean;
  /** That, until the player has seen it. */
  award?: Award;
}

interface Award {
  rewards: Reward[];
  tips?: string;
}

/** An order that nobody says was paid is asked for so often. */
export const MAX_QUERIES = 8;
/** So many milliseconds after the first of them it may still turn out to be paid. Then the player can try again. */
const DOUBT = 37_000;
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
    askedAt: 0,
    queries: 0,
    query: 0,
    isTold: false,
    ...parts,
  };
  purchases.push(purchase);
  return purchase;
}

/** Without an id the one whose cashier was opened last. */
export const findPurchase = (orderId: string): Purchase | undefined =>
  purchases.findLast((each) => (orderId ? each.orderId === orderId : each.points !== undefined));

/** Whose cashier this run has opened last. */
export function lastOrder(): string {
  const last = findPurchase('');
  return last?.request ? last.orderId : '';
}

export function enter(purchase: Purchase, phase: Phase): void {
  purchase.phase = phase;
  savePurchases();
}

/** The server has said how its payment ended. */
export const hasEnded = ({ phase }: Purchase): boolean => phase === Phase.Delivered || phase === Phase.Unpaid;

/** The cashier says that the player hasn't paid, and he may still do so. */
export const isLeft = ({ phase }: Purchase): boolean => phase === Phase.Left || phase === Phase.Refused;

/** Whether the server should be asked how its payment ended. */
export const isOpen = (purchase: Purchase): boolean =>
  purchase.orderId !== '' &&
  !hasEnded(purchase) &&
  (purchase.phase === Phase.Paid || purchase.queries < MAX_QUERIES);

/** Another player may have bought on this device. */
export const isOwn = ({ buyer }: Purchase): boolean => sameId(buyer, userinfo.userId);

export const openPurchases = (): Purchase[] => purchases.filter((each) => isOwn(each) && isOpen(each));

/** Paid and not delivered yet, or nobody can say so soon that it isn't. The clock may be set back meanwhile. */
const mayBePaid = ({ phase, askedAt }: Purchase): boolean =>
  phase === Phase.Paid || (phase === Phase.AtCashier && (!askedAt || Math.abs(host.now() - askedAt) < DOUBT));

/** Whoever bought this would pay twice, be it for the same order, or for what another purchase rules out. */
export const isOwed = (productId: string, orderId = ''): boolean =>
  purchases.some((each) => {
    if (orderId && each.orderId === orderId) return mayBePaid(each) || each.phase === Phase.Delivered;
    return isOwn(each) && mayBePaid(each) && isSameOffer(each.productId, productId);
  });

/** It is delivered, but what came with it has yet to be asked for. */
export const isUntold = ({ phase, isTold, productId }: Purchase): boolean =>
  phase === Phase.Delivered && !isTold && isToldByPanel(productId);

const isKept = (each: Purchase): boolean =>
  isOpen(each) || isUntold(each) || each.award !== undefined || each.proof?.isConfirmed === false;

const stored = kept<unknown[]>(PendingPurchases, [], Array.isArray);

export function savePurchases(): void {
  stored.value = purchases.filter(isKept);
}

/** What else lies there mustn't keep the player out, nor what is owed to him. */
function isReadable(stored: unknown): stored is Purchase {
  const { phase, orderId, productId, proof, award } = Object(stored) as Partial<Purchase>;
  const texts = [orderId, productId, ...(proof ? [proof.payment, proof.request] : [])];
  return (
    Phase[phase!] !== undefined &&
    texts.every((text) => typeof text === 'string') &&
    (!award || Array.isArray(award.rewards))
  );
}

/** At start-up: what an earlier run has left. */
export function restorePurchases(): void {
  const left = stored.value.filter(isReadable).filter(({ begunAt }) => host.now() - begunAt < KEPT_FOR);
  purchases.unshift(...left.map((each) => ({ ...each, request: 0, query: 0 })));
}
