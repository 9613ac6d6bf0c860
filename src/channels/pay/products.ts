import { ActivityId } from '../../core/defs/ActivityDef';

/** By the beginning of a product's id. Plain sycee belongs to none. */
const activities = [
  ['act_icebreaker', ActivityId.ICE_BREAKER],
  ['act_discount', ActivityId.SPECIAL_GIFTPACK],
  ['act_bankrupt', ActivityId.BANKRUPT_GIFT],
  ['act_piggybank', ActivityId.PIGGY_BANK],
  ['member_', ActivityId.SUPER_MEMBER],
] as const;

/** The activity that sells a product, or 0. */
export const resolveActivityIdByProduct = (product: string): ActivityId | 0 =>
  activities.find(([start]) => product.startsWith(start))?.[1] ?? 0;

/** The panel of its activity, or that of the memberships, says what came with it. What a piggy bank held is gone. */
export const isToldByPanel = (product: string): boolean =>
  ![0, ActivityId.PIGGY_BANK].includes(resolveActivityIdByProduct(product));

/** Who has paid for one mustn't pay for the other: the same pack, or memberships. Sycee can be bought at any time. */
export function isSameOffer(one: string, other: string): boolean {
  const activity = resolveActivityIdByProduct(one);
  if (activity === ActivityId.SUPER_MEMBER) return activity === resolveActivityIdByProduct(other);
  return activity !== 0 && one === other;
}

/** Which of the activity's packs it is: the 2 of "act_discount_2_30". 0 when the id names none. */
export function resolvePackageIdByProduct(product: string): number {
  const parts = product.split('_');
  const id = parts.length < 3 ? 0 : Number(parts.at(-2));
  return Number.isInteger(id) && id > 0 ? id : 0;
}
