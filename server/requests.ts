import { bag } from './accounts/bag';
import { decorations } from './accounts/decorations';
import { logins } from './accounts/login';
import { profile } from './accounts/profile';
import { shop } from './accounts/shop';
import { vip } from './accounts/vip';
import { gameNames } from './games/games';
import { activityRequests, bonusRequests, signRequests, tourneyRequests } from './lobby/matchList';
import { matchRequests } from './tables/matchRequests';
import { tableRequests } from './tables/tableRequests';
import type { Handler, Handlers } from './wire/Call';

/** What each service answers. */
const services: Record<string, Handlers> = {
  account: { ...logins, ...profile, ...shop, ...bag, ...vip, ...decorations },
  activity: activityRequests,
  tourney: tourneyRequests,
  sign: signRequests,
  bonus: bonusRequests,
  island: matchRequests,
  schedule: matchRequests,
  ...Object.fromEntries(gameNames.map((game) => [game, tableRequests])),
};

const handlers = new Map(
  Object.entries(services).flatMap(([service, requests]) =>
    Object.entries(requests).map(([name, handler]) => [`${service}.player.message ${name}`, handler]),
  ),
);

/** Requests count only on the route of their service. */
export const findHandler = (route: string, name: string): Handler | undefined =>
  handlers.get(`${route} ${name}`);
