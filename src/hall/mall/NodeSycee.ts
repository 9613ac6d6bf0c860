/*
 * Sets up ShopPage for sycee; unlike NodeCoin, it asks for its own list alone.
 */
import { ShopType } from '../../core/defs/MallDef';
import { component } from '../../engine/registry';
import { ShopPage } from './ShopPage';

/** Sycee for money. */
@component('NodeSycee')
export class NodeSycee extends ShopPage {
  protected readonly kind = ShopType.Sycee;
  protected readonly asked = [ShopType.Sycee];
}
