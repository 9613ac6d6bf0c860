/*
 * Lays out the full-screen window that tells of a newly begun match, with going there as the
 * yellow answer on the right.
 */
import { comp, prefab } from '../../engine/prefab';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { questionNodes } from './question';
import { SwitchMatchView } from './SwitchMatchView';

export default prefab(
  'switchMatch',
  wholeScreen,
  [comp(SwitchMatchView), fillScreen()],
  questionNodes({
    text: '您有新的比赛已经开始',
    confirm: '进入新比赛',
    cancel: '留在本桌',
    wanted: 'confirm',
  }),
);
