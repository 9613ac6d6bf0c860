import { comp, prefab } from '../../engine/prefab';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { fillScreen, wholeScreen } from '../fullScreen';
import { LoadingWindow } from './LoadingWindow';
import { waitBox } from './waitBox';

export default prefab(
  'loadingWindow',
  wholeScreen,
  [comp(LoadingWindow), inputBlocker(), fillScreen()],
  waitBox(),
);
