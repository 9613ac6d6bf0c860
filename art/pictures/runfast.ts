/*
 * Draws the badges, card counter, speech bubbles, tip, table and clock digits of one card game.
 * Bubbles come from ddz and the tip from stare, so a change to either helper also shows here. The
 * counter is a bar with the heads of its columns; the digits 0 to 4 are separate pictures, with 0
 * in a duller colour.
 */
import { figureFont } from '../draw/figures';
import { writeCentered } from '../draw/glyphs';
import { drawBar, drawButton } from '../draw/surface';
import { drawTable } from '../draw/table';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { bubble } from './ddz';
import { tip } from './stare';

const says: Record<string, string> = {
  '05': '不出',
  '13': '先出',
};

/**
 * The order is the order of the columns from left to right. The middle one, index 6, stands at
 * 222, half of 444; the first stands at 17.4 and the last at 426.6, equally far from the ends.
 * Another rank would need a new offset.
 */
const ranks = ['2', 'A', 'K', 'Q', 'J', '10', '9', '8', '7', '6', '5', '4', '3'];

/** The ranks of the card counter; the drawn counts stand below them, 34.1 apart. */
const drawCounter = () => {
  const columns = ranks.map((rank, i) =>
    writeCentered(
      rank,
      222 + 34.1 * i - 204.6,
      15,
      { height: 17, pen: 0.17, stretch: rank === '10' ? 0.7 : 0.9 },
      `stroke="${color.lamp}"`,
    ),
  );
  return `${drawBar(444, 54, 13)}${columns.join('')}`;
};

export const runfastGame: Recipe[] = [
  ...[1, 2, 3, 4].map((times) =>
    picture(
      `runfast_${times}b.png`,
      90,
      64,
      () =>
        drawButton(90, 64, 'red') +
        writeCentered(`x${times}`, 45, 30, { height: 34, pen: 0.18 }, `stroke="${color.glow}"`),
    ),
  ),
  picture('runfast_jpq_holderlist.png', 444, 54, drawCounter),
  ...[0, 1, 2, 3, 4].map((count) =>
    picture(`runfast_jpq_num_${count}.png`, 18, 20, () =>
      writeCentered(
        `${count}`,
        9,
        10,
        { height: 18, pen: 0.18 },
        `stroke="${count ? color.cream : '#8d7d74'}"`,
      ),
    ),
  ),
  ...Object.entries(says).flatMap(([number, text]) => {
    // The bubble for the other side has the next number: '05' leads to '06' and '13' to '14'.
    // Number drops the leading zero, so padStart puts it back. A key in says must not be the
    // successor of another, or two pictures would share a name.
    const right = String(Number(number) + 1).padStart(2, '0');
    return [
      bubble(`runfast_talk${number}.png`, text, 'warm', false),
      bubble(`runfast_talk${right}.png`, text, 'warm', true),
    ];
  }),
];

export const runfastTips: Recipe[] = [tip('runfast_game_tip06', '能管上必须管哟')];

export const runfastTable: Recipe[] = [
  picture('runfast_bg_zyz_1.jpg', 1280, 720, () =>
    drawTable(1280, 720, { light: '#c9603c', main: '#8e2f22', deep: '#3a0f0e', line: '#ffdf9e' }),
  ),
];

export const runfastClockFont = figureFont('0123456789', { height: 31, fill: '#5a2a12', gap: 2 });
