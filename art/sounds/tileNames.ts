import { range } from 'es-toolkit';
import { bell, flute, note, string, wood } from './instruments';
import { master, type Sound, trim } from './synth';

/** Said at each discard, so softly. */
const LOUD = 0.06;

const said = (sound: Sound) => trim(master(sound, LOUD));

/** Each suit has its instrument, and the higher the number the higher it sounds. */
const suits: Readonly<Record<string, (number: number) => Sound>> = {
  wan: (number) => string(note(number), { seconds: 0.7, bright: 0.6 }),
  tiao: (number) => wood(520 + 70 * number),
  tong: (number) => bell(note(number), 0.6),
};

const honours: Readonly<Record<string, () => Sound>> = {
  ...Object.fromEntries(
    ['dongfeng', 'nanfeng', 'xifeng', 'beifeng'].map((wind, i) => [wind, () => flute(note(8 - i), 0.4)]),
  ),
  ...Object.fromEntries(
    ['hongzhong', 'lvfa', 'baiban'].map((dragon, i) => [dragon, () => bell(note(3 - 2 * i), 0.9)]),
  ),
};

const numbers = range(1, 10);

export type TileName = `tile_${string}`;

/** What stands for the name of each tile. */
export const tileNames: Readonly<Record<TileName, () => Sound>> = Object.fromEntries([
  ...Object.entries(suits).flatMap(([suit, play]) =>
    numbers.map((number) => [`tile_${suit}${number}`, () => said(play(number))]),
  ),
  ...Object.entries(honours).map(([honour, play]) => [`tile_${honour}`, () => said(play())]),
]);

/** The files of all speakers: in Mandarin, in Sichuan, and a woman and a man in Harbin. */
export const spokenTiles: Readonly<Record<TileName, readonly string[]>> = Object.fromEntries([
  ...Object.keys(suits).flatMap((suit) =>
    numbers.map((number) => [
      `tile_${suit}${number}`,
      [
        `g_${number}${suit === 'tong' ? 'bing' : suit}`,
        `${number}${suit}SCF`,
        ...['fe', 'ma'].map((speaker) => `haeb_${speaker}_${suit}${number}`),
      ],
    ]),
  ),
  ...Object.keys(honours).map((honour) => [
    `tile_${honour}`,
    [`g_${honour}`, ...(honour === 'hongzhong' ? ['haeb_fe_hongzhong', 'haeb_ma_hongzhong'] : [])],
  ]),
]);
