/*
 * Builds the complete set of pictures for each tile skin: bodies, faces and the small marks laid
 * over them. Only the bodies take the skin's material; faces and marks are drawn alike for all
 * skins and differ just in the number in their names. Faces are numbered in blocks of 16 per suit,
 * so the first of the second suit is 17, and a suit longer than 16 would run into the next block.
 * Body names are used as they come, without an ending added, while faces and marks get theirs
 * here.
 */
import type { Material } from '../draw/tiles/body';
import { face, faces } from '../draw/tiles/faces';
import { bodies } from '../draw/tiles/frames';
import { picture, type Recipe } from '../recipe';
import { color, font } from '../theme';

/**
 * Here y is the baseline and not the middle of the letter. A badge therefore passes 24 to centre a
 * letter of 19 around 17.
 */
const word = (text: string, x: number, y: number, size: number) =>
  `<text x="${x}" y="${y}" font-family="${font.text}" font-weight="700" font-size="${size}" text-anchor="middle" fill="${color.cream}">${text}</text>`;

/**
 * The marks come after the circle and lie on top of it, in coordinates of a 34 by 34 picture.
 */
const disc = (fill: string, marks: string) =>
  `<circle cx="17" cy="17" r="15.5" fill="${fill}" stroke="${color.glow}" stroke-width="2.5"/>${marks}`;

/** Lies on the face and says whence the tile came. */
const arrow = (turn: number) =>
  disc('#c2571a', `<path d="M17 6.5L27 17H21V26.5H13V17H7Z" fill="#fff" transform="rotate(${turn} 17 17)"/>`);

/**
 * The plain arrow has a shaft down to 37. The later one stops at 25 and continues as a separate
 * piece from 31 to 37, and the gap tells the two apart at a small size.
 */
const kongArrow = (isLater: boolean) =>
  `<path d="M23 3L43 21H32V${isLater ? '25' : '37'}H14V${isLater ? '25' : '37'}V21H3Z" fill="${color.lamp}" stroke="${color.umber}" stroke-width="2.5" stroke-linejoin="round"/>${isLater ? `<path d="M14 31H32V37H14Z" fill="${color.lamp}" stroke="${color.umber}" stroke-width="2.5" stroke-linejoin="round"/>` : ''}`;

const badge = (text: string, fill: string) => disc(fill, word(text, 17, 24, 19));

/**
 * Names stand without skin and ending, which are added per skin. The sizes must match what the
 * drawing beside them assumes. The turn of an arrow is clockwise from up, so 90 points right.
 */
const marks: [name: string, width: number, height: number, svg: () => string][] = [
  ['hu_up', 34, 34, () => arrow(0)],
  ['hu_right', 34, 34, () => arrow(90)],
  ['hu_down', 34, 34, () => arrow(180)],
  ['hu_left', 34, 34, () => arrow(270)],
  ['hu_zimo', 34, 34, () => badge('自', '#b3261c')],
  ['arrow_bu', 46, 40, () => kongArrow(false)],
  ['arrow_Afterbu', 46, 40, () => kongArrow(true)],
  ['ting_mark', 34, 34, () => badge('听', '#0c7a4f')],
  ['chi_mark', 34, 34, () => badge('吃', '#1d4f9c')],
  ['sign_dingque', 34, 34, () => badge('缺', '#6a3d27')],
  [
    'exchange_point',
    34,
    34,
    () =>
      disc(
        '#1d4f9c',
        `<path d="M9 13H22M18 8.5L23 13L18 17.5M25 21H12M16 16.5L11 21L16 25.5" stroke="#fff" stroke-width="2.6" fill="none" stroke-linecap="round" stroke-linejoin="round"/>`,
      ),
  ],
  [
    'ting_sign_common',
    40,
    34,
    () =>
      `<path d="M4 4H36L20 30Z" fill="${color.lamp}" stroke="${color.umber}" stroke-width="3" stroke-linejoin="round"/>`,
  ],
  [
    'ting_sign_recommend',
    40,
    42,
    () =>
      `<path d="M4 3H36V29L20 39L4 29Z" fill="${color.cinnabar}" stroke="${color.lamp}" stroke-width="2.5" stroke-linejoin="round"/>${word('荐', 20, 26, 23)}`,
  ],
  ...[1, 2, 3, 4].map((count): [string, number, number, () => string] => [
    `ting_remain_count_${count}`,
    42,
    42,
    () =>
      `<circle cx="21" cy="21" r="19.5" fill="${color.umber}" stroke="${color.lamp}" stroke-width="2.5"/>${word(`${count}`, 21, 32.5, 32)}`,
  ]),
];

/** All pictures of one tile skin: bodies by side and place, faces, and the marks that lie on them. */
const tileSkin = (skin: number, back: Material): Recipe[] => [
  ...bodies.map(({ name, width, height, draw }) =>
    picture(`face_${skin}_${name}`, width, height, () => draw(back)),
  ),
  ...faces.flatMap((suit, i) =>
    suit.map((svg, rank) =>
      picture(
        `face_${skin}_mahjong_${16 * i + rank + 1}.png`,
        face.width,
        face.height,
        () => `<g transform="translate(${face.width / 2} ${face.height / 2})">${svg}</g>`,
      ),
    ),
  ),
  ...marks.map(([name, width, height, svg]) => picture(`face_${skin}_${name}.png`, width, height, svg)),
];

/** The colours of the tile skins by the number in their resource names. */
export const tileBacks: Readonly<Record<number, Material>> = {
  1: { lit: [240, 172, 66], dim: [150, 82, 22] },
  4: { lit: [104, 204, 226], dim: [30, 98, 130] },
  6: { lit: [232, 92, 72], dim: [128, 26, 26] },
  7: { lit: [122, 142, 226], dim: [40, 50, 124] },
};

/**
 * Object keys arrive as strings and are turned back into numbers. Integer keys are listed in
 * ascending order whatever their order in the table, so the skins come as 1, 4, 6 and 7.
 */
export const tileSkins = Object.entries(tileBacks).map(([skin, back]) => ({
  skin: Number(skin),
  recipes: tileSkin(Number(skin), back),
}));
