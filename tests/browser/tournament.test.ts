import { expect, test } from 'vitest';
import type { TournamentTable } from '../../server/tables/tournaments/TournamentTable';
import { CardCodec } from '../../src/cards/CardCodec';
import { ddzDeck } from '../../src/games/ddz/rules/deck';
import { openClient } from './client';
import { serveBuilt } from './serveBuilt';

/** Tournaments begin so often. */
const EVERY = 600_000;

/** From three to queen: they go in one play. */
const pairs = ddzDeck.filter((card) => CardCodec.point(card) <= 12 && card >> 8 < 2);

test('a player is called from the shop to his tournament, and from a reloaded ladder to its next round', async () => {
  const served = await serveBuilt();
  const { games } = served.server;
  // One has just begun, so the next is far away: the test begins it, and the tables of the bots later.
  const { clock } = games;
  const sinceLast = Date.now() % EVERY;
  Object.defineProperty(clock, 'now', { get: () => Date.now() - sinceLast });
  const later = clock.setTimeout.bind(clock);
  const held: (() => void)[] = [];
  let holdsAll = false;
  clock.setTimeout = (run, ms) => (holdsAll || ms > EVERY / 2 ? held.push(run) : later(run, ms));
  const client = await openClient({ served });

  await client.tap('BtnJdlord');
  await client.tap('toggle_bsc');
  await client.tap('十分钟赛');
  await client.tap('btn_signup');
  await client.shot('tournament-signup');
  await client.tap('signupView/back');
  await client.tap('layout/close');
  await client.tap('BtnMall');
  await client.find('MallView');

  games.next('ddz', { firstCall: 0, hands: [pairs.slice(0, 17)], bottom: pairs.slice(17) });
  holdsAll = true;
  held.pop()!();
  holdsAll = false;
  await client.tap('btnCallThree');
  await client.gone('MallView');
  const { id } = games.accounts.get('10001').table!;
  const table = games.tables.get(id) as TournamentTable;
  table.hand!.trust(0, true);
  table.entrants[0]!.score += 1000; // so that there is a next round
  await client.find('promoteResultWait');
  await client.shot('tournament-ladder');
  await client.page.reload();
  await client.find('promoteResultWait');
  games.pauses = false;
  for (const run of held) run(); // the other tables play, and are done at once
  await expect.poll(() => games.accounts.get('10001').table?.id).not.toBe(id);
  await client.find('playerSelf');
  await client.gone('promoteResultWait');
  expect(client.errors).toEqual([]);
  await client.close();
});
