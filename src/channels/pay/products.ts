/** Which activity sells a product, by the beginning of its id. Plain sycee belongs to none. */
const activities = [
  ['act_icebreaker', 3],
  ['act_discount', 2],
  ['act_bankrupt', 1],
  ['act_piggybank', 11],
  ['member_', 104],
] as const;

export const resolveActivityIdByProduct = (product: string): number =>
  activities.find(([start]) => product.startsWith(start))?.[1] ?? 0;

/** Product ids end in a number and a price: "act_discount_2_30" is package 2. */
export function resolvePackageIdByProduct(product: string): number {
  const parts = product.split('_');
  const id = parts.length >= 3 ? Number(parts.at(-2)) : 0;
  return Number.isInteger(id) && id > 0 ? id : 0;
}
