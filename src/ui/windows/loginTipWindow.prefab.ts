/*
 * The default message box, with the shop caption that loginTipWindow inherits.
 */
import { loginTipWindow } from './loginTipWindow';
import { messagePrefab } from './messagePrefab';

export default messagePrefab('loginTipWindow', loginTipWindow, { pictures: ['tipwindow_btn_chongzhi.png'] });
