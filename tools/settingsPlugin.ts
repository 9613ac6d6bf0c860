import { type Plugin, runnerImport } from 'vite';

type Env = Record<string, string | undefined>;

/** The client doesn't read them. The second is the bundler's own. */
const others = ['VITE_CHANNEL', 'VITE_USER_NODE_ENV'];

/** Nothing else can work, and a player would only see that nothing happens. */
const forms: Record<string, { form: RegExp; example: string }> = {
  // Trials in one's own network go without a certificate.
  VITE_SERVER_URL: {
    form: /^(wss:\/\/\w|ws:\/\/(localhost|[\d.]+)\b)/,
    example: 'wss://game.example.com/ws',
  },
  VITE_ERROR_WEBHOOK: {
    form: /^(https:\/\/\w|http:\/\/(localhost|[\d.]+)\b)/,
    example: 'https://cards.example.com/errors',
  },
  VITE_VERSION: { form: /^\d+(\.\d+){3}$/, example: '1.0.22.0' },
};

/** A build refuses settings that can't work, and ends with a list of those that players would miss. */
export function settingsPlugin(): Plugin {
  let names: ReadonlySet<string>;
  return {
    name: 'settings',
    apply: 'build',
    async configResolved({ env }) {
      const { module } = await runnerImport<typeof import('../src/core/settings')>('./src/core/settings.ts');
      names = module.names;
      for (const [name, value] of Object.entries(env as Env)) {
        if (name.startsWith('VITE_') && !names.has(name) && !others.includes(name))
          throw new Error(`${name}: there is no such setting, see src/core/settings.ts`);
        const wanted = forms[name];
        if (value && wanted && !wanted.form.test(value))
          throw new Error(`${name}=${value}: it has to look like ${wanted.example}`);
      }
    },
    closeBundle() {
      const { env } = this.environment.config;
      const missing = Object.entries(needed(env.VITE_CHANNEL || 'web', names)).filter(([name]) => !env[name]);
      if (missing.length === 0) return;
      const lines = missing.map(([name, loss]) => `  ${name} isn't set: ${loss}`);
      this.warn(`a live build wants more settings, see docs/release.md\n${lines.join('\n')}`);
    },
  };
}

/** By name, with what comes of it where one is missing. */
function needed(channel: string, names: ReadonlySet<string>): Env {
  const isFor = (name: string) => [name, 'all'].includes(channel);
  const videos = [...names].filter((name) => name.startsWith('VITE_AD_'));
  return {
    VITE_RIGHTS_LINE: "the first screens don't say who holds the rights",
    VITE_REGISTRATION_LINE: "the first screens don't give the publication's numbers",
    VITE_CONTACT_ADDRESS: 'customer service has no address',
    VITE_VERSION: 'this release goes by the same number as others',
    VITE_ERROR_WEBHOOK: 'nobody hears of errors',
    ...(isFor('web') && { VITE_GUEST_PASSWORD: 'in a browser, guests are asked for an account' }),
    ...(channel !== 'web' && {
      VITE_SERVER_URL: "a package's page has no host to look for the game server on",
    }),
    ...(isFor('wechat') && {
      VITE_MAHJONG_APP_ID: "the lobby's mahjong button leads nowhere",
      ...Object.fromEntries(videos.map((name) => [name, 'no video brings this reward'])),
    }),
  };
}
