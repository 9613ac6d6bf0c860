import { ConnectFailWindow } from './ConnectFailWindow';
import { messagePrefab } from './messagePrefab';

export default messagePrefab('connectFailWindow', ConnectFailWindow, {
  width: 780,
  ok: 'login_common_btn_retry.png',
  cancel: 'login_common_btn_quit.png',
});
