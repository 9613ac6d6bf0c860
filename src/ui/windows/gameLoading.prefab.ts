import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { fillScreen, wholeScreen } from '../fullScreen';
import { ink } from '../ink';
import { GameLoading } from './GameLoading';
import { waitPlate } from './waitPlate';

export default prefab(
  'gameLoading',
  wholeScreen,
  [comp(GameLoading), inputBlocker(), fillScreen()],
  waitPlate(node('tip', { y: -66, color: ink.cream }, [label({ text: '加载中，请稍候...', fontSize: 26 })])),
);
