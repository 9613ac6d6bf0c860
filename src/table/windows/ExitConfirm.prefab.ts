/*
 * Lays out a full-screen question whose wanted answer is to stay, with `ExitConfirm` on its root.
 */
import { comp, prefab } from '../../engine/prefab';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { ExitConfirm } from './ExitConfirm';
import { questionNodes } from './question';

export default prefab(
  'ExitConfirm',
  wholeScreen,
  [comp(ExitConfirm), fillScreen()],
  questionNodes({ confirm: '离开', cancel: '继续游戏', wanted: 'cancel' }),
);
