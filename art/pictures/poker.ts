/*
 * Describes what poker tables show: bars, card backs, jokers, a glowing frame, two figure fonts
 * and the skins that replace the standard look. The skins array is the single source for the
 * skinned pictures: pokerSkins and skinIcons both walk through it, so a new entry there yields the
 * complete set and its icon. Colours of a skin's back also tint its jokers, suit marks and stacks,
 * while its cloth colours go to the table and the icon.
 */
import { type BackColors, cardSize, drawBack, drawDeck } from '../draw/card';
import { figureFont } from '../draw/figures';
import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { drawSuit, isRed, type Suit } from '../draw/suits';
import { corners, drawBar, drawPlate } from '../draw/surface';
import { type Cloth, drawTable } from '../draw/table';
import { picture, type Recipe } from '../recipe';
import { color, radius } from '../theme';
import { drawJokerFace, JOKER } from './cards';

/**
 * The standard back and the skinned ones share this size, so one can take the place of the other.
 * Jokers use the size in JOKER instead.
 */
const { width, height } = cardSize;

/** What the poker tables show beside their cards. */
export const pokerPictures: Recipe[] = [
  picture('topbar_image_bg.png', 323, 57, () => drawBar(323, 57, 16), [24, 24, 24, 24]),
  picture('tv_image_bg.png', 124, 58, () => drawPlate(124, 58, 14, 0.66), [20, 20, 20, 20]),
  picture('card_image_back.png', width, height, () => drawBack(width, height, radius.card)),
  picture('card_image_Big_joker.png', JOKER.width, JOKER.height, () => drawJokerFace(true)),
  picture('card_image_small_joker.png', JOKER.width, JOKER.height, () => drawJokerFace(false)),
  picture(
    'zd_ddz_sp_zd.png',
    120,
    120,
    () => {
      // One square outline, inset from each side. The radius shrinks by the inset, so the rings
      // stay parallel and each curve ends at 30: inset 9 gives a side of 102 and a radius of 21,
      // inset 13 gives 94 and 17.
      const ring = (inset: number, wide: number, tone: string, opacity: number) =>
        `<rect x="${inset}" y="${inset}" width="${120 - 2 * inset}" height="${120 - 2 * inset}" rx="${30 - inset}" fill="none" stroke="${tone}" stroke-width="${wide}" opacity="${opacity}"/>`;
      // From wide and faint to narrow and bright, since the later ring covers the earlier. The
      // widest reaches 9 - 8.5 = 0.5 from the edge, so the glow isn't cut. The last two share an
      // inset, which puts the white line along the middle of the yellow one.
      return (
        ring(9, 17, '#ff9a2e', 0.22) +
        ring(11, 11, '#ffb733', 0.4) +
        ring(13, 6, '#ffe06a', 1) +
        ring(13, 2, '#fffbe0', 1)
      );
    },
    corners(42),
  ),
];

/** How many cards somebody holds: the figures run while cards are dealt. */
export const handCountFont = figureFont('0123456789', {
  height: 20,
  fill: '#fff',
  outline: color.umber,
  outlineWidth: 3,
});

/** What a player has, in the colour of its label. */
export const seatScoreFont = figureFont('-0123456789', { height: 16, fill: '#fff', stretch: 1.05, gap: 2 });

/**
 * One skin, from which both its pictures and its icon are made.
 */
interface PokerSkin {
  /**
   * Goes into the file names, so it must differ from skin to skin.
   */
  number: number;
  /**
   * Used for the back, the stacks, the joker's badge and the suit marks, so these match.
   */
  back: BackColors;
  cloth: Cloth;
  /**
   * Returns markup drawn around the origin, since the caller moves and scales it. It is given the
   * colours so that it can follow the skin's line colour.
   */
  emblem(colors: BackColors): string;
}

/**
 * Starts at the origin and points right to 34, so that a rotation turns it about its base.
 */
const leaf = 'M0 0C10 -8 24 -10 34 -4C24 2 10 4 0 0Z';
/**
 * In each leaf's transform the scale acts first, then the turn, then the shift, so the shifts are
 * in the emblem's own units. The turn by 200 degrees makes the third leaf point left.
 */
const bamboo = ({ line }: BackColors) =>
  `<path d="M-9 30V-28M7 30V-20" stroke="${line}" stroke-width="5"/><path d="M-13 10H-5M-13 -10H-5M3 14H11M3 -4H11" stroke="${line}" stroke-width="2"/><g fill="${line}"><path d="${leaf}" transform="translate(-8 -18) rotate(-24) scale(.8)"/><path d="${leaf}" transform="translate(8 -8) rotate(14) scale(.7)"/><path d="${leaf}" transform="translate(-10 -4) rotate(200) scale(.62)"/></g>`;
/**
 * A single path of closed pieces; the gaps between the pillars let the ground show through.
 */
const palace = ({ line }: BackColors) =>
  `<path d="M-28 -6C-14 -8 -6 -16 0 -26C6 -16 14 -8 28 -6L24 0H-24ZM-20 2H20V8H-20ZM-16 10H-10V24H-16ZM-3 10H3V24H-3ZM10 10H16V24H10ZM-24 26H24V31H-24Z" fill="${line}"/>`;
const clouds = ({ line }: BackColors) =>
  `<path d="M-28 10C-30 0 -18 -4 -14 2C-14 -12 4 -14 8 -4C16 -12 30 -4 26 8C32 14 24 22 16 18H-18C-26 20 -32 16 -28 10Z" fill="none" stroke="${line}" stroke-width="3.5" stroke-linejoin="round"/><path d="M-10 10C-10 2 2 2 2 8C2 12 -4 12 -4 9M10 10C10 4 18 4 18 9" fill="none" stroke="${line}" stroke-width="2.5" stroke-linecap="round"/><path d="M0 -32L3 -24L11 -24L5 -19L7 -11L0 -16L-7 -11L-5 -19L-11 -24L-3 -24Z" fill="${line}"/>`;

/** The card skins that players can win, and the tables that go with them. */
export const skins: PokerSkin[] = [
  {
    number: 2,
    back: { main: '#3c7f58', deep: '#1c4a36', line: '#e6efc2' },
    cloth: { light: '#7fa860', main: '#47794a', deep: '#1d3d2c', line: '#e6efc2' },
    emblem: bamboo,
  },
  {
    number: 3,
    back: { main: '#c98b2c', deep: '#8a4d14', line: '#fff0b8' },
    cloth: { light: '#c2563f', main: '#8c2b28', deep: '#431316', line: '#ffd98a' },
    emblem: palace,
  },
  {
    number: 4,
    back: { main: '#4a58b0', deep: '#232a66', line: '#ffe2a0' },
    cloth: { light: '#5d74c4', main: '#33438f', deep: '#161c48', line: '#ffe2a0' },
    emblem: clouds,
  },
];

/** A skin's own mark of a suit, for the lower right corner of a card. */
const drawDecoration = (suit: Suit, { line, main, deep }: BackColors) => `
  <g transform="translate(52 52)"><g fill="none" stroke="${main}" stroke-width="2">${around(12, 0, (_x, _y, angle) => `<path d="M0 -49C8 -45 8 -39 0 -36C-8 -39 -8 -45 0 -49Z" fill="${line}" transform="rotate(${angle})"/>`)}</g>
  <circle r="37" fill="${isRed(suit) ? '#fff1df' : '#f1f0ea'}" stroke="${deep}" stroke-width="2.5"/><circle r="32.5" fill="none" stroke="${main}" stroke-width="1.2"/></g>${drawSuit(suit, 52, 53, 48)}`;

/**
 * The letter ends up in the file name and the suit decides the drawing: h gives deco_h.png with a
 * heart.
 */
const letters: Record<string, Suit> = { s: 'spade', h: 'heart', d: 'diamond', c: 'club' };

/**
 * Each skin yields eleven pictures: a table, a back, two jokers, four suit marks and three stacks.
 */
export const pokerSkins: Recipe[] = skins.flatMap(({ number, back, cloth, emblem }) => {
  // For skin 2 the part back.png becomes poker_2_back.png.
  const name = (part: string) => `poker_${number}_${part}`;
  // Called with the size of joker, it returns the function that picture needs, so nothing is drawn
  // yet. The badge is painted over the finished face; at half scale its circle of 38 has a radius
  // of 19.
  const joker = (isBig: boolean) => () =>
    `${drawJokerFace(isBig)}<g transform="translate(108 22) scale(.5)"><circle r="38" fill="${back.main}" stroke="${back.deep}" stroke-width="3"/>${emblem(back)}</g>`;
  // The extension is part of each name: the table alone is a jpg, which can't hold transparency,
  // and the others are png. For the stacks, high, mid and low stand for 8, 5 and 2 passed to
  // drawDeck.
  return [
    picture(name('table.jpg'), 640, 360, () => drawTable(640, 360, cloth)),
    picture(name('back.png'), width, height, () => drawBack(width, height, radius.card, back, emblem)),
    picture(name('joker_big.png'), JOKER.width, JOKER.height, joker(true)),
    picture(name('joker_small.png'), JOKER.width, JOKER.height, joker(false)),
    ...Object.entries(letters).map(([letter, suit]) =>
      picture(name(`deco_${letter}.png`), 104, 104, () => drawDecoration(suit, back)),
    ),
    ...Object.entries({ high: 8, mid: 5, low: 2 }).map(([kind, cards]) =>
      picture(name(`stack_${kind}.png`), 120, 150, () => drawDeck(120, 150, cards, back, emblem)),
    ),
  ];
});

/** What a choice of tables shows for each. */
export const skinIcons: Recipe[] = skins.map(({ number, cloth }) =>
  picture(
    `poker_${number}_icon.png`,
    200,
    113,
    () =>
      `<defs><clipPath id="round"><rect width="200" height="113" rx="14"/></clipPath></defs><g clip-path="url(#round)">${drawTable(200, 113, cloth)}</g><rect x="1" y="1" width="198" height="111" rx="13" fill="none" stroke="${paint.brass}" stroke-width="2"/>`,
  ),
);
