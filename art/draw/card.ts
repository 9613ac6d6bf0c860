/*
 * Builds playing cards as strings of SVG markup, with the origin at the card's top left corner. A
 * face and a back both start from the same blank paper; a face then adds its corner index and
 * either a pattern of suit symbols or a court portrait. A deck is a pile of plain edges with one
 * full back on top. The functions return fragments without an svg element around them, and what
 * comes later in a string covers what comes before it.
 */
import { color } from '../theme';
import type { Court } from './court';
import { write, writtenWidth } from './glyphs';
import { paint } from './paints';
import { courtPortrait } from './portrait';
import { drawSuit, isRed, type Suit } from './suits';

/**
 * drawBack scales its emblem against this width, so a back 80 wide gets the emblem at half size.
 * drawFace keeps its own fixed 145 x 186.
 */
export const cardSize = { width: 160, height: 220 } as const;

/** The blank card. Its rim and the shade on its right side keep overlapping cards apart. */
export function drawPaper(width: number, height: number, corner: number): string {
  // The paper stops short of the given size to leave room for its shadow: at a height of 186 it
  // ends at y 183, while the shadow runs on to 186.
  const w = width - 3;
  const h = height - 4;
  return `
  <rect x="1" y="2.5" width="${width - 2}" height="${height - 2.5}" rx="${corner}" fill="#1c0f0d" opacity=".35"/>
  <rect x="1.5" y="1" width="${w}" height="${h}" rx="${corner}" fill="${paint.paper}" stroke="#b79f80" stroke-width="1.2"/>
  <rect x="3" y="2.5" width="${w - 3}" height="${h - 3}" rx="${corner - 1.5}" fill="none" stroke="#fff" stroke-width="1.5"/>`;
}

/**
 * `main` is the middle of the ground and `deep` its rim; `line` colours the lattice, the frames
 * and the emblem.
 */
export interface BackColors {
  main: string;
  deep: string;
  line: string;
}

const classic: BackColors = { main: '#a8322a', deep: '#7a1c1e', line: '#f0c878' };

/** The back: a lattice window with the lamp of the room in its middle. */
export function drawBack(
  width: number,
  height: number,
  corner: number,
  colors = classic,
  emblem = lamp,
): string {
  // The margin is 9 on three sides but 10 below, because the paper ends above the full height. The
  // radii below subtract up to 8 from `corner`, so `corner` must not be less than 8.
  const inner = { x: 9, y: 9, w: width - 18, h: height - 19 };
  // The lattice tile is anchored at this point too, which keeps the pattern symmetrical about the
  // emblem at any size.
  const [cx, cy] = [width / 2, inner.y + inner.h / 2];
  return `
  <defs>
    <pattern id="lattice" width="20" height="20" patternUnits="userSpaceOnUse" x="${cx}" y="${cy}">
      <path d="M0 10H6V6H10V0M20 10H14V14H10V20M10 6H14V10M6 10V14H10" fill="none" stroke="${colors.line}" stroke-width="1.3" opacity=".62"/>
    </pattern>
    <radialGradient id="depth" r=".75"><stop stop-color="${colors.main}"/><stop offset="1" stop-color="${colors.deep}"/></radialGradient>
  </defs>
  ${drawPaper(width, height, corner)}
  <rect x="${inner.x}" y="${inner.y}" width="${inner.w}" height="${inner.h}" rx="${corner - 5}" fill="url(#depth)"/>
  <rect x="${inner.x}" y="${inner.y}" width="${inner.w}" height="${inner.h}" rx="${corner - 5}" fill="url(#lattice)"/>
  <rect x="${inner.x + 4}" y="${inner.y + 4}" width="${inner.w - 8}" height="${inner.h - 8}" rx="${corner - 8}" fill="none" stroke="${colors.line}" stroke-width="1.8"/>
  <g transform="translate(${cx} ${cy}) scale(${width / cardSize.width})">
    <circle r="39" fill="url(#depth)" stroke="${colors.line}" stroke-width="2"/><circle r="34" fill="none" stroke="${colors.line}" stroke-width="1" stroke-dasharray="2 3.34"/>
    ${emblem(colors)}
  </g>`;
}

/**
 * Drawn around (0, 0), as drawBack moves its emblem to the middle; another emblem must do the same
 * and fit the inner ring of radius 34.
 */
const lamp = ({ line }: BackColors) => `
  <path d="M0 -27V-20M-6 -20H6" stroke="${line}" stroke-width="2.5" stroke-linecap="round"/>
  <path d="M-8 -19H8C18 -16 21 -8 21 -1C21 7 18 13 8 16H-8C-18 13 -21 7 -21 -1C-21 -8 -18 -16 -8 -19Z" fill="${line}"/>
  <path d="M-7 -18C-12 -10 -12 7 -7 15M7 -18C12 -10 12 7 7 15M0 -19V16" stroke="${color.brassDark}" stroke-width="1.4" fill="none"/>
  <path d="M-8 17H8M-4 20V28M0 20V30M4 20V28" stroke="${line}" stroke-width="2" stroke-linecap="round"/>`;

/** The deck from which cards are dealt. */
export function drawDeck(
  width: number,
  height: number,
  cards: number,
  colors = classic,
  emblem = lamp,
): string {
  const step = 3;
  const below = Array.from({ length: cards }, (_, i) => {
    // The lowest edge is drawn first. With 3 cards the tops lie at 9, 6 and 3 and the back at 0,
    // and each edge shows 3 units below the next.
    const y = (cards - i) * step;
    return `<rect x="2" y="${y}" width="${width - 4}" height="${height - cards * step - 4}" rx="10" fill="${i % 2 ? '#efe2c8' : '#fffaf0'}" stroke="#b79f80"/>`;
  });
  return below.join('') + drawBack(width, height - cards * step - 2, 11, colors, emblem);
}

/** The points as the tables name them in their pictures; the ace is "1" there. */
export const points = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'j', 'q', 'k', '1'] as const;
const letters: Record<string, string> = { '1': 'A', a: 'A', j: 'J', q: 'Q', k: 'K' };

export const suitColor = (suit: Suit) => (isRed(suit) ? color.suitRed : color.suitBlack);

/** A card's number or letter, its middle at `x` and its top at `y`. */
export function drawIndex(point: string, x: number, y: number, height: number, stroke: string): string {
  const text = letters[point] ?? point;
  const writing = { height, pen: 0.17, stretch: text === '10' ? 0.62 : 0.96, gap: 0.06 };
  // The same `writing` must go to both calls, or the text would no longer be centred on `x`.
  return write(text, x - writtenWidth(text, writing) / 2, y, writing, `stroke="${stroke}"`);
}

/** Where the symbols of a number card stand: share of the width, share of the height. */
const side = (...rows: number[]) => rows.flatMap((y) => [[0, y] as const, [1, y] as const]);
const middle = (...rows: number[]) => rows.map((y) => [0.5, y] as const);
/**
 * The letters j, q and k are left out on purpose of drawFace, which takes a missing entry for a
 * court. An ace has to come as "1".
 */
const pips: Record<string, (readonly [number, number])[]> = {
  '1': middle(0.5),
  '2': middle(0, 1),
  '3': middle(0, 0.5, 1),
  '4': side(0, 1),
  '5': [...side(0, 1), ...middle(0.5)],
  '6': side(0, 0.5, 1),
  '7': [...side(0, 0.5, 1), ...middle(0.25)],
  '8': [...side(0, 0.5, 1), ...middle(0.25, 0.75)],
  '9': [...side(0, 1 / 3, 2 / 3, 1), ...middle(0.5)],
  '10': [...side(0, 1 / 3, 2 / 3, 1), ...middle(1 / 6, 5 / 6)],
};

/** A whole face of 145 x 186 with all its symbols, or with its court. */
export function drawFace(suit: Suit, point: string): string {
  const corner = drawIndex(point, 26, 11, 46, suitColor(suit)) + drawSuit(suit, 26, 76, 34);
  const places = pips[point];
  if (!places) {
    return `${drawPaper(145, 186, 13)}${corner}<g transform="translate(44 27)">${courtPortrait(point as Court, suit)}</g>`;
  }
  const size = point === '1' ? 68 : 27;
  const symbols = places.map(([x, y]) => {
    // Shares become positions between 63 and 121 across and 34 and 152 down; the single symbol of
    // the 7, at (0.5, 0.25), lands on (92, 63.5).
    const [cx, cy] = [63 + x * 58, 34 + y * 118];
    const symbol = drawSuit(suit, cx, cy, size);
    // Symbols in the lower half stand on their heads. Exactly 0.5 stays upright, as with the ace
    // and the middle of the 5.
    return y > 0.5 ? `<g transform="rotate(180 ${cx} ${cy})">${symbol}</g>` : symbol;
  });
  return drawPaper(145, 186, 13) + corner + symbols.join('');
}

/** The little card beside a player that carries the number of those in his hand. */
export const drawHandCount = () => `
    <rect x="1" y="2" width="42" height="54" rx="8" fill="${color.night}" opacity=".45"/><rect x="1" y="1" width="42" height="53" rx="8" fill="#fffaf0"/><rect x="4" y="4" width="36" height="47" rx="5.5" fill="#8f2722"/>
    <rect x="6.5" y="6.5" width="31" height="42" rx="4" fill="none" stroke="#f0c878" stroke-opacity=".8" stroke-width="1.3"/>`;
