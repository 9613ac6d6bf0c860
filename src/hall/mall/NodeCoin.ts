import { ShopType } from '../../core/defs/MallDef';
import { component } from '../../engine/registry';
import { ShopPage } from './ShopPage';

/** Coins for sycee. Who has too little sycee is offered to buy it, at the price of the other shop. */
@component('NodeCoin')
export class NodeCoin extends ShopPage {
  protected readonly kind = ShopType.Coin;
  protected readonly asked = [ShopType.Sycee, ShopType.Coin];
}
