/*
 * Lays out the window for a new nickname: a single input over a cancel and a confirm button, side
 * by side with a gap of 40. It holds only the arrangement and the hint text; what the buttons do
 * lies in the attached ModifyNicknameView, so the node names should change only together with that
 * class.
 */
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { editBox } from '../../engine/widgets/EditBox';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ink } from '../../ui/ink';
import { paperWindow } from '../../ui/paperWindow';
import { textButton } from '../../ui/textButton';
import { ModifyNicknameView } from './ModifyNicknameView';

export default prefab(
  'modifyNicknameView',
  wholeScreen,
  [comp(ModifyNicknameView), fillScreen()],
  paperWindow({ width: 600, height: 400, title: 'modify_nickname_title.png' }, [
    node('edit_nickname', { y: 30, width: 480, height: 76 }, [
      sprite('ui_input.png', { type: 'sliced' }),
      editBox({
        placeholder: '请输入您的新昵称',
        fontSize: 28,
        textColor: ink.brown,
        placeholderColor: 0x8a6242,
      }),
    ]),
    textButton('btn_cancel', { x: -130, y: -110, width: 220, height: 80 }, 'blue', '取消'),
    textButton('btn_ok', { x: 130, y: -110, width: 220, height: 80 }, 'yellow', '确定'),
  ]),
);
