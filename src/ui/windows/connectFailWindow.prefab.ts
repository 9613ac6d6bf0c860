import { comp, prefab } from '../../engine/prefab';
import { ConnectFailWindow } from './ConnectFailWindow';
import { fillScreen, messageBox, shortMessage, wholeScreen } from './messageBox';

export default prefab(
  'connectFailWindow',
  wholeScreen,
  [comp(ConnectFailWindow), fillScreen()],
  messageBox({
    width: 780,
    message: shortMessage(680),
    ok: 'login_common_btn_retry.png',
    cancel: 'login_common_btn_quit.png',
  }),
);
