/*
 * Shows the level plaque: it springs up, the number drops onto it a little later, and all of it
 * fades together. cardNum hangs on plaque, so it shares the plaque's growth and shrinking.
 */
import { caption } from '../../draw/surface';
import { guandanLevels } from '../../pictures/guandan';
import { picture } from '../../recipe';
import { color } from '../../theme';
import { glow } from '../effects';
import type { Key } from '../motion';
import type { Skeleton } from '../rig';

/**
 * The fade begins here and ends at 1.92. cardNum writes out its own alpha keys, as it appears only
 * from 0.2, but uses GONE too.
 */
const GONE = 1.7;
/**
 * alpha is the strength held in between: 1 for the plaque, 0.35 for the light.
 */
const seen = (alpha = 1): Key[] => [
  [0, 0],
  [0.14, alpha, 'line'],
  [GONE, alpha],
  [GONE + 0.22, 0, 'line'],
];

/**
 * The words stand left of the middle, at 164 of 440, to leave room for cardNum on the right.
 */
const plaque = picture(
  'level_plaque.png',
  440,
  140,
  () => `
  <path d="M40 6H400L432 70L400 134H40L8 70Z" fill="${color.night}" opacity=".76"/><path d="M46 13H394L423 70L394 127H46L17 70Z" fill="none" stroke="${color.brass}" stroke-width="3"/>
  ${caption('本局打', 164, 70, { size: 58, fill: color.glow, spacing: 6 })}`,
);

/** Which level a hand is played at. Code puts the level into "cardNum". */
export const levelTip: Skeleton = {
  parts: {
    light: { picture: glow, zoom: 5, alpha: 0, isLight: true },
    plaque: { picture: plaque, alpha: 0 },
    cardNum: { on: 'plaque', x: 116, picture: guandanLevels[0]!, alpha: 0 },
  },
  animations: {
    start: {
      moves: {
        light: { alpha: seen(0.35) },
        plaque: {
          size: [
            [0, 0.5],
            [0.28, 1, 'over'],
            [GONE, 1],
            [GONE + 0.22, 0.8, 'in'],
          ],
          alpha: seen(),
        },
        cardNum: {
          size: [
            [0, 2.2],
            [0.2, 2.2],
            [0.42, 0.9, 'in'],
            [0.56, 1, 'soft'],
          ],
          alpha: [
            [0, 0],
            [0.2, 0],
            [0.32, 1, 'line'],
            [GONE, 1],
            [GONE + 0.22, 0, 'line'],
          ],
        },
      },
    },
  },
};
