/*
 * Sets up the window with the one child, `spine_dealer`, that `DealerView` looks up by name.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { Spine } from '../../../../ui/skeletons/Spine';
import { DealerView } from './DealerView';

export default prefab(
  'dealerview',
  { y: 130 },
  [comp(DealerView)],
  [node('spine_dealer', {}, [skeleton(), comp(Spine)])],
);
