import { PAPER, smallPrint } from '../../channels/login/smallPrint';
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { AdaptBgCompPre } from './AdaptBgCompPre';
import { Splash } from './Splash';

/** The login scene destroys "splash": what stands beside it would stay on screen for good. */
export default prefab(
  'splash',
  wholeScreen,
  [comp(Splash), fillScreen()],
  [
    node('bg', wholeScreen, [sprite('resources_bg.jpg'), comp(AdaptBgCompPre)]),
    node('lb_info', { y: -235, color: PAPER }, [label({ text: '正在加载资源...', fontSize: 26 })]),
    ...smallPrint,
  ],
);
