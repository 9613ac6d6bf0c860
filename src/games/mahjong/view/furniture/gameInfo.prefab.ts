import { type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { align } from '../../../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';

const TOUCHED = 84;
const corner = (name: string, picture: string): NodeSpec =>
  node(
    name,
    { width: TOUCHED, height: TOUCHED },
    [button(), align({ left: 8, top: 8 })],
    [node('face', {}, [sprite(picture)])],
  );

/** The play view adds the component. */
export default prefab(
  'gameInfo',
  wholeScreen,
  [fillScreen()],
  [corner('btn_menu', 'mahjong_menu.png'), corner('btn_exit', 'mahjong_exit.png')],
);
