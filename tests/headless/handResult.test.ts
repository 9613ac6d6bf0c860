/*
 * Plays hands to their end against a test server and disturbs what comes around the result: the
 * line breaks, a message is lost, or the client is hidden. The tests share one client and the
 * account 10001. Each signs up through sitDown, hands seats over to trust and waits for the
 * result, and afterEach leads back to the lobby, where the next one starts.
 */
import { afterEach, expect, test } from 'vitest';
import { tableOf } from '../../server/tables/Table';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { openClient } from './client';

const { h, server, scene } = await openClient({ seed: 3 });
await scene('hallScene', 30_000);
/**
 * Looked up at each call, because the player comes to a new table with each test; undefined while
 * he has none.
 */
const hand = () => tableOf(server, server.accounts.get('10001'))?.hand;

afterEach(async () => {
  gameSystemMgr.curGameSystem?.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(1000);
});

async function sitDown(word: string, match: number): Promise<void> {
  gameSystem.SignupReq('island', match, `${word}-1`);
  // The tests reach for hand()! right after this, so a hand has to be running by then.
  await h.until(() => gameSystemMgr.curGameSystem?.gameData?.gameStart, 30_000);
}

// This one first: later the window is there at once.
test('who is back on the line before his result has opened reads what the hand has brought him', async () => {
  await sitDown('ddz', 701);
  server.fault({ drop: 'cproto.RestAck' });
  for (const seat of [0, 1, 2]) hand()!.trust(seat, true);
  await h.until(() => h.find('btn_continue'), 300_000);
  expect(h.find('outcome/win') ?? h.find('outcome/lose')).not.toBeNull();
});

/** At mahjong that word alone opens it, and at every table where nobody has watched the hand end. */
test.each([
  ['ddz', 701, true],
  ['mjhaeb', 501, true],
  ['mjhaeb', 501, false],
])('the result of a %s hand comes, though the word for it is lost', async (word, match, isAway) => {
  await sitDown(word, match);
  server.fault({ lose: 'cproto.RestAck' });
  hand()!.trust(0, true);
  if (isAway) h.hide();
  await h.until(() => hand()!.isOver, 900_000);
  if (isAway) {
    await h.advance(1000);
    h.show();
  }
  await h.until(() => h.find('btn_continue'), 30_000);
});

test('who plays on at Guandan as soon as he can doesn’t see his old result again', async () => {
  await sitDown('guandan', 1001);
  for (const seat of [0, 1, 2, 3]) hand()!.trust(seat, true);
  await h.until(() => h.find('btn_continue'), 900_000);
  await h.advance(1500);
  // With the start message lost, the search for opponents stays on the screen, and an old result
  // coming back would be seen there.
  server.fault({ lose: 'cproto.StartClientAck' });
  h.tap('btn_continue');
  await h.advance(5000);
  expect(h.find('zuZhuo')).not.toBeNull();
  expect(h.find('btn_continue')).toBeNull();
});

test('who has gone on, and comes back on a line where opponents are still sought, goes on waiting for them', async () => {
  await sitDown('ddz', 701);
  for (const seat of [0, 1, 2]) hand()!.trust(seat, true);
  await h.until(() => h.find('btn_continue'), 900_000);
  await h.advance(1500);
  server.fault({ lose: 'cproto.StartClientAck', times: 99 });
  h.tap('btn_continue');
  await h.advance(1000);
  const player = server.accounts.get('10001');
  const former = player.connection!;
  former.close();
  // The account may still hold the closed connection for a while, so it has to be a different one.
  await h.until(() => player.connection && player.connection !== former, 30_000);
  await h.advance(500);
  server.faults.clear();
  const { name, fields } = tableOf(server, player)!.startMessage(player);
  // The start message is sent by hand with table_id 0, as for a player whose table isn't found
  // yet; the client must keep waiting and not open the old result.
  player.connection!.send({ name, fields: { ...fields, table_id: 0 } });
  await h.advance(3000);
  expect([h.find('zuZhuo') !== null, h.find('btn_continue')]).toEqual([true, null]);
});
