import { comp, prefab } from '../../engine/prefab';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { questionNodes } from './question';
import { SwitchMatchView } from './SwitchMatchView';

export default prefab(
  'switchMatch',
  wholeScreen,
  [comp(SwitchMatchView), fillScreen()],
  questionNodes('进入新比赛', '留在本桌', '您有新的比赛已经开始'),
);
