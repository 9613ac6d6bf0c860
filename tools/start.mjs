// npm start: the client and the stand-in game server, on one free port.
import { parseArgs } from 'node:util';
import { installPackages } from './ready.mjs';

const flag = { type: 'boolean' };
const { values } = parseArgs({ options: { host: flag, 'mini-game': flag, help: flag } });
if (values.help) {
  console.log(`npm start                 the client and its stand-in game server, for this machine only
npm start -- --host       for others in the network too, a phone for example
npm start -- --mini-game  as a mini game: with videos for a reward, sharing and links
PORT=8080 npm start       on that port, if it's free`);
  process.exit();
}

if (values['mini-game']) process.env.VITE_CHANNEL = 'wechat';
installPackages();
const { startClient } = await import('./startClient.mjs');
const { address } = await startClient({
  port: Number(process.env.PORT) || 5173,
  log: true,
  isOpen: values.host,
});
console.log(
  `\nThe card room is open: ${address}\n(The game server behind it is a stand-in for development: it keeps accounts in memory only.)`,
);
