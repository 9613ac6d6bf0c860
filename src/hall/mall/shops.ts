import { ShopType } from '../../core/defs/MallDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { userinfo } from '../../net/records/UserInfo';
import { uiSystem } from '../../ui/BaseUISystem';
import type { Goods, SyceeMap } from './goods';
import { orderCoins, orderSycee } from './orderGoods';

interface Shop {
  /** Of its goods; what has none isn't for sale, and what costs 0 is a gift. */
  priceOf(goods: Goods): number | undefined;
  /** The part of a card that shows the price, and what stands before it. */
  tag: 'jbLayout' | 'ybLayout';
  sign: string;
  face: string;
  buy(goods: Goods, syceeMap: SyceeMap): void;
}

export const shops: Readonly<Record<ShopType, Shop>> = {
  [ShopType.Coin]: {
    priceOf: ({ Sycee }) => Sycee,
    tag: 'jbLayout',
    sign: '',
    face: 'mall_goods_coin.png',
    buy: buyCoins,
  },
  [ShopType.Sycee]: {
    priceOf: ({ Price }) => Price,
    tag: 'ybLayout',
    sign: '¥',
    face: 'mall_goods_sycee.png',
    buy: ({ ID }) => orderSycee(ID, false),
  },
};

function buyCoins({ ID, Name, Sycee = 0 }: Goods, syceeMap: SyceeMap): void {
  if (Sycee === 0) {
    orderCoins(ID);
    return;
  }
  if (userinfo.sycee >= Sycee) {
    ask(`是否花费${Sycee}元宝购买${Name}？`, () => orderCoins(ID));
    return;
  }
  const sycee = `${Sycee}元宝`;
  const price = [...syceeMap.values()].find((each) => each.Name === sycee)?.Price;
  // Without a known price the cashier names it.
  const question = price ? `是否支付¥${price}购买${sycee}？` : `是否购买${sycee}？`;
  ask(`${question}\n购买后元宝自动兑换为${Name}`, () => orderSycee(ID, true));
}

const ask = (tips: string, okBtnCallback: () => void) =>
  uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips, okBtnCallback, closeBtnCallback: () => {} } });
