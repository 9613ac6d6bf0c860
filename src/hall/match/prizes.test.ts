/*
 * Checks the texts of prizes for a whole match and for single places, both on the same rows.
 */
import { expect, test } from 'vitest';
import { type PrizeRow, prizeList, prizeOfPlace } from './prizes';

/**
 * A single place with cond_max 0, a range, and a single place without cond_max. Item 1003 is
 * missing from the expected texts because honour points are filtered out.
 */
const rows: PrizeRow[] = [
  { cond: 1, cond_max: 0, bonus_vals: { 1000: 500, 1002: 5, 1003: 9 } },
  { cond: 2, cond_max: 5, bonus_vals: { 1000: 100 } },
  { cond: 6, bonus_vals: { 4711: 1 } },
];

test('a match lists its prizes by place, game or streak', () => {
  expect(prizeList('rank', rows)).toBe(
    '第1名：金币x 500 龙珠x 5 \n第2~5名：金币x 100 \n第6名：道具4711x 1 \n',
  );
  expect(prizeList('fixed', rows.slice(0, 1))).toBe('1副：金币x 500 龙珠x 5 \n');
  expect(prizeList('streak', rows.slice(1, 2))).toBe('2连胜：金币x 100 \n');
  expect(prizeList('lottery', rows)).toBe('');
});

test('a range says nothing of its first place', () => {
  // Place 2 opens the range 2 to 5 and is skipped for its cond_max; place 3 matches no cond.
  expect([1, 2, 3].map((place) => prizeOfPlace(place, rows))).toEqual([
    '金币x 500\n龙珠x 5',
    undefined,
    undefined,
  ]);
});
