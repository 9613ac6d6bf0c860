/*
 * Runs the release check against a faked page, server and history, and counts two outcomes: how
 * many waiting loads were let go on to fail, and how many reloads were asked for. The module is
 * imported anew for each test, as it keeps the check under way and the `stayWhile` question
 * between calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const page = (scripts: string) =>
  `<body><script type="application/json" id="scripts">${scripts}</script></body>`;
const reload = vi.fn();

beforeEach(() => {
  vi.resetModules();
  vi.unstubAllGlobals();
  reload.mockClear();
  vi.stubGlobal('document', { getElementById: () => ({ textContent: '["old.js"]' }) });
  vi.stubGlobal('location', { href: 'https://localhost/', reload });
  vi.stubGlobal('history', { state: null, replaceState: vi.fn() });
});

/** Whether the load goes on and whether the page starts anew, when the server gives that page. */
async function missFile(served: string | null, isInHand = false) {
  // Made anew for each fetch, as the body of a `Response` can be read only once. A rejection is
  // what `fetch` gives without a connection.
  const answer = () =>
    served === null ? Promise.reject(new TypeError()) : Promise.resolve(new Response(served));
  vi.stubGlobal('fetch', vi.fn(answer));
  const { followRelease, stayWhile } = await import('./release');
  stayWhile(() => isInHand);
  const goesOn = vi.fn();
  for (let i = 0; i < 3; i++) followRelease().then(goesOn); // a screen misses several at once
  // A fixed wait, since after a reload the promise stays pending: awaiting it would hang the test.
  await new Promise((later) => setTimeout(later, 10));
  return { failed: goesOn.mock.calls.length, reloads: reload.mock.calls.length };
}

const nothing = { failed: 3, reloads: 0 };

test('who misses a file of a release that was replaced gets the next one, once, and hears of no failure', async () => {
  expect(await missFile(page('["new.js"]'))).toEqual({ failed: 0, reloads: 1 });
  expect(history.replaceState).toHaveBeenCalledWith(1, '');
});

test.each([
  ['the release is still the same', page('["old.js"]')],
  ['a hotel wants a login', '<h1>Welcome</h1>'],
  ['nobody answers', null],
])('a file is only missing when %s', async (_, served) => {
  expect(await missFile(served)).toEqual(nothing);
});

test('the page stays in a hand, when it was started anew just now, and where there is none', async () => {
  expect(await missFile(page('["new.js"]'), true)).toEqual(nothing);
  vi.stubGlobal('history', { state: 1 });
  expect(await missFile(page('["new.js"]'))).toEqual(nothing);
  // Reading `history.state` now throws inside `look`; `followRelease` swallows that, and the loads
  // go on to fail.
  vi.stubGlobal('history', undefined);
  expect(await missFile(page('["new.js"]'))).toEqual(nothing);
});
