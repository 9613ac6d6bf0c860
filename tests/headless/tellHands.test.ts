import { expect, test, vi } from 'vitest';
import './tellHands'; // read once before the first test, whose time it would take

/** There is one client in a process. */
async function anew() {
  vi.resetModules();
  return import('./tellHands');
}

test.each(['ddz', 'guandan', 'mjhaeb', 'runfast', 'stare'])('%s', async (name) => {
  const { tellHands } = await anew();
  expect(await tellHands(name)).toMatchSnapshot();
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
