/*
 * Lays out the window in which games are picked: a titled paper with a scrolling grid whose cells
 * come from the small prefab above the window's own. FriendSelectGameView and FriendSelectGameItem
 * find their parts by the node names given here, so both sides have to change together.
 */
import { comp, prefab } from '../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { GridListView } from '../../../ui/lists/GridListView';
import { option } from '../../../ui/option';
import { paperWindow } from '../../../ui/paperWindow';
import { scrollList } from '../../../ui/scrollArea';
import { FriendSelectGameItem } from './FriendSelectGameItem';
import { FriendSelectGameView } from './FriendSelectGameView';

/** Three rows. */
const size = { width: 580, height: 240 };
/**
 * Two cells take 570 of the 580 in width, and three rows of 80 fill the 240 in height.
 */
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
    scrollList('ScrollView_item', { ...size, y: -36 }, comp(GridListView, { prefab: selectgameitem })),
  ]),
);
