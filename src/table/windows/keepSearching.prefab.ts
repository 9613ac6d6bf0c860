/*
 * Sets out the question of `KeepSearchingView`: confirming returns to the lobby, cancelling waits
 * on, and the latter is the wanted answer.
 */
import { comp, prefab } from '../../engine/prefab';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { KeepSearchingView } from './KeepSearchingView';
import { questionNodes } from './question';

export default prefab(
  'keepSearching',
  wholeScreen,
  [comp(KeepSearchingView), fillScreen()],
  questionNodes({
    text: '正在为您寻找对手，继续等待吗？',
    confirm: '返回大厅',
    cancel: '继续等待',
    wanted: 'cancel',
  }),
);
