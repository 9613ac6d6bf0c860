/*
 * Checks that kept values come back, give way to their first value when unreadable, lie in the
 * right one of two stores, and are cleared by a repair unless they can't be replaced. Each test
 * gets a newly installed host and a silenced `warn`. One test searches the source text for keys
 * instead of running it.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Callbacks, WeChat } from '../host/native/weChat';
import { forgetDevice } from './forgetDevice';
import { forgetAll, kept, keptSwitch } from './kept';
import { installTestHost } from './testHost';

let host: ReturnType<typeof installTestHost>;
let warn: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  host = installTestHost();
  warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
});

/**
 * `typeof` gives 'object' for lists and records alike, so a list needs a check of its own.
 */
const isList = (stored: unknown): stored is number[] => Array.isArray(stored);

// `unreadable` is valid JSON of the wrong type. Strings and switches have none, since any text but
// an empty one means something to them.
test.each([
  { what: kept('key', 1), first: 1, next: 25, text: '25', unreadable: 'true' },
  { what: kept('key', false), first: false, next: true, text: 'true', unreadable: '1' },
  { what: kept('key', 'a'), first: 'a', next: '25', text: '25' },
  { what: kept('key', [], isList), first: [], next: [2, 5], text: '[2,5]', unreadable: '{"a":1}' },
  { what: keptSwitch('key', true, { on: '2', off: '1' }), first: true, next: false, text: '1' },
  { what: keptSwitch('key', false, { on: 'true', off: 'false' }), first: false, next: true, text: 'true' },
])('$next is kept as $text, and $first is there at first', ({ what, first, next, text, unreadable }) => {
  expect(what.value).toEqual(first);
  // Goes through the `value` setter; over the union of these rows a plain assignment wouldn't
  // type-check.
  Object.assign(what, { value: next });
  expect(host.storage.get('key')).toBe(text);
  expect(what.value).toEqual(next);
  // An empty text counts as nothing stored, and '{"' is broken JSON, which `parse` turns into
  // undefined.
  for (const wrong of unreadable ? ['', unreadable, '{"'] : ['']) {
    host.storage.set('key', wrong);
    expect(what.value).toEqual(first);
  }
  what.forget();
  expect(host.storage.get('key')).toBeNull();
});

test.each([true, false])(
  'a switch that was %s at first has been turned when another text lies there',
  (first) => {
    host.storage.set('key', '0');
    // '0' is neither text, so it differs from that of `first`: for true, `false === true` gives
    // false; for false, `false === false` gives true.
    expect(keptSwitch('key', first, { on: 'true', off: 'false' }).value).toBe(!first);
  },
);

test('each player has his own', () => {
  let player = 'a';
  // The function is asked at each access, so the same object moves to another key as soon as
  // `player` changes.
  const hands = kept(() => `${player}_hands`, 0);
  hands.value++;
  player = 'b';
  expect(hands.value).toBe(0);
  player = 'a';
  expect(hands.value).toBe(1);
});

test('no two values lie under one key', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
    /(?<!\.test)\.ts$/.test(file),
  );
  // Blanks the inner lines of doc comments, whose examples also call `kept`.
  const code = files.map((file) => readFileSync(`src/${file}`, 'utf8').replaceAll(/^ \*.*/gm, '')).join();
  // Sees only keys written as literals in the call or inside `ofPlayer(`; those passed as
  // constants escape it.
  const keys = [...code.matchAll(/\bkept(?:Switch|<.+?>)?\(\s*(?:ofPlayer\()?(['"`].+?['"`])/g)].map(
    ([, key]) => key!,
  );
  // A pattern that found nothing would let the next check pass, so one known key must turn up.
  expect(keys).toContain("'last_sign_game_type'");
  expect(keys.filter((key, i) => keys.indexOf(key) !== i)).toEqual([]);
});

test('credentials lie in the keystore alone, out of the log, and a repair clears them too', () => {
  const keys = ['app_login_token', 'fish_jwt_token_7_GC'];
  for (const key of keys) kept(key, '').value = 'eyJhbGciOi';
  expect(keys.map((key) => host.storage.get(key))).toEqual([null, null]);
  expect(keys.map((key) => kept(key, '').value)).toEqual(['eyJhbGciOi', 'eyJhbGciOi']);
  expect(kept(keys[1]!, [], isList).value).toEqual([]);
  // The whole argument list is compared, so an error object added to the warning, which could
  // quote the token, would fail here.
  expect(warn.mock.lastCall).toEqual(['kept', expect.any(String), keys[1]]);
  forgetAll();
  expect(keys.map((key) => host.secrets.get(key))).toEqual([null, null]);
});

test('a repair keeps what was paid and is not delivered, and who a guest is', () => {
  const guests = ['default_account_unique_id', 'official_account_unique_id'];
  // Purchases lie among the secrets and guest ids in plain storage, so both stores must be cleared
  // and partly refilled.
  kept('pending_purchases', '').value = '[{}]';
  for (const key of guests) kept(key, '').value = 'user_0123456789';
  forgetAll();
  expect(host.secrets.get('pending_purchases')).toBe('[{}]');
  for (const key of guests) expect(host.storage.get(key)).toBe('user_0123456789');
});

test('a repair clears what is stored though there are no downloads to remove', async () => {
  for (const level of ['log', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  // Answers through `fail`, which `forgetDevice` has to survive to reach `forgetAll`.
  const rmdir = vi.fn(({ fail }: Callbacks) => fail?.({ errMsg: 'no such folder' }));
  const env = { USER_DATA_PATH: 'user' };
  const miniGame = { env, getFileSystemManager: () => ({ rmdir }) } as unknown as WeChat;
  // The new host shares the old storage, so the last line looks into the store that was cleared.
  installTestHost({ storage: host.storage, miniGame });
  kept('key', '').value = 'value';
  await forgetDevice();
  expect(rmdir.mock.calls).toMatchObject([[{ dirPath: 'user/gamecaches', recursive: true }]]);
  expect(host.storage.get('key')).toBeNull();
});
