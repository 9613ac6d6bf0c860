/*
 * Follows a table start from the server's message to the game's `enterGame`, and what becomes of
 * it when files fail, the line breaks or another start comes in between. `start` sends the
 * message, `loads` lists the files asked for and `failures` makes them fail. Loads end and retries
 * begin only as `client.advance` moves the time, so each check needs an advance before it.
 */
import { expect, test } from 'vitest';
import {
  breakLine,
  client,
  DDZ,
  failures,
  game,
  gameSystem,
  isCovered,
  loads,
  matchSystem,
  names,
  requests,
  sitDown,
  start,
  startNode,
  toast,
  userMatch,
} from '../testWay';

test('a table start leads through the shared code and the start node into the game', async () => {
  const heard = client.hear('startclientex_ack_msg');
  start();
  expect(heard).toHaveLength(1);
  client.advance(100);
  expect(loads).toEqual(['_code', startNode]);
  expect(game.log).toEqual(['enter 701']);
  expect(game.gameData).toMatchObject({ matchId: 701, productId: 5001, tourneyId: -1, gameType: DDZ });
  expect(client.gameSystemMgr.curGameSystem).toBe(game);
  expect((await import('../records/Game')).game.GameRoute).toBe('ddz.player.message');
  expect(userMatch.startMatchinfo).toMatchObject({
    server_id: 'ddz-1',
    tableid: 5001,
    scoreBase: 10,
    tax: '5',
  });

  gameSystem.reqEnterMatch();
  const ids = { matchid: 701, serverid: 'ddz-1', tableid: 5001 };
  expect(requests()).toEqual([['ddz.player.message', 'EnterGameReq', ids]]);
});

test.each([
  ['_code', 5, ['enter 701'], undefined],
  ['_code', 61, [], '加载资源出错，请清理缓存后再试'],
  [startNode, 5, ['enter 701'], undefined],
  [startNode, 61, [], '加载玩法资源出错，请清理缓存后再试'],
])('%s fails for %i seconds', (name, seconds, log, text) => {
  // Retries can't use up an infinite count, so the file fails until the test sets it to 0. After 5
  // seconds a retry still succeeds; after 61 the patience has run out, and nothing is entered
  // though the file could be had.
  failures[name] = Number.POSITIVE_INFINITY;
  client.networkNewMgr.pauseHeartbeat(); // a lost line would end the way
  start();
  client.advance(seconds * 1000);
  failures[name] = 0;
  client.advance(600);
  expect(game.log).toEqual(log);
  expect(toast()).toBe(text);
  // Until the table's scene is there.
  expect(isCovered()).toBe(log.length > 0);

  client.goOnline();
  start();
  client.advance(2000);
  expect(game.log).toContain('enter 701');
});

test.each([
  ['has asked for it gives up his seat', true, ['ExitMatchReq']],
  ['is led back there, and loses the line meanwhile, keeps it', false, []],
])('the files of a friend room never come: who %s', (_, isAsked, sent) => {
  failures._code = 1000;
  client.networkNewMgr.pauseHeartbeat();
  const room = { match_type: 'fdtable', match_id: 709, table_id: 123456 };
  if (isAsked) matchSystem.reqQueryTableinfo(123456);
  start(room);
  if (!isAsked) {
    breakLine();
    start(room);
  }
  // This outlasts the patience for the files, so the failure callback of `enterStartedMatch` has
  // run. It gives the seat up only if he was already on his way when the start came, and that way
  // wasn't in doubt after a broken line.
  client.advance(70_000);
  expect(names().filter((name) => name === 'ExitMatchReq')).toEqual(sent);
});

test.each([
  ['a coin table, and tells the server', 'island', true],
  ['a round, and keeps his place in the tournament', 'schedule', false],
])('who lacks what can not be played without leaves %s', async (_, match_type, isTold) => {
  const { leaveBrokenTable } = await import('./gameEntry');
  sitDown({ match_type });
  leaveBrokenTable('tableScene.prefab');
  // The last flag is `givesUpSeat`: true for a match without stages, false for a tournament.
  expect(game.log).toEqual([`leave false ${isTold}`]);
});

test('he goes on to his table when opponents for another one are sought meanwhile', () => {
  start();
  // Table 0 names a match that has no table yet, so it can't replace the way to table 5001.
  start({ match_id: 702, table_id: 0 });
  client.advance(200);
  gameSystem.reqEnterMatch();
  expect([game.log, requests().at(-1)?.[2]]).toEqual([
    ['enter 701'],
    expect.objectContaining({ matchid: 701 }),
  ]);
});

test('of two starts in a row the later one is entered, once', () => {
  start();
  start({ match_id: 702, table_id: 5002 });
  client.advance(200);
  // The files of the first start still arrive, but its way isn't wanted any more and `loadOnWay`
  // drops them.
  expect(game.log).toEqual(['enter 702']);
  expect(game.controllers).toBe(1);
});

test('entered again, a game has one controller and a new record', () => {
  sitDown();
  client.scene.isGameScene = false;
  const former = game.gameData;
  start();
  client.advance(100);
  expect(game.log).toEqual(['enter 701']);
  // A second controller would handle each message twice.
  expect(game.controllers).toBe(1);
  expect(game.gameData).not.toBe(former);
});

test('a table that is named before the lobby has opened is entered from there', () => {
  start();
  // The cover goes with the old scene, so the opening lobby has to bring it back while the table
  // loads.
  client.views.delete('loadingWindow.prefab'); // with the scene that he has left
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'hallScene.prefab' } as never);
  client.advance(200);
  expect([game.log, isCovered()]).toEqual([['enter 701'], true]);
});

test('a table whose scene still loads goes with the line, and comes when the next one names it', () => {
  start();
  client.advance(100);
  client.socket.drop();
  // Only a table whose scene isn't open yet is given up like this. The next start enters it anew,
  // hence two entries in the log.
  expect(game.gameData).toBe(null);
  client.goOnline();
  start();
  client.advance(100);
  expect(game.log).toEqual(['enter 701', 'enter 701']);
});
