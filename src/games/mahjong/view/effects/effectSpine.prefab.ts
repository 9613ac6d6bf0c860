import { comp, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { Spine } from '../../../../ui/skeletons/Spine';

/** Any skeleton that plays over the table. */
export default prefab('effectSpine', {}, [skeleton(), comp(Spine)]);
