// npm start: the client and the stand-in game server, on one free port.
import { installPackages } from './ready.mjs';

installPackages();
const { startClient } = await import('./startClient.mjs');
const { address } = await startClient({ port: Number(process.env.PORT) || 5173, log: true });
console.log(
  `\nThe card room is open: ${address}\n(The game server behind it is a stand-in for development: it keeps accounts in memory only.)`,
);
