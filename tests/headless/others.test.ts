import { expect, test, vi } from 'vitest';
import './tellOthers'; // read once before the first test, whose time it would take

/** There is one client in a process. */
async function anew() {
  vi.resetModules();
  return import('./tellOthers');
}

test.each([
  ['ddz', 2],
  ['guandan', 3],
  ['mjhaeb', 3],
  ['runfast', 2],
] as const)('friends in a room of %s', async (name, guests) => {
  const { tellRoom } = await anew();
  expect(await tellRoom(name, guests)).toMatchSnapshot();
});

test.each([
  ['ddz', 2],
  ['guandan', 3],
  ['mjhaeb', 3],
  ['runfast', 2],
  ['stare', 2],
])('others at a table of %s', async (name, others) => {
  const { tellTable } = await anew();
  expect(await tellTable(name, others)).toMatchSnapshot();
});
