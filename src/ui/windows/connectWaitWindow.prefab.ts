import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { ConnectWaitWindow } from './ConnectWaitWindow';
import { fillScreen, wholeScreen } from './messageBox';
import { waitBox } from './waitBox';

export default prefab(
  'connectWaitWindow',
  wholeScreen,
  [comp(ConnectWaitWindow), inputBlocker(), fillScreen()],
  [node('mask', wholeScreen, [sprite('ui_mask.png', { type: 'sliced' }), fillScreen()]), ...waitBox()],
);
