/*
 * Lays out the mall: a room page with two purses in its bar, a column of tabs at the left edge and
 * an empty box for the page that is open. MallView looks up the purses by path and fills the box
 * itself.
 */
import { comp, node, prefab } from '../../engine/prefab';
import { layout } from '../../engine/widgets/Layout';
import { toggle } from '../../engine/widgets/Toggle';
import { toggleGroup } from '../../engine/widgets/ToggleGroup';
import { align } from '../../engine/widgets/Widget';
import { insideNotch } from '../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { roomPage } from '../../ui/room';
import { edgeTab } from '../../ui/tabs';
import { purse } from '../purse';
import { MallView } from './MallView';
import nodeCoin from './NodeCoin.prefab';
import nodeSycee from './NodeSycee.prefab';

/**
 * The name has to be a key of pages in MallView, which finds the tab by it; only the picture may
 * differ, as with specialgift and special.
 */
const tab = (name: string, picture: string) => edgeTab(name, `mall_tab_${picture}`);

const bar = [
  purse('gold', {}, { picture: 'gold', amount: 'lblCoin' }, insideNotch({ right: 238, centerY: 2 })),
  purse('yuanbao', {}, { picture: 'yuanbao', amount: 'lblSycee' }, insideNotch({ right: 20, centerY: 2 })),
];

/**
 * The tabs share one toggle group. The exchange node starts inactive but has to exist, because
 * MallView looks up a toggle for every page.
 */
export default prefab(
  'MallView',
  wholeScreen,
  [comp(MallView), fillScreen()],
  roomPage({ title: 'mall_title.png', bar }, [
    node(
      'yeqian_left',
      { width: 180, y: 34 },
      [layout({ type: 'vertical', spacingY: 12, fitsContent: true }), toggleGroup(), align({ left: 0 })],
      [
        tab('bankrupt', 'bankrupt'),
        tab('specialgift', 'special'),
        tab('coin', 'coin'),
        tab('sycee', 'sycee'),
        // Has no page yet.
        node('exchange', { active: false }, [toggle()]),
      ],
    ),
    node('mainBox', { x: 90, y: -20, width: 1000, height: 600 }),
  ]),
  [nodeCoin, nodeSycee],
);
