import { expect, test } from 'vitest';
import type { TournamentTable } from '../../server/tables/tournaments/TournamentTable';
import { openClient } from './client';

const A_WHOLE_HAND = 150_000;

test('a player is called from the shop to his tournament, and from a reloaded ladder to its next round', async () => {
  const client = await openClient();
  const { games } = client;
  // Nobody waits ten minutes for the start.
  const { clock } = games;
  const later = clock.setTimeout.bind(clock);
  clock.setTimeout = (run, ms) => later(run, Math.min(ms, 20_000));

  await client.tap('BtnJdlord');
  await client.tap('toggle_bsc');
  await client.tap('十分钟赛');
  await client.tap('btn_signup');
  await client.shot('tournament-signup');
  await client.tap('signupView/back');
  await client.tap('layout/close');
  await client.tap('BtnMall');
  await client.find('MallView');

  await client.find('playerSelf');
  await client.gone('MallView');
  const { id } = games.accounts.get('10001').table!;
  const table = games.tables.get(id) as TournamentTable;
  table.hand!.trust(0, true);
  table.entrants[0]!.score += 1000; // so that there is a next round
  await client.ask(`window.whereIs('promoteResultWait')`, A_WHOLE_HAND);
  await client.shot('tournament-ladder');
  await client.page.reload();
  games.pauses = false; // the other tables come to their end
  await expect.poll(() => games.accounts.get('10001').table?.id, { timeout: A_WHOLE_HAND }).not.toBe(id);
  await client.find('playerSelf');
  await client.gone('promoteResultWait');
  expect(client.errors).toEqual([]);
  await client.close();
}, 300_000);
