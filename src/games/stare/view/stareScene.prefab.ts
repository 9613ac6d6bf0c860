import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { PokerGameScene } from '../../../table/flow/PokerGameScene';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';

export default prefab(
  'stareScene',
  wholeScreen,
  [comp(PokerGameScene, { playView: 'StarePlayView' }), fillScreen()],
  [node('tableBackground', { ...wholeScreen, zIndex: -10 }, [sprite('starepoker_bg.jpg'), fillScreen()])],
);
