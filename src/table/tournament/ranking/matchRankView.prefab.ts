/*
 * Builds the full-screen ranking window: a shade, a panel that stops input, the match name, the
 * player's own line and a scrolling list. The own line and the list's rows both come from
 * `rankLine` and carry `MatchRankItem`, so they share child names and positions. The headings read
 * `columns` as well, so a column moved there moves heading, own line and rows together.
 */
import { label } from '../../../engine/label';
import { asset, comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { inputBlocker } from '../../../engine/widgets/InputBlocker';
import { fillScreen, shade, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { GridLayerListView } from '../../../ui/lists/GridLayerListView';
import { cross } from '../../../ui/paperWindow';
import { scrollList } from '../../../ui/scrollArea';
import { MatchRankItem } from './MatchRankItem';
import { MatchRankView } from './MatchRankView';
import { columns, rankLine } from './rankLine';
import { statusPictures } from './statusPicture';

/**
 * The anchor has to match the one `rankLine` gives the column, or heading and values drift apart:
 * 0 for the name, 1 for the score, the middle for the others.
 */
const heading = (text: string, x: number, anchorX = 0.5): NodeSpec =>
  node(`head_${text}`, { x, y: 228, anchorX, color: ink.brown }, [label({ text, fontSize: 20 })]);

/**
 * The status badges are empty sprites, so no node names their pictures; they're listed as the last
 * argument instead.
 */
export default prefab(
  'matchRankView',
  wholeScreen,
  [comp(MatchRankView), fillScreen()],
  [
    shade(),
    holder('content', {}, [
      node('panel', { width: 940, height: 656 }, [
        sprite('ui_panel.png', { type: 'sliced' }),
        inputBlocker(),
      ]),
      node('lbl_match_name', { x: -420, y: 268, anchorX: 0, width: 560, height: 44, color: ink.brown }, [
        label({ fontSize: 34, bold: true, align: 'left', overflow: 'shrink', wrap: false }),
      ]),
      node('lbl_rank_title', { x: 236, y: 268, anchorX: 0, color: ink.brown }, [
        label({ text: '我的名次', fontSize: 24 }),
      ]),
      node('lbl_rank', { x: 342, y: 269, anchorX: 0, width: 84, height: 48, color: ink.rust }, [
        label({ fontSize: 38, bold: true, align: 'left', overflow: 'shrink', wrap: false }),
      ]),
      node(
        'self',
        { y: 172 },
        [comp(MatchRankItem)],
        [
          node('bg', { width: 880, height: 76 }, [sprite('ui_tab_off.png', { type: 'sliced' })]),
          ...rankLine(ink.lamp),
        ],
      ),
      heading('名次', columns.rank),
      heading('昵称', columns.name, 0),
      heading('积分', columns.score, 1),
      heading('状态', columns.status),
      scrollList(
        'scrollView',
        { y: -85, width: 880, height: 420 },
        comp(GridLayerListView, { prefab: asset('prefab', 'matchRankItem.prefab'), spaceX: 0, spaceY: 0 }),
      ),
      cross('close', 462, 312),
    ]),
  ],
  statusPictures,
);
