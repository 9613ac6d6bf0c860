/*
 * Measures how long a table may refuse the player or say nothing before he is led to the lobby,
 * and when he is left in peace or asked instead. The tests seat him, often break his line, let the
 * server answer or not, and move the clock to either side of a limit. `game.log` shows whether he
 * left, `names` and `requests` what the client sent. Heartbeats are mostly paused, so that `beat`
 * alone marks the line as alive: a table's silence counts against it only once that is known.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { TableState } from '../../records/GameData';
import { base64, typed } from '../../testClient';
import {
  beat,
  breakLine,
  client,
  game,
  gameSystem,
  keep,
  names,
  refuse,
  requests,
  sitDown,
  start,
  toast,
} from '../../testWay';

// A row holds the answer, the time that passes after it, and the moves expected. A refusal is
// given five seconds, silence ten. A beat at 10,050 ms comes after the ten seconds and proves the
// table silent; one at 9000 ms comes too early to prove it, so he stays.
test.each([
  ['refused: to the lobby', refuse, 5100, ['leave']],
  ['never answered, on a line that is: to the lobby', () => client.later(beat, 10_050), 10_100, ['leave']],
  ['never answered, on a line that may be dead', () => client.later(beat, 9000), 11_000, []],
  [
    'refused, another one is named meanwhile: to that',
    () => {
      // The call is held while his own table is in doubt. Its match is entered only after the
      // departure.
      start({ match_id: 702, table_id: 5002 });
      refuse();
    },
    5400,
    ['leave', 'enter 702'],
  ],
  [
    'refused after long: it has its time to hear of him',
    () => {
      // The ten seconds are over, but no beat has come yet. The refusal starts a time of its own,
      // so the beat behind it doesn't send him away.
      client.advance(10_100);
      refuse();
      beat();
      client.advance(2000);
      keep();
    },
    11_000,
    [],
  ],
  ['answered', keep, 11_000, []],
  [
    'refused until the table has heard of him',
    () => {
      refuse();
      // A refused table is asked again after 1500 ms, so by now the first request has been
      // followed by one repeat.
      client.advance(1600);
      expect(client.sent().filter(([, { req }]) => req['@type'].endsWith('EnterGameReq'))).toHaveLength(2);
      keep();
    },
    11_000,
    [],
  ],
])('a seat that is %s', (_, answer, ms, log) => {
  start();
  client.advance(100);
  client.scene.isGameScene = true;
  client.networkNewMgr.pauseHeartbeat();
  // The start has already logged the entry to 701.
  game.log.length = 0;
  gameSystem.reqEnterMatch();
  answer();
  client.advance(ms);
  expect(game.log.map((line) => line.replace(/leave .*/, 'leave'))).toEqual(log);
});

test('who waits for his next table in a tournament has none that could refuse him, but not for ever', () => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  start({ match_type: 'schedule', table_id: 0 });
  gameSystem.reqEnterMatch();
  // Table 0 means that none is set up yet. The refusal neither starts the five seconds nor reaches
  // the player.
  refuse();
  client.advance(20_000);
  expect([game.log, toast()]).toEqual([[], undefined]);
  // Now 200 seconds have gone by in all, and the wait has an end.
  client.advance(180_000);
  expect(game.log).toEqual(['leave false false']);
});

test('whom his tournament lets wait without a word finds out on a new connection, at his table', () => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  start({ match_type: 'schedule', table_id: 0 });
  gameSystem.reqEnterMatch();
  // The spy counts the calls and still lets the real method run.
  const renew = vi.spyOn(client.networkNewMgr, 'handleClose');
  client.advance(360_000);
  beat();
  expect([renew.mock.calls.length, game.log]).toEqual([1, []]);
});

test('who asks twice for his seat before a tournament has a table reads of no refusal', () => {
  // The error system has to listen, or the missing tip window would prove nothing.
  client.errorSystem.subscribe();
  sitDown({ match_type: 'bus', table_id: 0 });
  for (const _ of [1, 2]) gameSystem.reqEnterMatch();
  keep();
  // Two requests bring two answers. The second is a refusal that arrives when he is already in.
  client.receive('cproto.ErrorAck', { code: 2005, message: '牌桌不存在' });
  client.advance(20);
  expect(client.views.has('tipWindow.prefab')).toBe(false);
});

test('who is let in at a table of a tournament where no hand begins asks for his seat again', () => {
  sitDown({ match_type: 'bus' });
  client.networkNewMgr.pauseHeartbeat();
  client.advance(91_000);
  expect(names()).toEqual(['EnterGameReq']);
});

test('whose table falls silent in mid-hand asks it, whatever he hears of other matches', () => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  client.receive('cproto.GameBeginAck');
  client.advance(50_000);
  // News of the tournament isn't a word of the table, so it must not start the measure of silence
  // over: 100 seconds without the table lead to one request.
  client.receive('cproto.StageProgressAck');
  client.advance(50_000);
  expect(names()).toEqual(['EnterGameReq']);
});

test.each([
  ['is let in, and no more', () => client.receive('cproto.EnterGameAck')],
  ['is refused', () => client.receive('cproto.ErrorAck', { code: 2013 })],
  ['hears nothing', () => {}],
])(
  'whose hand has ended without him, and who then %s, stays at his result and is asked nothing',
  (_, answer) => {
    sitDown();
    client.receive('cproto.GameBeginAck');
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    start({ table_id: 0 });
    expect(requests().at(-1)?.[2]).toMatchObject({ tableid: 5001 }); // only that table knows how it has ended
    answer();
    // Longer than the ten seconds for a seat and the thirty for opponents, so neither a departure
    // nor the question is merely still to come.
    client.advance(40_000);
    expect([game.log, game.gameData!.gameState, client.views.has('keepSearching.prefab')]).toEqual([
      [],
      2,
      false,
    ]);
  },
);

test('who is to have another hand asks for his seat at once, and reads of no refusal while it has no table', () => {
  client.errorSystem.subscribe();
  sitDown();
  for (const name of ['GameBeginAck', 'GameOverAck'] as const) client.receive(`cproto.${name}`);
  client.advance(20);
  gameSystem.reqContinueGame(701, 'ddz-1');
  client.receive('cproto.ContinueAck');
  client.advance(20);
  // The names add up over both rounds: one request to continue, then one for a seat with table 0
  // and one more with table 5002.
  const asked = [0, 5002].map((table_id) => {
    start({ table_id });
    client.advance(100);
    gameSystem.reqEnterMatch(); // the table's scene opens anew
    if (!table_id) client.receive('cproto.ErrorAck', { code: 3003, message: '牌桌不存在' });
    client.advance(20);
    return names();
  });
  const [more, enter] = ['ContinueReq', 'EnterGameReq'];
  expect(asked).toEqual([
    [more, enter],
    [more, enter, enter],
  ]);
  expect(client.views.has('tipWindow.prefab')).toBe(false);
});

// The same refusal comes in both rows. After 20 ms it still answers the request for his seat;
// after ten seconds it belongs to something else.
test.each([
  ['at a table that is gone is asked at once whether he waits on', 20, true],
  ['waits on in peace when something else is refused', 10_000, false],
])('who hopes for opponents %s', (_, ms, isAsked) => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  breakLine();
  start({ table_id: 0 });
  client.advance(ms);
  refuse();
  client.advance(20);
  expect(client.views.has('keepSearching.prefab')).toBe(isAsked);
});

test('a new table whose service hears late of his login has time to let him in', () => {
  start();
  client.advance(100);
  client.scene.isGameScene = true;
  gameSystem.reqEnterMatch();
  client.networkNewMgr.pauseHeartbeat();
  client.receive('cproto.ErrorAck', { code: 1000, message: '未登录' });
  // An ordinary refusal would have ended this after five seconds. A table that doesn't know his
  // login yet has twenty.
  client.advance(15_000);
  expect(game.log).toEqual(['enter 701']);
});

describe('whose hand goes on when his line is back', () => {
  // A table's message that asks the given seat to play.
  const hear = (seat: number) =>
    client.receive('cproto.TableMsgAck', { msg: base64({ ack: typed('pb.DdzPlayRequestAck', { seat }) }) });
  const left = () => game.log.filter((line) => line.startsWith('leave')).length;
  beforeEach(() => {
    sitDown();
    // From here on seat 2 is his own, and 0 and 1 are the others.
    game.gameData!.selfSeat = 2;
    client.receive('cproto.GameBeginAck');
    client.advance(20);
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    start();
  });

  test('has time until a busy table lets him in', () => {
    // Ten refusals 1900 ms apart make 19 seconds, just within the twenty that a running hand is
    // given.
    for (let i = 0; i < 10; i++) {
      refuse();
      client.advance(1900);
    }
    keep();
    client.advance(20_000);
    expect(left()).toBe(0);
  });

  test('has as much when the line breaks again before he hears how it goes on', () => {
    keep();
    client.advance(20);
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    start();
    // Past the ten seconds of a plain seat: being let in once, without a word of the hand, hasn't
    // cost him the longer time.
    client.advance(19_000);
    beat();
    expect(left()).toBe(0);
  });

  // Being asked to play proves that the seat is still his, whatever was refused before. A turn of
  // seat 1 proves nothing about him.
  test.each([
    ['he', 2, 0],
    ['somebody else', 1, 1],
  ])('has his seat, whatever the table answers, if %s is asked to play', (_, seat, count) => {
    refuse();
    hear(seat);
    client.advance(20_100);
    expect(left()).toBe(count);
  });

  test('asks for his seat again and again, until he looks at the outcome', () => {
    const asksAgain = () => {
      const { length } = requests();
      refuse();
      client.advance(1600);
      return requests().length > length;
    };
    expect(asksAgain()).toBe(true);
    // With the result on screen there is no seat left to ask for.
    game.gameData!.enter(TableState.Over);
    expect(asksAgain()).toBe(false);
  });

  test('stays while it speaks to him, and until he is asked', () => {
    // The gaps of 15 seconds stay below the limit of twenty. After four turns of the others his
    // own comes and settles the matter, so the 25 silent seconds below do no harm.
    for (const seat of [0, 1, 0, 1, 2]) {
      client.advance(15_000);
      beat();
      hear(seat);
    }
    client.advance(25_000);
    beat();
    keep(); // late: his hand has gone on
    client.advance(20);
    expect([left(), game.gameData!.state]).toEqual([0, TableState.Playing]);
  });

  test('has lost his seat where only the others are asked, for longer than a round lasts', () => {
    // The gaps are as short as above, but seat 2 isn't asked in 105 seconds. It's the missing turn
    // that costs him the seat, not silence.
    for (let i = 0; i < 7; i++) {
      hear(i % 2);
      client.advance(15_000);
      beat();
    }
    expect(left()).toBe(1);
  });

  test('stays while his own turn may last', () => {
    vi.spyOn(game.gameData!, 'ownSeconds', 'get').mockReturnValue(30);
    // Asked anew so that the wait reckons with the 30 seconds of his turn: 20 and 30 make 50, so
    // he is still there at 49 and gone at 51.
    gameSystem.reqEnterMatch();
    client.advance(49_000);
    beat();
    expect(left()).toBe(0);
    client.advance(2000);
    beat();
    expect(left()).toBe(1);
  });

  test('reads in the lobby that the table is silent, and is led back when it answers after all', () => {
    client.advance(20_100);
    beat();
    expect([left(), toast()]).toEqual([1, '牌桌没有回应，请重试']);
    client.scene.isGameScene = false;
    // The late answer comes when he is in the lobby already, and leads him back to the same match.
    keep();
    client.advance(100);
    expect(game.log.at(-1)).toBe('enter 701');
  });
});

test.each([
  ['takes long to let him in', 0],
  ['is busy', 1],
])('friends who wait for the next hand have him back, also where the table %s', (_, refusals) => {
  const room = { match_type: 'fdtable' };
  start(room);
  client.advance(100);
  client.scene.isGameScene = true;
  gameSystem.reqEnterMatch();
  for (const name of ['EnterGameAck', 'GameBeginAck', 'GameOverAck'] as const)
    client.receive(`cproto.${name}`);
  client.advance(20);
  breakLine();
  client.networkNewMgr.pauseHeartbeat();
  start(room);
  client.advance(100);
  gameSystem.reqEnterMatch(); // the table's scene opens anew
  if (refusals) refuse();
  // Beyond both the five seconds of a plain refusal and the ten of silence: between two hands of a
  // friend room he has the longer time too.
  client.advance(19_000);
  beat();
  expect(game.log).toEqual(['enter 701', 'enter 701']);
});

test.each([
  ['waits for the next table of his tournament is left in peace', 0, ''],
  ['is out, and misses the last word of it, is led home', 3, 'leave'],
])('who %s', (_, result, log) => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  start({ match_type: 'schedule', table_id: 0, stage_info: { rank: 9, result } });
  gameSystem.reqEnterMatch();
  client.advance(60_000);
  beat();
  // The cut reduces a departure to its first word and leaves an empty log empty, so one comparison
  // serves both rows.
  expect([game.log.join().slice(0, 5), client.views.has('keepSearching.prefab')]).toEqual([log, false]);
});
