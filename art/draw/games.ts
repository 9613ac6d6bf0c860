/*
 * Composes the picture buttons of the lobby as SVG fragments: a brass frame, a coloured ground, a
 * scene and a title. An entry of the table pairs its texts and colours with a function for the
 * scene, which runs only when the sign is drawn. Scenes are laid out in 250 x 210, and the frame
 * code scales the whole to the wanted size. The band for the title is painted over the scene, so
 * whatever reaches below its curve disappears.
 */
import { color, font } from '../theme';
import { drawShoulders, wears } from './animals';
import { drawPaper } from './card';
import { write } from './glyphs';
import { drawHead, drawIcon } from './icons';
import { paint } from './paints';
import { drawSuit, isRed, type Suit } from './suits';

/** A small card, its middle at (x, y). */
export function miniCard(label: string, suit: Suit, x: number, y: number, angle = 0, scale = 1): string {
  const tone = isRed(suit) ? color.suitRed : color.suitBlack;
  // The transforms apply from right to left: the 72 x 100 card is first centred on the origin,
  // then scaled, turned and moved to its place. Without the last translate it would turn about its
  // top left corner. The label is written as given, so an ace must be passed as "A".
  return `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${scale}) translate(-36 -50)">${drawPaper(72, 100, 9)}
    ${write(label, 8, 9, { height: 30, pen: 0.18, stretch: label === '10' ? 0.6 : 0.9 }, `stroke="${tone}"`)}${drawSuit(suit, 46, 68, 36)}</g>`;
}

const fan = (cards: [string, Suit][], x: number, y: number, step = 17, scale = 0.86) =>
  cards
    .map(([label, suit], i) => {
      // Degrees from the upright, balanced around the middle of the hand: four cards at a step of
      // 17 get -25.5, -8.5, 8.5 and 25.5.
      const turn = (i - (cards.length - 1) / 2) * step;
      const angle = (turn * Math.PI) / 180;
      // The cards stand on a circle of radius 92 whose centre lies 92 below (x, y), so an upright
      // card sits exactly at (x, y). At -25.5 degrees a card moves about 39.6 to the left and 9
      // down. The rotation wants degrees, the sine and cosine radians.
      return miniCard(label, suit, x + Math.sin(angle) * 92, y - Math.cos(angle) * 92 + 92, turn, scale);
    })
    .join('');

/** A door to something, as a sign. */
export interface Sign {
  title: string;
  /** Ground of the picture: light and dark. */
  ground: [string, string];
  /**
   * Gets no size, so a scene must use the 250 x 210 coordinates whatever size is asked for.
   */
  draw(): string;
}

/** The games of the lobby by their buttons, each with a scene in the upper 150 of 250 x 210. */
export const games = {
  guandan: {
    button: 'BtnGuandan',
    title: '掼蛋',
    ground: ['#7f9be0', '#35478c'],
    // The burst and the bomb come after the fan and hide the lower part of its cards.
    draw: () => `${fan(
      [
        ['8', 'spade'],
        ['8', 'heart'],
        ['8', 'club'],
        ['8', 'diamond'],
      ],
      125,
      66,
    )}
      <g transform="translate(125 100)"><path d="M-52 26L-34 12L-50 -2L-28 -4L-34 -26L-14 -16L0 -42L14 -16L34 -26L28 -4L50 -2L34 12L52 26L22 24L0 34L-22 24Z" fill="#ff7f3a" stroke="#fff3c4" stroke-width="3" stroke-linejoin="round"/>
      <path d="M0 -28C14 -28 24 -8 24 6C24 20 14 28 0 28C-14 28 -24 20 -24 6C-24 -8 -14 -28 0 -28Z" fill="${paint.coin}" stroke="#9a4f10" stroke-width="2"/><path d="M-23 0L-13 -7L-6 3L3 -8L11 2L23 -3" fill="none" stroke="#8a4208" stroke-width="3.2" stroke-linejoin="round" stroke-linecap="round"/><ellipse cx="-9" cy="-14" rx="4" ry="7" transform="rotate(28 -9 -14)" fill="#fff" opacity=".8"/></g>`,
  },
  jdddz: {
    button: 'BtnJdlord',
    title: '斗地主',
    ground: ['#f58a62', '#a82a22'],
    // The cat is drawn last and largest, so it stands in front of its two neighbours.
    draw: () => `${fan(
      [
        ['A', 'spade'],
        ['2', 'heart'],
        ['K', 'club'],
      ],
      125,
      62,
      22,
      0.8,
    )}
      ${drawHead('ox', { main: '#8f5b3d', light: '#f7e4c8', mark: '#f2b8a0' }, 66, 100, 72, wears.straw())}
      ${drawHead('dog', { main: '#e2a25a', light: '#fff6e6', mark: '#b87436' }, 184, 102, 66, wears.straw())}
      ${drawHead('cat', { main: '#f0a45a', light: '#fff1dc', mark: '#d07a35' }, 125, 92, 84, wears.scholar())}`,
  },
  runfast: {
    button: 'BtnRunfast',
    title: '跑得快',
    ground: ['#ffc45c', '#d9741c'],
    // Body and head share one group, so they lean forward together by 8 degrees.
    draw: () => `<path d="M14 66H70M4 92H56M18 118H62" stroke="#fff" stroke-opacity=".7" stroke-width="7" stroke-linecap="round"/>
      ${miniCard('3', 'heart', 196, 66, 14, 0.9)}${miniCard('4', 'spade', 214, 96, 26, 0.9)}
      <g transform="rotate(8 125 84)"><path d="M86 118C96 106 150 106 164 118C176 130 170 152 150 154H96C80 152 76 132 86 118Z" fill="#2f5f9a"/>${drawHead('rabbit', { main: '#fffaf4', light: '#ffffff', mark: '#f6b0b0' }, 130, 92, 88, wears.headphones())}</g>`,
  },
  stare: {
    button: 'BtnStare',
    title: '干瞪眼',
    ground: ['#b58ae0', '#583a96'],
    // The owl is drawn around (0, 0) and enlarged 1.78 times, which makes its body about 107 wide.
    // Shapes without a cx or cy rely on SVG's default of 0.
    draw: () => `${miniCard('J', 'diamond', 46, 84, -18, 0.86)}${miniCard('Q', 'club', 204, 84, 18, 0.86)}
      <g transform="translate(125 92) scale(1.78)"><path d="M-27 -6C-30 -20 -30 -30 -29 -33C-20 -32 -12 -27 -6 -20Z" fill="#4b3a74"/><path d="M27 -6C30 -20 30 -30 29 -33C20 -32 12 -27 6 -20Z" fill="#4b3a74"/><ellipse cy="2" rx="30" ry="27" fill="#8a6b52"/>
      <circle cx="-13" cy="-1" r="15" fill="#fff6e2"/><circle cx="13" cy="-1" r="15" fill="#fff6e2"/><circle cx="-12" r="9.5" fill="#ffc233"/><circle cx="12" r="9.5" fill="#ffc233"/><circle cx="-12" r="3" fill="${color.ink}"/><circle cx="12" r="3" fill="${color.ink}"/><path d="M-5 10L0 7L5 10L0 19Z" fill="#ee8a22"/></g>`,
  },
  bxp: {
    button: 'BtnBxp',
    title: '不洗牌',
    ground: ['#5cc2a2', '#17604f'],
    // A step of 12 keeps both hands narrow enough to stand side by side; the second overlaps the
    // first, and the bomb lies over both.
    draw: () => `${fan(
      [
        ['K', 'spade'],
        ['K', 'heart'],
        ['K', 'club'],
        ['K', 'diamond'],
      ],
      92,
      78,
      12,
    )}${fan(
      [
        ['A', 'spade'],
        ['A', 'heart'],
        ['A', 'club'],
        ['A', 'diamond'],
      ],
      158,
      84,
      12,
    )}
      ${drawIcon('bomb', 84, 62, 86)}`,
  },
  friends: {
    button: 'BtnFD',
    title: '好友房',
    ground: ['#f3a0b4', '#a03a5e'],
    // Shoulders go before heads, so that the heads cover the necks, and the cup comes last to
    // stand in front of both friends.
    draw: () => `<g transform="translate(80 86) scale(1.3)">${drawShoulders('#1f7361', '#ffe0a0')}</g><g transform="translate(172 90) scale(1.3)">${drawShoulders('#3c5a8c', '#ffe9b8')}</g>
      ${drawHead('panda', { main: '#fffaf0', light: '#ffffff', mark: '#2d2c38' }, 80, 78, 84)}${drawHead('fox', { main: '#ee7d37', light: '#fff3e2', mark: '#3b2622' }, 172, 82, 82)}
      <path d="M106 130C106 120 146 120 146 130V140C146 150 106 150 106 140Z" fill="${paint.cinnabar}"/><ellipse cx="126" cy="129" rx="20" ry="6.5" fill="#ffe0a0"/><path d="M118 118C113 110 122 106 117 98M133 118C128 110 137 106 132 98" fill="none" stroke="#fff" stroke-opacity=".8" stroke-width="4" stroke-linecap="round"/>`,
  },
} satisfies Record<string, Sign & { button: string }>;

/**
 * The exact keys survive because the table is checked with `satisfies`; an annotation as a Record
 * would widen this type to string. A new entry extends it by itself.
 */
export type GameName = keyof typeof games;

export const drawGame = (name: GameName, width: number, height: number): string =>
  drawSign(games[name], width, height);

/** A scene in a frame, its name below. */
export function drawSign({ title, ground, draw }: Sign, width: number, height: number): string {
  // Width and height scale separately, so a size with proportions other than 250 to 210 distorts
  // the picture. The title's band rises from y 148 at the sides to 138 in the middle. The ids are
  // fixed, so signs with different grounds need separate SVG documents.
  return `
  <defs><linearGradient id="ground" x2="0" y2="1"><stop stop-color="${ground[0]}"/><stop offset="1" stop-color="${ground[1]}"/></linearGradient>
  <radialGradient id="light" cx=".5" cy=".3" r=".6"><stop stop-color="#fff" stop-opacity=".5"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
  <clipPath id="inside"><rect x="8" y="8" width="234" height="190" rx="20"/></clipPath></defs>
  <g transform="scale(${width / 250} ${height / 210})">
    <rect x="2" y="6" width="246" height="203" rx="28" fill="${color.night}" opacity=".45"/>
    <rect x="2" y="1" width="246" height="204" rx="28" fill="${paint.brass}"/><rect x="6.5" y="5.5" width="237" height="194" rx="23.5" fill="${color.umber}"/>
    <rect x="8" y="7" width="234" height="190" rx="22" fill="url(#ground)"/>
    <g clip-path="url(#inside)"><rect x="8" y="8" width="234" height="190" fill="url(#light)"/>${draw()}
      <path d="M8 148Q125 128 242 148V200H8Z" fill="${ground[1]}"/><path d="M8 148Q125 128 242 148" fill="none" stroke="${color.lamp}" stroke-width="2.5"/></g>
    <text x="125" y="186" font-family="${font.title}" font-weight="900" font-size="42" letter-spacing="3" text-anchor="middle" fill="#fff8e4" stroke="${color.night}" stroke-opacity=".55" stroke-width="6" stroke-linejoin="round" paint-order="stroke">${title}</text>
  </g>`;
}
