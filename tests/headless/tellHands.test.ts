import { sumBy } from 'es-toolkit';
import { expect, test, vi } from 'vitest';
import { games } from './games';
import './tellHands'; // read once before the first test, whose time it would take

/** There is one client in a process. */
async function anew() {
  vi.resetModules();
  return import('./tellHands');
}

test.each(Object.keys(games))('%s', async (name) => {
  const { tellHands } = await anew();
  expect(await tellHands(name)).toMatchSnapshot();
  // He is in the lobby by now.
  const { lastHand } = await import('../../src/net/records/lastHand');
  expect(lastHand.map(({ nickName }) => nickName)).toContain('新手10001');
  expect(Math.max(...lastHand.map(({ winScores }) => winScores))).toBeGreaterThan(0);
  expect(sumBy(lastHand, ({ winScores }) => winScores)).toBe(0);
});

test.each([
  ['ddz', 2],
  ['guandan', 3],
  ['mjhaeb', 3],
  ['runfast', 2],
] as const)("%s in a friend's room", async (name, guests) => {
  const { tellRoom } = await anew();
  expect(await tellRoom(name, guests)).toMatchSnapshot();
});

test('a tournament', async () => {
  const { tellTournament } = await anew();
  expect(await tellTournament()).toMatchSnapshot();
});
