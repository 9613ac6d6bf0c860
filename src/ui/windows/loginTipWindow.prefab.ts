import { comp, prefab } from '../../engine/prefab';
import { loginTipWindow } from './loginTipWindow';
import { fillScreen, messageBox, shortMessage, wholeScreen } from './messageBox';

export default prefab(
  'loginTipWindow',
  wholeScreen,
  [comp(loginTipWindow), fillScreen()],
  messageBox({ width: 640, message: shortMessage(540) }),
  ['tipwindow_btn_chongzhi.png'],
);
