/*
 * Takes one burst through its whole life in steps of time: opaque while it rises, faded as it
 * falls, empty once its seconds are over, full again after a restart.
 */
import { expect, test } from 'vitest';
import { Particles } from './particles';
import { advance, stand } from './testStage';

test('a burst flies up, falls and is gone; restart() begins it anew', () => {
  const burst = stand().addComponent(Particles);
  const middle = () => burst.particles.reduce((sum, { y }) => sum + y, 0) / burst.particles.length;
  advance(0.2);
  expect([burst.particles.length, burst.opacity]).toEqual([20, 255]);
  expect(middle()).toBeGreaterThan(30);
  // After 1.1 of 1.2 seconds the opacity is about 53.
  advance(0.9);
  expect(middle()).toBeLessThan(30);
  expect(burst.opacity).toBeLessThan(128);
  advance(0.2);
  expect(burst.particles).toEqual([]);
  burst.restart();
  advance(0.1);
  expect([burst.particles.length, burst.opacity]).toEqual([20, 255]);
});
