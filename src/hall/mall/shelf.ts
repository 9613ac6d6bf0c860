import { type ComponentSpec, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { layout } from '../../engine/widgets/Layout';
import goodsItem from './GoodsItem.prefab';

const shelf = { width: 1000, height: 600 };

/** A shop's page: its goods, and a host where the last two would lie. */
export const shopPage = <Page extends ComponentSpec>(name: string, page: Page, host: string) =>
  prefab(
    name,
    shelf,
    [page],
    [
      node('host', { x: 344, y: -178, scale: 1.2 }, [sprite(host)]),
      node('GirdLayout', shelf, [layout({ type: 'grid', spacingX: 16, spacingY: 16, paddingTop: 8 })]),
    ],
    [goodsItem],
  );
