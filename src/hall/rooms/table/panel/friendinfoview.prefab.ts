/*
 * Puts the shared room board into a window that FdInfoView fills.
 */
import { comp, prefab } from '../../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { paperWindow } from '../../../../ui/paperWindow';
import { roomBoard } from '../board';
import { FdInfoView } from './FdInfoView';

/**
 * Only the paper is sliced off; the four lines that writeBoard looks up by name come after it.
 */
export default prefab(
  'friendinfoview',
  wholeScreen,
  [comp(FdInfoView), fillScreen()],
  paperWindow({ width: 560, height: 300, names: { shade: 'bgclose' } }, roomBoard.slice(1)),
);
