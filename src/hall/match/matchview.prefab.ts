/*
 * Lays out the match list screen: a bar on top, tabs for three zones on the left, the scrolling
 * cards beside them and the nodes that guide a new player. The list is filled at run time by
 * GridListView, with product_item as its card, while MatchPages gets the page dots by their path.
 * Notices and guides begin inactive and wait for code to show them.
 */
import { label } from '../../engine/label';
import { asset, comp, holder, type NodeSpec, node, prefab, ref } from '../../engine/prefab';
import { skeleton } from '../../engine/skeleton';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { layout } from '../../engine/widgets/Layout';
import { mask } from '../../engine/widgets/Mask';
import { scrollView } from '../../engine/widgets/ScrollView';
import { toggleGroup } from '../../engine/widgets/ToggleGroup';
import { align } from '../../engine/widgets/Widget';
import { insideNotch } from '../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { GridListView } from '../../ui/lists/GridListView';
import { backdrop, topBar } from '../../ui/room';
import { edgeTab } from '../../ui/tabs';
import { purse } from '../purse';
import { MatchPages } from './MatchPages';
import { MatchView } from './MatchView';

/**
 * A function, so that each node gets an align of its own. The list's frame, the list and its view
 * all use it and so stretch together with mainBox.
 */
const fillWidth = () => align({ left: 0, right: 0 });

/**
 * Close, title and help follow one another in a layout from the left. The two purses are placed
 * from the right edge instead, at 238 and 20, which leaves 218 for the yuanbao purse and the gap
 * before the next.
 */
const topNode = topBar([
  node(
    'layout',
    { anchorX: 0, width: 600, height: 72 },
    [layout({ spacingX: 16 }), ...insideNotch({ left: 18, centerY: 2 })],
    [
      node('close', {}, [sprite('ui_back.png'), button()]),
      node('lbl_gametitle', { color: ink.glow }, [label({ fontSize: 36, bold: true })]),
      node('btnHelp', { width: 72, height: 72 }, [button()], [node('face', {}, [sprite('ui_help.png')])]),
    ],
  ),
  purse('gold', {}, { picture: 'gold', amount: 'lblgoldAmount', add: 'btnAdd' }, [
    ...insideNotch({ right: 238, centerY: 2 }),
  ]),
  purse('yuanbao', {}, { picture: 'yuanbao', amount: 'lblybAmount', add: 'btnAdd' }, [
    ...insideNotch({ right: 20, centerY: 2 }),
  ]),
]);

/**
 * The name serves for both node and picture: 'jbc' gives toggle_jbc and match_toggle_jbc.
 */
const zone = (name: string) => edgeTab(`toggle_${name}`, `match_toggle_${name}`, [], 160);

/**
 * The child `select` lies on the plain dot and marks the page that is shown. x counts from the
 * middle of the indicator, so -14 and 14 put the two dots 28 apart.
 */
const dot = (name: string, x: number) =>
  node(
    name,
    { x },
    [sprite('cm_productview_slide_2.png')],
    [node('select', {}, [sprite('cm_productview_slide_1.png')])],
  );

/** The cards as large as the room between the bars allows. */
const CARD_SCALE = 1.15;

/** Lower than two cards, so that they stand in one row. */
const listSize = { width: 1114, height: 440 };

/**
 * A card is 420 high and fits the 440 here, where two rows would need 840. Scaled by 1.15 the list
 * is 506 high, still within the 560 of mainBox. The ref is a path from the root: renaming or
 * moving pageindicator, mainBox or content means changing it as well.
 */
const list: NodeSpec = node(
  'list',
  listSize,
  [
    scrollView({ horizontal: true, vertical: false }),
    comp(GridListView, { prefab: asset('prefab', 'product_item.prefab') }),
    comp(MatchPages, { indicator: ref('/content/mainBox/pageindicator') }),
    fillWidth(),
  ],
  [node('view', listSize, [mask(), fillWidth()], [node('content', listSize)])],
);

/**
 * mainBox starts at 174, which is 14 beyond the 160 of left_bar. The guidemask has the scale of
 * the cards and is 284 by 436 before scaling, so it stands out 8 on each side of a card of 268 by
 * 420.
 */
export default prefab(
  'matchview',
  wholeScreen,
  [comp(MatchView), fillScreen()],
  [
    backdrop,
    topNode,
    node('content', wholeScreen, insideNotch(), [
      node(
        'left_bar',
        { width: 160, height: 284, y: 34 },
        [layout({ type: 'vertical', spacingY: 16 }), toggleGroup(), align({ left: 0 })],
        [zone('jbc'), zone('bsc'), zone('dds')],
      ),
      node(
        'mainBox',
        { width: 1114, height: 560 },
        [align({ left: 174, right: 0, centerY: -36 })],
        [
          node('listbg', { ...listSize, scale: CARD_SCALE }, [fillWidth()], [list]),
          node(
            'none',
            { width: 280, height: 76, active: false },
            [sprite('ui_toast.png', { type: 'sliced' })],
            [node('words', { color: ink.glow }, [label({ text: '暂无场次', fontSize: 32 })])],
          ),
          holder('pageindicator', { y: -266, active: false }, [
            dot('indicator1', -14),
            dot('indicator2', 14),
          ]),
        ],
      ),
    ]),
    node('guidemask', { width: 284, height: 436, scale: CARD_SCALE, active: false }, [
      sprite('match_guidemask.png', { type: 'sliced' }),
    ]),
    node('guidefinger', { scale: 1.4, active: false }, [sprite('match_guidefinger.png')]),
    node('click', {}, [skeleton('match_click.json', { defaultAnimation: 'click', isCalm: true })]),
  ],
);
