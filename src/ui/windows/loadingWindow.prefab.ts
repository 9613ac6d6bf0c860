import { comp, prefab } from '../../engine/prefab';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { LoadingWindow } from './LoadingWindow';
import { fillScreen, wholeScreen } from './messageBox';
import { waitBox } from './waitBox';

export default prefab(
  'loadingWindow',
  wholeScreen,
  [comp(LoadingWindow), inputBlocker(), fillScreen()],
  waitBox(),
);
