/*
 * Checks what `finishHand` makes of the levels when teams rise, reach the ace, pass it or fail to.
 * Each row gives the match so far, the order in which the seats went out and the rules that differ
 * from the coin table's.
 */
import { expect, it } from 'vitest';
import { finishHand, type GuandanMatch } from './levels';
import { coinTableRules, type GuandanRules, UpgradeMode } from './rules';

const ACE = 12;
const double = [0, 2, 1, 3];
const withLast = [0, 1, 3, 2];
const others = [1, 3, 0, 2];
const crossing = { fanShan: 1, fanShanMax: 3, fanShanResetRank: 9 };
/** Seats 0 and 2 have won the last hand. */
const match = (ranks: [number, number], failures: [number, number] = [0, 0]): GuandanMatch => ({
  ranks,
  failures,
  places: double,
});

// Example for the third failure: team 1 rises from 5 by three to 8, while team 0 goes from two
// failures to `fanShanMax` and falls from the ace to 9.
it.each<[string, GuandanMatch, number[], Partial<GuandanRules>, ranks: number[], isLast: boolean]>([
  ['first and second rise by three', match([3, 5]), double, {}, [6, 5], false],
  ['or by four', match([3, 5]), double, { doubleUpgrade: 4 }, [7, 5], false],
  ['first and third by two', match([3, 5]), [1, 0, 3, 2], {}, [3, 7], false],
  ['first and last by one', match([3, 5]), withLast, {}, [4, 5], false],
  ['nobody rises past the ace without playing it', match([11, 5]), double, {}, [ACE, 5], false],
  ['any win passes the ace', match([ACE, 5]), withLast, {}, [ACE, 5], true],
  [
    'where it has to be crossed, one with the partner last does not',
    match([ACE, 5]),
    withLast,
    crossing,
    [ACE, 5],
    false,
  ],
  ['the third failure throws back', match([ACE, 5], [2, 0]), others, crossing, [9, 8], false],
  ['the others only reach the ace', match([ACE, ACE]), others, {}, [ACE, ACE], false],
  ['levels may not count at all', match([0, 0]), double, { upgradeMode: UpgradeMode.Random }, [0, 0], false],
])('%s', (_, before, places, rules, ranks, isLast) => {
  const outcome = finishHand(before, places, { ...coinTableRules, ...rules });
  expect(outcome).toMatchObject({ ranks, isLast });
  // A finished match starts anew from `firstHand`, whose empty `places` leave no tribute owed.
  expect(outcome.next.places).toEqual(isLast ? [] : places);
});
