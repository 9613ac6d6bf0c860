import { drawBack, drawFace, drawIndex, drawPaper, drawSmallFace, points } from '../draw/card';
import { drawJoker } from '../draw/court';
import { paint } from '../draw/paints';
import { jokerPortrait } from '../draw/portrait';
import { suits } from '../draw/suits';
import { caption, drawPlate } from '../draw/surface';
import { drawTable } from '../draw/table';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';

const large = (name: string, svg: () => string) => picture(`${name}.png`, 145, 186, svg);
const small = (name: string, svg: () => string) => picture(`${name}_small.png`, 90, 118, svg);

const wildTone = '#8a3fb0';

/** A wild card: the jester, and the point that he stands for. */
const drawWild = (
  point?: string,
) => `${drawPaper(145, 186, 13)}<rect x="6" y="6" width="133" height="172" rx="10" fill="#f3e4fa"/>
  ${point ? drawIndex(point, 27, 12, 46, wildTone) : caption('赖', 28, 36, { size: 40, fill: wildTone })}${caption(point ? '赖' : '子', 28, point ? 80 : 78, { size: point ? 30 : 40, fill: wildTone })}
  <g transform="translate(44 50) scale(.9)">${drawJoker(true)}</g>`;

const drawSmallWild = (
  point?: string,
) => `${drawPaper(90, 118, 10)}<rect x="5" y="5" width="80" height="106" rx="7" fill="#f3e4fa"/>
  ${point ? drawIndex(point, 18, 8, 36, wildTone) : caption('赖', 19, 26, { size: 26, fill: wildTone })}<g transform="translate(34 50) scale(.46)">${drawJoker(true)}</g>`;

const drawJokerCard = (isBig: boolean) => {
  const word = { size: 38, fill: isBig ? color.suitRed : color.suitBlack };
  return `${drawPaper(145, 186, 13)}${caption(isBig ? '大' : '小', 27, 34, word)}${caption('王', 27, 74, word)}<g transform="translate(44 27)">${jokerPortrait(isBig)}</g>`;
};

export const stareCards: Recipe[] = [
  ...suits.flatMap((suit) =>
    points.map((point) => large(`lord_card_${suit}_${point}`, () => drawFace(suit, point))),
  ),
  ...suits.flatMap((suit) =>
    points.map((point) => small(`lord_card_${suit}_${point}`, () => drawSmallFace(suit, point))),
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
      `${drawPlate(text.length * 30 + 56, 58, 24, 0.8)}${caption(text, text.length * 15 + 28, 29, { size: 30, fill: tone, fit: text.length * 30 })}`,
  );

export const stareTips: Recipe[] = [
  tip('starepoker_prompt_xianggong_laizi', '只剩赖子，接不了牌了'),
  tip('starepoker_prompt_xianggong_min3', '只剩最小的 3，接不了牌了'),
  tip('starepoker_prompt_xianggong_min4', '只剩最小的 4，接不了牌了'),
  tip('starepoker_takeout_card_error_prompt', '这样出牌不符合规则'),
  tip('starepoker_txt_bp', '当心包赔', '#ffb08a'),
  tip('starepoker_txt_ngsbxjp', '能管上必须接牌'),
  tip('starepoker_txt_znjdsd1dp', '只能接点数大 1 点的牌'),
  tip('starepoker_ts_txt_01', '炸弹可以管住任何牌型'),
  tip('starepoker_ts_txt_02', '赖子可以当作任意一张牌'),
];

export const stareTable: Recipe[] = [
  picture('starepoker_bg.jpg', 1280, 720, () =>
    drawTable(1280, 720, { light: '#7d5cae', main: '#4d3684', deep: '#20153f', line: '#f0cf94' }),
  ),
  picture(
    'stare_cardNum.png',
    44,
    56,
    () =>
      `<rect x="1" y="1" width="42" height="53" rx="8" fill="#fffaf0"/><rect x="4" y="4" width="36" height="47" rx="5.5" fill="#4d3684"/>`,
  ),
  picture(
    'stare_alarm.png',
    44,
    44,
    () =>
      `<path d="M6 34C10 30 10 24 10 19C10 10 15 5 22 5C29 5 34 10 34 19C34 24 34 30 38 34Z" fill="${paint.cinnabar}" stroke="${color.lamp}" stroke-width="2"/><circle cx="22" cy="38" r="4.5" fill="${color.lamp}"/>`,
  ),
];
