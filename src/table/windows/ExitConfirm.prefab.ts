import { comp, prefab } from '../../engine/prefab';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ExitConfirm } from './ExitConfirm';
import { questionNodes } from './question';

export default prefab(
  'ExitConfirm',
  wholeScreen,
  [comp(ExitConfirm), fillScreen()],
  questionNodes('离开', '继续游戏'),
);
