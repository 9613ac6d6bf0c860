import { ActivityId } from '../../../core/defs/ActivityDef';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Button } from '../../../engine/widgets/Button';
import { showToast } from '../../../net/notices';
import type { Sent } from '../../../net/replies/readFields';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import { type GoldPack, goldOf } from '../goldOf';
import { PackWindow } from '../PackWindow';

interface Panel {
  packages: GoldPack[];
  daily_purchased: boolean;
  weekly_purchased: boolean;
  monthly_purchased: boolean;
}

/** Each card, and the button below it, which sells the same. */
const packs = [
  { id: 1, card: 'layout/item1', button: 'btnbuy6', sold: 'daily_purchased', tip: '今日已购买日礼包' },
  { id: 2, card: 'layout/item2', button: 'btnbuy30', sold: 'weekly_purchased', tip: '本周已购买周礼包' },
  { id: 3, card: 'layout/item3', button: 'btnbuy98', sold: 'monthly_purchased', tip: '本月已购买月礼包' },
] as const;

type Pack = (typeof packs)[number];

/** Packs that are sold once a day, a week and a month; a page of the shop. */
@component('SpecialGiftpackView')
@useBind
export class SpecialGiftpackView extends PackWindow<Panel> {
  readonly activityId = ActivityId.SPECIAL_GIFTPACK;
  @bindPath('content/advance') private cards!: Node;

  override onLoad(): void {
    super.onLoad();
    for (const pack of packs) {
      for (const button of this.buttonsOf(pack)) onTap(this, button, () => this.sell(pack));
    }
  }

  protected draw(): void {
    for (const pack of packs) {
      const offered = this.offerFor(pack);
      const gold = goldOf(offered);
      if (gold) this.cards.child(`${pack.card}/lbl_gold`, Label).text = gold;
      if (offered?.price_disc) this.showPrice(pack, offered.price_disc, offered.price_orig);
      const isForSale = offered ? !offered.purchased : !this.panel.packages?.length;
      for (const button of this.buttonsOf(pack)) button.requireComponent(Button).interactable = isForSale;
      this.cards.child(`${pack.card}/sold`).active = offered?.purchased ?? false;
    }
  }

  /** In place of what is drawn there. */
  private showPrice({ card, button }: Pack, price: number, before = 0): void {
    this.cards.child(`${button}/text`, Label).text = `${price}元购买`;
    this.cards.child(`${card}/before`, Label).text = `原价${before}元`;
    for (const name of ['before', 'delete_line']) this.cards.child(`${card}/${name}`).active = before > price;
  }

  private sell(pack: Pack): void {
    const offered = this.offerFor(pack);
    if (this.panel[pack.sold]) showToast(pack.tip);
    else if (offered) this.buy(offered.id ?? pack.id);
  }

  /**
   * What a card shows is what is paid for, in whatever order the server lists the packs, and when one is missing. Only
   * packs with ids of their own go by their places.
   */
  private offerFor({ id }: Pack): Sent<GoldPack> | undefined {
    const { packages = [] } = this.panel;
    const isKnown = packages.some((offered) => packs.some((pack) => pack.id === offered.id));
    return isKnown ? packages.find((offered) => offered.id === id) : packages[id - 1];
  }

  private buttonsOf({ card, button }: Pack): Node[] {
    return [this.cards.child(`${card}/btnBuy`), this.cards.child(button)];
  }
}
