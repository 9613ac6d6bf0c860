import { assetManager } from '../../assets/AssetManager';
import type { ShopType } from '../../core/defs/MallDef';
import { engine } from '../../engine/engine';
import { instantiate } from '../../engine/instantiate';
import type { Node } from '../../engine/node';
import { Layout } from '../../engine/widgets/Layout';
import { id, list, number, optional, record, text } from '../../net/replies/notation';
import { GoodsItem } from './GoodsItem';

/** What a shop sells, as the server lists it. */
export const readGoods = list(
  record({
    ID: id,
    Name: text,
    /** Of the picture. */
    Icon: text,
    /** The price of coins. */
    Sycee: optional(number),
    /** The price of sycee, in yuan. */
    Price: optional(number),
  }),
);
export type Goods = ReturnType<typeof readGoods>[number];

/** The last list of sycee goods, by place: coins that the player can't afford are bought through them. */
export type SyceeMap = Map<string, Goods>;

/** The newest filling of each grid; only that one may show it. */
const newest = new WeakMap<Node, object>();

/** Fills a shelf, which shows when all its pictures are there. */
export function mountGoodsList(
  grid: Node | null,
  goods: readonly Goods[],
  kind: ShopType,
  syceeMap: SyceeMap = new Map(),
): void {
  if (!grid?.isValid) return;
  const mount = {};
  newest.set(grid, mount);
  const card = assetManager.getAsset('GoodsItem.prefab', 'prefab');
  if (!card) {
    engine.console.warn('GoodsItem.prefab missing');
    grid.opacity = 255;
    return;
  }
  const layout = grid.requireComponent(Layout);
  layout.enabled = false;
  grid.opacity = 0;
  for (const old of [...grid.children]) old.destroy();
  // One more than there are cards: pictures may be there before the last card is.
  let waited = goods.length + 1;
  const ready = () => {
    waited--;
    if (waited > 0 || newest.get(grid) !== mount || !grid.isValid) return;
    layout.enabled = true;
    layout.arrange();
    grid.opacity = 255;
  };
  for (const each of goods) {
    const item = instantiate(card);
    grid.addChild(item);
    item.requireComponent(GoodsItem).setInfo(kind, each, syceeMap, ready);
  }
  ready();
}
