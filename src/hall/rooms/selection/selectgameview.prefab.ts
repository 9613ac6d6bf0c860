import { comp, node, prefab } from '../../../engine/prefab';
import { mask } from '../../../engine/widgets/Mask';
import { scrollView } from '../../../engine/widgets/ScrollView';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { GridListView } from '../../../ui/lists/GridListView';
import { option } from '../../../ui/option';
import { paperWindow } from '../../../ui/paperWindow';
import { FriendSelectGameItem } from './FriendSelectGameItem';
import { FriendSelectGameView } from './FriendSelectGameView';

/** Three rows. */
const size = { width: 580, height: 240 };
const cell = { width: 285, height: 80 };
const selectgameitem = prefab(
  'selectgameitem',
  cell,
  [comp(FriendSelectGameItem)],
  [option('game', { ...cell, x: 26 - cell.width / 2 }, '', 'box')],
);

export default prefab(
  'selectgameview',
  wholeScreen,
  [comp(FriendSelectGameView), fillScreen()],
  paperWindow({ width: 700, height: 400, title: 'selectgame_title.png', names: { shade: 'bgclose' } }, [
    node(
      'ScrollView_item',
      { ...size, y: -36 },
      [scrollView(), comp(GridListView, { prefab: selectgameitem })],
      [node('view', size, [mask()], [node('content', { ...size, y: size.height / 2, anchorY: 1 })])],
    ),
  ]),
);
