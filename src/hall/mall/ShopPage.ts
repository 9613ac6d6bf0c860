import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ShopType } from '../../core/defs/MallDef';
import { engine } from '../../engine/engine';
import type { Node } from '../../engine/node';
import { accountSystem } from '../../net/systems/AccountSystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import { type Goods, mountGoodsList, readGoods, type SyceeMap } from './goods';
import { shops } from './shops';

/** The last readable list of each shop: the next opening shows it at once. */
const lists = new Map<ShopType, string>();

const syceeMap: SyceeMap = new Map();

/** One shop of the mall. */
@useBind
export abstract class ShopPage extends BaseView {
  @bindPath() private GirdLayout!: Node;

  protected abstract readonly kind: ShopType;
  /** The lists that it needs, in the order in which they are asked for. */
  protected abstract readonly asked: readonly ShopType[];

  override onEnable(): void {
    super.onEnable();
    const known = lists.get(this.kind);
    if (known) this.showGoods(known);
    else this.GirdLayout.opacity = 0;
    this.askGoods();
  }

  private askGoods(): void {
    for (const kind of this.asked) accountSystem.ShopReq(kind);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ShopAck'), this, this.onShopAck);
    askAtLogin(this, this.askGoods);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  private onShopAck({ shopType, shopInfo }: { shopType: ShopType; shopInfo: string }): void {
    if (shopType === ShopType.Sycee) keepSycee(shopInfo);
    if (shopType !== this.kind) return;
    if (shopInfo === lists.get(shopType) && this.GirdLayout.children.length > 0)
      this.GirdLayout.opacity = 255;
    else this.showGoods(shopInfo);
  }

  private showGoods(text: string): void {
    const goods = parseGoods(this.kind, text);
    if (!goods) return;
    lists.set(this.kind, text);
    mountGoodsList(this.GirdLayout, goods, this.kind, syceeMap);
  }
}

/** Cards of the coin shop look it up. */
function keepSycee(text: string): void {
  const goods = parseGoods(ShopType.Sycee, text);
  if (!goods) return;
  syceeMap.clear();
  for (const [i, each] of goods.entries()) syceeMap.set(String(i), each);
}

/** What has no price isn't for sale, and what costs 0 is a gift. */
function parseGoods(kind: ShopType, text: string): Goods[] | null {
  try {
    const goods: unknown = JSON.parse(text);
    if (Array.isArray(goods))
      return readGoods(goods).filter((each) => shops[kind].priceOf(each) !== undefined);
    engine.console.warn('ShopAck invalid shopInfo');
  } catch {
    engine.console.warn('ShopAck parse failed');
  }
  return null;
}
