/*
 * Pairs the popup's component with the one skeleton node it looks up by name when enabled.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { Spine } from '../../../../ui/skeletons/Spine';
import { XuezhanSpine } from './XuezhanSpine';

export default prefab(
  'xuezhanspine',
  {},
  [comp(XuezhanSpine)],
  [node('spine_xuezhan', {}, [skeleton(), comp(Spine)])],
);
