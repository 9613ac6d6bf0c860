/*
 * Gathers the pictures of the welfare pages as recipes, in three exported lists: the centre with
 * its signs, the windows for seven signed days and for meals, and the stages with a host. Each
 * call of picture gets a file name, a size and a function that returns SVG markup as a string.
 * Those functions join the marks of the draw modules, mostly moved into place by put. Whatever is
 * joined later is painted over what comes before, so the order within a string is the order of
 * layers.
 */
import { drawCoins } from '../draw/coins';
import { edgeTab } from '../draw/edgeTab';
import { drawSign, type Sign } from '../draw/games';
import { drawIcon } from '../draw/icons';
import { drawLitCard, filmSign } from '../draw/litCard';
import { type Mascot, mascots } from '../draw/mascots';
import { drawOpenCoin, drawPacket } from '../draw/packet';
import { paint } from '../draw/paints';
import { caption, corners, drawButton } from '../draw/surface';
import { pageTitle, ribbonTitle, windowTitle } from '../draw/titles';
import { drawRays } from '../draw/treasures';
import {
  type ChestTone,
  drawCalendar,
  drawChest,
  drawDumplings,
  drawNoodles,
  drawScroll,
  drawSticks,
} from '../draw/welfare';
import { drawHub, drawWheel } from '../draw/wheel';
import { picture, type Recipe } from '../recipe';
import { color, skin } from '../theme';

/**
 * SVG applies the transforms from right to left: the marks are scaled and turned about their own
 * origin, then moved, so x and y stay in units of the picture. With put(62, 60, marks, 0.64) a
 * point at (10, 0) lands at (68.4, 60).
 */
const put = (x: number, y: number, marks: string, scale = 1, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${marks}</g>`;

// The centre, and its doors.

const wheelSign: Sign = {
  title: '幸运转盘',
  ground: ['#b58ae0', '#583a96'],
  // The hub has to follow the wheel, or the wheel would be painted over it.
  draw: () => put(125, 80, drawWheel(70) + drawHub(16)),
};

/**
 * A key with ".png" added is the name of the picture, so renaming a key renames the file. Two keys
 * may share one sign, as the wheel does, and give the same drawing twice.
 */
const signs: Record<string, Sign> = {
  flzx_lucky_wheel: wheelSign,
  flxz_lucky_wheel_app: wheelSign,
  flzx_share_red_packet: {
    title: '分享红包',
    ground: ['#ffb08a', '#b02c22'],
    // The coin is joined to the second packet inside one put, so it shrinks and turns with that
    // packet. The loose coins come last and lie over both.
    draw: () =>
      `${put(97, 78, drawPacket(92, 122), 0.82, -12)}${put(160, 82, drawPacket(92, 122) + drawOpenCoin(26), 0.82, 10)}${put(70, 128, drawCoins(2), 0.74)}`,
  },
  flzx_chouqian: {
    title: '好运签',
    ground: ['#7fd6b6', '#17604f'],
    draw: () => put(125, 98, drawSticks(), 0.64),
  },
  flzx_fandian: {
    title: '饭点打卡',
    ground: ['#ffc45c', '#c9641a'],
    draw: () => put(125, 100, drawNoodles(), 0.74),
  },
  flzx_qrqd: {
    title: '七日签到',
    ground: ['#f3a0b4', '#a03a5e'],
    // Calendar and coins are put separately because each needs its own scale; the coins are
    // painted over the calendar where they meet.
    draw: () => put(104, 78, drawCalendar(), 0.88) + put(188, 112, drawCoins(3), 0.6),
  },
  flzx_mrrw: {
    title: '每日任务',
    ground: ['#8fb4e6', '#35478c'],
    draw: () => put(108, 78, drawScroll(), 0.82, -5) + drawIcon('gift', 156, 74, 64),
  },
};

/**
 * Each call of edgeTab gives a list of recipes, which is why it's spread here and again in the
 * exported list.
 */
const tabs = [
  ...edgeTab('welfare_tab_free', 190, () => drawIcon('coin', 10, 20, 40), '免费领金币'),
  ...edgeTab('welfare_tab_notice', 190, () => put(30, 40, drawScroll(), 0.3), '健康公约'),
];

export const welfareCentre: Recipe[] = [
  pageTitle('welfare_title.png', '福利中心'),
  windowTitle('welfare_notice_title.png', '健康公约'),
  picture('welfare_host.png', 206, 226, () => mascots.tea_host()),
  ...tabs,
  ...Object.entries(signs).map(([name, sign]) =>
    picture(`${name}.png`, 300, 250, () => drawSign(sign, 300, 250)),
  ),
];

// Seven days.

/** Of the milestones after two, three and six signed days. */
const chests: [days: number, tone: ChestTone][] = [
  [2, 'brown'],
  [3, 'blue'],
  [6, 'red'],
];

/**
 * The marks are a finished string in the card's own coordinates, laid over it unscaled. The chest
 * of the last day stands at x 84, half of that card's width of 168.
 */
const dayCard = (name: string, width: number, ground: [string, string], marks = '') =>
  picture(name, width, 226, () => drawLitCard(width, 226, ground) + marks);

/**
 * Names that count are built from the data: levels 1 to 5 give five coin pictures, and each chest
 * gives a closed and an open one. For two days these are "seven_day_sign_icon_2day.png" and, open,
 * "seven_day_sign_icon_2day_n.png".
 */
const sevenDays: Recipe[] = [
  ribbonTitle('seven_day_title.png', '七日签到'),
  dayCard('seven_day_cell.png', 122, ['#fff6e0', '#efd09a']),
  dayCard('seven_day_today.png', 122, ['#fff0b4', '#f5a93c']),
  dayCard('seven_day_last.png', 168, ['#ffb08a', '#d0492f'], put(84, 126, drawChest('gold'), 1.15)),
  ...[1, 2, 3, 4, 5].map((level) =>
    picture(`seven_day_coins_${level}.png`, 124, 96, () => put(62, 60, drawCoins(level), 0.64)),
  ),
  picture(
    'seven_day_veil.png',
    60,
    60,
    () => '<rect width="60" height="60" rx="19" fill="#fff8ea" fill-opacity=".26"/>',
    corners(24),
  ),
  picture('seven_day_again.png', 128, 56, () => {
    // The film sign is ready markup at a fixed size, so it's shrunk by a group of its own to fit
    // this low button.
    const film = `<g transform="translate(18 13) scale(.78)">${filmSign}</g>`;
    // The words stand at x 84 instead of the middle, 64, which leaves the left side to the film
    // sign.
    return `${drawButton(128, 56, 'yellow')}${film}${caption('再领', 84, 25, { size: 26, fill: skin.yellow.text })}`;
  }),
  picture(
    'seven_day_tick.png',
    68,
    68,
    () =>
      `<g transform="translate(34 34)"><circle r="30" fill="${paint.skin_green}" stroke="#fff" stroke-width="4"/><path d="M-13 1L-4 11L14 -10" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/></g>`,
  ),
  picture(
    'seven_day_prize.png',
    84,
    48,
    () =>
      `<path d="M2 2H82V38L42 46L2 38Z" fill="${paint.coin}" stroke="#8a3a12" stroke-width="2"/>${caption('大奖', 42, 21, { size: 25, fill: '#8a2414' })}`,
  ),
  ...chests.flatMap(([days, tone]) =>
    [false, true].map((isOpen) =>
      picture(`seven_day_sign_icon_${days}day${isOpen ? '_n' : ''}.png`, 108, 92, () =>
        put(54, 44, drawChest(tone, isOpen)),
      ),
    ),
  ),
];

// Meals.

const mealCard = (name: string, title: string, ground: [string, string], edge: string, dish: () => string) =>
  picture(
    name,
    388,
    456,
    () =>
      `${drawLitCard(388, 456, ground)}${caption(title, 194, 36, { size: 38, family: 'title', fill: '#fff8e4', outline: edge, outlineWidth: 6 })}${put(194, 206, dish(), 0.88)}`,
  );

/** The whole face of a button, with or without a video. */
const mealButton = (name: string, words: string, hasVideo: boolean) =>
  picture(name, 310, 84, () => {
    // The lettering takes its colour from the same yellow skin that the button is drawn with;
    // change both together.
    const lettering = { size: 32, fill: skin.yellow.text };
    // Without a video the words stand at 155, half of the width of 310. With one they move 24 to
    // the right, to 179, to make room for the film sign.
    return `${drawButton(310, 84, 'yellow')}${hasVideo ? `<g transform="translate(38 23)">${filmSign}</g>` : ''}${caption(words, hasVideo ? 179 : 155, 39, lettering)}`;
  });

/**
 * The dishes are handed over as functions, not called here; mealCard calls them when its picture
 * is drawn.
 */
const meals: Recipe[] = [
  ribbonTitle('meal_title.png', '饭点打卡'),
  mealCard('meal_lunch.png', '午餐', ['#ffc45c', '#d9741c'], '#8a4a12', drawNoodles),
  mealCard('meal_dinner.png', '晚餐', ['#8a86cf', '#3a3a78'], '#2f2a6b', drawDumplings),
  mealButton('meal_check_adbtn.png', '看视频打卡', true),
  mealButton('meal_check_lqbtn.png', '打卡领金币', false),
];

export const welfareWindows: Recipe[] = [...sevenDays, ...meals];

// Windows with a host on a lit stage.

const SPARK = 'M0 -22L5 -5L22 0L5 5L0 22L-5 5L-22 0L-5 -5Z';

/** A host to the left in light, and beams where the gift will lie. */
export const stagePicture = (name: string, host: Mascot, ground: [string, string], beams = '#fff') =>
  picture(name, 680, 404, () => {
    // Each spark is x, y and scale. The path lies around its origin, so x and y are the spark's
    // centre, and at scale 0.7 its tips reach 15.4 units instead of 22. The group below moves all
    // of them down by 24: the first ends up at y 70, not 46.
    const sparks = [
      [374, 46, 0.7],
      [594, 58, 1],
      [620, 176, 0.6],
    ].map(
      ([x, y, scale]) =>
        `<path d="${SPARK}" fill="#fff6cf" transform="translate(${x} ${y}) scale(${scale})"/>`,
    );
    // The card fills the picture and stays put, while all else sits 24 lower. Rays come first,
    // then sparks, then the shadow, and the host last so that the feet cover the shadow. The line
    // break within the string falls between two elements and draws nothing.
    return `${drawLitCard(680, 404, ground)}<g transform="translate(0 24)">${put(470, 176, drawRays(172, 14, 0.75, beams))}${sparks.join('')}
    <ellipse cx="164" cy="352" rx="95" ry="13" fill="${color.night}" opacity=".3"/>${put(25, 56, mascots[host](), 1.32)}</g>`;
  });

/**
 * A stage that names no beams gets white ones, as the second does; the first asks for its own
 * colour.
 */
export const stages: Recipe[] = [
  ribbonTitle('lucky_sign_title.png', '好运签'),
  stagePicture('lucky_sign_stage.png', 'fan_strategist', ['#3a9c80', '#12483f'], '#ffe9a8'),
  picture('lucky_sign_cup.png', 190, 300, () => put(95, 160, drawSticks(), 1.26)),
  ribbonTitle('one_yuan_title.png', '一元好礼'),
  stagePicture('one_yuan_stage.png', 'lantern_dancer', ['#ffe7ae', '#ee9a48']),
  picture('act_heap.png', 264, 190, () => put(132, 120, drawCoins(5), 1.34)),
];
