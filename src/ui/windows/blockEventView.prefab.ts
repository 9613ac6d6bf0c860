import { comp, prefab } from '../../engine/prefab';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { BlockEventView } from './BlockEventView';
import { fillScreen, wholeScreen } from './messageBox';

export default prefab('blockEventView', wholeScreen, [comp(BlockEventView), inputBlocker(), fillScreen()]);
