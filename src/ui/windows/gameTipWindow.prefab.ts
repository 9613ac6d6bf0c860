import { comp, prefab } from '../../engine/prefab';
import { gameTipsWindow } from './gameTipsWindow';
import { fillScreen, messageBox, shortMessage, wholeScreen } from './messageBox';

export default prefab(
  'gameTipWindow',
  wholeScreen,
  [comp(gameTipsWindow), fillScreen()],
  messageBox({ width: 640, message: shortMessage(540) }),
  ['tipwindow_btn_chongzhi.png'],
);
