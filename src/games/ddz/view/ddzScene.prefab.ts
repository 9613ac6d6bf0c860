import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { PokerGameScene } from '../../../table/flow/PokerGameScene';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';

export default prefab(
  'ddzScene',
  wholeScreen,
  [comp(PokerGameScene, { playView: 'DdzJdPlayView' }), fillScreen()],
  [node('tableBackground', { ...wholeScreen, zIndex: -10 }, [sprite('bg_zyz_1.jpg'), fillScreen()])],
);
