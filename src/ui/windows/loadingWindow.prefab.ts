/*
 * Blocks input without a shade; the line txtLab starts without a text and gets one when WaitWindow
 * is enabled.
 */
import { comp, prefab } from '../../engine/prefab';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { fillScreen, wholeScreen } from '../fullScreen';
import { LoadingWindow } from './LoadingWindow';
import { waitLine, waitPlate } from './waitPlate';

export default prefab(
  'loadingWindow',
  wholeScreen,
  [comp(LoadingWindow), inputBlocker(), fillScreen()],
  waitPlate(waitLine('txtLab')),
);
