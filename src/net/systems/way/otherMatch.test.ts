/*
 * Plays server messages into a client to see where the player goes when a second match wants him
 * while the first still holds him. `start` names a table, by default that of match 701, and
 * `client.advance` moves the clock. `game.log` then tells of entries and departures, and the
 * switch-match view tells that the choice was put to him. What links the cases is the message that
 * `otherMatch` holds back: it's played when the hall opens, unless it was forgotten before.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import {
  beat,
  breakLine,
  client,
  game,
  gameSystem,
  keep,
  loads,
  matchSystem,
  names,
  refuse,
  sitDown,
  start,
  toast,
  userMatch,
} from '../../testWay';

test('a match that calls before the seat is given does not take its place', () => {
  start();
  client.advance(100);
  client.scene.isGameScene = true;
  gameSystem.reqEnterMatch();
  // Listening begins after his own start, so the empty list speaks of the second one alone.
  const heard = client.hear('startclientex_ack_msg');
  start({ match_id: 702, table_id: 5002, stage_info: { rank: 3 } });
  client.receive('cproto.EnterGameAck');
  client.advance(20);
  const { matchinfo, startMatchinfo, stageResult } = userMatch;
  expect([matchinfo!.matchId, startMatchinfo!.matchId, stageResult, heard]).toEqual([701, 701, null, []]);
});

const other = { match_id: 702, table_id: 5002 };

// A row holds the starts in the order they arrive, what the table answers, and the moves that
// follow. An empty object is his own match, `other` is match 702.
test.each<[string, object[], answer: () => void, log: string[]]>([
  ['his table, then another match: he decides', [{}, other], keep, []],
  ['another match, then his table: he is back', [other, {}], keep, []],
  ['another match alone, while his hand goes on: he decides', [other], keep, []],
  ['another match alone, and his table has ended: to that', [other], refuse, ['leave', 'enter 702']],
  [
    'another match alone, and his table is silent: to that',
    [other],
    () => {
      // The table has ten seconds to answer. The beat after that shows that the line lives, so the
      // silence is the table's own.
      client.advance(10_100);
      beat();
    },
    ['leave', 'enter 702'],
  ],
  ['what this client does not know: to the lobby', [{ ...other, match_type: 'new' }], refuse, ['leave']],
])('on a new line the server names %s', (_, starts, answer, log) => {
  sitDown();
  gameSystem.reqEnterMatch();
  for (const name of ['EnterGameAck', 'GameBeginAck'] as const) client.receive(`cproto.${name}`);
  client.advance(20);
  client.socket.drop();
  client.goOnline();
  client.networkNewMgr.pauseHeartbeat();
  for (const fields of starts) start(fields);
  answer();
  // Long enough for the refused seat to be given up and for match 702 to be entered from the hall.
  client.advance(5400);
  // The log writes the arguments of the departure behind the word. Only the order of moves counts
  // here.
  expect(game.log.map((line) => line.replace(/leave .*/, 'leave'))).toEqual(log);
});

test('who stays at a table that has given his seat away before the first hand is led to the match that calls', async () => {
  const { otherMatch } = await import('./otherMatch');
  start();
  client.advance(100);
  client.scene.isGameScene = true;
  gameSystem.reqEnterMatch();
  client.receive('cproto.TablePlayerAck', { uid: '10001', seat: 2 });
  start(other);
  // Putting the call off silences the question but keeps the message, and it has his own seat
  // checked.
  otherMatch.putOff();
  refuse();
  client.advance(5400);
  // The log begins with the entry to 701, so only the last two moves are compared.
  expect(game.log.map((line) => line.replace(/leave .*/, 'leave')).slice(-2)).toEqual(['leave', 'enter 702']);
});

describe('a match that the player has put off', () => {
  const isAsked = () => client.views.has('switchMatch.prefab');
  beforeEach(async () => {
    const { otherMatch } = await import('./otherMatch');
    sitDown();
    start(other);
    // Without this the first question would still count as asked in the tests below.
    client.views.delete('switchMatch.prefab');
    otherMatch.putOff();
    client.receive('cproto.EnterGameAck');
    client.advance(20);
  });

  test('does not call him again to the same table, but to the next one', () => {
    // `callAway` stores a new call for the repeated start and carries the mark over. The second
    // round shows that it outlives this.
    for (const _ of [1, 2]) {
      breakLine();
      start(other);
      expect([isAsked(), game.log]).toEqual([false, []]);
    }
    // The same match with table 5003 in place of 5002 counts as a new call.
    start({ ...other, table_id: 5003 });
    expect(isAsked()).toBe(true);
  });

  test('waits while he is led from his table to the next one', () => {
    game.clear();
    client.scene.isGameScene = false;
    start({ match_id: 703, table_id: 5003 });
    // The hall opens while he is on his way to 703. `onViewOpen` returns before it touches the
    // call, so 702 isn't entered on top.
    client.msgCenter.notify('UIStateType_Open', { prefabName: 'hallScene.prefab' } as never);
    client.advance(200);
    expect(game.log).toEqual(['enter 703']);
  });

  test.each([
    ['has ended', () => client.receive('cproto.StageOverAck', { name: '十分钟赛', rank: 9 })],
    [
      'is that of another player',
      async () => {
        (await import('../../records/UserInfo')).userinfo.userId = 10002;
        breakLine();
      },
    ],
  ])('leads nowhere when it %s', async (_, news) => {
    await news();
    client.advance(20);
    game.exitToHallFromGame();
    client.advance(200);
    // A call that was still held would put an entry to 702 behind the departure.
    expect(game.log.at(-1)).toMatch(/^leave/);
  });
});

// Table 5001 is also the number of his own table: the match id tells the two apart.
test.each([1, 5001])('a match that calls him from his table 5001 to its table %i: he decides', (table_id) => {
  sitDown();
  start({ match_id: 702, table_id });
  client.advance(200);
  expect([loads, names(), client.views.has('switchMatch.prefab')]).toEqual([[], [], true]);
});

test.each([
  ['sits at a coin table', {}, []],
  ['looks at how his own has ended', { match_type: 'schedule' }, [{ rank: 3 }]],
])('nobody is asked to a tournament that has ended while he %s', (_, own, ends) => {
  sitDown(own);
  // In the second row his own tournament is over first, and the end of the other must not be taken
  // for that.
  for (const end of ends) client.receive('cproto.StageOverAck', end);
  client.advance(20);
  start({ match_type: 'schedule', match_id: 702, table_id: 1 });
  client.receive('cproto.StageOverAck', { name: '晚场', rank: 9 });
  client.advance(20);
  expect([client.views.has('switchMatch.prefab'), toast()]).toEqual([false, '晚场已结束，您获得第9名']);
});

// The wait for a room lasts 8000 ms: 1000 lies within it, 8100 just beyond.
test.each([
  ['while he waits for it: he is led there', 1000, ['enter 709'], false],
  ['after he has given up: he decides', 8100, [], true],
])('at a table a friend room comes %s', (_, ms, log, isAsked) => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  matchSystem.CreateRoomReq('ddz', 'fdtable');
  client.advance(ms);
  start({ match_type: 'fdtable', match_id: 709, table_id: 123456 });
  client.advance(200);
  expect([game.log, client.views.has('switchMatch.prefab')]).toEqual([log, isAsked]);
});
