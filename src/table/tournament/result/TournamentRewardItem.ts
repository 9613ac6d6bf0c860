/*
 * Fills in one prize of the result, with picture and name both found by the item's id.
 * `amountText` keeps large amounts short by counting them in units of ten thousand.
 */
import { getItemDisplayName, getItemIconFile } from '../../../core/defs/ItemDef';
import { Component } from '../../../engine/component';
import { Label } from '../../../engine/label';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { bindPath, useBind } from '../../../ui/bindPath';
import { itemPicture } from '../../../ui/itemPicture';

const TEN_THOUSAND = 10_000;

/** 99999, 10万, 23.4567万 */
export function amountText(amount: number): string {
  // Fractions are cut off first, so 12.7 becomes 12. The quotient isn't rounded: 100000 gives 10万,
  // and 234567 keeps all four decimals as 23.4567万.
  const whole = Math.trunc(amount);
  return whole >= 10 * TEN_THOUSAND ? `${whole / TEN_THOUSAND}万` : String(whole);
}

/** One prize of a tournament. */
@component('TournamentRewardItem')
@useBind
export class TournamentRewardItem extends Component {
  @bindPath(Sprite) private img_item!: Sprite;
  @bindPath(Label) private label_num!: Label;
  @bindPath(Label) private label_name!: Label;

  /** Once the item is on screen. */
  show(id: number, amount: number): void {
    this.img_item.setSFAsyncEx(itemPicture(getItemIconFile(id)));
    this.label_num.text = amountText(amount);
    this.label_name.text = getItemDisplayName(id);
  }
}
