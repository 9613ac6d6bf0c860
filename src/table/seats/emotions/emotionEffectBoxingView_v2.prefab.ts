/*
 * The fist's flight in `step1` and its burst in `step2`; BoxingEffect sets the steps itself at
 * each play.
 */
import { comp, node, prefab } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { BoxingEffect } from './BoxingEffect';

export default prefab(
  'emotionEffectBoxingView_v2',
  {},
  [comp(BoxingEffect)],
  [node('step1', {}, [skeleton('emotion_boxing.json')]), node('step2', {}, [skeleton('emotion_burst.json')])],
);
