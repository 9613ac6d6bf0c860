/*
 * Draws playing cards in parts: an empty face, the index numbers in two tones, suit symbols and
 * court portraits, each a frame of its own. Jokers are the exception and come as whole faces. The
 * parts are collected in one atlas at the end, after the constants it spreads, which must exist by
 * then.
 */
import { cardSize, drawBack, drawIndex, drawPaper, points } from '../draw/card';
import { write, writtenWidth } from '../draw/glyphs';
import { paint } from '../draw/paints';
import { courtPortrait, jokerPortrait } from '../draw/portrait';
import { drawSuit, suits } from '../draw/suits';
import { picture, type Recipe } from '../recipe';
import { color, font, radius } from '../theme';

const { width, height } = cardSize;

const index = { width: 44, height: 54 };

/**
 * Two tones are enough for four suits, as the index carries no suit symbol; `r` and `b` in the
 * name choose the colour.
 */
const numbers = (['r', 'b'] as const).flatMap((tone) =>
  points.map((point) =>
    picture(`card_number_${tone}_${point}.png`, index.width, index.height, () =>
      drawIndex(
        point,
        index.width / 2,
        0.5,
        index.height - 1,
        tone === 'r' ? color.suitRed : color.suitBlack,
      ),
    ),
  ),
);

/** The large picture of J, Q and K, in place of the large suit symbol. Empty below, as it is laid by its middle. */
const courts = suits.flatMap((suit) =>
  (['j', 'q', 'k'] as const).map((court) =>
    picture(`card_court_${suit}_${court}.png`, 96, 176, () => courtPortrait(court, suit)),
  ),
);

/** A joker's whole face: the word on a banner where the other cards have their index. */
export function drawJokerFace(isBig: boolean): string {
  const [banner, edge] = isBig ? [paint.cinnabar, '#8d1c1c'] : [paint.suitBlack, '#14151c'];
  // The letters stand below each other, 33 apart and 29 high, which leaves gaps of 4. The last one
  // starts at 5 + 4 × 33 = 137 and ends at 166, above the notch of the banner at 178.
  const letters = [...'JOKER'].map((letter, i) => {
    const writing = { height: 29, pen: 0.19, stretch: 0.82 };
    // 21 is the middle of the banner, which runs from 3 to 39. The width has to be measured with
    // the same `writing` that draws the letter, or it would stand off centre: a letter 16 wide
    // starts at 21 - 8 = 13.
    return write(letter, 21 - writtenWidth(letter, writing) / 2, 5 + i * 33, writing, 'stroke="#fff6dc"');
  });
  return `
  <path d="M3 1H39V190L21 178L3 190Z" fill="${banner}" stroke="${edge}" stroke-width="1.5" stroke-linejoin="round"/>
  <path d="M6 3V183.5M36 3V183.5" stroke="${isBig ? color.lamp : '#aeb8c9'}" stroke-opacity=".8" stroke-width="1.2"/>${letters.join('')}
  <g transform="translate(46 44)">${jokerPortrait(isBig)}</g>`;
}

/** How much of a card it takes. */
export const JOKER = { width: 142, height: 196 };

const miniJoker = (name: string, isBig: boolean) =>
  picture(name, 46, 30, () => {
    const tone = isBig ? color.suitRed : color.suitBlack;
    // The stroke has the colour of the fill and so makes the small characters bolder.
    return `<text x="23" y="24" font-family="${font.text}" font-weight="700" font-size="25" text-anchor="middle" fill="${tone}" stroke="${tone}" stroke-width=".8">${isBig ? '大王' : '小王'}</text>`;
  });

/**
 * The first path is the shadow, the same shape one unit lower. The character is centred on 31 and
 * not on 35, the middle of the picture, because the notch on the right cuts the flag back to 56 at
 * half its height.
 */
const winMark = () => `
  <path d="M4 2H66L56 35L66 68H4Z" transform="translate(0 1)" opacity=".3"/>
  <path d="M4 2H66L56 35L66 68H4Z" fill="${paint.cinnabar}" stroke="${color.lamp}" stroke-width="2" stroke-linejoin="round"/>
  <text x="31" y="47" font-family="${font.title}" font-weight="900" font-size="36" text-anchor="middle" fill="${color.glow}">赢</text>`;

/** The frames of the atlas that every poker table draws its cards from. */
export const cardAtlas: Recipe[] = [
  picture('card_face_holder.png', width, height, () => drawPaper(width, height, radius.card)),
  ...numbers,
  ...suits.map((suit) => picture(`card_style_${suit}.png`, 80, 80, () => drawSuit(suit, 40, 40, 80))),
  ...courts,
  picture('card_face_joker1.png', JOKER.width, JOKER.height, () => drawJokerFace(true)),
  picture('card_face_joker2.png', JOKER.width, JOKER.height, () => drawJokerFace(false)),
  miniJoker('card_face_jok_mini_r.png', true),
  miniJoker('card_face_jok_mini_b.png', false),
  picture('card_back.png', width, height, () => drawBack(width, height, radius.card)),
  picture('mark_card_win.png', 70, 72, winMark),
  picture(
    'card__lord_bottom_card_mask.png',
    54,
    36,
    () => `<rect width="54" height="36" rx="6" fill="${color.night}" opacity=".62"/>`,
    [8, 8, 8, 8],
  ),
];
