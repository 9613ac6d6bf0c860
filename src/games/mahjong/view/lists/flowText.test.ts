/*
 * Checks how the sides of a score movement are named and how a long description is cut to a line.
 */
import { expect, test } from 'vitest';
import { Side } from '../../../../core/defs/MahjongDef';
import { getDetailDisplayText, getSideDesc } from './flowText';

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT } = Side;

test.each([
  [[SIDE_LEFT], false, '上  家'],
  [[SIDE_RIGHT, SIDE_LEFT], false, '上下家'],
  [[SIDE_OPPOSITE, SIDE_RIGHT], false, '对下家'],
  [[SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT], false, '三家'],
  [[SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT], true, '两家'],
])('score between the own player and %j (three players: %s): %s', (sides, isThreePlayer, text) => {
  expect(getSideDesc(sides, isThreePlayer)).toBe(text);
});

// The third text stops at 11 characters, because the next part and its comma would make 16, over
// the limit of 15.
test.each([
  ['', ''],
  ['自摸, 清一色', '自摸,清一色'],
  ['自摸,清一色,带根两个,杠上开花,海底捞月', '自摸,清一色,带根两个'],
  ['不求人自摸清一色带根两个杠上开花', ''],
])('of "%s" the line shows "%s"', (text, shown) => {
  expect(getDetailDisplayText(text)).toBe(shown);
});
