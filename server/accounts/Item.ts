export const Item = {
  coin: 1000,
  sycee: 1001,
  dragonBall: 1002,
  honour: 1003,
  vipPoints: 1004,
  /** The VIP levels whose reward was taken, as bits. */
  vipTaken: 1006,
} as const;

/** Counts by item id. */
export type Items = Record<string, number>;

/** Names of what a bag shows. */
export const itemNames: Record<string, string> = {
  [Item.coin]: '金币',
  [Item.sycee]: '元宝',
  [Item.dragonBall]: '龙珠',
  2000: '1元京东卡',
  2001: '5元京东卡',
  2002: '10元京东卡',
  3001: '夏日海滩3日',
  3002: '夏日海滩永久',
  3003: '财运亨通永久',
  3004: '龙吟九霄永久',
};
