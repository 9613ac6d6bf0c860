/*
 * A view over the whole screen without a picture of its own, there to hold the input blocker.
 */
import { comp, prefab } from '../../engine/prefab';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { fillScreen, wholeScreen } from '../fullScreen';
import { BlockEventView } from './BlockEventView';

export default prefab('blockEventView', wholeScreen, [comp(BlockEventView), inputBlocker(), fillScreen()]);
