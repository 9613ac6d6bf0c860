import { ShopType } from '../../core/defs/MallDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { Component } from '../../engine/component';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { userinfo } from '../../net/records/UserInfo';
import { uiSystem } from '../../ui/BaseUISystem';
import { bindPath, useBind } from '../../ui/bindPath';
import { itemPicture } from '../../ui/itemPicture';
import { onTap } from '../util/onTap';
import { type Goods, priceOf, type SyceeMap } from './goods';
import { orderCoins, orderSycee } from './orderGoods';

const ask = (tips: string, okBtnCallback: () => void) =>
  uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips, okBtnCallback, closeBtnCallback: () => {} } });

/** One thing on a shelf. A touch buys it. */
@component('GoodsItem')
@useBind
export class GoodsItem extends Component {
  @bindPath('BtnGoods') private btnGoods!: Node;
  @bindPath(Sprite, 'BtnGoods') private face!: Sprite;
  @bindPath(Label, 'BtnGoods/name') private textInfo!: Label;
  @bindPath(Sprite, 'BtnGoods/picture') private imgGoods!: Sprite;
  @bindPath('BtnGoods/jbLayout') private jbLayout!: Node;
  @bindPath('BtnGoods/ybLayout') private ybLayout!: Node;

  private kind = ShopType.Coin;
  private goods!: Goods;
  private syceeMap!: SyceeMap;

  override onLoad(): void {
    onTap(this, this.btnGoods, this.buy);
  }

  /** `done` is called once the picture is there, or can't come. */
  setInfo(kind: ShopType, goods: Goods, syceeMap: SyceeMap, done?: () => void): void {
    this.kind = kind;
    this.goods = goods;
    this.syceeMap = syceeMap;
    const isCoin = kind === ShopType.Coin;
    this.textInfo.text = goods.Name;
    this.jbLayout.active = isCoin;
    this.ybLayout.active = !isCoin;
    const cost = (isCoin ? this.jbLayout : this.ybLayout).child('cost', Label);
    const price = priceOf(kind, goods);
    cost.text = price ? `${isCoin ? '' : '¥'}${price}` : '免费';
    this.face.setSFAsyncEx(isCoin ? 'mall_goods_coin.png' : 'mall_goods_sycee.png');
    this.imgGoods.setSFAsyncEx(itemPicture(`store_item_${goods.Icon}.png`), done);
  }

  private buy(): void {
    const { ID, Name, Sycee = 0 } = this.goods;
    if (this.kind === ShopType.Sycee) {
      orderSycee(ID, false);
    } else if (Sycee === 0) {
      orderCoins(ID);
    } else if (userinfo.sycee >= Sycee) {
      ask(`是否花费${Sycee}元宝购买${Name}？`, () => orderCoins(ID));
    } else {
      const sycee = `${Sycee}元宝`;
      const price = [...this.syceeMap.values()].find((each) => each.Name === sycee)?.Price;
      // Without a known price the cashier names it.
      const question = price ? `是否支付¥${price}购买${sycee}？` : `是否购买${sycee}？`;
      ask(`${question}\n购买后元宝自动兑换为${Name}`, () => orderSycee(ID, true));
    }
  }
}
