/*
 * Lays out a heap of coins with a plain and a video button below, which NewUserLoginPopupView
 * binds by name. The amount is fixed text that the view never writes.
 */
import { label } from '../../../engine/label';
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { textButton } from '../../../ui/textButton';
import { stageWindow } from '../stage';
import { videoButton } from '../videoButton';
import { NewUserLoginPopupView } from './NewUserLoginPopupView';

const outline = { color: 0xfff6dc, width: 9 };
/**
 * Keeps both buttons in one row: the left one ends at -190 + 130 = -60, the right one begins at
 * 146 - 190 = -44.
 */
const foot = { y: -208, height: 92 };

export default prefab(
  'activity_new_user_login',
  wholeScreen,
  [comp(NewUserLoginPopupView), fillScreen()],
  stageWindow(
    { title: 'new_user_login_title.png', ground: 'new_user_login_stage.png', names: { close: null } },
    [node('coins', { x: 130, y: 44 }, [sprite('act_heap.png')])],
    [
      node('labelNormal', { x: 130, y: -56, color: 0xa3241a }, [
        label({ text: '1000金币', fontSize: 48, bold: true, outline }),
      ]),
      textButton('btnNormal', { ...foot, x: -190, width: 260 }, 'blue', '领取'),
      videoButton('btnDouble', { ...foot, x: 146, width: 380 }, '双倍领取'),
    ],
  ),
);
