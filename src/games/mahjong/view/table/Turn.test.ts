/*
 * Checks that `secondsLeft` gives the rest of a turn, and the whole turn when the start lies in
 * the future or too far back.
 */
import { expect, test } from 'vitest';
import { YuxTime } from '../../../../core/utils/YuxTime';
import { openTable } from '../testTable';
import { secondsLeft } from './Turn';

test.each([
  [0, 15],
  [5, 10],
  // The clocks disagree.
  [20, 15],
  [-5, 15],
])('a turn of 15 s that began %i s ago has %i left', async (ago, left) => {
  const { data } = await openTable('1w');
  data.requestDiscardSeconds_ = 15;
  data.setRequestStartTime(YuxTime.getCurrentServerTime() - 1000 * ago);
  expect(secondsLeft(data)).toBe(left);
});
