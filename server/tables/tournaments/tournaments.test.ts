/*
 * Plays tournaments from sign-up to the end, with the client on trust so that hands finish without
 * it. One test follows a player through the rounds of each game; the other looks at the wait
 * between two rounds.
 */
import { expect, it } from 'vitest';
import { clock } from '../../../src/engine/headless/clock';
import { newServer, signIn } from '../../testClient';

const MINUTE = 60_000;
const matches = { ddz: 705, runfast: 905, guandan: 1005, stare: 1105 };

/**
 * The sign-up has been handled on return, but the tournament still waits for its start.
 */
async function signUp(server: ReturnType<typeof newServer>, matchid: number, name?: string) {
  const client = await signIn(server, name);
  client.ask('schedule', 'SignupReq', {}, { matchid });
  await clock.advance(0);
  return client;
}

it.each(Object.entries(matches))(
  'a tournament of %s goes from twelve players to a winner',
  async (_, match) => {
    const server = newServer();
    server.pauses = false;
    const client = await signUp(server, match);
    let started = 0;
    // At most 400 steps of 10 seconds, so a tournament that hangs ends the loop.
    for (let step = 0; step < 400 && !client.names.includes('StageOverAck'); step++) {
      await clock.advance(MINUTE / 6);
      const starts = client.all('StartClientAck');
      if (starts.length === started) continue;
      // Rounds count from 0, so the number of calls heard before is the round of the new one.
      expect(starts.at(-1)).toMatchObject({ match_type: 'schedule', stage_info: { round: started } });
      started = starts.length;
      client.atTable('EnterGameReq');
      await clock.advance(0);
      client.play('pbbase.TrustReq', { trust: true });
    }
    const { rank } = client.last('StageOverAck');
    const counts = client
      .last('StartClientAck')
      .stage_info.rounds.map(({ count }: { count: number }) => count);
    // Out in the round that left fewer players than the own place.
    expect(rank).toBeGreaterThan(counts[started] ?? 0);
    // With counts of 12, 6 and 3, going out after two calls means a rank from 4 to 6; after three
    // calls, from 1 to 3.
    expect(rank).toBeLessThanOrEqual(counts[started - 1]);
    expect(client.names).not.toContain('RestAck');
    expect(server.accounts.get('10001').table).toBeNull();
    await clock.advance(30 * MINUTE);
    // The tournament plays on without this player, and its last tables go too.
    expect(server.tables.size).toBe(0);
  },
);

it('tells who waits for the other tables how it stands, and where to go when they come back', async () => {
  const server = newServer();
  const client = await signUp(server, matches.runfast);
  await clock.advance(10 * MINUTE);
  // Whoever has missed the call signs up again.
  client.ask('schedule', 'SignupReq', {}, { matchid: matches.runfast });
  await clock.advance(0);
  // The second sign-up brings the call again at once, without a new wait for a start.
  expect(client.all('StartClientAck')).toHaveLength(2);
  client.atTable('EnterGameReq');
  await clock.advance(0);
  client.ask('schedule', 'RankListReq', {}, { matchid: matches.runfast });
  await clock.advance(0);
  expect(client.last('RankListAck').players).toHaveLength(12);
  client.play('pbbase.TrustReq', { trust: true });
  // The first result comes when the own table is done, perhaps before the others.
  while (!client.names.includes('StageResultAck')) await clock.advance(1000);

  const back = await signIn(server);
  expect(back.last('StartClientAck')).toMatchObject({ table_id: 0, match_id: matches.runfast });
  back.atTable('EnterGameReq');
  await clock.advance(0);
  // The round is over at this table, so the players are shown but no hand is replayed.
  expect(back.names.at(-1)).toBe('TablePlayerAck');
});
