/*
 * Makes what a poker table shows around its cards: speech bubbles, buttons, the turn clock, the
 * card counter, fields of the top bar and the number fonts. Small drawing functions take a size, a
 * tone or a text and return SVG marks, and the lists turn them into named recipes. Some pictures
 * carry their words within them, while others leave room for text or figures that are set later.
 * Colours come mostly from the shared theme and paints, so a tone has to exist there before it can
 * be used here.
 */
import { drawDeck, drawHandCount } from '../draw/card';
import { figureFont } from '../draw/figures';
import { writeCentered } from '../draw/glyphs';
import { paint } from '../draw/paints';
import { caption, corners, drawBar, drawButton } from '../draw/surface';
import { drawTable } from '../draw/table';
import { picture, type Recipe } from '../recipe';
import { color, type SkinName, skin } from '../theme';

/** How something is said: who passes does it quietly, a call shines. */
const voices = {
  calm: { ground: paint.cream, edge: color.brass, text: '#56708c', outline: 'none' },
  warm: { ground: paint.cream, edge: color.brass, text: '#8a4a12', outline: 'none' },
  proud: { ground: paint.cinnabar, edge: color.lamp, text: color.glow, outline: '#8e2118' },
  bold: { ground: paint.skin_yellow, edge: '#fff3cf', text: '#fffbe9', outline: '#a3420c' },
} satisfies Record<string, Record<string, string>>;

/** What a player says, in a bubble whose tail points at his seat. */
export const bubble = (name: string, words: string, voice: keyof typeof voices, isRight: boolean) =>
  picture(name, 144, 74, () => {
    const { ground, edge, text, outline } = voices[voice];
    // The tag is left open on purpose: each use adds its own attributes and the closing `/>`, so
    // shadow and bubble share one outline.
    const shape = `<path d="M30 3H122Q138 3 138 19V45Q138 61 122 61H42L17 71L22 58Q14 53 14 45V19Q14 3 30 3Z"`;
    // Mirroring turns x into 144 - x, which takes the tip of the tail from 17 to 127.
    const turn = isRight ? ' transform="translate(144 0) scale(-1 1)"' : '';
    // The caption stays outside the mirrored group, or its characters would be reversed. The body
    // runs from 14 to 138 with its middle at 76, and mirrored that middle is 144 - 76 = 68.
    return `<g${turn}>${shape} transform="translate(0 1.5)" fill="${color.night}" opacity=".35"/>${shape} fill="${ground}" stroke="${edge}" stroke-width="2.5" stroke-linejoin="round"/></g>
    ${caption(words, isRight ? 68 : 76, 31, { size: 40, fill: text, outline, outlineWidth: 7, fit: 84 })}`;
  });

/**
 * Each row yields two pictures, one for either side, whose names differ by `_right`. `as const`
 * keeps the voices as literal types, so a voice that `voices` doesn't have fails the type check.
 */
const bubbles = (
  [
    ['text_buchu', '不出', 'calm'],
    ['text_bujiao', '不叫', 'calm'],
    ['text_1fen', '1 分', 'proud'],
    ['text_2fen', '2 分', 'proud'],
    ['text_3fen', '3 分', 'proud'],
    ['jiabei', '加倍', 'bold'],
  ] as const
).flatMap(([name, words, voice]) => [
  bubble(`playview_qipao_${name}.png`, words, voice, false),
  bubble(`playview_qipao_${name}_right.png`, words, voice, true),
]);

export const ddzAtlas: Recipe[] = [
  picture(
    'playview_sign_dz.png',
    56,
    56,
    () => `
    <circle cx="28" cy="29.5" r="26" fill="${color.night}" opacity=".45"/><circle cx="28" cy="27.5" r="26" fill="${paint.brass}"/><circle cx="28" cy="27.5" r="22" fill="${paint.cinnabar}"/>
    ${caption('地', 28, 27, { size: 34, family: 'title', fill: color.glow, outline: '#7a1a14', outlineWidth: 3 })}`,
  ),
  picture(
    'playview_ui_icon_jiabei.png',
    66,
    36,
    () => `
    <rect x="1" y="2" width="64" height="34" rx="17" fill="${color.night}" opacity=".4"/><rect x="1" y="0.5" width="64" height="33" rx="16.5" fill="${paint.skin_red}" stroke="${color.glow}" stroke-width="2"/>
    ${caption('加倍', 33, 17, { size: 24, fill: '#fffbe9', fit: 46 })}`,
  ),
  ...bubbles,
];

/** A button that is one picture, caption included. */
export const wordButton = (
  name: string,
  width: number,
  height: number,
  tone: SkinName,
  text: string,
  size = 32,
) =>
  picture(
    name,
    width,
    height,
    () =>
      drawButton(width, height, tone) +
      caption(text, width / 2, height / 2 - 3, { size, fill: skin[tone].text, spacing: 1 }),
  );

export const partnerAtlas: Recipe[] = [
  wordButton('lord_partner_btn_bjb.png', 177, 65, 'blue', '不加倍'),
  wordButton('lord_partner_btn_jb.png', 177, 65, 'yellow', '加倍 ×2'),
];

/** A button's body, as a skin for buttons that bring their own text. */
export const button = (name: string, tone: SkinName) =>
  picture(name, 164, 64, () => drawButton(164, 64, tone), corners(28));

/** The turn clock: a round dial in a ring whose colour tells how urgent it is. */
export function drawClock(tone: 'skin_yellow' | 'skin_red', edge: string): string {
  // One mark for each hour, 360 / 12 = 30 degrees apart. They are turned around (0, 0), and the
  // group below moves them all to the middle of the dial.
  const marks = Array.from({ length: 12 }, (_, i) => `<path d="M0 -30V-26" transform="rotate(${i * 30})"/>`);
  // The order makes the layers: feet and bells come first, so that the round body covers their
  // inner ends, and the pale dial goes over the coloured ring. `tone` and `edge` are not tied to
  // each other here, so the caller has to pass a matching pair.
  return `
  <path d="M20 82L14 90M66 82L72 90" stroke="${edge}" stroke-width="7" stroke-linecap="round"/>
  <path d="M8 22C8 10 20 4 30 10ZM78 22C78 10 66 4 56 10Z" fill="${paint.brass}" stroke="${edge}" stroke-width="1.5"/><path d="M37 2H49V12H37Z" fill="${paint.brass}"/>
  <circle cx="43" cy="51" r="40" fill="${edge}"/><circle cx="43" cy="49" r="39" fill="${paint[tone]}"/><circle cx="43" cy="49" r="36.5" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="1.8"/>
  <circle cx="43" cy="49" r="31.5" fill="${edge}"/><circle cx="43" cy="50" r="30.5" fill="#fffaee"/><g transform="translate(43 50)" stroke="#cdb48a" stroke-width="2" stroke-linecap="round">${marks.join('')}</g>`;
}

/** The heads of the card counter: one column a point, from `x` on 32 apart; the counts stand below them. */
function drawCounter(width: number, x: number, heads: string[]): string {
  const columns = heads.map((head, i) => {
    // `x` counts from the middle of the bar, not from its left end. The wide counter starts at 310
    // - 148 = 162 and puts its 14th head at 162 + 13 × 32 = 578; the short one starts at 160 - 20
    // = 140 and ends at 300.
    const middle = width / 2 + x + i * 32;
    // The divider stands 16 to the left, halfway to the column before: for the second column of
    // the wide counter at 194 - 16 = 178. The first column has no neighbour there and gets none.
    const line = i
      ? `<path d="M${middle - 16} 8V49" stroke="${color.brass}" stroke-opacity=".3" stroke-width="1.2"/>`
      : '';
    const isWord = head === '王' || head === '炸';
    // The two Chinese heads are set as text, the others written with a pen. "10" is squeezed more
    // than the rest because its two digits share one column.
    const sign = isWord
      ? caption(head, middle, 16, { size: 22, fill: color.lamp })
      : writeCentered(
          head,
          middle,
          16,
          { height: 18, pen: 0.17, stretch: head === '10' ? 0.7 : 0.9 },
          `stroke="${color.lamp}"`,
        );
    return line + sign;
  });
  return `${drawBar(width, 57, 14)}${columns.join('')}`;
}

/**
 * The order is that of the columns, and the short counter relies on it too: it takes the first
 * five, down to "Q", and adds "炸". Figures placed below the heads have to follow the same order.
 */
const ranks = ['王', '2', 'A', 'K', 'Q', 'J', '10', '9', '8', '7', '6', '5', '4', '3'];

/** A field of the top bar: what it counts, and room for the number. */
const field = (name: string, text: string) =>
  picture(name, 78, 40, () => caption(text, 13, 20, { size: 22, fill: color.lamp }));

/**
 * Each clock gets the edge of the skin that its dial is painted with, yellow with yellow and red
 * with red.
 */
export const ddzPictures: Recipe[] = [
  picture('bg_zyz_1.jpg', 1280, 720, () => drawTable(1280, 720)),
  button('button_yellow.png', 'yellow'),
  button('button_green.png', 'green'),
  button('button_gray.png', 'gray'),
  button('btn_red.png', 'red'),
  picture('countdown_timer_orange.png', 86, 92, () => drawClock('skin_yellow', skin.yellow.edge)),
  picture('countdown_timer_red.png', 86, 92, () => drawClock('skin_red', skin.red.edge)),
  picture('ddz_paihe.png', 120, 150, () => drawDeck(120, 150, 8)),
  picture('ddz_handNumBg.png', 44, 56, drawHandCount),
  picture(
    'ddz_sign.png',
    18,
    24,
    () =>
      `<path d="M9 2L16 12L9 22L2 12Z" fill="${paint.brass}" stroke="${color.umber}" stroke-width="1.5"/>`,
  ),
  picture('ddz_completedSurplus.png', 620, 57, () => drawCounter(620, -148, ranks)),
  picture('ddz_normalSurplus.png', 320, 57, () => drawCounter(320, -20, [...ranks.slice(0, 5), '炸'])),
  field('ddz_baseScoreNode.png', '底'),
  field('ddz_multiNumNode.png', '倍'),
];

const digits = '0123456789';

export const clockFont = figureFont(digits, { height: 31, fill: '#5a2a12', gap: 2 });
/**
 * A font is built for the signs in its first argument, so this one has a plus and no minus, and
 * the next one the reverse.
 */
export const winFont = figureFont(`+${digits}`, { height: 44, fill: '#ffd65a', outline: '#8a2414' });
export const failFont = figureFont(`-${digits}`, { height: 40, fill: '#dfe8f4', outline: '#2b3a58' });
export const scoreFont = figureFont(`${digits}.`, { height: 21, fill: color.cream, gap: 2 });
/** Counts of the card counter: "t" are both jokers, "n" says that a bomb may still be out. */
export const counterFont = figureFont(
  `${digits}tn`,
  { height: 18, fill: color.cream, gap: 2 },
  { t: '2', n: '√' },
);
