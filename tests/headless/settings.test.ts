/*
 * Runs two hooks of settingsPlugin by hand, without a build: configResolved, which rejects a wrong
 * setting, and closeBundle, which warns of those that are missing. The tests read the names from
 * that warning.
 */
import { expect, test } from 'vitest';
import { settingsPlugin } from '../../tools/settingsPlugin';

type Env = Record<string, string>;

/** The settings that a build with these ones misses at its end. */
async function missingIn(env: Env): Promise<string[]> {
  const { configResolved, closeBundle } = settingsPlugin() as unknown as {
    configResolved(config: { env: Env }): Promise<void>;
    closeBundle(this: object): void;
  };
  // A wrong name or form rejects here, so closeBundle isn't reached and the error goes to the
  // test.
  await configResolved({ env });
  // Stays empty when there is no warning; match then gives null, and the result is an empty list.
  let list = '';
  const warn = (text: string) => {
    list = text;
  };
  closeBundle.call({ environment: { config: { env } }, warn });
  return list.match(/VITE_\w+/g) ?? [];
}

/**
 * These settings are checked for their form, so the filler 'set' won't do for them.
 */
const forms: Env = {
  VITE_VERSION: '1.0.22.0',
  VITE_SERVER_URL: 'wss://game.example.com/ws',
  VITE_ERROR_WEBHOOK: 'https://cards.example.com/errors',
};

test.each([
  ['web', 'VITE_GUEST_PASSWORD', 'VITE_SERVER_URL'],
  ['oppo', 'VITE_SERVER_URL', 'VITE_GUEST_PASSWORD'],
  ['wechat', 'VITE_AD_LUCKY_WHEEL', 'VITE_GUEST_PASSWORD'],
  ['all', 'VITE_MAHJONG_APP_ID', 'VITE_CHANNEL'],
])(
  'a release for %s names what it lacks, as %s, and is silent once that is there',
  async (channel, wanted, other) => {
    const env = { VITE_CHANNEL: channel, VITE_USER_NODE_ENV: 'production' }; // the bundler adds the second
    const missing = await missingIn(env);
    expect(missing).toEqual(expect.arrayContaining(['VITE_VERSION', wanted]));
    expect(missing).not.toContain(other);
    const set = Object.fromEntries(missing.map((name) => [name, forms[name] ?? 'set']));
    expect(await missingIn({ ...env, ...set })).toEqual([]);
  },
);

test.each([
  ['VITE_SERVER_ULR', 'wss://game.example.com/ws', 'there is no such setting'],
  ['VITE_SERVER_URL', 'game.example.com/ws', 'it has to look like wss://'],
  ['VITE_SERVER_URL', 'ws://game.example.com/ws', 'it has to look like wss://'],
  ['VITE_ERROR_WEBHOOK', 'http://cards.example.com/errors', 'it has to look like https://'],
  ['VITE_VERSION', '1.0.22', 'it has to look like 1.0.22.0'],
])('%s=%s stops a build: %s', async (name, value, reason) => {
  await expect(missingIn({ [name]: value })).rejects.toThrow(reason);
});
