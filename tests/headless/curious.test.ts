import { expect, test, vi } from 'vitest';
import './tellHands'; // read once before the first test, whose time it would take

test.each(['ddz', 'guandan', 'mjhaeb', 'runfast', 'stare'])('%s', async (name) => {
  vi.resetModules();
  const { tellHands } = await import('./tellHands');
  expect(await tellHands(name, { isCurious: true })).toMatchSnapshot();
});
