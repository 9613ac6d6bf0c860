import { comp, prefab } from '../../engine/prefab';
import { fillScreen, messageBox, shortMessage, wholeScreen } from './messageBox';
import { TipsWindow } from './TipsWindow';

export default prefab(
  'tipWindow',
  wholeScreen,
  [comp(TipsWindow), fillScreen()],
  messageBox({ width: 640, message: shortMessage(540) }),
);
