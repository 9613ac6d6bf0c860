/*
 * Sells a single cheap pack and closes once it is bought. The panel supplies the amount and the
 * price for draw and the id for the order, and an answer that completes the purchase marks the
 * panel as purchased.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { messageName } from '../../../net/connection/envelope';
import { showToast } from '../../../net/notices';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import type { RewardAck } from '../ActivityDataService';
import { type GoldPack, goldOf } from '../goldOf';
import { PackWindow } from '../PackWindow';

interface Panel {
  purchased: boolean;
  packages: GoldPack[];
}

/** A cheap first pack, which is sold once. */
@component('IceBreakView')
@useBind
export class IceBreakView extends PackWindow<Panel> {
  readonly activityId = ActivityId.ICE_BREAKER;
  @bindPath('bgmask') private backdrop!: Node;
  @bindPath('content/btn1Buy') private buyButton!: Node;
  @bindPath(Label, 'content/base/item1/lbl_gold') private gold!: Label;

  override onLoad(): void {
    super.onLoad();
    this.backdrop.on('click', this.hide, this);
    onTap(this, this.buyButton, this._onBuyOneYuan);
  }

  protected draw(): void {
    // Once purchased, the texts stay as they were last drawn.
    if (this.panel.purchased) return;
    const pack = this.panel.packages?.[0];
    const gold = goldOf(pack);
    if (gold) this.gold.text = gold;
    // Without a price the button keeps the prefab's text; a price_disc of 1 gives '1元购买'.
    if (pack?.price_disc) this.buyButton.child('text', Label).text = `${pack.price_disc}元购买`;
  }

  private _onBuyOneYuan(): void {
    // With no package to read an id from, the order is for id 1.
    if (this.panel.purchased) showToast('已购买过1元礼包');
    else this.buy(this.panel.packages?.[0]?.id ?? 1);
  }

  protected override onReward(ack: RewardAck): void {
    super.onReward(ack);
    // A NeedPayAck leaves the pack unsold, so the player can still tap to buy if he doesn't pay.
    if (messageName(ack) !== 'cproto.NeedPayAck') this.panel = { ...this.panel, purchased: true };
  }

  protected override onBought(): void {
    this.hide();
  }
}
