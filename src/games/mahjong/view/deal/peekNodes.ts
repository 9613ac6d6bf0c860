import { comp, holder, type NodeSpec, node } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { Spine } from '../../../../ui/skeletons/Spine';

const spine = node('miyanAnim', {}, [skeleton(), comp(Spine)]);

/** Behind and before all tiles, for boards whose rules let the player feel his tile first. */
export const peekNodes: readonly NodeSpec[] = [
  holder('miyanback', { zIndex: -1 }, [spine]),
  holder('miyanfront', { zIndex: 1 }, [spine]),
];
