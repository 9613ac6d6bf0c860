/** Item ids: the keys of the item-count maps in which balances, rewards and prices come. */
export enum EnumItem {
  COIN = 1000,
  /** The bought currency. */
  SYCEE = 1001,
  DRAGONBALL = 1002,
  /** Honour points. */
  EXP = 1003,
  /** VIP experience. */
  VIP = 1004,
  /** The VIP rewards claimed, one bit a level. */
  VIP_MARK = 1006,
  JD_CARD_1 = 2000,
  JD_CARD_5 = 2001,
  JD_CARD_10 = 2002,
  DECO_1 = 3001,
  DECO_2 = 3002,
  DECO_3 = 3003,
  DECO_4 = 3004,
}

export const ItemName: Readonly<Record<number, string>> = {
  [EnumItem.COIN]: '金币',
  [EnumItem.SYCEE]: '元宝',
  [EnumItem.DRAGONBALL]: '龙珠',
  [EnumItem.EXP]: '荣誉值',
  [EnumItem.VIP]: 'VIP',
  [EnumItem.VIP_MARK]: 'VIP领奖标识',
  [EnumItem.JD_CARD_1]: '1元京东卡',
  [EnumItem.JD_CARD_5]: '5元京东卡',
  [EnumItem.JD_CARD_10]: '10元京东卡',
  [EnumItem.DECO_1]: '夏日海滩3日',
  [EnumItem.DECO_2]: '夏日海滩永久',
  [EnumItem.DECO_3]: '财运亨通永久',
  [EnumItem.DECO_4]: '龙吟九霄永久',
};

const balances: readonly number[] = [
  EnumItem.COIN,
  EnumItem.SYCEE,
  EnumItem.DRAGONBALL,
  EnumItem.VIP,
  EnumItem.EXP,
];

export const getItemDisplayName = (id: number): string => ItemName[id] ?? `道具${id}`;
export const getItemIconFile = (id: number): string => `${id}.png`;
export const canRedeemBagItem = (id: number): boolean => id >= EnumItem.JD_CARD_1;
/** "88金币", "1元京东卡", "电饭煲x2": in words, where no picture says what it is. */
export function itemText(id: number, count: number | string): string {
  const name = getItemDisplayName(id);
  if (!canRedeemBagItem(id)) return `${count}${name}`;
  return Number(count) === 1 ? name : `${name}x${count}`;
}
/** @others */
export const isBagDisplayItem = (id: number): boolean => id > 0 && !balances.includes(id);
