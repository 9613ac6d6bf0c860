import { label } from '../../../../engine/label';
import { comp, node, prefab } from '../../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { paperWindow } from '../../../../ui/paperWindow';
import { textButton } from '../../../../ui/textButton';
import { FdRoomDialog } from './FdRoomDialog';

const answer = (x: number) => ({ x, y: -118, width: 240, height: 84 });

export default prefab(
  'FdRoomDialog',
  wholeScreen,
  [comp(FdRoomDialog), fillScreen()],
  paperWindow({ width: 680, height: 400, title: 'login_common_tishiTitle.png', names: { close: null } }, [
    node('tip', { y: 22, width: 580, height: 120, color: ink.brown }, [
      label({ fontSize: 28, lineHeight: 44, bold: true, overflow: 'shrink' }),
    ]),
    textButton('cancelBtn', answer(-160), 'blue', '取消'),
    textButton('commitBtn', answer(160), 'yellow', '确定'),
  ]),
);
