import { expect, test } from 'vitest';
import { GameType } from '../../../../core/defs/GameDef';
import type { Hand } from '../../state/Hand';
import { getNewSequence, suitOrder } from './suitOrder';

test.each([
  ['the hand’s own order', GameType.MJXL, true, [2, 0, 1], [2, 0, 1]],
  ['turned round', GameType.MJXZ, true, [2, 0, 1], [1, 0, 2]],
  ['as it is when not sorted by value', GameType.MJXZ, false, [2, 0, 1], [2, 0, 1]],
  ['with what it lacks at the end', GameType.MJXZ, true, [1], [1, 0, 2]],
])('%s', (_, game, isByValue, suits, order) => {
  const hand = { getSortedSuit: () => suits, getSortByValue: () => isByValue } as unknown as Hand;
  expect(suitOrder(hand, game)).toEqual(order);
});

test('the suggested suit stands last, else the one with the fewest tiles', () => {
  expect([getNewSequence([3, 8, 2]), getNewSequence([3, 8, 2], 0)]).toEqual([
    [1, 0, 2],
    [1, 2, 0],
  ]);
});
