/*
 * A message box 780 wide, with its own pictures for the title and both captions.
 */
import { ConnectFailWindow } from './ConnectFailWindow';
import { messagePrefab } from './messagePrefab';

export default messagePrefab('connectFailWindow', ConnectFailWindow, {
  width: 780,
  title: 'login_common_lost_title.png',
  ok: 'login_common_btn_retry.png',
  cancel: 'login_common_btn_quit.png',
});
