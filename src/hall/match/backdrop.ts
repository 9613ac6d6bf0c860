import { comp, type NodeSpec, node } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { inputBlocker } from '../../engine/widgets/InputBlocker';
import { align } from '../../engine/widgets/Widget';
import { AdaptBgComp } from '../../ui/adapt/AdaptBgComp';
import { wholeScreen } from '../../ui/fullScreen';

// What the match list and the sign-up screen share.

/** A room with lanterns. It grows upwards, so that on wide screens no lantern shows half below the bar. */
export const backdrop: NodeSpec = node('bg', { ...wholeScreen, anchorY: 0, y: -360 }, [
  sprite('hall_common_bg.jpg'),
  inputBlocker(),
  comp(AdaptBgComp),
  align({ bottom: 0 }),
]);

export const topBar = (children: readonly NodeSpec[] = []): NodeSpec =>
  node(
    'topNode',
    { y: 322, width: 1280, height: 76 },
    [sprite('match_topNode.png', { type: 'sliced' }), align({ left: 0, right: 0, top: 0 })],
    children,
  );
