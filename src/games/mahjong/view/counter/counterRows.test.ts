/*
 * Checks which rows counterRows gives under different rules, and in which order.
 */
import { expect, test } from 'vitest';
import { TileSuit } from '../../../../core/defs/MahjongDef';
import { counterRows } from './counterRows';

const { TILE_SUIT_WAN, TILE_SUIT_TIAO, TILE_SUIT_BING, TILE_SUIT_WIND, TILE_SUIT_JIAN } = TileSuit;
const suits = [TILE_SUIT_WAN, TILE_SUIT_TIAO, TILE_SUIT_BING];
/**
 * Each case starts from these rules and overrides what it needs.
 */
const rules = { getValidColor: () => suits, getJipaiqiMoreCard: () => [], isTwo: false };
/**
 * Writes a row as its first id and its length.
 */
const rowsOf = (more: object, isTwoSuitRoom = false) =>
  counterRows({ ...rules, ...more }, isTwoSuitRoom).map((row) => `${row[0]} x ${row.length}`);

// In the last case 1025 appears although its suit isn't among the valid ones: further tiles aren't
// checked against getValidColor.
test.each([
  ['three suits', {}, false, ['1 x 9', '257 x 9', '513 x 9']],
  ['a room without characters', {}, true, ['257 x 9', '513 x 9']],
  [
    'winds and dragons in one row',
    { getValidColor: () => [...suits, TILE_SUIT_WIND, TILE_SUIT_JIAN] },
    false,
    ['1 x 9', '257 x 9', '513 x 9', '769 x 7'],
  ],
  [
    'further tiles',
    { getJipaiqiMoreCard: () => [[TILE_SUIT_JIAN, 0]] },
    true,
    ['257 x 9', '513 x 9', '1025 x 1'],
  ],
])('the tile counter has %s', (_, more, isTwoSuitRoom, rows) => {
  expect(rowsOf(more, isTwoSuitRoom)).toEqual(rows);
});
