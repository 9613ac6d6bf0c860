import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { PokerGameScene } from '../../../table/flow/PokerGameScene';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import './GuandanPlayView';

export default prefab(
  'guandanScene',
  wholeScreen,
  [comp(PokerGameScene, { playView: 'GuandanPlayView' }), fillScreen()],
  [node('tableBackground', { ...wholeScreen, zIndex: -10 }, [sprite('guandan_jbc_bg.png'), fillScreen()])],
);
