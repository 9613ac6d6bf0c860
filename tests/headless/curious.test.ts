import { expect, test, vi } from 'vitest';
import { games } from './games';
import './tellHands'; // read once before the first test, whose time it would take

test.each(Object.keys(games))('%s', async (name) => {
  vi.resetModules();
  const { tellHands } = await import('./tellHands');
  expect(await tellHands(name, { isCurious: true })).toMatchSnapshot();
});
