/*
 * Builds the picture recipes for the Guandan table: card parts, buttons, level figures, the card
 * counter, tribute captions, the clock and the table cloth. A recipe pairs a file name and a size
 * with a function that returns SVG markup, so the size given to picture and the coordinates in the
 * markup have to agree. Small helpers such as words, levels and cell fix one look and are called
 * with different texts and colours, and the exported lists group the results. The rank and suit
 * tables feed several of these lists, so an entry added there adds pictures in more than one
 * place.
 */
import { drawBack, drawHandCount, drawIndex, drawPaper } from '../draw/card';
import { drawJoker } from '../draw/court';
import { dusk } from '../draw/dusk';
import { figureFont } from '../draw/figures';
import { paint } from '../draw/paints';
import { drawSuit, type Suit } from '../draw/suits';
import { caption, drawBar, drawButton, drawPlate } from '../draw/surface';
import { drawTable } from '../draw/table';
import { picture, type Recipe } from '../recipe';
import { color, type SkinName, skin } from '../theme';
import { bubble, drawClock, wordButton } from './ddz';

/**
 * An entry goes both into file names, as in guandan_poker_wz_hong_10.png, and into drawIndex as
 * the rank to draw, so a changed spelling renames pictures as well as altering them.
 */
const ranks = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'j', 'q', 'k', 'a'];
/**
 * The key becomes part of a file name and the value picks the shape for drawSuit. Card signs and
 * straight flush buttons both run over this table, so the two sets cover the same suits.
 */
const suits: Record<string, Suit> = {
  heitao: 'spade',
  hongtao: 'heart',
  meihua: 'club',
  fangkuai: 'diamond',
};

/**
 * Shared by the papers, the back, the mask and the gray veil, so that they can be laid over each
 * other without an offset. Inner shapes are derived from it: the mask's rect is 117 - 6 = 111 wide
 * and 129 - 8 = 121 high.
 */
const [width, height] = [117, 129];

/** A square seal with one sign, for marks on cards and seats. */
const seal = (name: string, text: string, tone: SkinName, size = 36) =>
  picture(
    name,
    size,
    size,
    () =>
      `<rect x="1" y="1" width="${size - 2}" height="${size - 2}" rx="${size * 0.26}" fill="${paint[`skin_${tone}`]}" stroke="${color.glow}" stroke-width="2"/>${caption(text, size / 2, size / 2, { size: size * 0.66, fill: skin[tone].text })}`,
  );

/**
 * The key gives the file name and the value the caption. The length of the caption later picks its
 * type size: '4炸' has two characters and is set at 21, while '10炸' and '同花顺' have three and are
 * set at 18 to stay within the pill, which is 60 wide.
 */
const kinds = {
  bomb_4: '4炸',
  bomb_5: '5炸',
  bomb_6: '6炸',
  bomb_7: '7炸',
  bomb_8: '8炸',
  bomb_9: '9炸',
  bomb_10: '10炸',
  straight_flush: '同花顺',
};

/**
 * Rank indices are made per colour and not per suit: 13 ranks in 2 colours give 26 pictures, which
 * the suit signs complete. Jokers are not in the rank table, so they get a figure and an index of
 * their own. The mask and the gray veil are partly transparent, .3 and .45, because the card below
 * must stay readable.
 */
export const guandanCards: Recipe[] = [
  picture('guandan_poker_bg_001.png', width, height, () => drawPaper(width, height, 11)),
  picture(
    'guandan_poker_jp_bg.png',
    width,
    height,
    () =>
      `${drawPaper(width, height, 11)}<rect x="4" y="3.5" width="${width - 8}" height="${height - 10}" rx="8.5" fill="#ffedb8" stroke="#eaa93a" stroke-width="2.5"/>`,
  ),
  picture('guandan_poker_bg_002.png', width, height, () => drawBack(width, height, 11)),
  picture('guandan_hand_count.png', 44, 56, drawHandCount),
  ...Object.entries(suits).flatMap(([name, suit]) => [
    picture(`guandan_poker_huase_${name}_001.png`, 62, 62, () => drawSuit(suit, 38, 38, 46)),
    picture(`guandan_poker_huase_${name}_002.png`, 28, 40, () => drawSuit(suit, 11, 11, 22)),
  ]),
  ...(['hong', 'hei'] as const).flatMap((tone) =>
    ranks.map((rank) =>
      picture(`guandan_poker_wz_${tone}_${rank}.png`, 34, 40, () =>
        drawIndex(rank, 17, 0.5, 39, tone === 'hong' ? color.suitRed : color.suitBlack),
      ),
    ),
  ),
  ...(
    [
      ['dawang', true],
      ['xiaowang', false],
    ] as const
  ).flatMap(([name, isBig]) => [
    picture(
      `guandan_poker_huase_${name}.png`,
      50,
      66,
      () => `<g transform="translate(7 7) scale(.41)">${drawJoker(isBig)}</g>`,
    ),
    picture(`guandan_poker_wz_${name}.png`, 40, 40, () =>
      caption('王', 20, 21, { size: 34, fill: isBig ? color.suitRed : color.suitBlack }),
    ),
  ]),
  picture(
    'gaundan_poker_icon_jp.png',
    27,
    26,
    () =>
      drawSuit('heart', 12, 12, 24) +
      '<path transform="translate(12 11) scale(.92) translate(-13.5 -12)" d="M13.5 5L15.5 9.5L20 10L16.5 13L17.5 17.5L13.5 15L9.5 17.5L10.5 13L7 10L11.5 9.5Z" fill="#fff3c0"/>',
  ),
  picture(
    'guandan_poker_mask.png',
    width,
    height,
    () =>
      `<rect x="3" y="2.5" width="${width - 6}" height="${height - 8}" rx="9" fill="#1f7ae0" fill-opacity=".3" stroke="#1767c4" stroke-width="5"/>`,
  ),
  picture(
    'guandan_poker_gray.png',
    width,
    height,
    () =>
      `<rect x="1" y=".5" width="${width - 2}" height="${height - 4}" rx="10" fill="#3a3050" fill-opacity=".45"/>`,
  ),
  picture(
    'guandan_poker_gou.png',
    26,
    26,
    () =>
      `<circle cx="13" cy="13" r="12" fill="#1767c4" stroke="#fff" stroke-width="2"/><path d="M7.5 13.5L11.5 17.5L19 9.5" fill="none" stroke="#fff" stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round"/>`,
  ),
  seal('guandan_icon_jg.png', '贡', 'yellow'),
  seal('guandan_icon_hg.png', '还', 'blue'),
  ...Object.entries(kinds).map(([name, text]) =>
    picture(
      `guandan_${name}.png`,
      112,
      28,
      () =>
        `<rect x="2" y="1" width="60" height="25" rx="12.5" fill="${paint.skin_red}" stroke="${color.glow}" stroke-width="1.5"/>${caption(text, 32, 13.5, { size: text.length > 2 ? 18 : 21, fill: '#fffbe9' })}`,
    ),
  ),
];

/**
 * The unlit picture, 001, has a gray button and a fixed dull brown suit. The lit one, 002, passes
 * undefined as the fill, which leaves the suit's colour to drawSuit.
 */
const suitButton = (name: string, suit: Suit, isLit: boolean) =>
  picture(
    `guandan_icon_ths_${name}_${isLit ? '002' : '001'}.png`,
    74,
    50,
    () =>
      drawButton(74, 50, isLit ? 'yellow' : 'gray', 'normal', 16) +
      drawSuit(suit, 37, 22, 31, isLit ? undefined : '#5b4f48'),
  );

/**
 * A suit yields its unlit picture and then its lit one, so four suits give eight pictures. The
 * caption of four characters keeps the type size 27 of the shorter ones and gets a wider button
 * instead, 146 against 128.
 */
export const guandanButtons: Recipe[] = [
  picture('guandan_bg_ths.png', 350, 56, () => drawPlate(350, 56, 22, 0.5)),
  ...Object.entries(suits).flatMap(([name, suit]) => [
    suitButton(name, suit, false),
    suitButton(name, suit, true),
  ]),
  wordButton('guandan_btn_suopai.png', 128, 52, 'blue', '锁牌', 27),
  wordButton('guandan_btn_jiesuo.png', 128, 52, 'green', '解锁', 27),
  wordButton('guandan_btn_yjlp.png', 146, 52, 'yellow', '一键理牌', 27),
];

/**
 * The picture is sized from its text, so a new caption needs no measuring: a character takes size
 * + 2, and 16 across and 14 down are added as room for the outline. '头游' at 34 gives 2 * 36 + 16 =
 * 88 by 48, with the text centred at 44, 24. The name is passed without its ending, because .png
 * is added here, unlike in seal and bubble.
 */
const words = (name: string, text: string, size: number, fill: string, outline: string = color.umber) =>
  picture(`${name}.png`, text.length * (size + 2) + 16, size + 14, () =>
    caption(text, (text.length * (size + 2) + 16) / 2, size / 2 + 7, {
      size,
      fill,
      outline,
      outlineWidth: 5,
      fit: text.length * size,
    }),
  );

/**
 * The seat ring is stroked twice at the same radius: a dark circle 10 wide, then a bright one 6.5
 * wide, which leaves a dark rim of 1.75 on either side. SVG paints later shapes over earlier ones,
 * so swapping them would hide the bright ring. The outer edge lies at 49.5 + 5 = 54.5, inside the
 * half width of 56. In the first picture the plate is moved down by 105 and ends at 137, so the
 * space above it stays transparent.
 */
export const guandanGame: Recipe[] = [
  picture(
    'guandan_bg_tx.png',
    100,
    150,
    () => `<g transform="translate(0 105)">${drawPlate(100, 32, 16, 0.62)}</g>`,
  ),
  ...(['wf', 'df'] as const).map((team) =>
    picture(
      `guandan_txk_${team}.png`,
      112,
      112,
      () =>
        `<g transform="translate(56 56)"><circle r="49.5" fill="none" stroke="${team === 'wf' ? '#5c1710' : '#122446'}" stroke-width="10"/><circle r="49.5" fill="none" stroke="${team === 'wf' ? '#ff8b5e' : '#86b9f5'}" stroke-width="6.5"/><circle r="46" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="1.2"/></g>`,
    ),
  ),
  picture(
    'guandan_bg_level.png',
    250,
    60,
    () =>
      `${drawBar(250, 60, 18)}${caption('打', 30, 30, { size: 26, fill: color.cream })}<path d="M98 12V48" stroke="${color.brass}" stroke-opacity=".55" stroke-width="1.5"/>${caption('底分', 130, 19, { size: 20, fill: color.lamp })}${caption('倍数', 130, 43, { size: 20, fill: color.lamp })}`,
  ),
  picture(
    'guandan_bg_teams.png',
    250,
    60,
    () =>
      `${drawBar(250, 60, 18)}${caption('我方', 58, 30, { size: 22, fill: '#ffb39a' })}${caption('对方', 172, 30, { size: 22, fill: '#a9d0ff' })}`,
  ),
  seal('guandan_icon_dy.png', '友', 'green', 40),
  words('guandan_icon_ty', '头游', 34, '#ffe07a', '#8a3a0c'),
  words('guandan_icon_ey', '二游', 34, '#f4f7fb', '#4a5a78'),
  words('guandan_icon_sy', '三游', 34, '#ffc08a', '#6a3416'),
  words('guandan_icon_my', '末游', 34, '#dfe8f4', '#2b3a58'),
  bubble('guandan_txt_bc.png', '不出', 'calm', false),
  bubble('guandan_txt_bc_right.png', '不出', 'calm', true),
  words('guandan_txt_kgl', '抗贡了', 44, color.lamp, '#8a2414'),
  words('guandan_txt_pgdyz', '正在看队友打牌', 28, color.cream),
];

/** The rank that a team plays for, in the sizes and colours of its places. */
const levels = (prefix: string, size: number, fill: string, outline: string) =>
  ranks.map((rank) =>
    picture(`${prefix}${rank}.png`, size, size + 6, () => {
      // The outline is the same figure in another colour with a thicker pen. The pen is not known
      // here, so it is read from the markup that drawIndex returns and raised by 5: a width of 4
      // would become 9. The pattern has no g flag, so just the first stroke-width changes. It also
      // depends on how drawIndex writes that attribute: without a match the markup passes through
      // as it was and the figure gets no visible outline.
      const edge = drawIndex(rank, size / 2, 4, size - 2, outline).replace(
        /stroke-width="([\d.]+)"/,
        (_all, pen: string) => `stroke-width="${Number(pen) + 5}"`,
      );
      // The edge has to come first, since the thicker figure would otherwise cover the thinner
      // one. Both calls use the same position and size, so the outline sticks out evenly, by 2.5
      // on either side of a stroke.
      return edge + drawIndex(rank, size / 2, 4, size - 2, fill);
    }),
  );

/**
 * The fills of the wf and df figures repeat those of the captions '我方' and '对方' in
 * guandan_bg_teams.png. A new colour for one side has to be set in both places, or figures and
 * captions no longer match.
 */
export const guandanTopBar: Recipe[] = [
  ...levels('guandan_txt_bjd_', 38, color.lamp, '#7a2a12'),
  ...levels('guandan_txt_wf_', 32, '#ffb39a', '#7a1a14'),
  ...levels('guandan_txt_df_', 32, '#a9d0ff', '#1c3158'),
];

/**
 * At 92 wide and 98 high the pen of the outline still grows by the same 5 units, so the edge is
 * finer in proportion than on the figures of 32 and 38.
 */
export const guandanLevels: Recipe[] = levels('guandan_level_txt_', 92, '#ffd65a', '#8a2414');

/**
 * One column of the counter. The line at y 30 halves the height of 60 into two rows and stops 3
 * units short of both sides. The fill is .85 opaque, so the table shows through a little.
 */
const cell = (name: string, fill: string, shape: string) =>
  picture(
    `${name}.png`,
    34,
    60,
    () =>
      `<path d="${shape}" fill="${fill}" fill-opacity=".85"/><path d="M3 30H31" stroke="${color.brass}" stroke-opacity=".45"/>`,
  );

/**
 * Outlines for a cell of 34 by 60, drawn unscaled, so they must keep to that size. The left one is
 * rounded only on its left side and the right one only on its right, by 12 units, so that cells
 * set edge to edge read as one strip with round ends.
 */
const ends = {
  left: 'M34 0H12Q0 0 0 12V48Q0 60 12 60H34Z',
  middle: 'M0 0H34V60H0Z',
  right: 'M0 0H22Q34 0 34 12V48Q34 60 22 60H0Z',
  /** With the box of the hearts below it. */
  rightOverBox: 'M0 0H22Q34 0 34 12V60H0Z',
};

/**
 * The box repeats the width, colour and opacity of the jp cells and has square upper corners. Set
 * under the cell made with rightOverBox, whose lower edge is straight, it continues that cell;
 * changing the colour of one means changing the other.
 */
export const guandanCounter: Recipe[] = [
  cell('guandan_jpq_bg_z', color.night, ends.left),
  cell('guandan_jpq_bg_zj', color.night, ends.middle),
  cell('guandan_jpq_bg_y', color.night, ends.right),
  cell('guandan_jpq_jp_zj_bg', '#a2562a', ends.middle),
  cell('guandan_jpq_jp_y_bg', '#a2562a', ends.rightOverBox),
  picture(
    'guandan_jpq_jp_box.png',
    34,
    20,
    () => '<path d="M0 0H34V12Q34 20 26 20H8Q0 20 0 12Z" fill="#a2562a" fill-opacity=".85"/>',
  ),
  picture('icon_jp.png', 14, 14, () => drawSuit('heart', 7, 7, 14)),
  picture('icon_jp_d.png', 14, 14, () => drawSuit('heart', 7, 7, 14, '#5a2f18')),
];

/** Several stand side by side without a gap: their dark edge keeps them apart and covers what is written behind them. */
const record = (name: string, fill: string) =>
  picture(
    `${name}.png`,
    238,
    68,
    () =>
      `<rect width="238" height="68" rx="17" fill="${color.night}"/><rect x="4" y="2" width="230" height="64" rx="15" fill="${fill}" stroke="${color.brass}" stroke-width="2"/>`,
  );

/**
 * Names stand without an ending, since record and words both add .png. The captions size
 * themselves: '进贡' at 17 comes to 2 * 19 + 16 = 54 wide, a waiting line of eight characters at 30
 * to 8 * 32 + 16 = 272.
 */
export const guandanTribute: Recipe[] = [
  record('guandan_jg_huang_bg_2', '#8a5218'),
  record('guandan_hg_lan_bg_2', '#35568c'),
  words('guandan_txt_jg', '进贡', 17, color.glow, '#6a3a0c'),
  words('guandan_txt_hg', '还贡', 17, '#e6f1ff', '#1c3158'),
  words('guandan_txt_ddqtwjjg', '等待其他玩家进贡', 30, color.glow),
  words('guandan_txt_ddqtwjhg', '等待其他玩家还贡', 30, color.glow),
];

/**
 * Takes over the clock from the ddz pictures and darkens one of its colours by editing the markup.
 * A replace with a plain string changes the first match only, and does nothing if drawClock no
 * longer writes '#fffaee' in exactly this spelling, so the two must be kept in step.
 */
export const guandanClock: Recipe[] = [
  picture('guandan_daojishi_bg.png', 86, 92, () =>
    drawClock('skin_yellow', skin.yellow.edge).replace('#fffaee', '#140b0d'),
  ),
];

/** Whose level it is that is played. */
const teamStar = (name: string, fill: string) =>
  picture(
    name,
    32,
    32,
    () =>
      `<path d="M16 3L20 12L30 13L22.5 19.5L25 29L16 24L7 29L9.5 19.5L2 13L12 12Z" fill="${fill}" stroke="${color.glow}" stroke-width="2" stroke-linejoin="round"/>`,
  );

/**
 * The two stars share one shape and differ in paint alone. Their points run from 2 to 30 across
 * and 3 to 29 down, which leaves room in the 32 box for the half of the edge that lies outside the
 * path.
 */
export const guandanTable: Recipe[] = [
  picture('guandan_jbc_bg.png', 1280, 720, () =>
    drawTable(1280, 720, { light: '#4f83b8', main: '#28527f', deep: '#0f2440', line: '#e8cf98' }),
  ),
  dusk('guandan_bg_tg.png'),
  wordButton('guandan_btn_qxtg.png', 250, 80, 'green', '取消托管', 36),
  teamStar('guandan_redStar.png', paint.skin_red),
  teamStar('guandan_blueStar.png', paint.skin_blue),
];

/**
 * Digits, height and gap are the same in both fonts, so a count can change from white to gray
 * without its digits moving.
 */
export const guandanCountFonts = {
  white: figureFont('0123456789', { height: 20, fill: color.cream, gap: 2 }),
  gray: figureFont('0123456789', { height: 20, fill: '#9a8b82', gap: 2 }),
};
