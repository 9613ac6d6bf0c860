import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { align } from '../../../engine/widgets/Widget';
import { PokerGameScene } from '../../../table/flow/PokerGameScene';

const WHOLE = { left: 0, right: 0, top: 0, bottom: 0 };

export default prefab(
  'ddzScene',
  { width: 1280, height: 720 },
  [comp(PokerGameScene, { playView: 'DdzJdPlayView', waitView: 'FdRoomView.prefab' })],
  [
    node('tableBackground', { width: 1280, height: 720, zIndex: -10 }, [
      sprite('bg_zyz_1.jpg'),
      align(WHOLE),
    ]),
  ],
);
