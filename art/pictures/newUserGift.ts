/*
 * Describes the pictures of a gift for new players: two titles, a greeting, a stage with a mascot
 * and three prize cards. A prize card draws its frame and rays, then sets the given thing on them
 * and the words on the band below. The thing is moved to 85, 71, so it must be drawn around the
 * origin, as the two constants and the coin are.
 */
import { drawIcon } from '../draw/icons';
import { paint } from '../draw/paints';
import { caption } from '../draw/surface';
import { ribbonTitle } from '../draw/titles';
import { drawRays } from '../draw/treasures';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { stagePicture } from './welfare';

/** A prize on its card, 170 x 190, with its name below. */
const prize = (name: string, words: string, thing: string) =>
  picture(
    `new_user_gift_${name}.png`,
    170,
    190,
    () => `
    <rect x="1" y="4" width="168" height="186" rx="24" fill="${color.night}" opacity=".4"/><rect x="1" y="1" width="168" height="185" rx="24" fill="${paint.brass}"/><rect x="6" y="6" width="158" height="175" rx="19.5" fill="${paint.cream}"/>
    <path d="M6 138H164V161Q164 181 144 181H26Q6 181 6 161Z" fill="#7a3d20"/><g transform="translate(85 71)">${drawRays(62, 14, 0.7)}${thing}</g>${caption(words, 85, 159, { size: 26, fill: color.glow })}`,
  );

/**
 * Three ellipses make a table seen from above at a slant: the dark one lies 8 lower and shows as
 * the edge, and the jade one is smaller, which leaves a wooden rim.
 */
const table = `
  <ellipse cy="8" rx="58" ry="34" fill="${color.umber}"/><ellipse rx="58" ry="34" fill="${paint.wood}"/><ellipse rx="48" ry="26" fill="${paint.jade}"/>
  <rect x="-16" y="-12" width="13" height="18" rx="2" fill="#fff" transform="rotate(-12)"/><rect x="2" y="-12" width="13" height="18" rx="2" fill="#fff" transform="rotate(10)"/>`;

/**
 * The white card runs from -46 to 48, so its middle is at y = 1, and the diamond and the dot are
 * centred there too. The red field is inset by 5 on each side to leave a white border.
 */
const cardBack = `
  <g transform="rotate(-8)"><rect x="-34" y="-46" width="68" height="94" rx="10" fill="#fff"/><rect x="-29" y="-41" width="58" height="84" rx="7" fill="#a8322a"/>
  <path d="M0 -30L20 1L0 32L-20 1Z" fill="none" stroke="${color.lamp}" stroke-width="3"/><circle cy="1" r="8" fill="${color.lamp}"/></g>`;

export const newUserPictures: Recipe[] = [
  ribbonTitle('new_user_gift_title.png', '新手礼包'),
  ribbonTitle('new_user_login_title.png', '登录好礼'),
  picture('new_user_gift_welcome.png', 320, 52, () =>
    caption('欢迎来到牌室！', 160, 26, { size: 38, family: 'title', fill: '#c9410c' }),
  ),
  stagePicture('new_user_login_stage.png', 'cloud_dreamer', ['#ffe7ae', '#ee9a48']),
  prize('coins', 'x1000', drawIcon('coin', -44, -44, 88)),
  prize('table', '牌桌1天', table),
  prize('cards', '牌背1天', cardBack),
];
