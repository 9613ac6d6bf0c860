/*
 * Shows the player's bag as a shelf of cells and leads from a prize to the screen where it is
 * claimed. Nothing is kept here: the page asks for the bag when enabled, at login and after
 * replies that change it, and showItems rebuilds the shelf from each bag reply. A tap on a cell
 * ends in use, which either opens the claim screen with the item's data or says that the item
 * can't be used yet.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { canRedeemBagItem, EnumItem, getItemDisplayName } from '../../core/defs/ItemDef';
import { instantiate } from '../../engine/instantiate';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { showToast } from '../../net/notices';
import type { Reply } from '../../net/replies/Schema';
import { accountSystem } from '../../net/systems/AccountSystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import { itemPicture } from '../../ui/itemPicture';
import { onTap } from '../util/onTap';
import { openScreen } from '../util/openScreen';

/**
 * Taken from the reply's own type, so a changed field in the schema shows up here as a type error.
 */
type BagItem = Reply<'cproto.BackpackAck'>['items'][number];

/**
 * After these replies the list on the shelf may be out of date, so each makes the page ask for the
 * whole bag again.
 */
const changes = ['cproto.ItemsAck', 'cproto.VirtOrdSubmitAck', 'cproto.PhysOrdSubmitAck'] as const;

/** Prizes are claimed from here. What is worn is no parcel, whatever its number. */
const isPrize = (id: number) => canRedeemBagItem(id) && (id < EnumItem.DECO_1 || id > EnumItem.DECO_4);

@component('BagItemPage')
@useBind
export class BagItemPage extends BaseView {
  @bindPath('scrollView/view/content') private shelf!: Node;
  @bindPath('scrollView/view/content/BagItem') private sample!: Node;
  @bindPath() private empty!: Node;

  /**
   * The sample lies on the shelf itself, so it must be hidden or it would show as an item. Its
   * copies are switched on one by one.
   */
  override onLoad(): void {
    super.onLoad();
    this.sample.active = this.empty.active = false;
  }

  override onEnable(): void {
    super.onEnable();
    accountSystem.BackpackReq();
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.BackpackAck'), this, this.showItems);
    for (const name of changes)
      msgCenter.on(convertMsg2ViewMsg(name), this, () => accountSystem.BackpackReq());
    askAtLogin(this, () => accountSystem.BackpackReq());
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  /**
   * The sample is spared because the next list is copied from it too. The loop runs over a copy of
   * the children, so that destroying one can't upset the walk.
   */
  private showItems(items: readonly BagItem[]): void {
    for (const old of [...this.shelf.children]) if (old !== this.sample) old.destroy();
    this.empty.active = items.length === 0;
    for (const item of items) {
      const cell = instantiate(this.sample);
      cell.name = `item_${item.item_id}`;
      cell.active = true;
      this.shelf.addChild(cell);
      cell.child('TextName', Label).text = item.name;
      cell.child('TextCount', Label).text = `x${item.amount}`;
      cell.child('ImgGoods', Sprite).setSFAsyncEx(itemPicture(`item_${item.item_id}.png`));
      onTap(this, cell, () => this.use(item));
    }
  }

  /**
   * The whole stack goes to the claim screen: with an amount of 3, all 3 are claimed at once. An
   * empty name falls back to the display name for the id.
   */
  private use({ item_id, amount, name }: BagItem): void {
    if (!isPrize(item_id)) {
      showToast('该物品暂不可使用');
      return;
    }
    const data = { item_id, amount, itemName: name || getItemDisplayName(item_id) };
    openScreen({ name: 'recvAddConfirmView.prefab', data });
  }
}
