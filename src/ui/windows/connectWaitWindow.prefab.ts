import { comp, prefab } from '../../engine/prefab';
import { fillScreen, shade, wholeScreen } from '../fullScreen';
import { ConnectWaitWindow } from './ConnectWaitWindow';
import { waitBox } from './waitBox';

export default prefab(
  'connectWaitWindow',
  wholeScreen,
  [comp(ConnectWaitWindow), fillScreen()],
  [shade(), ...waitBox()],
);
