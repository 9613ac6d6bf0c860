import { comp, type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { Wall } from '../../engine/wall';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { align } from '../../engine/widgets/Widget';
import { AdaptBgComp } from '../../ui/adapt/AdaptBgComp';
import { tallScreen } from '../../ui/fullScreen';

const drape = { width: 120, height: 770, anchorY: 0 };
const FLOOR = -290;

/** The hall in which tournaments are played; what is given stands between its wall and the curtains. */
export const tournamentHall = (between: readonly NodeSpec[] = []): NodeSpec[] => [
  node('hall', tallScreen, [sprite('tournament_hall.jpg'), comp(Wall), inputBlocker(), comp(AdaptBgComp)]),
  ...between,
  // Their feet stand on the floor; a square window shows more of their upper ends.
  node('drapeLeft', { ...drape, y: FLOOR }, [sprite('tournament_drape.png'), align({ left: 0 })]),
  node(
    'drapeRight',
    { ...drape, y: FLOOR, width: 0, anchorX: 0 },
    [align({ right: 0 })],
    [node('drape', { ...drape, anchorX: 0, scaleX: -1 }, [sprite('tournament_drape.png')])],
  ),
  node('valance', { width: 1280, height: 56 }, [
    sprite('tournament_valance.png'),
    align({ left: 0, right: 0, top: 0 }),
  ]),
];
