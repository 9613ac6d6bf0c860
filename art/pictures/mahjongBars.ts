/*
 * Draws the small pictures around a mahjong table as SVG text: corner buttons, speech bubbles,
 * moods, tag grounds and window titles. The helpers turn a name and a few choices into a recipe,
 * and the exported lists gather those recipes by where they are needed. A recipe gets its size and
 * a function that returns the markup, and the coordinates inside are written for that size, so the
 * two must change together. Signs passed in as ready strings are built at once, while the module
 * loads.
 */
import { caption, drawButton, drawPlate } from '../draw/surface';
import { windowTitle } from '../draw/titles';
import { picture, type Recipe } from '../recipe';
import { stick } from '../skeletons/incense';
import { moods, whiteEar } from '../skeletons/rabbit';
import { color, type SkinName, skin } from '../theme';

/**
 * The sign is finished markup laid over the button, in the coordinates of the 72 by 72 picture. It
 * brings its own colour, so a caller that changes the tone must also take the text colour of the
 * same skin.
 */
const corner = (name: string, tone: SkinName, sign: string) =>
  picture(name, 72, 72, () => drawButton(72, 72, tone) + sign);

/**
 * The colour goes to the stroke, although the parameter is called fill. The path itself stays
 * unfilled, or open lines such as the exit arrow would close into solid shapes.
 */
const stroke = (path: string, fill: string) =>
  `<path d="${path}" fill="none" stroke="${fill}" stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * The tip is at x 2 and the body runs from x 18 to 82. The outline keeps 2 units from the edges of
 * the 84 by 62 picture, which leaves room for half of the 2.5 wide stroke.
 */
const BUBBLE = 'M2 31L18 23V14Q18 2 30 2H70Q82 2 82 14V48Q82 60 70 60H30Q18 60 18 48V39Z';

/**
 * The right bubble is the left one mirrored by x' = 84 - x, so the tip moves from 2 to 82. The
 * first and third of the trailing numbers swap with it: 34 covers the tip and the near round
 * corners, which end at x 30, and 16 covers the far ones, which begin at x 70.
 */
const bubble = (tip: 'left' | 'right') =>
  picture(
    `mahjong_bubble_${tip}.png`,
    84,
    62,
    () =>
      `<path d="${BUBBLE}" ${tip === 'right' ? 'transform="matrix(-1 0 0 1 84 0)"' : ''} fill="${color.cream}" stroke="${color.brassDark}" stroke-width="2.5" stroke-linejoin="round"/>`,
    tip === 'left' ? [34, 0, 16, 0] : [16, 0, 34, 0],
  );

/**
 * Here x and y are where the middle of the part's lower edge lands, and the turn pivots on that
 * point. SVG applies the rightmost transform first, so the part is moved onto its foot before it
 * is turned; in another order a tilted ear would swing away from its place. Moods scale the result
 * by .8, so a foot at 160 ends at 128 of 130.
 */
const put = (part: Recipe, x: number, y: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) translate(${-part.width / 2} ${-part.height})">${part.svg()}</g>`;

/** The rabbit that shows at the table how a player feels, as the chat offers it. */
const mood = (name: string, head: Recipe, before = '') =>
  picture(
    `mahjong_mood_${name}.png`,
    100,
    130,
    () =>
      `<g transform="scale(.8)">${put(whiteEar, 42, 78, -10)}${put(whiteEar, 82, 78, 10)}${put(head, 62, 160)}${before}</g>`,
  );

/** What stands in the corners of a mahjong table, and what it says for a moment. */
export const mahjongBars: Recipe[] = [
  corner('mahjong_menu.png', 'yellow', stroke('M20 21H52M20 33H52M20 45H52', skin.yellow.text)),
  corner('mahjong_exit.png', 'blue', stroke('M30 18H20V48H30M32 33H53M45 24L54 33L45 42', skin.blue.text)),
  corner('mahjong_flow.png', 'blue', caption('流水', 36, 33, { size: 25, fill: skin.blue.text })),
  picture(
    'mahjong_battery.png',
    34,
    18,
    () =>
      `<rect x="1" y="1" width="29" height="16" rx="4" fill="${color.night}" fill-opacity=".5" stroke="${color.cream}" stroke-width="2"/><path d="M32.5 6V12" stroke="${color.cream}" stroke-width="3" stroke-linecap="round"/>`,
  ),
  picture('mahjong_charge.png', 22, 9, () => '<rect width="22" height="9" rx="2" fill="#7af459"/>'),
  picture(
    'mahjong_bankrupt.png',
    108,
    46,
    () =>
      `<g transform="rotate(-7 54 23)"><rect x="6" y="7" width="96" height="32" rx="7" fill="#54463f" stroke="#f2e9e2" stroke-width="2.5"/>${caption('破产', 54, 23, { size: 24, fill: '#fff' })}</g>`,
  ),
  ...[
    ['common_tips_01.png', '过手碰，本轮不能再碰'],
    ['common_tips_02.png', '过手胡，本轮不能再胡'],
  ].map(([name, text]) =>
    picture(name!, 340, 56, () => caption(text!, 170, 28, { size: 30, fill: color.glow })),
  ),
  picture(
    'reveal_light.png',
    106,
    138,
    () =>
      `<rect x="6" y="6" width="94" height="126" rx="17" fill="none" stroke="${color.lamp}" stroke-width="12" opacity=".5"/><rect x="7" y="7" width="92" height="124" rx="16" fill="none" stroke="#fff3c0" stroke-width="5"/>`,
  ),
  picture(
    'reveal_dim.png',
    40,
    40,
    () => '<rect width="40" height="40" rx="10" fill="#000"/>',
    [14, 14, 14, 14],
  ),
  bubble('left'),
  bubble('right'),
  mood('happy', moods.joy),
  mood('wronged', moods.cry),
  mood('angry', moods.angry),
  mood('incense', moods.blink, put(stick, 14, 160, -6) + put(stick, 110, 160, 6)),
  picture('mahjong_sheet.png', 64, 64, () => drawPlate(64, 64, 16, 0.92), [20, 20, 20, 20]),
];

/**
 * The caption sits at 28, a little above the middle of the 60 high button. One tone picks both the
 * button and the letters, so they can't drift apart.
 */
const voice = (name: string, text: string, tone: SkinName) =>
  picture(
    `mahjong_voice_${name}.png`,
    124,
    60,
    () =>
      drawButton(124, 60, tone, 'normal', 28) + caption(text, 62, 28, { size: 27, fill: skin[tone].text }),
  );

/** The grounds of short words: names of hands, and of what a round's end was. */
const tags: Readonly<Record<string, string>> = {
  blue: '#3f7fb8',
  dred: '#8e2118',
  gray: '#cfc6bd',
  green: '#24916f',
  lightblue: '#b9dcee',
  orange: '#ffc46b',
  purple: '#7a4ba0',
  pyellow: '#ffe08a',
  red: '#cf4130',
  yellow: '#ffd24d',
};

/**
 * Both prefixes get the same ten colours, twenty pictures in all, such as common_tag_bg_red.png
 * and result_common_bg_red.png. The round corners end 9 units in, inside the margins of 12.
 */
export const colourTags: Recipe[] = ['common_tag_bg', 'result_common_bg'].flatMap((prefix) =>
  Object.entries(tags).map(([tone, fill]) =>
    picture(
      `${prefix}_${tone}.png`,
      40,
      30,
      () =>
        `<rect x="1" y="1" width="38" height="28" rx="8" fill="${fill}" stroke="#fff" stroke-opacity=".6" stroke-width="1.5"/>`,
      [12, 12, 12, 12],
    ),
  ),
);

export const mahjongMenu: Recipe[] = [
  windowTitle('mahjong_settings_title.png', '设置'),
  voice('woman', '女声', 'yellow'),
  voice('man', '男声', 'blue'),
];
export const matchRewards: Recipe[] = [windowTitle('mahjong_rewards_title.png', '比赛奖励')];
export const scoreFlow: Recipe[] = [windowTitle('mahjong_flow_title.png', '本局流水')];
