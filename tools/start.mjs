// npm start: the client and the stand-in game server, on one free port.
import { parseArgs } from 'node:util';
import { installPackages } from './ready.mjs';

const help = `npm start                 the client and its stand-in game server, for this machine only
npm start -- --host       for others in the network too, a phone for example
npm start -- --mini-game  as a mini game: with videos for a reward, sharing and links
PORT=8080 npm start       on that port, if it's free`;

/**
 * parseArgs is strict: an unknown flag, a stray word or a value such as `--host=1` throws, and
 * ends here with the help and exit code 1.
 */
function readFlags() {
  const flag = { type: 'boolean' };
  try {
    return parseArgs({ options: { host: flag, 'mini-game': flag, help: flag } }).values;
  } catch {
    console.error(`There is no "${process.argv.slice(2).join(' ')}":\n\n${help}`);
    process.exit(1);
  }
}

const values = readFlags();
if (values.help) {
  console.log(help);
  process.exit();
}

// Set before the server starts, since channelsPlugin reads it while Vite loads its config.
if (values['mini-game']) process.env.VITE_CHANNEL = 'wechat';
installPackages();
/**
 * Imports vite at its top, so a static import would fail before the packages are installed.
 */
const { startClient } = await import('./startClient.mjs');
/**
 * PORT unset, 0 or "abc" gives 5173. Vite tries the next port when one is taken, so the address
 * comes from the result.
 */
const { address } = await startClient({
  port: Number(process.env.PORT) || 5173,
  log: true,
  isOpen: values.host,
  realFiles: 'assets-src',
});
console.log(
  `\nThe card room is open: ${address}\n(The game server behind it is a stand-in for development: it keeps accounts in memory only.)`,
);
