/*
 * Plays hands to their end while the server's `cproto.RestAck` is lost, and waits for the button
 * that follows the result. In two of the three cases the app is hidden until the hand is over.
 */
import { afterEach, test } from 'vitest';
import { tableOf } from '../../server/tables/Table';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { openClient } from './client';

const { h, server, scene } = await openClient({ seed: 3 });
await scene('hallScene', 30_000);
/**
 * Looked up at each call, because every case sits down at a new table.
 */
const hand = () => tableOf(server, server.accounts.get('10001'))?.hand;

afterEach(async () => {
  // The cases share one client, so each must leave its table before the next signs up.
  gameSystemMgr.curGameSystem?.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(1000);
});

/** At mahjong that word alone opens it, and at every table where nobody has watched the hand end. */
test.each([
  ['ddz', 701, true],
  ['mjhaeb', 501, true],
  ['mjhaeb', 501, false],
])('the result of a %s hand comes, though the word for it is lost', async (word, match, isAway) => {
  gameSystem.SignupReq('island', match, `${word}-1`);
  await h.until(() => gameSystemMgr.curGameSystem?.gameData?.gameStart, 30_000);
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
