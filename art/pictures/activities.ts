import { drawLitCard, drawSeal, filmSign } from '../draw/litCard';
import { corners } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { finger } from './match';

/** What the windows of several activities show. */
export const activityPictures: Recipe[] = [
  // The seal over what has been taken.
  picture('act_seal.png', 132, 76, () => `<g transform="translate(66 38)">${drawSeal('已领取')}</g>`),
  // Before the words of a button that plays a video.
  picture('act_film.png', 44, 32, () => filmSign),
  finger('act_finger.png', 80),
  // Through a price that holds no longer.
  picture('act_line.png', 16, 3, () => `<rect width="16" height="3" fill="${color.cinnabar}"/>`),
  picture('act_card.png', 90, 160, () => drawLitCard(90, 160, ['#fff3d6', '#ecca8e']), corners(32)),
  picture(
    'act_bar_back.png',
    40,
    22,
    () => '<rect width="40" height="22" rx="11" fill="#d9bd90"/>',
    [16, 0, 16, 0],
  ),
];
