import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { PokerGameScene } from '../../../table/flow/PokerGameScene';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import './RunfastPlayView';

export default prefab(
  'runfastScene',
  wholeScreen,
  [comp(PokerGameScene, { playView: 'RunfastPlayView' }), fillScreen()],
  [node('tableBackground', { ...wholeScreen, zIndex: -10 }, [sprite('runfast_bg_zyz_1.jpg'), fillScreen()])],
);
