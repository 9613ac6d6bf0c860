import { afterEach, expect } from 'vitest';
import type { HeadlessPorts } from '../../src/engine/headless/ports';

// A journey that leaves warnings or errors in the log fails. One that means to takes them out: `h.ports.logged.splice(0)`.
afterEach(async () => {
  if (!expect.getState().testPath?.includes('/tests/headless/')) return;
  const { ports } = await import('../../src/engine/ports'); // anew, as some tests start the program anew
  const logged = (ports as HeadlessPorts | undefined)?.logged?.splice(0) ?? [];
  const bad = logged.filter(({ level }) => level === 'warn' || level === 'error');
  expect(bad.map(({ items }) => items.join(' '))).toEqual([]);
});
