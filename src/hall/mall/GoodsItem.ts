/*
 * Fills one card with goods and sends a tap on to the shop that sells them. What differs between
 * the shops, such as the tag, the sign, the face and the way to buy, comes from the shops table by
 * kind.
 */
import type { ShopType } from '../../core/defs/MallDef';
import { Component } from '../../engine/component';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { bindPath, useBind } from '../../ui/bindPath';
import { itemPicture } from '../../ui/itemPicture';
import { onTap } from '../util/onTap';
import type { Goods, SyceeMap } from './goods';
import { shops } from './shops';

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

  /**
   * Does nothing until setInfo has given the card its goods.
   */
  private buy: () => void = () => {};

  override onLoad(): void {
    // Goes through the field, so one listener serves whichever goods were set last.
    onTap(this, this.btnGoods, () => this.buy());
  }

  /** `done` is called once the picture is there, or can't come. */
  setInfo(kind: ShopType, goods: Goods, syceeMap: SyceeMap, done?: () => void): void {
    const shop = shops[kind];
    this.buy = () => shop.buy(goods, syceeMap);
    this.textInfo.text = goods.Name;
    // The tag in the shops table has to match both the node's name and the field's name here.
    for (const tag of [this.jbLayout, this.ybLayout]) tag.active = tag.name === shop.tag;
    const price = shop.priceOf(goods);
    // A price of 0 reads 免费, without the sign.
    this[shop.tag].child('cost', Label).text = price ? `${shop.sign}${price}` : '免费';
    this.face.setSFAsyncEx(shop.face);
    this.imgGoods.setSFAsyncEx(itemPicture(`store_item_${goods.Icon}.png`), done);
  }
}
