/*
 * Checks the arithmetic of an exchange: how a share of the slider becomes balls, what these are
 * worth, and where single steps end.
 */
import { expect, test } from 'vitest';
import { BallChoice, coinsFor, type ExchangeType } from './exchange';

// Of 5400 balls, steps of 1000 round to 5. Of 5600 they round to 6, which is more than the player
// has, so the choice falls to 0.
test.each<[ExchangeType, number, number, number]>([
  [1, 5000, 1, 1000],
  [1, 150, 0.5, 100],
  [1, 150, 1, 0],
  [2, 5400, 1, 5000],
  [2, 5600, 1, 0],
  [2, 0, 1, 0],
])('way %i, with %i balls, at %f of the slider: %i', (type, balance, share, balls) => {
  const choice = new BallChoice(type, balance);
  choice.setShare(share);
  expect(choice.balls).toBe(balls);
});

// In floating point 100 * 1.15 is 114.99999999999999, which a cut would turn into 114.
test('a share of percent costs no coin', () => {
  expect([1.15, 10.2, 7.35].map((stepAward) => coinsFor(100, stepAward))).toEqual([115, 1020, 735]);
});

test('plus ends at what can be exchanged at once, minus at nothing', () => {
  const choice = new BallChoice(1, 5000);
  // A new choice holds one step of 100. Nine of these ten calls lead to 1000; the tenth finds the
  // cap and changes nothing.
  for (let step = 2; step <= 11; step++) choice.add();
  expect([choice.canAdd, choice.balls, choice.share]).toEqual([false, 1000, 1]);
  for (let step = 0; step < 11; step++) choice.remove();
  expect(choice.balls).toBe(0);
});
