import { cardSize, drawBack, drawIndex, drawPaper, points } from '../draw/card';
import { type Court, drawCourt, drawJoker } from '../draw/court';
import { write, writtenWidth } from '../draw/glyphs';
import { paint } from '../draw/paints';
import { drawSuit, isRed, type Suit, suits } from '../draw/suits';
import { picture, type Recipe } from '../recipe';
import { color, font, radius } from '../theme';

const { width, height } = cardSize;

const index = { width: 44, height: 54 };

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

/** The large picture of J, Q and K, in place of the large suit symbol: a figure that looks out of its frame. */
const courts = suits.flatMap((suit) =>
  (['j', 'q', 'k'] as Court[]).map((court) =>
    picture(`card_court_${suit}_${court}.png`, 96, 134, () => drawFramedCourt(court, suit)),
  ),
);

/** Its left side stays free: there the next card of a hand begins. */
const drawFramedCourt = (court: Court, suit: Suit) => {
  const [ground, line] = isRed(suit) ? ['#fbe0c2', color.suitRed] : ['#dfe4ec', color.suitBlack];
  return `
  <defs><clipPath id="frame"><path d="M0 -9H96V118Q96 126 87 126H22Q14 126 14 118V-9Z"/></clipPath></defs>
  <rect x="14" y="38" width="76" height="88" rx="8" fill="${ground}"/>
  <g clip-path="url(#frame)"><g transform="translate(11.4 15.4) scale(.785)">${drawCourt(court, suit)}</g></g>
  <path d="M14 118Q14 126 22 126H82Q90 126 90 118" fill="none" stroke="${line}" stroke-width="1.5"/>`;
};

/** A joker's whole face: the word down the side where the other cards have their index. */
export const drawJokerFace = (isBig: boolean) => `
  ${[...'JOKER']
    .map((letter, i) => {
      const writing = { height: 29, pen: 0.19, stretch: 0.85 };
      const x = 20 - writtenWidth(letter, writing) / 2;
      return write(letter, x, i * 34, writing, `stroke="${isBig ? color.suitRed : color.suitBlack}"`);
    })
    .join('')}
  <g transform="translate(54 80) scale(.735)">${drawJoker(isBig)}</g>`;

const miniJoker = (name: string, isBig: boolean) =>
  picture(name, 46, 30, () => {
    const tone = isBig ? color.suitRed : color.suitBlack;
    return `<text x="23" y="24" font-family="${font.text}" font-weight="700" font-size="25" text-anchor="middle" fill="${tone}" stroke="${tone}" stroke-width=".8">${isBig ? '大王' : '小王'}</text>`;
  });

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
  picture('card_face_joker1.png', 130, 190, () => drawJokerFace(true)),
  picture('card_face_joker2.png', 130, 190, () => drawJokerFace(false)),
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
