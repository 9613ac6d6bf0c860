import { PAPER, smallPrint } from '../../channels/login/smallPrint';
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { align } from '../../engine/widgets/Widget';
import { AdaptBgCompPre } from './AdaptBgCompPre';
import { Splash } from './Splash';

/** The login scene destroys "splash": what stands beside it would stay on screen for good. */
export default prefab(
  'splash',
  { width: 1280, height: 720 },
  [comp(Splash), align({ left: 0, right: 0, top: 0, bottom: 0 })],
  [
    node('bg', { width: 1280, height: 720 }, [sprite('resources_bg.jpg'), comp(AdaptBgCompPre)]),
    node('lb_info', { y: -235, color: PAPER }, [label({ text: '正在加载资源...', fontSize: 26 })]),
    ...smallPrint,
  ],
);
