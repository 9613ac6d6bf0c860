/*
 * Builds SVG markup for six sizes of treasure out of coins or ingots. The small tiers are plain
 * lists of spots; the larger ones put such lists behind, inside and before a sack or a chest. SVG
 * paints in the order of the text, so the order in which the strings are joined decides what
 * covers what.
 */
import { color } from '../theme';
import { drawIcon, type Icon } from './icons';
import { paint } from './paints';
import { around } from './ring';
import { caption } from './surface';

type Spot = [x: number, y: number, size: number];

/** Several of a kind; (x, y) is the middle of each. The last lies in front. */
export const drawPile = (icon: Icon, spots: readonly Spot[]): string =>
  spots.map(([x, y, size]) => drawIcon(icon, x - size / 2, y - size / 2, size)).join('');

/** Beams of light around (0, 0). */
export const drawRays = (radius: number, count: number, opacity: number, tone = '#ffdc82'): string =>
  `<defs><radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${radius}"><stop stop-color="${tone}"/><stop offset="1" stop-color="${tone}" stop-opacity="0"/></radialGradient></defs>
  <g fill="url(#ray)" opacity="${opacity}">${around(count, 0, (_x, _y, angle) => `<path d="M0 0L${-radius * 0.13} ${-radius}H${radius * 0.13}Z" transform="rotate(${angle})"/>`)}</g>`;

const sack = `
  <path d="M50 62C24 78 14 104 20 124C26 140 50 144 75 144C100 144 124 140 130 124C136 104 126 78 100 62Z" fill="${paint.cinnabar}"/>
  <path d="M46 52C54 60 96 60 104 52L100 66C90 72 60 72 50 66Z" fill="#a52a1e"/><path d="M48 62C60 69 90 69 102 62" fill="none" stroke="${color.lamp}" stroke-width="6" stroke-linecap="round"/>
  <circle cx="75" cy="106" r="22" fill="${paint.coin}"/>${caption('福', 75, 106, { size: 27, family: 'title', fill: '#a52a1e' })}<path d="M34 88C28 100 26 112 30 122" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="5" stroke-linecap="round"/>`;

/**
 * The back ends at y = 74 and the front begins at 86. Neither paints the strip between, so the
 * pile drawn between them has to lie across it.
 */
const chestBack = `<path d="M18 62C20 26 130 26 132 62V74H18Z" fill="${paint.wood}"/><path d="M26 62C30 36 120 36 124 62V72H26Z" fill="#2a1510"/><path d="M18 62C20 26 130 26 132 62" fill="none" stroke="${color.brass}" stroke-width="5"/>`;

const chestFront = `
  <path d="M14 86H136V132Q136 140 128 140H22Q14 140 14 132Z" fill="${paint.wood}"/><path d="M14 86H136V98H14Z" fill="${paint.brass}"/><path d="M30 98H42V140H30ZM108 98H120V140H108Z" fill="${paint.brass}"/>
  <rect x="62" y="90" width="26" height="26" rx="5" fill="${paint.brass}" stroke="${color.brassDark}" stroke-width="1.5"/><circle cx="75" cy="101" r="4" fill="${color.umber}"/><path d="M73.5 101H76.5V110H73.5Z" fill="${color.umber}"/>`;

/**
 * Indexed by tier - 1, so each icon needs exactly two lists here.
 */
const few: Record<'coin' | 'ingot', Spot[][]> = {
  coin: [
    [
      [52, 92, 62],
      [96, 96, 66],
    ],
    [
      [75, 58, 62],
      [42, 100, 64],
      [108, 100, 64],
      [75, 108, 64],
    ],
  ],
  ingot: [
    [[75, 88, 96]],
    [
      [75, 58, 72],
      [46, 100, 74],
      [104, 100, 74],
    ],
  ],
};

const heap: Spot[] = [
  [52, 52, 54],
  [98, 52, 54],
  [30, 88, 56],
  [120, 88, 56],
  [75, 82, 60],
  [48, 116, 58],
  [102, 116, 58],
];
/**
 * Drawn before the sack, whose neck hides their feet: a spot at y = 46 of size 44 reaches down to
 * 68, while the neck begins between 52 and 58.
 */
const onSack: Spot[] = [
  [58, 46, 44],
  [92, 46, 44],
  [75, 36, 46],
];
const besideSack: Spot[] = [
  [30, 126, 40],
  [122, 128, 38],
];
const inChest: Spot[] = [
  [44, 70, 44],
  [106, 70, 44],
  [75, 62, 48],
  [60, 82, 42],
  [92, 82, 42],
];
/**
 * Rises above the lid: the top spot reaches up to 30 - 46 / 2 = 7, the arc of the lid only to
 * about 35.
 */
const overChest: Spot[] = [
  [40, 66, 42],
  [110, 66, 42],
  [58, 46, 44],
  [92, 46, 44],
  [75, 30, 46],
  [75, 66, 50],
  [50, 80, 40],
  [100, 80, 40],
];
/**
 * They stand on the lower edge of the square: 130 + 38 / 2 and 132 + 34 / 2 are both 149.
 */
const beforeChest: Spot[] = [
  [18, 130, 38],
  [132, 130, 38],
  [44, 132, 34],
  [108, 132, 34],
];

/** Six heaps, each richer than the one before, in a square of 150. */
export function drawTreasure(icon: 'coin' | 'ingot', tier: number): string {
  const pile = (spots: Spot[]) => drawPile(icon, spots);
  // Functions, so that only the tier asked for is drawn. The rays come first because they must
  // shine from behind the chest.
  const rich = [
    () => pile(heap),
    () => pile(onSack) + sack + pile(besideSack),
    () => chestBack + pile(inChest) + chestFront,
    () =>
      `<g transform="translate(75 70)">${drawRays(76, 12, 0.55)}</g>${chestBack}${pile(overChest)}${chestFront}${pile(beforeChest)}`,
  ];
  // The tier must be a whole number from 1 to 6: 2 takes the second list of few, 3 takes rich[0]
  // and 6 takes rich[3]. With 0 or 7 there is no entry and the call throws.
  return tier <= 2 ? pile(few[icon][tier - 1]!) : rich[tier - 3]!();
}
