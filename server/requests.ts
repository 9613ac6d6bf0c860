/*
 * Puts the handlers of all services into one map, which is looked up by route and request name.
 * Handlers are first grouped by service, then flattened into keys such as "account.player.message
 * cproto.ShopReq". The same name can therefore have different handlers on different services, and
 * a request sent to the wrong service finds none. Within a service, handlers spread later replace
 * earlier ones of the same name.
 */
import type { Accounts } from './accounts/Accounts';
import { bag } from './accounts/bag';
import type { Handler, Handlers } from './accounts/Call';
import { decorations } from './accounts/decorations';
import { logins } from './accounts/login';
import { profile } from './accounts/profile';
import { gameNames } from './games/games';
import type { Activities } from './lobby/activities/Activities';
import { bonusRequests, signRequests, tourneyRequests } from './lobby/matchList';
import { membership } from './lobby/membership';
import type { Payments } from './lobby/payments';
import { shop } from './lobby/shop';
import { vip } from './lobby/vip';
import { matchRequests } from './tables/matchRequests';
import { roomRequests, roomSearch, seatRequests } from './tables/rooms/roomRequests';
import type { House } from './tables/Table';
import { tableRequests } from './tables/tableRequests';
import { tournamentRequests } from './tables/tournaments/tournamentRequests';

/** What each service answers. */
function services(
  house: House,
  accounts: Accounts,
  payments: Payments,
  activities: Activities,
): Record<string, Handlers> {
  // One set of handlers serves island and wheel alike, and is the base for friend rooms and
  // tournaments: a change to it reaches all of them.
  const matches = matchRequests(house);
  // The order matters: where both have a request of the same name, the tournament's handler wins.
  // Schedule and bus share the result.
  const tournaments = { ...matches, ...tournamentRequests(house) };
  return {
    account: {
      ...logins(accounts),
      ...profile,
      ...shop(payments),
      ...bag,
      ...vip,
      ...membership(payments),
      ...decorations,
    },
    pay: payments.requests,
    activity: activities.requests,
    tourney: { ...tourneyRequests, ...roomSearch(house) },
    sign: signRequests,
    bonus: bonusRequests,
    island: matches,
    wheel: matches,
    schedule: tournaments,
    bus: tournaments,
    fdtable: { ...matches, ...roomRequests(house) },
    ...Object.fromEntries(
      gameNames.map((game) => [game, { ...tableRequests(house), ...seatRequests(house) }]),
    ),
  };
}

/** Every request that this server answers, by route and name: requests count only on the route of their service. */
export const requestTable = (
  house: House,
  accounts: Accounts,
  payments: Payments,
  activities: Activities,
): Map<string, Handler> =>
  new Map(
    Object.entries(services(house, accounts, payments, activities)).flatMap(([service, requests]) =>
      Object.entries(requests).map(([name, handler]) => [`${service}.player.message ${name}`, handler]),
    ),
  );
