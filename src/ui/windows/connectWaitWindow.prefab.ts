/*
 * Lays a shade below the plate; the line is named txtLab because WaitWindow binds it by that name.
 */
import { comp, prefab } from '../../engine/prefab';
import { fillScreen, shade, wholeScreen } from '../fullScreen';
import { ConnectWaitWindow } from './ConnectWaitWindow';
import { waitLine, waitPlate } from './waitPlate';

export default prefab(
  'connectWaitWindow',
  wholeScreen,
  [comp(ConnectWaitWindow), fillScreen()],
  [shade(), ...waitPlate(waitLine('txtLab'))],
);
