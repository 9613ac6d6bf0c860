/*
 * Three skeletons that LashEffect starts together, each found by its name: `dash` crosses the
 * table, the others play at the target.
 */
import { comp, node, prefab } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { LashEffect } from './LashEffect';

export default prefab(
  'emotionEffectLashView',
  {},
  [comp(LashEffect)],
  [
    node('dash', {}, [skeleton('emotion_lash_dash.json')]),
    node('lash', {}, [skeleton('emotion_lash_blow.json')]),
    node('out', {}, [skeleton('emotion_lash_return.json')]),
  ],
);
