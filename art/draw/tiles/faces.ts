import { signs } from './signs';

/** A face is drawn around (0, 0) in a box of this size, its ink almost to the edge. */
export const face = { width: 72, height: 88 };

const ink = '#1f2430';
const red = '#cf2418';
const green = '#0c7a4f';
const blue = '#1d4f9c';
const paper = '#fffaec';
const tones = { r: red, g: green, b: blue };

interface Writing {
  y?: number;
  size: number;
  fill: string;
  /** Thickens the strokes: they must still be seen when the tile is small. */
  weight?: number;
  stretch?: number;
}

function sign(text: string, { y = 0, size, fill, weight = 0, stretch = 1 }: Writing): string {
  const scale = size / 400;
  const pen = weight ? ` stroke="${fill}" stroke-width="${weight / scale}" stroke-linejoin="round"` : '';
  return `<path transform="translate(0 ${y}) scale(${(scale * stretch).toFixed(4)} ${scale.toFixed(4)})" d="${signs[text]}" fill="${fill}"${pen}/>`;
}

const characters = [...'一二三四五六七八九'].map(
  (numeral) =>
    sign(numeral, { y: -21.5, size: 46, fill: ink, weight: 2, stretch: 1.2 }) +
    sign('萬', { y: 22.5, size: 41, fill: red, weight: 0.8, stretch: 1.2 }),
);

/** Dots in rows from the top: "g-20 r20" is a green one left and a red one right of the middle. */
function dots(radius: number, rows: Record<number, string>): string {
  return Object.entries(rows)
    .flatMap(([y, places]) => places.split(' ').map((place) => [place.slice(1), y, place[0]]))
    .map(
      ([x, y, tone]) =>
        // A ring around a core: at the smallest size it's still one round spot of its colour.
        `<circle cx="${x}" cy="${y}" r="${radius}" fill="${tones[tone as 'r']}"/><circle cx="${x}" cy="${y}" r="${(radius * 0.56).toFixed(1)}" fill="none" stroke="${paper}" stroke-width="${(radius * 0.2).toFixed(1)}"/>`,
    )
    .join('');
}

const bigDot = `<circle r="33" fill="${green}"/><circle r="25" fill="${paper}"/><circle r="20" fill="${red}"/>${[0, 60, 120].map((turn) => `<ellipse rx="4.6" ry="14.5" fill="${paper}" transform="rotate(${turn})"/>`).join('')}<circle r="4.5" fill="${red}"/>`;

const dotted = [
  bigDot,
  dots(17, { [-22]: 'g0', 22: 'b0' }),
  dots(14, { [-29]: 'b-20', 0: 'r0', 29: 'g20' }),
  dots(15, { [-23]: 'b-17 g17', 23: 'g-17 b17' }),
  dots(13, { [-29]: 'b-20 g20', 0: 'r0', 29: 'g-20 b20' }),
  dots(13, { [-30]: 'g-16 g16', 1: 'r-16 r16', 30: 'r-16 r16' }),
  dots(11.5, { [-32]: 'g-22', [-24]: 'g0', [-16]: 'g22', 8: 'r-14 r14', 32: 'r-14 r14' }),
  dots(11, { [-33]: 'b-15 b15', [-11]: 'b-15 b15', 11: 'b-15 b15', 33: 'b-15 b15' }),
  dots(11, { [-30]: 'g-23.5 g0 g23.5', 0: 'r-23.5 r0 r23.5', 30: 'b-23.5 b0 b23.5' }),
];

/** A bamboo: two joints with a knot between them. `turn` leans it. */
function stick(x: number, y: number, length: number, fill: string, width = 11, turn = 0): string {
  const joint = (top: number) =>
    `<rect x="${-width / 2}" y="${top}" width="${width}" height="${length / 2 - 0.9}" rx="${(width * 0.36).toFixed(1)}"/>`;
  const reach = length / 2 - 5;
  const lean = turn ? ` rotate(${turn})` : '';
  return `<g transform="translate(${x} ${y})${lean}" fill="${fill}">${joint(-length / 2)}${joint(0.9)}<path d="M0 ${-reach}V-5M0 5V${reach}" stroke="${paper}" stroke-opacity=".6" stroke-width="${(width * 0.16).toFixed(1)}" stroke-linecap="round"/></g>`;
}

const bird = `<g transform="translate(1 -1) scale(.94)">
  <path d="M8 6C26 12 32 26 30 42C22 40 16 36 12 30C12 36 10 40 6 43C0 36 -4 28 -4 18Z" fill="${green}"/>
  <path d="M-16 -30C-2 -40 12 -32 11 -18C10 -8 18 -4 18 8C18 22 6 28 -6 26C-20 24 -26 12 -22 0C-20 -8 -12 -12 -14 -20Z" fill="${blue}"/>
  <path d="M-14 4C-8 -4 8 -2 12 8C8 18 -6 20 -14 14Z" fill="${red}"/>
  <path d="M-15 -31L-31 -22L-13 -19Z" fill="${red}"/><path d="M-4 -36C-6 -44 2 -46 4 -42C10 -46 14 -38 8 -34Z" fill="${red}"/>
  <circle cx="-3" cy="-25" r="4.6" fill="${paper}"/><circle cx="-4" cy="-25" r="2.3" fill="${ink}"/>
  <path d="M-10 25V40M-2 26V40M-17 41H4" stroke="${red}" stroke-width="4.5" stroke-linecap="round" fill="none"/></g>`;

const row = (xs: number[], y: number, length: number, fill: string) =>
  xs.map((x) => stick(x, y, length, fill)).join('');

/** Two above each other, in two colours that change sides. */
const pair = (x: number, width: number) =>
  stick(x, -22, 40, x < 0 ? green : blue, width) + stick(x, 22, 40, x < 0 ? blue : green, width);

const bamboos = [
  bird,
  stick(0, -22, 40, green, 13) + stick(0, 22, 40, blue, 13),
  stick(0, -22, 40, red, 13) + stick(-17, 22, 40, green, 13) + stick(17, 22, 40, green, 13),
  pair(-17, 13) + pair(17, 13),
  pair(-23, 12) + pair(23, 12) + stick(0, 0, 46, red, 12),
  row([-22, 0, 22], -22, 40, green) + row([-22, 0, 22], 22, 40, blue),
  stick(0, -31, 25, red, 12) + row([-22, 0, 22], -2, 27, green) + row([-22, 0, 22], 29, 27, blue),
  [-1, 1]
    .map((end) => {
      const tone = end < 0 ? green : blue;
      const leaning = [-9.5, 9.5].map((x) => stick(x, end * 22, 36, tone, 10, Math.sign(x) * end * 28));
      return stick(-27, end * 22, 40, tone, 10) + stick(27, end * 22, 40, tone, 10) + leaning.join('');
    })
    .join(''),
  [-29.5, 0, 29.5]
    .map((y) => stick(-22, y, 27, green) + stick(0, y, 27, red) + stick(22, y, 27, blue))
    .join(''),
];

const winds = [...'東南西北'].map((text) => sign(text, { size: 67, fill: ink, weight: 1.2, stretch: 1.04 }));
const dragons = [
  sign('中', { size: 78, fill: red, weight: 1.6 }),
  sign('發', { size: 67, fill: green, weight: 0.8, stretch: 1.04 }),
  `<rect x="-28" y="-38" width="56" height="76" rx="6" fill="none" stroke="${blue}" stroke-width="7"/><rect x="-18" y="-28" width="36" height="56" rx="3" fill="none" stroke="${blue}" stroke-width="3"/>`,
];

/** A blossom of five petals beside the sign, and the number in the corner: its season, or its flower. */
const blossom = (tone: string) =>
  `<g transform="translate(0 24)">${[0, 72, 144, 216, 288].map((turn) => `<ellipse cy="-10" rx="7" ry="8.5" fill="${tone}" transform="rotate(${turn})"/>`).join('')}<circle r="5" fill="${paper}"/><circle r="2.6" fill="#e0a12e"/></g>`;
const leaf = (tone: string) =>
  `<path d="M-30 30C-18 12 18 12 30 30C18 42 -18 42 -30 30Z" fill="${tone}"/><path d="M-25 30H25" stroke="${paper}" stroke-width="2.4"/>`;

const flowers = [...'梅蘭竹菊'].map(
  (text, i) => sign(text, { y: -17, size: 52, fill: green }) + blossom([red, blue, green, '#d98a1c'][i]!),
);
const seasons = [...'春夏秋冬'].map(
  (text, i) => sign(text, { y: -17, size: 52, fill: red }) + leaf([green, red, '#d98a1c', blue][i]!),
);

/** By suit, then by rank. The number of a face is 16 x suit + rank + 1. */
export const faces: readonly (readonly string[])[] = [
  characters,
  bamboos,
  dotted,
  winds,
  dragons,
  flowers,
  seasons,
];
