/*
 * A picture flies to the target, then a skeleton plays there; SteppedEffect finds both by the
 * names `step1` and `step2`.
 */
import { comp, node, prefab } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { SteppedEffect } from './SteppedEffect';

export default prefab(
  'emotionEffectKissView_v2',
  {},
  [comp(SteppedEffect, { steps: [{}, { animation: 'animation', sound: 'kiss_e.mp3' }] })],
  [node('step1', {}, [sprite('emotion_kiss.png')]), node('step2', {}, [skeleton('emotion_kiss.json')])],
);
