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
