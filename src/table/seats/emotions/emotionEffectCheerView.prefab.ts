/*
 * A picture flies to the target as `step1`, whose step has no animation; then `step2` plays its
 * skeleton there with the sound.
 */
import { comp, node, prefab } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { SteppedEffect } from './SteppedEffect';

export default prefab(
  'emotionEffectCheerView',
  {},
  [comp(SteppedEffect, { steps: [{}, { animation: 'animation', sound: 'cheer_s.mp3' }] })],
  [
    node('step1', {}, [sprite('emotion_cheer.png')]),
    node('step2', { scale: 0.74 }, [skeleton('emotion_cheer.json')]),
  ],
);
