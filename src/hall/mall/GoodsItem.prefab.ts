/*
 * Lays out one card of a shop: a name, a picture and two price tags in the same place, one for
 * each currency. GoodsItem shows one tag and hides the other, and finds both by name.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { ink } from '../../ui/ink';
import { GoodsItem } from './GoodsItem';

const card = { width: 238, height: 284 };

/**
 * Both tags call their label cost, so GoodsItem can write the price without knowing which tag it
 * is. Long prices shrink to fit the width.
 */
const price = (x: number, width: number, color: number) =>
  node('cost', { x, y: 3, width, height: 44, color }, [
    label({ fontSize: 31, bold: true, wrap: false, overflow: 'shrink' }),
  ]);

export default prefab(
  'GoodsItem',
  card,
  [comp(GoodsItem)],
  [
    node(
      'BtnGoods',
      card,
      [sprite('mall_goods_coin.png'), button({ zoomScale: 0.96 })],
      [
        node('name', { y: 114, width: 210, height: 44, color: ink.glow }, [
          label({ fontSize: 28, bold: true, wrap: false, overflow: 'shrink' }),
        ]),
        node('picture', { y: 16, width: 150, height: 150 }, [sprite()]),
        node(
          'jbLayout',
          { y: -103 },
          [sprite('mall_cost_coin.png')],
          [node('imgCost', { x: -62, y: 3 }, [sprite('mall_sycee.png')]), price(24, 120, ink.onYellow)],
        ),
        node('ybLayout', { y: -103 }, [sprite('mall_cost_sycee.png')], [price(0, 180, ink.onGreen)]),
      ],
    ),
  ],
  ['mall_goods_sycee.png'],
);
