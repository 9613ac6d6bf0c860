/*
 * Describes the pictures that end a hand or surround it: ribbons, guests, light and dark grounds,
 * fonts for gains and losses, waiting signs, and the steps and tray of a signup. Local helpers
 * draw what repeats with other words or colours, and the lists call them. Many pieces are layered
 * by paint order, with shadow first and the lit edge or words last, so moving a shape within its
 * markup can hide it. Several are made to lie around or under another piece, so their sizes depend
 * on it.
 */
import { figureFont } from '../draw/figures';
import { drawIcon } from '../draw/icons';
import { type Mascot, mascots } from '../draw/mascots';
import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { caption } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color, radius } from '../theme';
import { wordButton } from './ddz';
import { roundButton } from './kit';

/**
 * The arrow's points run from -7 to 5 and from -11 to 11, around the origin and not from a corner.
 */
export const commonResult: Recipe[] = [
  roundButton('common_result_btn_back.png', 90, '<path d="M5 -11L-7 0L5 11"/>'),
];

/** A ribbon with a word on it. */
const ribbon = (name: string, word: string, [light, cloth, fold]: string[], spacing = 28) =>
  picture(
    `landResult_ribbon_${name}.png`,
    640,
    170,
    () => `
    <defs><linearGradient id="cloth" x2="0" y2="1"><stop stop-color="${light}"/><stop offset=".55" stop-color="${cloth}"/><stop offset="1" stop-color="${fold}"/></linearGradient></defs>
    <path d="M6 62H112V158H6L36 110ZM634 62H528V158H634L604 110Z" fill="${fold}"/><path d="M18 70H104M18 150H104M536 70H622M536 150H622" stroke="${color.brass}" stroke-width="3"/>
    <path d="M70 134L112 158V134ZM570 134L528 158V134Z" fill="${color.night}"/>
    <path d="M66 34Q320 2 574 34V138Q320 106 66 138Z" fill="${color.night}" opacity=".35"/><path d="M66 28Q320 -4 574 28V132Q320 100 66 132Z" fill="url(#cloth)"/>
    <path d="M66 38Q320 6 574 38M66 122Q320 90 574 122" fill="none" stroke="${color.lamp}" stroke-width="3.5"/>
    ${caption(word, 320 + spacing / 2, 64, { size: 74, family: 'title', fill: paint.coin, outline: fold, outlineWidth: 11, spacing })}`,
  );

/** A guest who stands before the player, on his shadow. */
const guest = (name: string, mascot: Mascot) =>
  picture(
    `landResult_guest_${name}.png`,
    460,
    470,
    () =>
      `<ellipse cx="230" cy="440" rx="130" ry="20" fill="${color.night}" opacity=".4"/><g transform="translate(20) scale(2)">${mascots[mascot]()}</g>`,
  );

/**
 * The glow belongs to the continue button of 300 x 90: 22 on each side makes 344 x 134. Its 22
 * rectangles shrink by 1 at each step and their opacity climbs from 0.01 to 0.178, and since they
 * overlap, the light adds up towards the button. A change of the button's size must be made in the
 * glow too. A ribbon moves its word right by half the letter spacing, to 334 for 28 and to 324 for
 * 8. Guests double a mascot of 210 x 230, which fits 420 x 460 into the picture.
 */
export const coinResult: Recipe[] = [
  wordButton('landResult_btn_continue.png', 300, 90, 'yellow', '再来一局', 38),
  ribbon('win', '胜利', ['#f0684c', color.cinnabar, '#8e2118']),
  ribbon('lose', '惜败', ['#7f95b8', '#4d6488', '#2b3a58']),
  ribbon('over', '本局结束', ['#4bb396', color.jade, color.jadeDark], 8),
  guest('win', 'trophy_sprinter'),
  guest('lose', 'tea_host'),
  picture(
    'landResult_light.png',
    320,
    320,
    () => `
    <defs><radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="158"><stop stop-color="#fff3c4" stop-opacity=".95"/><stop offset=".3" stop-color="${color.lamp}" stop-opacity=".6"/><stop offset=".55" stop-color="${color.lamp}" stop-opacity=".3"/><stop offset=".78" stop-color="${color.lamp}" stop-opacity=".09"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient></defs>
    <g transform="translate(160 160)" fill="url(#ray)"><circle r="158"/>${around(14, 0, (_x, _y, angle) => `<path d="M-19 -158L0 0L19 -158Z" transform="rotate(${angle})"/>`)}</g>`,
  ),
  // Whatever lies in the middle of the table goes into the dark.
  picture(
    'landResult_dark.png',
    320,
    180,
    () => `
    <defs><radialGradient id="dark" cx=".66" cy=".45" r=".75"><stop stop-color="#7a3a1c"/><stop offset=".45" stop-color="#4a2018"/><stop offset="1" stop-color="${color.night}"/></radialGradient></defs>
    <rect width="320" height="180" fill="url(#dark)"/>`,
  ),
  // Fades out within what is free around the button, in steps that the eye doesn't see.
  picture('landResult_btn_glow.png', 344, 134, () =>
    Array.from(
      { length: 22 },
      (_, i) =>
        `<rect x="${i}" y="${i}" width="${344 - 2 * i}" height="${134 - 2 * i}" rx="${22 + radius.button - i}" fill="${color.lamp}" opacity="${0.01 + i * 0.008}"/>`,
    ).join(''),
  ),
  picture(
    'landResult_img_bg.png',
    150,
    150,
    () => `
    <rect x="1" y="4" width="148" height="146" rx="24" fill="${color.night}" opacity=".4"/><rect x="1" y="1" width="148" height="145" rx="24" fill="${paint.brass}"/><rect x="6" y="6" width="138" height="135" rx="19.5" fill="${paint.cream}"/>
    <g transform="translate(75 62)" fill="${color.lamp}" opacity=".45">${around(12, 0, (_x, _y, angle) => `<path d="M-7 -54L0 -8L7 -54Z" transform="rotate(${angle})"/>`)}</g>
    <path d="M6 112H144V121Q144 141 124 141H26Q6 141 6 121Z" fill="#7a3d20"/>`,
  ),
];

/** What the hand has brought, in large figures. */
export const gainFont = figureFont('+0123456789', {
  height: 74,
  fill: '#ffd65a',
  outline: '#8a2414',
  outlineWidth: 8,
});
/**
 * Holds a minus where gainFont holds a plus, so the sign of the sum decides the font. Height and
 * outline width are equal in both, so either fits the same place.
 */
export const lossFont = figureFont('-0123456789', {
  height: 74,
  fill: '#dfe8f4',
  outline: '#2b3a58',
  outlineWidth: 8,
});

/**
 * The dot is a picture of its own and isn't part of the words, so the two can be placed apart.
 */
export const overlays: Recipe[] = [
  picture('zuzhuo_dot.png', 14, 14, () => `<circle cx="7" cy="7" r="6" fill="${color.lamp}"/>`),
  picture('zuzhuo_loading_txt.png', 260, 48, () =>
    caption('正在安排牌桌', 130, 24, {
      size: 28,
      fill: '#fff3dc',
    }),
  ),
];

export const trust: Recipe[] = [wordButton('trust_btn_txt_qxtg.png', 250, 80, 'green', '取消托管', 36)];

/**
 * In the order of the places, so place 1 reads index 0.
 */
const medal = [paint.coin, paint.silver, paint.bronze];

/**
 * The type admits just 1, 2 and 3, which keeps number - 1 inside both arrays. The picture's size
 * is the same for each place, so steps set side by side share a base line at 168.
 */
const place = (number: 1 | 2 | 3) =>
  picture(`signup_award${number}.png`, 150, 170, () => {
    // The step's height sets everything else in the drawing; only the base stays put.
    const height = [78, 60, 46][number - 1]!;
    // For place 1 the top is at 168 - 78 = 90, the metal band runs from there to 98, and the icon
    // of 84 starts at 2 and ends at 86, so it hovers 4 above the step. The numeral stands at 172 -
    // 39 = 133, midway between the band and the base. On the lowest step the numeral is smaller,
    // 34 instead of 40, to fit the 38 that are left there.
    return `<path d="M8 ${168 - height}H142L148 168H2Z" fill="${paint.wood}"/><path d="M8 ${168 - height}H142V${176 - height}H8Z" fill="${medal[number - 1]}"/>
    ${drawIcon(number === 1 ? 'trophy' : number === 2 ? 'envelope' : 'gift', 33, 80 - height, 84)}${caption(`${number}`, 75, 172 - height / 2, { size: number === 3 ? 34 : 40, family: 'title', fill: color.lamp })}`;
  });

/**
 * Three beams of light lie in one another, each narrower than the last: the outer one is 500 wide
 * at its foot and the inner one 412. Because they overlap, the middle is brightest and the sides
 * fall off in steps. They end at 316, the centre of the brass ellipse, which is painted later and
 * hides their straight lower edge.
 */
export const signup: Recipe[] = [
  picture(
    'signup_tray.png',
    540,
    380,
    () => `
    <rect x="1" y="1" width="538" height="330" rx="28" fill="${color.night}" fill-opacity=".62" stroke="${color.brass}" stroke-opacity=".55" stroke-width="2"/>
    <defs><linearGradient id="spot" x2="0" y2="1"><stop stop-color="#ffe9b0" stop-opacity="0"/><stop offset=".45" stop-color="#ffe9b0" stop-opacity=".3"/><stop offset="1" stop-color="#ffe9b0" stop-opacity=".1"/></linearGradient></defs>
    ${[0, 22, 44].map((inset) => `<path d="M${200 + inset / 2} 0H${340 - inset / 2}L${520 - inset} 316H${20 + inset}Z" fill="url(#spot)" opacity=".6"/>`).join('')}<ellipse cx="270" cy="326" rx="262" ry="44" fill="${color.night}" opacity=".45"/><ellipse cx="270" cy="316" rx="258" ry="42" fill="${paint.brass}"/><ellipse cx="270" cy="311" rx="246" ry="36" fill="#a2302a"/><ellipse cx="270" cy="306" rx="214" ry="26" fill="none" stroke="${color.lamp}" stroke-opacity=".5" stroke-width="2.5"/>`,
  ),
  place(1),
  place(2),
  place(3),
];
