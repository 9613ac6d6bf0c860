/*
 * Draws what a friend room shows while its table fills, while players vote to close it, and when
 * the results are shown. Small helpers (seal, tool, ballot, word and the result shapes) turn
 * names, texts and tones into recipes, and the exported lists call them. The share card cuts a
 * piece of 900 by 720 units out of the tall room, starting at 190, and scales it by 5/9 to 500 by
 * 400; its lanterns at 330 and 950 therefore hang equally far from both sides. A word's picture
 * grows with its text: two characters at size 38 need 108 by 54.
 */
import { drawIcon } from '../draw/icons';
import { mascots } from '../draw/mascots';
import { paint } from '../draw/paints';
import { drawLantern, drawTallRoom } from '../draw/room';
import { caption, corners, drawButton, drawStatus } from '../draw/surface';
import { windowTitle } from '../draw/titles';
import { picture, type Recipe } from '../recipe';
import { color, type SkinName, skin } from '../theme';

/** A word in a coloured pill. */
const seal = (name: string, width: number, height: number, tone: SkinName, words: string, size: number) =>
  picture(name, width, height, () => drawStatus(width, height, words, tone, size));

/** A square button with a sign of strokes on it. */
const tool = (name: string, sign: string) =>
  picture(
    name,
    72,
    72,
    () =>
      `${drawButton(72, 72, 'yellow', 'normal', 20)}<g fill="none" stroke="${skin.yellow.text}" stroke-width="5.5" stroke-linecap="round" stroke-linejoin="round">${sign}</g>`,
  );

/** A table while it fills, and what stays of the room during a hand. */
export const waitingTable: Recipe[] = [
  tool('room_btn_menu.png', '<path d="M20 22H52M20 34H52M20 46H52"/>'),
  tool('room_btn_rules.png', '<path d="M22 16H44L51 23V52H22ZM30 30H43M30 40H43" stroke-width="4.5"/>'),
  picture(
    'room_seat_free.png',
    96,
    96,
    () =>
      `<circle cx="48" cy="48" r="46" fill="${color.night}" opacity=".5"/><circle cx="48" cy="48" r="46" fill="none" stroke="${color.lamp}" stroke-width="3.5" stroke-dasharray="11 8"/><path d="M48 30V66M30 48H66" stroke="${color.lamp}" stroke-width="7" stroke-linecap="round"/>`,
  ),
  picture(
    'room_seat_glow.png',
    150,
    150,
    () =>
      `<defs><radialGradient id="g"><stop offset=".55" stop-color="${color.lamp}" stop-opacity=".75"/><stop offset="1" stop-color="${color.lamp}" stop-opacity="0"/></radialGradient></defs><circle cx="75" cy="75" r="75" fill="url(#g)"/>`,
  ),
  picture(
    'room_host.png',
    230,
    260,
    () =>
      `<ellipse cx="115" cy="240" rx="100" ry="14" fill="${color.night}" opacity=".4"/><g transform="translate(10 14)">${mascots.tea_host()}</g>`,
  ),
  picture(
    'room_dash.png',
    48,
    12,
    () =>
      `<path d="M2 6H36M40 6L45 1L50 6L45 11Z" transform="translate(-3 0)" fill="${color.brass}" stroke="${color.brass}" stroke-width="2.5" stroke-linecap="round"/>`,
  ),
  picture(
    'room_banner.png',
    290,
    40,
    () =>
      `<path d="M0 2H290L274 20L290 38H0L16 20Z" fill="${paint.cinnabar}"/><path d="M14 6H276M14 34H276" stroke="${color.lamp}" stroke-width="1.8"/>`,
  ),
  picture(
    'room_count_ring.png',
    92,
    92,
    () =>
      `<circle cx="46" cy="46" r="41" fill="none" stroke="${color.umber}" stroke-width="11"/><circle cx="46" cy="46" r="41" fill="none" stroke="${paint.brass}" stroke-width="6"/>`,
  ),
  // What friends see in their chat.
  picture(
    'room_share_card.jpg',
    500,
    400,
    () => `
    <g transform="scale(${5 / 9}) translate(-190)">${drawTallRoom(undefined, drawLantern(330, 0, 1.1) + drawLantern(950, 0, 1.1))}</g>
    ${caption('来一局吧！', 250, 70, { size: 54, family: 'title', fill: color.glow, outline: '#8e2118', outlineWidth: 9, spacing: 2 })}
    <g transform="translate(100 282)">${drawButton(300, 84, 'yellow', 'normal', 30)}</g>${caption('进来打牌', 250, 321, { size: 40, fill: skin.yellow.text, spacing: 4 })}`,
  ),
  seal('room_ready.png', 78, 34, 'green', '准备', 22),
  windowTitle('room_info_title.png', '房间信息'),
  windowTitle('room_vote_title.png', '解散房间'),
];

/** Who votes stands on a card in the colour of his word. */
const ballot = (card: string, word: string, fill: string, edge: string, text: string, tone: SkinName) => [
  picture(
    `fdtableDismiss_bg_jsfj_0${card}.png`,
    64,
    64,
    () =>
      `<rect x="1" y="1" width="62" height="62" rx="20" fill="${fill}" stroke="${edge}" stroke-width="2"/>`,
    corners(24),
  ),
  seal(`fdtableDismiss_txt_${word}.png`, 150, 46, tone, text, 26),
];

/**
 * Each call gives two recipes, the card and the word on it, so the list holds eight. The first two
 * arguments end up in different file names: '1' and 'sqjs' become fdtableDismiss_bg_jsfj_01.png
 * and fdtableDismiss_txt_sqjs.png. The zero before the number is fixed in the name, so a card
 * should be given one digit. The card's fill and edge are plain colours, while the word's pill
 * takes its colour from the tone, so a change to one has to be matched by hand in the other.
 */
export const ballots: Recipe[] = [
  ...ballot('1', 'sqjs', '#ffe9a8', '#d99a33', '申请解散', 'yellow'),
  ...ballot('2', 'ty', '#d8f1df', '#3a9c80', '同意', 'green'),
  ...ballot('3', 'jj', '#fbd9cd', '#cf4130', '拒绝', 'red'),
  ...ballot('4', 'ddz', '#efe3cf', '#b9a386', '等待中', 'gray'),
];

/**
 * Colours that belong together for one side of the results. A card uses face, band and line, a row
 * uses face and edge, so changing a face recolours both and keeps them alike.
 */
const tones = {
  yellow: { face: '#fff0c2', band: paint.skin_yellow, line: '#fff1c4', edge: '#e9b451', field: '#ecc987' },
  blue: { face: '#e2ecf8', band: paint.skin_blue, line: '#cfdff5', edge: '#8fb0da', field: '#b9cbe3' },
} as const;
/**
 * Taken from the keys above, so a tone added there can be used at once, and a misspelt one is
 * refused by the type checker.
 */
type Tone = keyof typeof tones;

/** Of a player who has won, or who hasn't. */
const resultCard = (name: string, tone: Tone) =>
  picture(name, 348, 482, () => {
    // The layers are painted from back to front: a shadow set 5 lower, the brass plate, the face 6
    // further in, then the coloured band over the top of the face. The band's upper corners repeat
    // the face's radius of 23, from 8 to 31, so no face colour shows beside them. Its lower edge
    // bends from 92 at the sides towards 130 and so reaches 111 in the middle. The line after it
    // follows the same curve, which means both paths have to be changed together.
    const { face, band, line } = tones[tone];
    return `
    <rect x="2" y="6" width="344" height="474" rx="28" fill="${color.night}" opacity=".45"/><rect x="2" y="1" width="344" height="474" rx="28" fill="${paint.brass}"/>
    <rect x="8" y="7" width="332" height="462" rx="23" fill="${face}"/><path d="M8 30Q8 7 31 7H317Q340 7 340 30V92Q174 130 8 92Z" fill="${band}"/><path d="M8 92Q174 130 340 92" fill="none" stroke="${line}" stroke-width="3"/>`;
  });

/**
 * A small piece to be stretched behind a row of any width. With its stroke the plate covers 0 to
 * 62 in height, so the shadow, which goes down to 64, looks out by 2 at the foot. The 24 given to
 * corners is more than the radius of 20 and so takes in the whole curve; a larger radius needs a
 * larger number there.
 */
const resultRow = (name: string, tone: Tone) =>
  picture(
    name,
    64,
    64,
    () =>
      `<rect x="1" y="3" width="62" height="61" rx="20" fill="${color.night}" opacity=".3"/><rect x="1.5" y="1.5" width="61" height="59" rx="19" fill="${tones[tone].face}" stroke="${tones[tone].edge}" stroke-width="3"/>`,
    corners(24),
  );

/**
 * The tone is limited to red and blue because it completes a key of paint, skin_red or skin_blue;
 * the list below uses red for the side that won. The coloured field lies 5 inside the brass on
 * every side, which leaves an even frame, and its radius of 26 is smaller than the outer 30 so
 * that the frame keeps its width round the corners. The outer curve ends at 31, inside the 34
 * given to corners.
 */
const teamPanel = (name: string, tone: 'red' | 'blue') =>
  picture(
    name,
    80,
    80,
    () =>
      `<rect x="1" y="5" width="78" height="74" rx="30" fill="${color.night}" opacity=".45"/><rect x="1" y="1" width="78" height="74" rx="30" fill="${paint.brass}"/><rect x="6" y="6" width="68" height="64" rx="26" fill="${paint[`skin_${tone}`]}"/>`,
    corners(34),
  );

/** Letters of a title, with an outline where they stand on colour. */
const word = (name: string, text: string, size: number, outline?: string) =>
  picture(name, (size + 6) * text.length + 20, size + 16, () =>
    caption(text, ((size + 6) * text.length) / 2 + 12, size / 2 + 8, {
      size,
      family: 'title',
      fill: color.glow,
      outline,
      outlineWidth: 7,
      spacing: 5,
    }),
  );

/** How the evening went. */
export const roomResults: Recipe[] = [
  resultCard('fdtable_result_bg_hyfjs_huang_02.png', 'yellow'),
  resultCard('fdtable_result_bg_hyfjs_lan_02.png', 'blue'),
  resultRow('fdtable_result_gd_bg_info_yellow.png', 'yellow'),
  resultRow('fdtable_result_gd_bg_info_blue.png', 'blue'),
  teamPanel('room_team_won.png', 'red'),
  teamPanel('room_team_lost.png', 'blue'),
  word('room_word_won.png', '胜方', 38, '#7d1c17'),
  word('room_word_lost.png', '负方', 38, '#24396b'),
  word('fdtable_result_title_js_jdd.png', '经典斗地主', 42),
  word('fdtable_result_title_js_bxp.png', '不洗牌斗地主', 42),
  word('fdtable_result_title_js_pdk.png', '跑得快', 42),
  word('fdtable_result_title_js_gd.png', '掼蛋', 42),
  seal('room_owner.png', 70, 34, 'red', '房主', 22),
  seal('room_won.png', 60, 34, 'red', '胜', 25),
  picture(
    'room_winner.png',
    180,
    170,
    () =>
      `<g transform="rotate(-18 45 45)">${drawIcon('crown', 6, 6, 70)}</g><g transform="translate(40 126)">${drawStatus(100, 36, '大赢家', 'red', 24)}</g>`,
  ),
  picture(
    'room_crown.png',
    56,
    56,
    () => `<g transform="rotate(18 28 28)">${drawIcon('crown', 5, 5, 46)}</g>`,
  ),
  picture(
    'room_field_pale.png',
    64,
    64,
    () => `<rect width="64" height="64" rx="14" fill="#fffdf6" opacity=".8"/>`,
    corners(20),
  ),
  ...(['trophy_sprinter', 'drum_celebrant'] as const).map((guest) =>
    picture(
      `room_guest_${guest}.png`,
      220,
      250,
      () =>
        `<ellipse cx="110" cy="234" rx="90" ry="13" fill="${color.night}" opacity=".4"/><g transform="translate(5 8)">${mascots[guest]()}</g>`,
    ),
  ),
];
