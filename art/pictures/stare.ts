/*
 * Draws the cards, tips, table pieces and digits of a card game with wild cards. Cards come in two
 * sizes, and the small ones are drawn anew with their signs moved to the left edge instead of
 * being scaled down. The exported lists pair file names with drawing functions, and helpers such
 * as fact, line and coin return bare SVG that a caller has to place inside a picture. The tip
 * helper is exported and used by runfast as well. The multiplier font is built last, by adding one
 * more sign to an ordinary digit font.
 */
import { drawBack, drawFace, drawHandCount, drawIndex, drawPaper, points, suitColor } from '../draw/card';
import { drawJoker } from '../draw/court';
import { figureFont } from '../draw/figures';
import { writeCentered } from '../draw/glyphs';
import { paint } from '../draw/paints';
import { jokerPortrait } from '../draw/portrait';
import { drawSuit, type Suit, suits } from '../draw/suits';
import { caption, drawBar, drawPlate } from '../draw/surface';
import { drawTable } from '../draw/table';
import { picture, type Recipe } from '../recipe';
import { color, skin } from '../theme';
import { bubble, button, drawClock } from './ddz';

/**
 * Adds the file ending itself, so names are passed without one. The size has to agree with the 145
 * by 186 that the drawing functions give to drawPaper and drawBack, and with cover, which is laid
 * over these cards.
 */
const large = (name: string, svg: () => string) => picture(`${name}.png`, 145, 186, svg);
/**
 * Adds _small before the ending, so the same name can be passed to large and small without a
 * clash. The drawings must fill 102 by 131.
 */
const small = (name: string, svg: () => string) => picture(`${name}_small.png`, 102, 131, svg);

/**
 * One colour for the point and the signs of a wild card in both sizes, so that it can't be
 * mistaken for a suit.
 */
const wildTone = '#8a3fb0';
/** Narrow, as the cards of a row leave only so much of each other free. */
const smallIndex = (point: string, tone: string) =>
  `<g transform="translate(15 0) scale(${point === '10' ? 0.78 : 0.82} 1)">${drawIndex(point, 0, 8, 36, tone)}</g>`;

/** A wild card: the jester, and the point that he stands for. */
const drawWild = (
  point?: string,
) => `${drawPaper(145, 186, 13)}<rect x="6" y="6" width="133" height="172" rx="10" fill="#f3e4fa"/>
  ${point ? drawIndex(point, 27, 12, 46, wildTone) : caption('赖', 28, 36, { size: 40, fill: wildTone })}${caption(point ? '赖' : '子', 28, point ? 80 : 78, { size: point ? 30 : 40, fill: wildTone })}
  <g transform="translate(44 50) scale(.9)">${drawJoker(true)}</g>`;

/**
 * Without a point the two signs 赖 and 子 stand below each other at 23 and 50. With one, the point
 * takes the upper place and 赖 moves down to 60, clear of the taller index. Everything to be read
 * stays near 15 from the left, and the jester begins at 34, so the card can still be told when its
 * right part is covered.
 */
const drawSmallWild = (
  point?: string,
) => `${drawPaper(102, 131, 10)}<rect x="3" y="3" width="95" height="122" rx="8" fill="#f3e4fa"/>
  ${point ? smallIndex(point, wildTone) : caption('赖', 15, 23, { size: 25, fill: wildTone })}${caption(point ? '赖' : '子', 15, point ? 60 : 50, { size: 25, fill: wildTone })}<g transform="translate(34 50) scale(.54)">${drawJoker(true)}</g>`;

/**
 * The flag picks the colour, the upper sign and the portrait together, so the two jokers can't get
 * a mixture. In the list below, lord_card_joker_1 is the big one and lord_card_joker_2 the small
 * one.
 */
const drawJokerCard = (isBig: boolean) => {
  const word = { size: 38, fill: isBig ? color.suitRed : color.suitBlack };
  return `${drawPaper(145, 186, 13)}${caption(isBig ? '大' : '小', 27, 34, word)}${caption('王', 27, 74, word)}<g transform="translate(44 27)">${jokerPortrait(isBig)}</g>`;
};

/**
 * The suit is drawn twice: at size 22 under the index, where it remains visible in a row, and at
 * 48 in the lower right for a card that lies free.
 */
const drawSmall = (suit: Suit, point: string) =>
  `${drawPaper(102, 131, 10)}${smallIndex(point, suitColor(suit))}${drawSuit(suit, 15, 58, 22)}${drawSuit(suit, 64, 92, 48)}`;

/**
 * Every suit is combined with every point, first large and then small, under the same names but
 * for the ending that small adds. Wild cards come once without a point and once for each point.
 * The two backs are the same drawing under two names, so a new design has to be given to both.
 */
export const stareCards: Recipe[] = [
  ...suits.flatMap((suit) =>
    points.map((point) => large(`lord_card_${suit}_${point}`, () => drawFace(suit, point))),
  ),
  ...suits.flatMap((suit) =>
    points.map((point) => small(`lord_card_${suit}_${point}`, () => drawSmall(suit, point))),
  ),
  large('card_laizi', () => drawWild()),
  small('card_laizi', () => drawSmallWild()),
  ...points.flatMap((point) => [
    large(`card_laizi_${point}`, () => drawWild(point)),
    small(`card_laizi_${point}`, () => drawSmallWild(point)),
  ]),
  large('lord_card_joker_1', () => drawJokerCard(true)),
  large('lord_card_joker_2', () => drawJokerCard(false)),
  large('lord_card_backface_big', () => drawBack(145, 186, 13)),
  large('starepoker_card_back1', () => drawBack(145, 186, 13)),
];

/** A sentence over the table. */
export const tip = (name: string, text: string, tone: string = color.glow) =>
  picture(
    `${name}.png`,
    text.length * 30 + 56,
    60,
    () =>
      `${drawPlate(text.length * 30 + 56, 58, 24, 1)}${caption(text, text.length * 15 + 28, 29, { size: 30, fill: tone, fit: text.length * 30 })}`,
  );

/**
 * The width follows from the text, with 30 for each character and 56 for the margins: 只剩赖子，接不了牌了
 * has 10 characters with its comma and becomes 356 wide. Digits and spaces count as full
 * characters too, so the tip with " 1 " in it gets a plate somewhat wider than its letters need.
 */
export const stareTips: Recipe[] = [
  tip('starepoker_prompt_xianggong_laizi', '只剩赖子，接不了牌了'),
  tip('starepoker_prompt_xianggong_min3', '只剩最小的 3，接不了牌了'),
  tip('starepoker_prompt_xianggong_min4', '只剩最小的 4，接不了牌了'),
  tip('starepoker_takeout_card_error_prompt', '这样出牌不符合规则'),
  tip('stare_cannot', '没有牌能接，自动不出'),
  tip('starepoker_txt_bp', '当心包赔', '#ffb08a'),
  tip('starepoker_txt_ngsbxjp', '能管上必须接牌'),
  tip('starepoker_txt_znjdsd1dp', '只能接点数大 1 点的牌'),
  tip('starepoker_ts_txt_01', '炸弹可以管住任何牌型'),
  tip('starepoker_ts_txt_02', '赖子可以当作任意一张牌'),
];

/** Lies over a hand card. */
const cover = (name: string, fill: string, edge: string) =>
  picture(
    `${name}.png`,
    145,
    186,
    () =>
      `<rect x="2" y="1.5" width="141" height="181" rx="12" fill="${fill}" stroke="${edge}" stroke-width="2"/>`,
  );

/**
 * Drawn around the point 0,0, so the caller has to move it into place: stare_coin.png shifts it by
 * 18 and uses size 17, which fills 1 to 35 of its 36. Apart from the rim of 1.5 and the stroke,
 * all parts scale with the size; the square hole is then 6.8 wide.
 */
const coin = (size: number) => `
  <circle r="${size}" fill="#a65f14"/><circle r="${size - 1.5}" fill="${paint.coin}"/><circle r="${size * 0.72}" fill="none" stroke="#c77f1c" stroke-width="1.6"/>
  <rect x="${-size * 0.2}" y="${-size * 0.2}" width="${size * 0.4}" height="${size * 0.4}" fill="#a65f14"/>`;

/**
 * The height of 28 is fixed and is the middle of a bar 56 high, so a label in a bar of another
 * height would sit off centre.
 */
const fact = (text: string, x: number) => caption(text, x, 28, { size: 22, fill: color.lamp });
/**
 * Stops 10 short of the top and the bottom, so the height passed in must be that of the bar: 60
 * gives a stroke from 10 to 50.
 */
const line = (x: number, height: number) =>
  `<path d="M${x} 10V${height - 10}" stroke="${color.brass}" stroke-opacity=".35" stroke-width="1.3"/>`;

/**
 * Their order is the order of the columns, with the wild card last. The number of entries is built
 * into the 6.5 used below.
 */
const ranks = ['3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A', '2', '赖'];

/** The heads of the card counter, 34 apart; the counts stand below them. */
const drawRecorder = () => {
  const columns = ranks.map((rank, i) => {
    // 6.5 is the middle between the indexes 0 and 13, and 244 is half the bar's width. The first
    // column thus stands at 23 and the last at 465, both 23 from an end. A longer or shorter list
    // needs another middle, or the row will no longer be centred.
    const x = 244 + (i - 6.5) * 34;
    // 赖 is written with the title-like caption and in a tint of its own, while the other ranks are
    // strokes of a pen. "10" is drawn narrower, 0.7 instead of 0.9, because its two digits share
    // one column of 34.
    const head =
      rank === '赖'
        ? caption(rank, x, 17, { size: 21, fill: '#d9a8f2' })
        : writeCentered(
            rank,
            x,
            17,
            { height: 18, pen: 0.17, stretch: rank === '10' ? 0.7 : 0.9 },
            `stroke="${color.lamp}"`,
          );
    // The divider stands halfway to the previous column, so the first column has none. For the
    // second, at 57, it falls at 40.
    return (i > 0 ? line(x - 17, 60) : '') + head;
  });
  return `${drawBar(488, 60, 14)}${columns.join('')}`;
};

/** The treasure's five cards, face down. */
const drawTreasure = () => {
  // The backs are 28 wide and 31 apart, which leaves gaps of 3. They begin at 76, behind the
  // label, and the fifth ends at 228, which leaves 16 free at the right of the bar. A sixth would
  // run past the end.
  const backs = Array.from(
    { length: 5 },
    (_, i) =>
      `<g transform="translate(${76 + i * 31} 9)"><rect width="28" height="37" rx="4" fill="#fffaf0"/><rect x="2.5" y="2.5" width="23" height="32" rx="2.5" fill="#a8322a"/><path d="M14 11L19 18.5L14 26L9 18.5Z" fill="none" stroke="#f0c878" stroke-width="1.5"/></g>`,
  );
  return `${drawBar(244, 56, 16)}${fact('宝牌', 42)}${backs.join('')}`;
};

/**
 * The two covers have half-transparent fills, so the card under them can still be read, and they
 * have the size of a large card. The pass bubble is made twice with the last argument changed,
 * once for each side. Bars and their contents repeat the picture's size, so a new size has to be
 * entered in both places.
 */
export const stareTable: Recipe[] = [
  cover('stare_card_chosen', 'rgba(255,184,58,.38)', '#c9780f'),
  cover('stare_card_disabled', 'rgba(58,48,80,.42)', '#3a3050'),
  button('stare_button_green.png', 'green'),
  button('stare_button_gray.png', 'gray'),
  picture('stare_clock.png', 86, 92, () => drawClock('skin_yellow', skin.yellow.edge)),
  bubble('stare_pass.png', '不出', 'calm', false),
  bubble('stare_pass_right.png', '不出', 'calm', true),
  picture(
    'stare_dealer.png',
    48,
    48,
    () =>
      `<circle cx="24" cy="25" r="22.5" fill="${color.night}" opacity=".45"/><circle cx="24" cy="23.5" r="22.5" fill="${paint.brass}"/><circle cx="24" cy="23.5" r="19" fill="${paint.cinnabar}"/>${caption('庄', 24, 23, { size: 28, family: 'title', fill: color.glow, outline: '#7a1a14', outlineWidth: 3 })}`,
  ),
  picture('stare_coin.png', 36, 36, () => `<g transform="translate(18 18)">${coin(17)}</g>`),
  picture(
    'stare_star.png',
    72,
    72,
    () =>
      `<path d="M36 2C38 26 46 34 70 36C46 38 38 46 36 70C34 46 26 38 2 36C26 34 34 26 36 2Z" fill="#fff3c0"/><circle cx="36" cy="36" r="8" fill="#fff"/>`,
  ),
  picture(
    'stare_bomb.png',
    76,
    84,
    () =>
      `<path d="M44 22C46 8 58 4 66 10" fill="none" stroke="#8a6a3c" stroke-width="5" stroke-linecap="round"/><path d="M66 1L69 8L76 10L69 13L66 20L63 13L56 10L63 8Z" fill="#ffd45c"/><path d="M32 16H50V28H32Z" fill="#5a5470"/><circle cx="37" cy="51" r="31" fill="#2a2438"/><path d="M16 44C18 34 25 28 34 27" fill="none" stroke="#8f86a8" stroke-width="5" stroke-linecap="round"/>`,
  ),
  picture(
    'stare_multiple.png',
    330,
    56,
    () => `${drawBar(330, 56, 16)}${fact('基数', 34)}${line(124, 56)}${fact('余牌', 156)}${line(236, 56)}`,
  ),
  picture('stare_treasure.png', 244, 56, drawTreasure),
  picture('stare_recorder.png', 488, 60, drawRecorder),
  picture('stare_treasure_title.png', 260, 64, () =>
    caption('翻开宝牌', 130, 32, {
      size: 46,
      family: 'title',
      fill: color.glow,
      outline: '#7a1a14',
      outlineWidth: 8,
    }),
  ),
  picture('starepoker_bg.jpg', 1280, 720, () =>
    drawTable(1280, 720, { light: '#7d5cae', main: '#4d3684', deep: '#20153f', line: '#f0cf94' }),
  ),
  picture('stare_cardNum.png', 44, 56, drawHandCount),
  picture(
    'stare_alarm.png',
    44,
    44,
    () =>
      `<path d="M6 34C10 30 10 24 10 19C10 10 15 5 22 5C29 5 34 10 34 19C34 24 34 30 38 34Z" fill="${paint.cinnabar}" stroke="${color.lamp}" stroke-width="2"/><circle cx="22" cy="38" r="4.5" fill="${color.lamp}"/>`,
  ),
];

const digits = '0123456789';
/**
 * Has the same settings as the clock font in runfast, but each is written out on its own, so a
 * change here doesn't reach the other.
 */
export const stareClockFont = figureFont(digits, { height: 31, fill: '#5a2a12', gap: 2 });
/**
 * The plus sign belongs to this font and the minus sign to the next, so a gain and a loss can't be
 * written with the same one.
 */
export const stareWinFont = figureFont(`+${digits}`, { height: 34, fill: '#ffd65a', outline: '#8a2414' });
export const stareFailFont = figureFont(`-${digits}`, { height: 32, fill: '#dfe8f4', outline: '#2b3a58' });

/** "2b" is shown as "2倍". */
export const stareMultipleFont = (() => {
  const font = figureFont(digits, { height: 84, fill: '#ffd65a', outline: '#8a2414' });
  // Made after the digits because it takes its height from font.size; centred at half of that, the
  // sign stands level with them. Fill and outline are repeated from the digits and have to be
  // changed along with them.
  const times = picture('b.png', 100, font.size, () =>
    caption('倍', 50, font.size / 2, {
      size: 84,
      family: 'title',
      fill: '#ffd65a',
      outline: '#8a2414',
      outlineWidth: 22,
    }),
  );
  // Copies the font instead of changing it. The sign and its recipe are both added at the end, so
  // the two lists stay in step: a sign without a picture, or the reverse, would break the font.
  return { ...font, signs: [...font.signs, 'b'], recipes: [...font.recipes, times] };
})();
