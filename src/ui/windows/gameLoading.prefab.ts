/*
 * Blocks input across the screen and shows a plate whose text is fixed here, since GameLoading
 * sets none.
 */
import { comp, prefab } from '../../engine/prefab';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { fillScreen, wholeScreen } from '../fullScreen';
import { GameLoading } from './GameLoading';
import { waitLine, waitPlate } from './waitPlate';

export default prefab(
  'gameLoading',
  wholeScreen,
  [comp(GameLoading), inputBlocker(), fillScreen()],
  waitPlate(waitLine('tip', '加载中，请稍候...')),
);
