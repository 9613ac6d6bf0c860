/*
 * Lays out the question that FdRoomDialog asks, a text over two buttons. The script finds tip,
 * cancelBtn and commitBtn by these names, so a rename has to be made in both.
 */
import { comp, prefab } from '../../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { messageText } from '../../../../ui/messageText';
import { paperWindow } from '../../../../ui/paperWindow';
import { textButton } from '../../../../ui/textButton';
import { FdRoomDialog } from './FdRoomDialog';

/**
 * At -160 and 160, each 240 wide, the buttons leave a gap of 80 between them.
 */
const answer = (x: number) => ({ x, y: -118, width: 240, height: 84 });

export default prefab(
  'FdRoomDialog',
  wholeScreen,
  [comp(FdRoomDialog), fillScreen()],
  paperWindow({ width: 680, height: 400, title: 'login_common_tishiTitle.png', names: { close: null } }, [
    messageText('tip', { y: 22, width: 580, height: 140 }),
    textButton('cancelBtn', answer(-160), 'blue', '取消'),
    textButton('commitBtn', answer(160), 'yellow', '确定'),
  ]),
);
