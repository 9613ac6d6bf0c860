import { comp } from '../../../engine/prefab';
import { createPage, gameDoor, gameTab } from './createPage';
import { FdCreateView } from './FdCreateView';

export default createPage('FdCreatePanel', comp(FdCreateView), [
  gameTab('btn_jdd', 'ddz'),
  gameTab('btn_pdk', 'runfast'),
  gameTab('btn_gd', 'guandan'),
  gameDoor('btn_mj', 'mahjong'),
]);
