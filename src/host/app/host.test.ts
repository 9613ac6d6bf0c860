/*
 * Checks which host is chosen from the globals that are there, and how it passes calls on to an
 * app's shell or a mini game's platform. The choice falls once, while the module loads, so each
 * test puts its fakes into the globals before it calls `findHost`. Modules and globals are reset
 * before each test: otherwise a later import would hand back the host chosen first.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { memoryStore } from '../headless/host';

beforeEach(() => {
  vi.resetModules();
  vi.unstubAllGlobals();
  // Even the host of an app or a mini game is spread over the browser's, whose module reads the
  // address and the user agent while it loads.
  vi.stubGlobal('document', { getElementById: () => null });
  vi.stubGlobal('navigator', { userAgent: '' });
  vi.stubGlobal('location', { href: 'https://localhost/' });
});
const findHost = async () => (await import('./host')).host;

test('in an app its shell is called, with texts alone, and its keystore keeps the secrets', async () => {
  // The result is parsed once: 'false' becomes a boolean, and the text that was encoded twice is
  // still JSON text afterwards. An empty answer must not reach the parser, which would throw, so
  // it becomes undefined.
  const answers: Record<string, string> = {
    isHonorChannel: 'false',
    'entry/pollResult': '"{\\"a\\":1}"',
    pay: '',
  };
  const call = vi.fn((_class: string, method: string) => answers[method]!);
  const exit = vi.fn();
  const openExternalUrl = vi.fn();
  const secrets = memoryStore();
  vi.stubGlobal('appShell', { os: () => 'android', call, exit, openExternalUrl });
  vi.stubGlobal('appSecrets', secrets);
  const host = await findHost();
  // This type lets the first call leave out its argument, in whose place the shell must get ''.
  const ask = host.native!.call as (...sent: string[]) => unknown;
  expect([ask('A', 'isHonorChannel'), ask('B', 'entry/pollResult', ''), ask('C', 'pay', '{}')]).toEqual([
    false,
    '{"a":1}',
    undefined,
  ]);
  expect(call.mock.calls).toEqual([
    ['A', 'isHonorChannel', ''],
    ['B', 'entry/pollResult', ''],
    ['C', 'pay', '{}'],
  ]);
  host.secrets.set('token', 'x');
  host.page.close!();
  expect([host.os, secrets.get('token'), exit.mock.calls.length]).toEqual(['android', 'x', 1]);
  host.page.open('https://a.b/');
  expect(openExternalUrl.mock.calls).toEqual([['https://a.b/']]);
});

test("an app that can't show pages elsewhere keeps the game on its screen", async () => {
  const open = vi.fn(() => ({}));
  vi.stubGlobal('window', { open });
  vi.stubGlobal('appShell', { os: () => 'android' });
  const host = await findHost();
  // This shell has no `openExternalUrl`, so the call itself throws. The error must reach the
  // caller, and `window.open` must not step in.
  expect(() => host.page.open('https://a.b/')).toThrow();
  expect(open).not.toHaveBeenCalled();
});

test('what an app says before the client has started is heard then, once', async () => {
  vi.stubGlobal('appShell', { os: () => 'android' });
  await findHost();
  // Imported only now, to get the same instance in which the host began to keep answers. One
  // imported at the top would date from before the reset and know of none.
  const { answerShell, takeKeptAnswers } = await import('../native/shell');
  const { answersOf } = await import('../native/fakes/shell');
  answersOf('HonorSDKBridge').onPayRestore('[1]');
  const onPayRestore = vi.fn();
  answerShell('HonorSDKBridge', { onPayRestore });
  takeKeptAnswers();
  takeKeptAnswers();
  expect(onPayRestore.mock.calls).toEqual([['[1]']]);
});

test('a mini game keeps its texts on the platform, which has an empty one for what is missing', async () => {
  const kept = new Map<string, unknown>();
  const platform = {
    getStorageSync: (key: string) => kept.get(key) ?? '',
    setStorageSync: (key: string, value: unknown) => kept.set(key, value),
    removeStorageSync: (key: string) => kept.delete(key),
  };
  vi.stubGlobal('wx', platform);
  vi.stubGlobal('canvas', {});
  const { os, storage, miniGame } = await findHost();
  storage.set('sound', '1');
  storage.set('token', 'x');
  storage.remove('token');
  // The removed token comes back from the platform as '', which the store turns into null.
  expect([storage.get('sound'), storage.get('token'), miniGame!.canvas, os]).toEqual([
    '1',
    null,
    {},
    'wechat',
  ]);
});

test('a mini game whose storage is full or broken keeps its texts as long as it runs', async () => {
  const fail = () => {
    throw new Error('setStorage:fail');
  };
  vi.stubGlobal('wx', { getStorageSync: fail, setStorageSync: fail });
  vi.stubGlobal('canvas', {});
  // Keeps reports of the failure that is provoked here out of the test's output.
  vi.spyOn(console, 'error').mockReturnValue();
  const { storage } = await findHost();
  storage.set('sound', '1');
  expect(storage.get('sound')).toBe('1');
});
