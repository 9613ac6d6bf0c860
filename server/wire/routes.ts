import { RouteDictionary } from '../../src/net/codec/RouteDictionary';

/** Clients keep a code for as long as they run, so a new route is added at the end only. */
const names = [
  'proxy.player.heartbeat',
  'proxy.player.message',
  'account.player.message',
  'activity.player.message',
  'tourney.player.message',
  'sign.player.message',
  'bonus.player.message',
  'island.player.message',
  'schedule.player.message',
  'ddz.player.message',
  'ddzbxp.player.message',
  'runfast.player.message',
  'guandan.player.message',
  'stare.player.message',
  'fdtable.player.message',
  'wheel.player.message',
  'bus.player.message',
];

export const heartbeatRoute = names[0]!;
/** Of what the server says unasked. */
export const pushRoute = names[1]!;

/** What a handshake tells the client; all other routes travel as text. */
export const routeCodes = Object.fromEntries(names.map((name, index) => [name, index + 1]));

export const routes = new RouteDictionary();
for (const [name, code] of Object.entries(routeCodes)) routes.registerRoute(name, code);
