/*
 * Checks the places as 'x,y' strings: a short last column starts at the top, and a limit of zero
 * acts as one, which gives a single row.
 */
import { range } from 'es-toolkit';
import { expect, test } from 'vitest';
import { placeInColumns } from './OpenTilesView';

const layout = { autoLayout: false, xGap: 120, yGap: 120, maxPerColumn: 2, align: 'center' } as const;
/**
 * `more` overrides single layout values for one case.
 */
const places = (count: number, more: object = {}) =>
  range(count).map((i) => Object.values(placeInColumns(i, count, { ...layout, ...more })).join());

test('revealed tiles fill columns from the top, or a single row', () => {
  expect(places(5)).toEqual(['-120,60', '-120,-60', '0,60', '0,-60', '120,60']);
  expect(places(3, { maxPerColumn: 0, align: 'left' })).toEqual(['0,0', '120,0', '240,0']);
});
