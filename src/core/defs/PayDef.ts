import { settings } from '../settings';

/** Through whom an order is paid, as the server counts them. */
export enum PayChannel {
  UNKNOWN = 0,
  WX_MINIGAME = 1,
  HONOR = 2,
  VIVO = 3,
  HUAWEI = 4,
  OPPO = 5,
  APPLE = 6,
  WX_APP = 8,
}

/** Sold by the mini game's payment: id, name, price in yuan. */
const products = [
  ['sycee_1_3', '30元宝', 3],
  ['sycee_2_12', '120元宝', 12],
  ['sycee_3_30', '300元宝', 30],
  ['sycee_4_68', '680元宝', 68],
  ['sycee_5_128', '1280元宝', 128],
  ['sycee_6_328', '3280元宝', 328],
  ['member_1_30', '月卡', 30],
  ['member_2_78', '季卡', 78],
  ['member_3_298', '年卡', 298],
  ['act_discount_1_6', '特惠礼包1', 6],
  ['act_discount_2_30', '特惠礼包2', 30],
  ['act_discount_3_98', '特惠礼包3', 98],
  ['act_bankrupt_1_6', '破产礼包1', 6],
  ['act_bankrupt_2_30', '破产礼包2', 30],
  ['act_bankrupt_3_128', '破产礼包3', 128],
  ['act_icebreaker_1_1', '破冰付费1', 1],
  ['act_piggybank_1_6', '存金罐1', 6],
  ['act_piggybank_2_18', '存金罐2', 18],
] as const;

type ProductId = (typeof products)[number][0];

/** @others */
export const WxProductId = Object.fromEntries(products.map(([id]) => [id, id])) as {
  readonly [Id in ProductId]: Id;
};

export const WxProductInfoList = products.map(([productId, productName, productPrice]) => ({
  productId,
  productName,
  productIcon: `https://${settings.productImageHost}/prop/${productId}.png`,
  productPrice,
}));

/** In tenths of a yuan; 0 for what isn't sold. @others */
export const getPayPrice = (product: string): number =>
  10 * (WxProductInfoList.find(({ productId }) => productId === product)?.productPrice ?? 0);
