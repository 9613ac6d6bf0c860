/*
 * Puts together the prefab of the screen for making friend rooms: three tabs for rule pages, a
 * door to mahjong, and the three rule prefabs. Its box for rules starts empty.
 */
import { comp } from '../../../engine/prefab';
import { createPage, gameDoor, gameTab } from './createPage';
import { FdCreateView } from './FdCreateView';
import fdGDCreatePanelItem from './FdGDCreatePanelItem.prefab';
import fdJDLordCreatePanelItem from './FdJDLordCreatePanelItem.prefab';
import fdRFCreatePanelItem from './FdRFCreatePanelItem.prefab';

export default createPage(
  'FdCreatePanel',
  comp(FdCreateView),
  [
    gameTab('btn_jdd', 'ddz'),
    gameTab('btn_pdk', 'runfast'),
    gameTab('btn_gd', 'guandan'),
    gameDoor('btn_mj', 'mahjong'),
  ],
  [],
  [fdJDLordCreatePanelItem, fdRFCreatePanelItem, fdGDCreatePanelItem],
);
