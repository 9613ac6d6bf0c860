import { type ComponentSpec, node, prefab, ref } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { layout } from '../../engine/widgets/Layout';
import { mask } from '../../engine/widgets/Mask';
import { scrollView } from '../../engine/widgets/ScrollView';
import goodsItem from './GoodsItem.prefab';

const shelf = { width: 1000, height: 600 };

/** A shop's page: its goods, which scroll when there are more than eight. The host stands where the last one hides him. */
export const shopPage = <Page extends ComponentSpec>(name: string, page: Page, host: string) =>
  prefab(
    name,
    shelf,
    [page, mask(), scrollView({ content: ref('GirdLayout') })],
    [
      node('host', { x: 380, y: -158, scale: 1.1 }, [sprite(host)]),
      node('GirdLayout', { ...shelf, y: shelf.height / 2, anchorY: 1 }, [
        layout({ type: 'grid', spacingX: 16, spacingY: 16, paddingTop: 8, fitsContent: true }),
      ]),
    ],
    [goodsItem],
  );
