/*
 * Checks who passes tiles to whom for four, three and two sides, and that one side alone gets no
 * plan. Each row gives the sides taking part, the type asked for, the expected spin and each
 * side's journey.
 */
import { expect, test } from 'vitest';
import {
  EXCHANGE_TYPE_CLOCKWISE,
  EXCHANGE_TYPE_OPPOSITE,
  EXCHANGE_TYPE_SYSTEM,
  EXCHANGE_TYPE_UNTI_CLOCKWISE,
  Side,
} from '../../../../core/defs/MahjongDef';
import { exchangePlan, round, type Seat } from './exchangePlan';

const { SIDE_LEFT: L, SIDE_OPPOSITE: O, SIDE_RIGHT: R, SIDE_BOTTOM: B } = Side;
const all = round;

// A journey lists the sides passed and ends where the tiles stay. With the opposite side missing,
// the left one's tiles go `[O, R]`: past the empty place to the right. Two neighbours ignore the
// type, and three sides spin clockwise even when their tiles travel the other way.
test.each<[string, readonly Seat[], number, string, Record<number, Seat[]>]>([
  [
    'all, with the clock',
    all,
    EXCHANGE_TYPE_CLOCKWISE,
    'clockwise',
    { [B]: [L], [L]: [O], [O]: [R], [R]: [B] },
  ],
  ['as the server says', all, EXCHANGE_TYPE_SYSTEM, 'clockwise', { [B]: [L], [L]: [O], [O]: [R], [R]: [B] }],
  [
    'against it',
    all,
    EXCHANGE_TYPE_UNTI_CLOCKWISE,
    'anticlockwise',
    { [B]: [R], [R]: [O], [O]: [L], [L]: [B] },
  ],
  ['across', all, EXCHANGE_TYPE_OPPOSITE, 'across', { [B]: [O], [O]: [B], [L]: [R], [R]: [L] }],
  ['neighbours', [B, L], EXCHANGE_TYPE_OPPOSITE, 'clockwise', { [B]: [L], [L]: [O, R, B] }],
  ['other neighbours', [O, R], EXCHANGE_TYPE_CLOCKWISE, 'anticlockwise', { [R]: [O], [O]: [L, B, R] }],
  ['left and right', [L, R], EXCHANGE_TYPE_CLOCKWISE, 'across', { [L]: [R], [R]: [L] }],
  [
    'three, past the fourth',
    [B, L, R],
    EXCHANGE_TYPE_CLOCKWISE,
    'clockwise',
    { [B]: [L], [L]: [O, R], [R]: [B] },
  ],
  ['three, the other way', [B, L, R], EXCHANGE_TYPE_SYSTEM, 'clockwise', { [B]: [R], [R]: [O, L], [L]: [B] }],
])('%s', (_, taking, type, spin, journeys) => {
  const plan = exchangePlan(taking, type)!;
  // The map becomes a plain object, so the order of the journeys doesn't matter.
  expect([plan.spin, Object.fromEntries(plan.journeys)]).toEqual([spin, journeys]);
});

test('nobody exchanges tiles with himself', () => {
  expect(exchangePlan([B], EXCHANGE_TYPE_CLOCKWISE)).toBeNull();
});
