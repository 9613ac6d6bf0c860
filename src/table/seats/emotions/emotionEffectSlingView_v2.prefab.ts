import { comp, node, prefab } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { SteppedEffect } from './SteppedEffect';

/** The slingshot is drawn at the sender, an egg flies and splashes at the target. */
const steps = [
  { animation: 'animation', sound: 'sling_s.mp3' },
  {},
  { animation: 'animation', sound: 'sling_e.mp3' },
];

export default prefab(
  'emotionEffectSlingView_v2',
  {},
  [comp(SteppedEffect, { steps, aimX: 50, aimY: 60 })],
  [
    node('step1', {}, [skeleton('emotion_sling.json')]),
    node('step2', {}, [sprite('emotion_egg.png')]),
    node('step3', {}, [skeleton('emotion_splash.json')]),
  ],
);
