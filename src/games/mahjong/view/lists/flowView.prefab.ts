/*
 * Builds the window with the score movements: a row of tabs for the players, the scrolling list
 * below it, and a foot with the base score and the sum. MajhongFlowview finds the parts by their
 * paths, so a renamed or moved node must be changed there too. The shade is named mask because a
 * tap on that name closes the view.
 */
import { Side } from '../../../../core/defs/MahjongDef';
import { label } from '../../../../engine/label';
import { asset, comp, holder, type NodeFields, node, prefab } from '../../../../engine/prefab';
import { layout } from '../../../../engine/widgets/Layout';
import { toggleGroup } from '../../../../engine/widgets/ToggleGroup';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { GridListView } from '../../../../ui/lists/GridListView';
import { paperWindow } from '../../../../ui/paperWindow';
import { scrollList } from '../../../../ui/scrollArea';
import { tabToggle } from '../../../../ui/tabs';
import { sideNames } from './flowText';
import { MajhongFlowview } from './MahjongFlowview';

/**
 * The given fields come after the brown and can replace it, as the sum does with rust. Labels
 * without words are filled by the view.
 */
const text = (name: string, fields: NodeFields, words = '') =>
  node(name, { color: ink.brown, ...fields }, [label({ text: words, fontSize: 27, bold: true })]);

/**
 * The view takes the position of a tab as its side, so this order must follow the numbers of Side.
 * With the own side at 3, its tab comes last and is named toggle4.
 */
const tabs = [Side.SIDE_LEFT, Side.SIDE_OPPOSITE, Side.SIDE_RIGHT, Side.SIDE_BOTTOM] as const;

export default prefab(
  'flowView',
  wholeScreen,
  [comp(MajhongFlowview), fillScreen()],
  paperWindow({ width: 880, height: 600, title: 'mahjong_flow_title.png', names: { shade: 'mask' } }, [
    holder('layout', { y: 164 }, [
      node(
        'toggleContainer',
        { height: 64 },
        [toggleGroup(), layout({ spacingX: 12, fitsContent: true })],
        tabs.map((side) =>
          tabToggle(
            `toggle${side + 1}`,
            { width: 160, height: 64 },
            `${sideNames[side]}家`,
            side === Side.SIDE_BOTTOM,
          ),
        ),
      ),
    ]),
    holder('contentdj', {}, [
      scrollList(
        'sview',
        { y: -36, width: 780, height: 312 },
        comp(GridListView, { prefab: asset('prefab', 'flowItem.prefab'), spaceY: 6 }),
      ),
      text('none', { y: -20, opacity: 170 }, '本局还没有输赢'),
      holder('text_item', { y: -226 }, [
        holder('node_di', { x: -380 }, [
          text('text', { anchorX: 0 }, '底分:'),
          text('diScoreNum', { x: 76, anchorX: 0 }),
        ]),
        holder('node_total', { x: 330 }, [
          text('text', { x: -50, anchorX: 1 }, '本局输赢总和:'),
          text('totalScoreNum', { x: -40, anchorX: 0, color: ink.rust }),
        ]),
      ]),
    ]),
  ]),
);
