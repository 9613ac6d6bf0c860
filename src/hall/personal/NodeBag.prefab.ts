/*
 * Lays out the bag: a strip of four tabs above four pages that share the same area. The first page
 * holds the item grid with its sample cell and a text for an empty bag; the other three are one
 * dress page made for different categories. NodeBag and BagItemPage find these nodes by name, so a
 * rename here has to be made there too.
 */
import { DecoCategory } from '../../core/defs/DecoDef';
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { layout } from '../../engine/widgets/Layout';
import { toggle } from '../../engine/widgets/Toggle';
import { toggleGroup } from '../../engine/widgets/ToggleGroup';
import { ink } from '../../ui/ink';
import { scrollArea } from '../../ui/scrollArea';
import { tabFace } from '../../ui/tabs';
import { BagItemPage } from './BagItemPage';
import { bagCell } from './bagCell';
import { dressPage } from './dressPage';
import { NodeBag } from './NodeBag';

/**
 * Tabs stand 220 apart, which leaves 8 between them. Places 0 to 3 give x of -330, -110, 110 and
 * 330, and four steps fill the strip's 880.
 */
const size = { width: 212, height: 66 };
/** On one strip; only the shown tab has a face, so that it isn't taken for those at the side. */
const tab = (name: string, place: number, text: string) =>
  node(
    name,
    { x: -330 + place * 220, ...size },
    [toggle({ isChecked: place === 0 })],
    [
      node('off', { color: ink.sand }, [label({ text, fontSize: 26, bold: true })]),
      tabFace('checkmark', size, text, true),
    ],
  );

const shelf = { width: 920, height: 480 };

/**
 * The toggle group ties the tabs together. Only place 0 starts checked, which matches itemPage.
 */
export default prefab(
  'NodeBag',
  {},
  [comp(NodeBag)],
  [
    node(
      'tabbg',
      { x: 80, y: 266, width: 880, height: 76 },
      [sprite('personal_strip.png', { type: 'sliced' }), toggleGroup()],
      [
        tab('ware', 0, '道具'),
        tab('frame', 1, '头像框'),
        tab('paizhuo', 2, '牌桌'),
        tab('paibei', 3, '牌背'),
      ],
    ),
    node(
      'itemPage',
      { x: 100, y: -24 },
      [comp(BagItemPage)],
      [
        scrollArea(
          'scrollView',
          shelf,
          [layout({ type: 'grid', spacingX: 14, spacingY: 14, fitsContent: true })],
          [bagCell],
        ),
        node('empty', { color: ink.brown }, [label({ text: '背包里还没有东西', fontSize: 30 })]),
      ],
    ),
    dressPage('headBoxPage', DecoCategory.AVATAR_FRAME),
    dressPage('deskPage', DecoCategory.POKER_TABLE),
    dressPage('tileBackPage', DecoCategory.POKER_TILE_BACK),
  ],
);
