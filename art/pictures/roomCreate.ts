/*
 * Lists the pictures for making a friend room, typing in a room's number and choosing a game. Each
 * picture entry gives a file name, a width, a height and a function that returns SVG, so shapes
 * have to stay inside the size written beside them. Helpers that yield several recipes are spread
 * into the flat list, while single ones stand in it directly. The block and the triangle share one
 * fill and one edge colour, and the triangle's path is left open at its base, so no stroke
 * separates the two when they touch.
 */
import { type Animal, type Fur, type Wear, wears } from '../draw/animals';
import { edgeTab } from '../draw/edgeTab';
import { figureFont } from '../draw/figures';
import { drawHead } from '../draw/icons';
import { mascots } from '../draw/mascots';
import { paint } from '../draw/paints';
import { corners } from '../draw/surface';
import { pageTitle, windowTitle } from '../draw/titles';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { roundButton } from './kit';

/**
 * Yields a list, which is why callers spread it. The name is only the middle of a file name: 'ddz'
 * gives the stem fd_create_tab_ddz, without an ending. The head is drawn inside the function
 * passed on, and wears[wear] is itself a function that has to be called there to get the SVG of
 * what the animal wears.
 */
const gameTab = (name: string, text: string, animal: Animal, fur: Fur, wear: Wear) =>
  edgeTab(`fd_create_tab_${name}`, 208, () => drawHead(animal, fur, 36, 43, 50, wears[wear]()), text);

/** Beside a number that goes up and down. */
const minus = roundButton('fd_create_minus.png', 40, '<path d="M-10 0H10"/>', 'skin_green');

/** Where a friend room is made. */
export const roomCreation: Recipe[] = [
  pageTitle('fd_create_title.png', '好友房'),
  ...gameTab('ddz', '斗地主', 'cat', { main: '#f0a45a', light: '#fff1dc', mark: '#d07a35' }, 'scholar'),
  ...gameTab(
    'runfast',
    '跑得快',
    'rabbit',
    { main: '#fffaf4', light: '#ffffff', mark: '#f6b0b0' },
    'headphones',
  ),
  ...gameTab('guandan', '掼蛋', 'rooster', { main: '#fff6e4', light: '#f6d9a8', mark: '#d6402c' }, 'nothing'),
  ...gameTab('mahjong', '麻将', 'lion', { main: '#f2b45a', light: '#fff3dc', mark: '#a8552a' }, 'nothing'),
  ...gameTab('mjxz', '血战到底', 'tiger', { main: '#f5a13c', light: '#fff5e2', mark: '#3a2320' }, 'nothing'),
  ...gameTab('mjxl', '血流麻将', 'fox', { main: '#ee7d37', light: '#fff3e2', mark: '#3b2622' }, 'nothing'),
  ...gameTab('mjhaeb', '哈尔滨', 'bear', { main: '#e9eef5', light: '#ffffff', mark: '#9db0c8' }, 'beret'),
  picture(
    'fd_create_marker.png',
    30,
    56,
    () =>
      `<path d="M4 6L26 28L4 50Z" fill="${paint.brass}" stroke="#fff1c4" stroke-width="2.5" stroke-linejoin="round"/>`,
  ),
  picture(
    'fd_create_host.png',
    210,
    240,
    () =>
      `<ellipse cx="105" cy="220" rx="88" ry="12" fill="${color.night}" opacity=".4"/>${mascots.tea_host()}`,
  ),
  // The name of a row of rules.
  picture(
    'fd_create_tag.png',
    84,
    46,
    () =>
      `<path d="M0 4H70L84 23L70 42H0Z" fill="${paint.jade}"/><path d="M5 9H67L77 23L67 37H5" fill="none" stroke="${color.lamp}" stroke-opacity=".7" stroke-width="1.5"/>`,
  ),
  picture(
    'fd_create_line.png',
    948,
    4,
    () =>
      '<path d="M2 2H946" stroke="#e0c394" stroke-width="2" stroke-dasharray="2 7" stroke-linecap="round"/>',
  ),
  // Rules that belong to the option above them.
  picture(
    'fd_create_block.png',
    64,
    64,
    () =>
      '<rect x="1" y="1" width="62" height="62" rx="15" fill="#fff3d3" stroke="#e3bd7c" stroke-width="2"/>',
    corners(22),
  ),
  picture(
    'fd_create_triangle.png',
    34,
    18,
    () => '<path d="M2 17L17 2L32 17" fill="#fff3d3" stroke="#e3bd7c" stroke-width="2"/>',
  ),
  minus,
  picture('fd_create_tail.png', 24, 15, () => `<path d="M0 15L12 1L24 15Z" fill="${color.night}"/>`),
];

/**
 * Shared by the plain box and the one that is next to be filled, so both keep the same outline and
 * foot line. The frame runs from 2 to 82 across and from 2 to 94 down, and half of its stroke
 * falls outside. At a width of 4 that reaches exactly 0 to 84 and 0 to 96, the whole picture, so a
 * thicker line would be cut off at the edges.
 */
const digitBox = (line: string, width: number, foot: string) =>
  `<rect x="2" y="2" width="80" height="92" rx="16" fill="#fffaf0" stroke="${line}" stroke-width="${width}"/><path d="M18 76H66" stroke="${foot}" stroke-width="4" stroke-linecap="round"/>`;

/** Where a room's number is typed in. */
export const roomKeypad: Recipe[] = [
  windowTitle('joinroom_title.png', '加入房间'),
  picture('joinroom_digit.png', 84, 96, () => digitBox(color.brass, 2.5, '#e0c394')),
  picture('joinroom_digit_next.png', 84, 96, () => digitBox(color.jade, 4, color.jade)),
  picture(
    'joinroom_key.png',
    182,
    84,
    () =>
      `<rect x="1" y="4" width="180" height="80" rx="20" fill="#c99a5c"/><rect x="1" y="1" width="180" height="76" rx="20" fill="${paint.paper}" stroke="#dcbd8c" stroke-width="2"/>`,
  ),
];

/**
 * Covers the ten digits and nothing else, so a room number shown with it may hold no letter, space
 * or dash.
 */
export const roomNumberFont = figureFont('0123456789', { height: 46, fill: '#8e2118', pen: 0.16, gap: 4 });

/**
 * Stays a list although it holds one title, so it has the same type as the other exports here.
 */
export const gameSelection: Recipe[] = [windowTitle('selectgame_title.png', '添加玩法')];
