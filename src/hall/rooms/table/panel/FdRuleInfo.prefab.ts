/*
 * Puts the shared room board into a window of its own, for FdRoomRuleInfo to fill.
 */
import { comp, prefab } from '../../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { paperWindow } from '../../../../ui/paperWindow';
import { roomBoard } from '../board';
import { FdRoomRuleInfo } from './FdRoomRuleInfo';

/**
 * The slice leaves out the board's own paper, which has the window's size.
 */
export default prefab(
  'FdRuleInfo',
  wholeScreen,
  [comp(FdRoomRuleInfo), fillScreen()],
  paperWindow({ width: 560, height: 300, names: { shade: 'bgclose' } }, roomBoard.slice(1)),
);
