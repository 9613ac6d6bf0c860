/*
 * The default message box, listing the caption picture that guideStore asks for.
 */
import { gameTipsWindow } from './gameTipsWindow';
import { messagePrefab } from './messagePrefab';

export default messagePrefab('gameTipWindow', gameTipsWindow, { pictures: ['tipwindow_btn_chongzhi.png'] });
