/*
 * Checks and reads the bankrupt offer as the server sends it, and answers questions about it.
 * `normalizeBankruptPanelAck` is the way in: small readers convert each field or throw
 * `Malformed`, which it turns into `undefined`. The popup and display checks take a raw payload
 * and normalize it themselves, while the other helpers expect a panel already normalized.
 */
import { host } from '../../../host/host';
import type { ItemCounts } from '../../../net/records/UserInfo';
import { isRecord } from '../../../net/replies/notation';

export interface BankruptPackage {
  id: number;
  price_orig: number;
  price_disc: number;
  bonus_rate: number;
  items: ItemCounts;
  purchased: boolean;
}

/** What is offered to a player who has lost everything. Times are seconds since 1970; 0: not known. */
export interface BankruptPanel {
  has_active_package: boolean;
  remaining_seconds?: number;
  packages: BankruptPackage[];
  trigger_count?: number;
  trigger_time: number;
  last_trigger_time: number;
}

/** How soon after the loss the offer opens by itself. */
export const BANKRUPT_GIFT_ACTIVE_POPUP_WINDOW_SEC = 60;

type Received = Record<string, unknown>;

/**
 * Never refuses a value: "6" gives 6, while a missing or unreadable one gives 0.
 */
const numberOf = (value: unknown) => Number(value) || 0;

/** Thrown by the readers below at what no server of ours sends. */
class Malformed extends Error {}

/**
 * Doesn't narrow types for the compiler, hence the casts after its calls.
 */
function check(isRight: boolean): void {
  if (!isRight) throw new Malformed();
}

/**
 * Takes true, false, 1, 0 or nothing at all, which reads as false. The string "true" or a null
 * makes the panel malformed.
 */
function readFlag(value: unknown): boolean {
  check(value === undefined || typeof value === 'boolean' || value === 0 || value === 1);
  return Boolean(value);
}

/** Passed on as it came. */
function readCount(value: unknown, isWhole: boolean): number | undefined {
  if (value === undefined) return undefined;
  // `Number.isInteger` and `Number.isFinite` convert nothing, so "5" and null are refused here,
  // unlike in `readTime`.
  check((isWhole ? Number.isInteger(value) : Number.isFinite(value)) && (value as number) >= 0);
  return value as number;
}

function readTime(value: unknown): number {
  // Null, a missing value and a blank string all mean that the time isn't known.
  if (value === undefined || value === null || (typeof value === 'string' && !value.trim())) return 0;
  const time = Number(value);
  check(Number.isFinite(time) && time >= 0);
  // Numeric strings are accepted and fractions dropped: "1000.9" gives 1000.
  return Math.trunc(time);
}

function readPackage(received: unknown): BankruptPackage {
  check(isRecord(received));
  const { id, price_orig, price_disc, bonus_rate, items, purchased } = received as Received;
  // The id is what a purchase is made by, so it has to be a positive whole number; "3" is accepted
  // and becomes 3.
  check(Number.isInteger(Number(id)) && Number(id) > 0);
  return {
    id: Number(id),
    price_orig: numberOf(price_orig),
    price_disc: numberOf(price_disc),
    bonus_rate: numberOf(bonus_rate),
    items: isRecord(items) ? (items as ItemCounts) : {},
    purchased: readFlag(purchased),
  };
}

/** Nothing when the payload is no such panel. */
export function normalizeBankruptPanelAck(payload: unknown): BankruptPanel | undefined {
  // An empty list passes here; a single malformed package further down voids the whole panel.
  if (!isRecord(payload) || !Array.isArray(payload.packages)) return undefined;
  try {
    return {
      has_active_package: readFlag(payload.has_active_package),
      remaining_seconds: readCount(payload.remaining_seconds, false),
      packages: payload.packages.map(readPackage),
      trigger_count: readCount(payload.trigger_count, true),
      trigger_time: readTime(payload.trigger_time),
      last_trigger_time: readTime(payload.last_trigger_time),
    };
  } catch (error) {
    // Only a refusal by the readers means "no such panel". Other errors go on to the caller.
    if (error instanceof Malformed) return undefined;
    throw error;
  }
}

export const hasUnpurchasedBankruptPackage = ({ packages }: BankruptPanel): boolean =>
  packages.some(({ purchased }) => !purchased);

/**
 * An empty list doesn't count as sold out.
 */
export const isAllBankruptPackagesPurchased = (panel: BankruptPanel): boolean =>
  panel.packages.length > 0 && !hasUnpurchasedBankruptPackage(panel);

export function canDisplayBankruptGiftPanel(payload: unknown): boolean {
  const panel = normalizeBankruptPanelAck(payload);
  return Boolean(panel?.has_active_package && hasUnpurchasedBankruptPackage(panel));
}

// @others

/** The player has just lost everything. `now` in seconds. */
export function shouldShowBankruptGiftPopup(payload: unknown, now = Math.floor(host.now() / 1000)): boolean {
  // A payload that is no panel gives 0 and is never fresh. With a loss at 1000, the popup may
  // still show at 1060 but not at 1061.
  const since = normalizeBankruptPanelAck(payload)?.last_trigger_time ?? 0;
  const isFresh = since > 0 && now - since <= BANKRUPT_GIFT_ACTIVE_POPUP_WINDOW_SEC;
  return isFresh && canDisplayBankruptGiftPanel(payload);
}

export const isBankruptPanelAck = (payload: unknown): boolean => Boolean(normalizeBankruptPanelAck(payload));
export const isBankruptGiftActive = (panel: BankruptPanel): boolean => panel.has_active_package;
export const isBankruptPackagePurchased = (pack: BankruptPackage): boolean => pack.purchased;
