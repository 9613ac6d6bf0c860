/*
 * Builds a row of five cards that rise, turn from back to face one after another and fade
 * together. `card` returns the parts and the timed moves of one card, and the skeleton merges the
 * five results into one set of parts and one `start` animation. The signs are drawn beforehand as
 * lists of pictures, and each sign part carries its whole list as looks to choose from. Part names
 * contain the card's number, which keeps the merge from overwriting anything.
 */
import { range } from 'es-toolkit';
import { drawBack, drawIndex, drawPaper, points, suitColor } from '../../draw/card';
import { drawSuit, type Suit } from '../../draw/suits';
import { caption } from '../../draw/surface';
import { picture, type Recipe } from '../../recipe';
import type { Key } from '../motion';
import type { Motion, Part, Skeleton } from '../rig';

const CARDS = 5;
/**
 * Measured from centre to centre: cards 106 wide leave 11 free between them.
 */
const GAP = 117;
/** From one card's turn to the next, and until all go. */
const EVERY = 0.24;
/**
 * Has to stay behind the last turn: card 4 turns at 0.6 + 4 * 0.24 = 1.56 and is wide again at
 * 1.7.
 */
const GONE = 2.9;

const wildTone = '#8a3fb0';
/**
 * Back and paper have the same size, so one can replace the other in mid-turn without a jump in
 * the outline.
 */
const back = picture('turned_back.png', 106, 136, () => drawBack(106, 136, 10));
const paper = picture('turned_paper.png', 106, 136, () => drawPaper(106, 136, 10));

/** The signs as the client names them: the ace is 1, jack to king are 11 to 13. */
const ranks = Object.fromEntries(
  points.map((point) => [{ j: 11, q: 12, k: 13 }[point as 'j'] ?? point, point]),
);
const sign = (name: string, width: number, height: number, svg: () => string) =>
  picture(`paizhang/${name}.png`, width, height, svg);

/**
 * Two signs per rank: suffix 1 has the spade's colour and 2 the heart's, so `shuzi_11_2` is a jack
 * in the heart's colour. The wild sign has just the suffix 3.
 */
const digits: Recipe[] = [
  ...Object.entries(ranks).flatMap(([rank, point]) =>
    (['spade', 'heart'] as const).map((suit, shade) =>
      sign(`shuzi_${rank}_${shade + 1}`, 44, 46, () => drawIndex(point, 22, 3, 40, suitColor(suit))),
    ),
  ),
  sign('shuzi_nai_3', 44, 46, () => caption('赖', 22, 23, { size: 36, fill: wildTone })),
];

/**
 * Null stands for the wild card, which `suitSigns` draws as a character instead of a suit.
 */
const suits: [string, Suit | null][] = [
  ['fang', 'diamond'],
  ['hua', 'club'],
  ['hong', 'heart'],
  ['hei', 'spade'],
  ['nai', null],
];
/**
 * `which` goes into the name alone, while `size` scales picture and drawing: at 58 a suit is drawn
 * at 52.2.
 */
const suitSigns = (which: 1 | 2, size: number): Recipe[] =>
  suits.map(([name, suit]) =>
    sign(`hua_${name}_${which}`, size, size, () =>
      suit
        ? drawSuit(suit, size / 2, size / 2, size * 0.9)
        : caption('子', size / 2, size / 2, { size: size * 0.84, fill: wildTone }),
    ),
  );
const large = suitSigns(1, 58);
const small = suitSigns(2, 28);

/**
 * Hidden until `at`, then shown at once, since a fade would let the back shine through during the
 * turn.
 */
const shownBy = (at: number): Key[] => [
  [0, 0],
  [at, 1, 'jump'],
  [GONE, 1],
  [GONE + 0.2, 0, 'line'],
];

function card(i: number): { parts: Record<string, Part>; moves: Record<string, Motion> } {
  // Card 2 turns at 1.08: it narrows from 0.96, is 0.02 wide at 1.08, when back and face swap, and
  // is full again at 1.22.
  const turned = 0.6 + i * EVERY;
  const name = `paizhang/pai${i + 1}`;
  // The first look is the picture at the start and the rest are its alternatives, so the list must
  // not be empty.
  const of = (looks: Recipe[], x: number, y: number): Part => ({
    on: name,
    x,
    y,
    picture: looks[0]!,
    looks: looks.slice(1),
    alpha: 0,
  });
  // One object serves the paper and all three signs, which keeps them appearing and fading
  // together.
  const face = { alpha: shownBy(turned) };
  return {
    parts: {
      [name]: { x: (i - (CARDS - 1) / 2) * GAP },
      [`${name}_bei`]: { on: name, picture: back, alpha: 0 },
      [`${name}_di`]: { on: name, picture: paper, alpha: 0 },
      [`${name}_shuzi`]: of(digits, -28, 42),
      [`${name}_hua_2`]: of(small, -28, 6),
      [`${name}_hua_1`]: of(large, 16, -28),
    },
    moves: {
      [name]: {
        y: [
          [0, 140],
          [0.1 + i * 0.05, 140],
          [0.4 + i * 0.05, 0, 'out'],
        ],
        wide: [
          [0, 1],
          [turned - 0.12, 1],
          [turned, 0.02, 'in'],
          [turned + 0.14, 1, 'out'],
        ],
      },
      [`${name}_bei`]: {
        alpha: [
          [0, 0],
          [0.1 + i * 0.05, 0],
          [0.25 + i * 0.05, 1, 'line'],
          [turned, 0, 'jump'],
        ],
      },
      [`${name}_di`]: face,
      [`${name}_shuzi`]: face,
      [`${name}_hua_1`]: face,
      [`${name}_hua_2`]: face,
    },
  };
}

const cards = range(CARDS).map(card);

/** The five cards of the treasure turn over one after another. Code puts the signs on them. */
export const turnedCards: Skeleton = {
  parts: Object.assign({}, ...cards.map(({ parts }) => parts)),
  animations: { start: { moves: Object.assign({}, ...cards.map(({ moves }) => moves)) } },
};
