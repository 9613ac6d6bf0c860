/*
 * Describes the pictures of what a player can own: things of the bag, gift cards and head frames,
 * along with page dots and a sparkle. The frames are made first and then reused, as the items of
 * the 3000s shrink a frame's own drawing into a square cell. The bag's list in turn copies each
 * item under a name with item_ in front and keeps the same drawing function, so a change to an
 * item shows in both. These lists are built while the module loads, so their order in the file
 * matters.
 */
import { drawIcon, type Icon } from '../draw/icons';
import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { caption } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

/**
 * The id is the whole file name, as in 1000.png. An icon of 88 at 4, 4 leaves a margin of 4 on
 * each side of the 96.
 */
const item = (id: number, icon: Icon) => picture(`${id}.png`, 96, 96, () => drawIcon(icon, 4, 4, 88));

/**
 * The shadow is the same rectangle as the card, 3 lower and painted first. The worth is drawn on
 * the card but isn't part of the file name, which holds the id alone.
 */
const giftCard = (id: number, worth: number, tone: string) =>
  picture(
    `${id}.png`,
    96,
    96,
    () => `
    <rect x="4" y="20" width="88" height="60" rx="10" fill="${color.night}" opacity=".35"/><rect x="4" y="17" width="88" height="60" rx="10" fill="${tone}"/><rect x="7" y="20" width="82" height="54" rx="8" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="1.5"/>
    <path d="M4 56Q48 40 92 56V67Q92 77 82 77H14Q4 77 4 67Z" fill="#fff" opacity=".18"/>${caption(`${worth}元`, 48, 38, { size: 34, fill: '#fffbe9' })}${caption('礼品卡', 48, 64, { size: 20, fill: '#fff3d6' })}`,
  );

/** Head frames: a ring of 107 around a round portrait of 92, and what grows on it. */
const frame = (
  name: string,
  ring: string,
  edge: string,
  ornaments: string,
  height = 112,
  middle = height / 2,
) =>
  picture(
    name,
    112,
    height,
    () => `<g transform="translate(56 ${middle})">
    <circle r="49.5" fill="none" stroke="${edge}" stroke-width="9"/><circle r="49.5" fill="none" stroke="${ring}" stroke-width="6.5"/><circle r="46" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="1.2"/>${ornaments}</g>`,
  );

/**
 * Ornaments are painted last, over the ring, and count from its centre. The outer stroke reaches
 * 49.5 + 4.5 = 54 from there, which leaves 2 on each side of the 112. A frame that needs more room
 * gets a greater height, and the last argument moves the centre when the room above and below
 * should differ: with 146 and 80 there are 80 above and 66 below. In headbox_caiyunhengtong.png
 * the angles between 100 and 260 return nothing, so that arc stays free of coins.
 */
export const headFrames: Recipe[] = [
  frame(
    'txk_m_01.png',
    paint.brassFlat,
    color.umber,
    around(
      4,
      50,
      (x, y) =>
        `<circle cx="${x}" cy="${y}" r="4" fill="${color.cinnabar}" stroke="${color.lamp}" stroke-width="1.5"/>`,
    ),
  ),
  frame(
    'headbox_vip.png',
    paint.coin,
    '#7a3d0c',
    `<path d="M-17 -41L-21 -56L-9 -50L0 -60L9 -50L21 -56L17 -41Z" fill="${paint.coin}" stroke="#7a3d0c" stroke-width="1.5" stroke-linejoin="round"/><circle cy="-48" r="3.5" fill="${color.cinnabar}"/>
    <path d="M-28 37H28L22 59H-22Z" fill="${paint.cinnabar}" stroke="${color.lamp}" stroke-width="2" stroke-linejoin="round"/>${caption('VIP', 0, 48, { size: 20, fill: color.glow })}`,
    124,
  ),
  frame(
    'headbox_xiarihaitan.png',
    '#7fd0e0',
    '#2b7f9a',
    `<path d="M-54 24C-44 14 -36 34 -24 26C-14 20 -8 40 4 36C14 32 20 44 32 36C42 28 46 30 53 22C48 46 26 56 0 56C-26 56 -46 46 -54 24Z" fill="#3fa9c9"/><path d="M-54 24C-44 14 -36 34 -24 26C-14 20 -8 40 4 36C14 32 20 44 32 36C42 28 46 30 53 22" fill="none" stroke="#fff" stroke-width="3.5" stroke-linecap="round"/>
    <g transform="translate(-38 -36)"><circle r="11" fill="#ffc84a"/>${around(8, 0, (_x, _y, a) => `<path d="M0 -13V-16" transform="rotate(${a})" stroke="#ffc84a" stroke-width="3" stroke-linecap="round"/>`)}</g><path d="M36 44L39 36L43 44L51 44L45 49L47 56L39 52L32 56L34 49L28 44Z" fill="#ff9d76"/>`,
  ),
  frame(
    'headbox_caiyunhengtong.png',
    paint.coin,
    '#8a2414',
    `${around(10, 50, (x, y, a) => (a > 100 && a < 260 ? '' : `<g transform="translate(${x} ${y})"><circle r="6" fill="${paint.coin}" stroke="#a65f14" stroke-width="1.3"/><rect x="-1.8" y="-1.8" width="3.6" height="3.6" fill="#a65f14"/></g>`))}
    <g transform="translate(-24 26) scale(.75)">${drawIcon('ingot', 0, 0, 64)}</g>`,
    144,
    74,
  ),
  frame(
    'headbox_longyinjiuxiao.png',
    paint.jade,
    '#0b3a32',
    `
    <path d="M-52 -10C-60 -34 -36 -56 -8 -54C-26 -48 -40 -36 -43 -18ZM52 10C60 34 36 56 8 54C26 48 40 36 43 18Z" fill="#f0c060" stroke="#8a5a12" stroke-width="1.5"/>
    <g transform="translate(0 -50) scale(.62)"><path d="M-10 -14C-12 -26 -20 -30 -27 -30C-19 -34 -8 -32 -4 -16ZM10 -14C12 -26 20 -30 27 -30C19 -34 8 -32 4 -16Z" fill="#ffe9a8"/><path d="M-24 -4C-18 -20 18 -20 24 -4C26 8 14 18 0 20C-14 18 -26 8 -24 -4Z" fill="#45b294"/><path d="M-18 6C-10 0 10 0 18 6C16 14 8 19 0 20C-8 19 -16 14 -18 6Z" fill="#e7f6dc"/><circle cx="-9" cy="-3" r="3.6" fill="${color.ink}"/><circle cx="9" cy="-3" r="3.6" fill="${color.ink}"/><path d="M-18 9C-30 8 -34 14 -40 10M18 9C30 8 34 14 40 10" fill="none" stroke="#f0c060" stroke-width="3" stroke-linecap="round"/></g>`,
    146,
    80,
  ),
];

/** Things of the bag and of rewards, by item id. */
export const items: Recipe[] = [
  item(1000, 'coin'),
  item(1001, 'ingot'),
  item(1002, 'ball'),
  item(1003, 'honour'),
  item(1004, 'crown'),
  item(1006, 'gift'),
  giftCard(2000, 1, '#3f8fb8'),
  giftCard(2001, 5, '#2f8f78'),
  giftCard(2002, 10, '#c24030'),
  ...(
    [
      ['3001', 'headbox_xiarihaitan.png'],
      ['3002', 'headbox_xiarihaitan.png'],
      ['3003', 'headbox_caiyunhengtong.png'],
      ['3004', 'headbox_longyinjiuxiao.png'],
    ] as const
  ).map(([id, name]) => {
    // The names in the list above must match a frame exactly. The exclamation mark only quiets the
    // type check: a wrong name would give undefined and stop the module from loading at the next
    // line.
    const worn = headFrames.find((recipe) => recipe.name === name)!;
    // Fits the height into 92, so a tall frame also gets narrower. A height of 112 gives about
    // 0.82, and 144 gives about 0.64.
    const scale = 92 / worn.height;
    // The frame is moved right by 48 less half its scaled width to stay centred: at a height of
    // 144 it is about 71.6 wide and starts at about 12.2. The top margin of 2 leaves 2 below as
    // well, since 2 + 92 = 94. The plain disc stands in the portrait's place and is painted first,
    // so the ring lies over it.
    return picture(
      `${id}.png`,
      96,
      96,
      () =>
        `<circle cx="48" cy="48" r="34" fill="#f2dfbd"/><g transform="translate(${48 - (worn.width * scale) / 2} 2) scale(${scale})">${worn.svg()}</g>`,
    );
  }),
];

/** Whatever has no picture of its own. */
export const parcel = picture('item_parcel.png', 96, 96, () => drawIcon('gift', 4, 4, 88));

/** The same as the bag's cells ask for them. */
export const bagItems: Recipe[] = items.map((recipe) => ({ ...recipe, name: `item_${recipe.name}` }));

/** The dot of the current page and that of another one, in two looks. */
export const pageDots: Recipe[] = [1, 2, 3, 4].map((number) => {
  // Odd numbers are the current page and even ones another page, so 1 and 2 form one look and 3
  // and 4 the other.
  const isCurrent = number % 2 === 1;
  // The fill is used for the current dot alone; another page's dot is dark and half transparent,
  // and shows its look only by the edge.
  const [fill, edge] = number < 3 ? [color.lamp, color.brass] : ['#5fc0a0', '#2f8f78'];
  // The current dot is larger, and with half its stroke it reaches 7.5 + 0.75 = 8.25, within the 9
  // that the picture has from its centre.
  return picture(
    `cm_productview_slide_${number}.png`,
    18,
    18,
    () =>
      `<circle cx="9" cy="9" r="${isCurrent ? 7.5 : 6}" fill="${isCurrent ? fill : color.night}" fill-opacity="${isCurrent ? 1 : 0.55}" stroke="${edge}" stroke-width="1.5"/>`,
  );
});

/**
 * A star of four points that ends 1 short of each edge, with a white core over it.
 */
export const sparkle = picture(
  'hall_common_RewardEffect.png',
  32,
  32,
  () =>
    `<path d="M16 1L19.5 12.5L31 16L19.5 19.5L16 31L12.5 19.5L1 16L12.5 12.5Z" fill="#ffe48a"/><circle cx="16" cy="16" r="4" fill="#fff"/>`,
);
