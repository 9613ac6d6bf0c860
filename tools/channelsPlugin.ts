import { loadEnv, type Plugin } from 'vite';

const CHANNELS = 'virtual:channels';
const HOST = 'virtual:host';

/** Folders of `src/channels/`. */
const names = ['oppo', 'vivo', 'honor', 'mi', 'huawei', 'official', 'wechat'];
/** They serve wherever none of the others does. */
const always = ['web', 'develop'];

const isApp = (name: string) => !always.includes(name);
const appHost = `export { host } from '/src/host/app/host';`;
/** Its page plays the platform too: `npm start -- --mini-game`. */
const trialHost = `import '/src/host/trial/miniGame';\n${appHost}`;
const browserHost = `export { browserHost as host } from '/src/host/browser/host';`;

/**
 * Gives the client the channels that this build is for: `VITE_CHANNEL=oppo`, "all", or the web when nothing is said.
 * Which of them it runs on is found out at its start. What it runs in, an app's shell or a browser, comes along.
 */
export function channelsPlugin(): Plugin {
  let built: string[] = [];
  let isTrial = false;
  return {
    name: 'channels',
    config(_, { mode, command }) {
      const usual = process.env.VITEST ? 'all' : 'web';
      const wanted = loadEnv(mode, process.cwd()).VITE_CHANNEL || usual;
      if (![...names, 'web', 'all'].includes(wanted))
        throw new Error(`VITE_CHANNEL=${wanted}: it can be web, ${names.join(', ')} or all`);
      isTrial = command === 'serve' && wanted === 'wechat' && !process.env.VITEST;
      built = [...always, ...names.filter((name) => wanted === 'all' || wanted === name)];
    },
    resolveId: (id) => (id === CHANNELS || id === HOST ? `\0${id}` : null),
    load(id) {
      if (id === `\0${HOST}`) return isTrial ? trialHost : built.some(isApp) ? appHost : browserHost;
      if (id !== `\0${CHANNELS}`) return null;
      const imports = built.map((name) => `import ${name} from '/src/channels/${name}/${name}';`);
      return `${imports.join('\n')}\nexport default [${built}];`;
    },
  };
}
