/*
 * Drives the handling of StartClientAck through a simulated client: each test brings the player
 * into a situation, lets the server name a table with `start`, and checks what follows. The result
 * is read from the game's log, the names of the requests sent, the prefabs loaded and the flags on
 * `userMatch`. Time moves only with `client.advance`, so a check for entering a table has to come
 * after it. The order of messages before a start matters, since they set the table state and the
 * phase that decide its meaning.
 */
import { describe, expect, test } from 'vitest';
import { TableState } from '../records/GameData';
import {
  breakLine,
  client,
  game,
  gameSystem,
  isCovered,
  loads,
  names,
  sitDown,
  start,
  userMatch,
} from '../testWay';

// `rank` is the stage result that must be left: null once a new match has replaced the old one, 3
// while the old outcome still stands.
test.each([
  [
    'signs up again, is led to the new match',
    () => gameSystem.SignupReq('bus', 701, 'ddz-1'),
    ['enter 701'],
    null,
  ],
  ['hears of the old one once more, stays', () => {}, [], 3],
  [
    'is refused another one, stays',
    () => {
      gameSystem.SignupReq('bus', 701, 'ddz-1');
      // The refusal must end the wait for the sign-up. Were the match still awaited, the next
      // start would count as new and lead him away from his outcome.
      client.receive('cproto.ErrorAck', { code: 2003 });
    },
    [],
    3,
  ],
])('who has played a tournament to its end and %s, at a table of the same number', (_, act, log, rank) => {
  const match = { match_type: 'bus' };
  start({ ...match, stage_info: { rank: 3 } });
  client.advance(100);
  client.scene.isGameScene = true;
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'tableScene.prefab' } as never);
  // StageOverAck puts the table in the state Over, where a start that names the same table does
  // nothing.
  for (const name of ['EnterGameAck', 'GameBeginAck', 'StageOverAck'] as const)
    client.receive(`cproto.${name}`);
  client.advance(20);
  // Forgets the first entry, so that the log holds only what the second start causes.
  game.log.length = 0;
  act();
  start(match);
  client.advance(100);
  expect([game.log, userMatch.stageResult?.stage_info.rank ?? null]).toEqual([log, rank]);
});

test('how a round has ended holds until the next table, also where it was told before the match was named', () => {
  const outcome = () => userMatch.stageResult?.stage_info.result;
  const match = { match_type: 'bus' };
  // Told before any start, so the result has to outlast the naming of the match. Only the start
  // with a table clears it: 3 after the first one, 0 after the last.
  client.receive('cproto.StageResultAck', { stage_info: { result: 3 } });
  start({ ...match, table_id: 0 });
  expect(outcome()).toBe(3);
  start(match); // he has another chance
  start({ ...match, table_id: 0 });
  expect(outcome()).toBe(0);
});

test('a wheel match without a table leads in who has signed up for it, and nobody after a hand', () => {
  const isLed = () => {
    start({ match_type: 'wheel', table_id: 0 });
    client.advance(100);
    return game.log.length > 0 && !userMatch.current!._skipEnterReq;
  };
  // Has to run before the sign-up; the array below evaluates the second call after it.
  const unasked = isLed();
  gameSystem.SignupReq('wheel', 701, 'ddz-1');
  client.receive('cproto.SignupAck');
  expect([unasked, isLed()]).toEqual([false, true]);
});

test('a game that is not offered here is not entered', () => {
  gameSystem.SignupReq('island', 701, 'mjsc-1');
  client.receive('cproto.SignupAck');
  start({ game_type: 'mjsc' });
  client.advance(200);
  // The match is recorded before its meaning is looked up, so it is known here though nothing
  // loads.
  expect(userMatch.startMatchinfo?.gameTypeString).toBe('mjsc');
  expect([loads, isCovered()]).toEqual([[], false]);
});

test('a start without its match type leads nowhere', () => {
  // An unknown match type ends the handling before the match is recorded or any lead is chosen.
  start({ match_type: undefined });
  client.advance(100);
  expect(loads).toEqual([]);
});

test('whose first hand was played while his line was broken hears that he rests', () => {
  const heard = client.hear('convertMsg2ViewMsgrest_ack_msg');
  sitDown();
  breakLine();
  start({ table_id: 0 });
  client.receive('cproto.RestAck');
  client.advance(20);
  // RestAck reaches the table's views only while he is seated and isn't staying for another hand;
  // the break and the start must leave both so.
  expect(heard).toHaveLength(1);
});

describe('what the server names at coin tables', () => {
  // Gives a deed to run later, not at once: the rows below are built before any client is at a
  // table.
  const hear =
    (...told: string[]) =>
    () => {
      for (const name of told) client.receive(`cproto.${name}`);
      client.advance(20);
    };
  const play = hear('GameBeginAck');
  const see = hear('GameBeginAck', 'GameOverAck');
  const askForMore = () => gameSystem.reqContinueGame(701, 'ddz-1');
  const missEnd = () => {
    breakLine();
    start({ table_id: 0 });
  };
  const agree = hear('ContinueAck');
  const sign = () => gameSystem.SignupReq('island', 701, 'ddz-1');
  const leave = () => {
    game.clear();
    client.scene.isGameScene = false;
  };
  // What a start may come to. `ask` is the name of a real request; the others stand for a way of
  // entering, or for nothing at all.
  const [ask, rest, enter, next, none] = ['EnterGameReq', 'rest', 'enter', 'next', 'nothing'];

  // The three results belong to a start without a table, with his own and with another. A sign-up
  // still counts after a break of 5000, so he waits in the lobby; after 90000 it doesn't, and he
  // is led in to rest.
  test.each<[who: string, deeds: (() => void)[], noTable: string, his: string, another: string]>([
    ['is in the lobby', [leave], rest, enter, enter],
    ['has signed up there', [leave, sign, () => breakLine(5000)], none, enter, enter],
    ['may have been played for since', [leave, sign, () => breakLine(90_000)], rest, enter, enter],
    ['waits for opponents', [breakLine], ask, ask, ask],
    ['plays', [play, breakLine], ask, ask, ask],
    ['has yet to hear how his hand has ended', [play, missEnd, breakLine], ask, ask, enter],
    ['knows it', [see, breakLine], none, ask, enter],
    ['has asked for another one', [see, askForMore], next, next, next],
    ['has done so as the line broke', [see, askForMore, breakLine], 'ContinueReq', ask, next],
    ['is to have another one', [see, askForMore, agree], next, next, next],
    ['was to have it before the line broke', [see, askForMore, agree, breakLine], none, next, next],
  ])('to who %s', (_, deeds, ...expected) => {
    // 0 names no table, 5001 is the one where he sits, 5002 another. Each gets the deeds afresh,
    // as a start changes the state that the next would meet.
    const done = [0, 5001, 5002].map((table_id) => {
      leave();
      sitDown();
      client.networkNewMgr.pauseHeartbeat();
      for (const act of deeds) act();
      const { length } = names();
      start({ table_id });
      const { _showZuZhuoFirst, _skipEnterReq } = userMatch.current!;
      client.advance(100);
      const way = _showZuZhuoFirst ? next : _skipEnterReq ? rest : enter;
      // The flags tell how he enters only if he has entered; otherwise the first request after the
      // start counts, such as ContinueReq for a stay lost with the line.
      return game.log.includes('enter 701') ? way : (names()[length] ?? none);
    });
    expect(done).toEqual(expected);
  });
});

test('whose line breaks again before he hears how his hand has ended asks once more, and then no more', () => {
  sitDown();
  client.receive('cproto.GameBeginAck');
  const history = ['HisBeginAck', 'GameBeginAck', 'GameOverAck', 'HisEndAck'] as const;
  const asked = [1, 2, 3].map((time) => {
    breakLine();
    start({ table_id: 0 });
    // The replay answers the second request and ends at the result. The third start finds the hand
    // over and the table in its normal state, so it asks nothing: 1, 1, 0.
    if (time === 2) for (const name of history) client.receive(`cproto.${name}`);
    client.advance(100);
    return names().filter((name) => name === 'EnterGameReq').length;
  });
  expect(asked).toEqual([1, 1, 0]);
});

test.each([
  ['looks at the outcome of his match', TableState.Over, []],
  ['has yet to hear it', TableState.Final, ['EnterGameReq']],
])('who %s stays there, also where its table is named once more', (_, state, sent) => {
  // Over with the same table means nothing new; Final means that he asks to be let in, to learn
  // the outcome.
  sitDown();
  game.gameData!.enter(state);
  start();
  client.advance(200);
  expect([loads, names(), game.log]).toEqual([[], sent, []]);
});

test.each([
  ['his table once more, is left alone', 'ddz-1', []],
  ['it without its server, too', '', []],
  ['that it goes on at another server, asks that for his seat', 'ddz-2', ['EnterGameReq']],
])('who plays and hears %s', (_, server_id, sent) => {
  sitDown();
  client.receive('cproto.GameBeginAck');
  names();
  // While he plays on an unbroken line, a start at the same server stops before any lead. At
  // another server it goes on, and asks for his seat there.
  start({ server_id });
  expect(names()).toEqual(sent);
});

test.each([
  ['stays', true, 5002, { _showZuZhuoFirst: true, _skipEnterReq: false }, 1],
  ['stays at the same table', true, 5001, { _showZuZhuoFirst: true, _skipEnterReq: false }, 1],
  ['stays, and waits for a table', true, 0, { _showZuZhuoFirst: true, _skipEnterReq: false }, 1],
  ['comes back between two rounds', false, 0, { _showZuZhuoFirst: false, _skipEnterReq: true }, 0],
])('a player who %s', (_, isContinuing, table_id, flags, cleared) => {
  const heard = client.hear(8010);
  if (isContinuing) {
    sitDown();
    client.receive('cproto.GameOverAck');
    client.advance(20);
    gameSystem.reqContinueGame(701, 'ddz-1');
  }
  start({ table_id });
  // Where the first start named no table, the second brings 5002; otherwise it repeats the number.
  // Either way the table is cleared and entered once.
  if (isContinuing) start({ table_id: table_id || 5002 }); // said twice
  expect(userMatch.startMatchinfo).toMatchObject(flags);
  expect(heard).toHaveLength(cleared);
  expect(client.views.has('zuZhuo.prefab')).toBe(isContinuing);
  expect(gameSystem.isContinueGameFlow).toBe(false);
  client.advance(100);
  expect(game.log).toEqual(['enter 701']);
});

test('who asks for another hand and leaves at once is not led to its table, but to the next that he asks for', () => {
  sitDown();
  gameSystem.reqContinueGame(701, 'ddz-1');
  game.exitToHallFromGame();
  client.scene.isGameScene = false;
  // The start for the hand that he walked away from must add nothing to the log. The later sign-up
  // makes 5003 a table that he wants.
  start({ table_id: 5002 });
  client.advance(200);
  expect(game.log).toEqual(['leave false true']);
  gameSystem.SignupReq('island', 701, 'ddz-1');
  start({ table_id: 5003 });
  client.advance(200);
  expect(game.log.at(-1)).toBe('enter 701');
});

test('the running match learns of a new score base; what is no number changes nothing', () => {
  sitDown();
  start({ score_base: '20', tax: '7' });
  expect(userMatch.matchinfo).toMatchObject({ scoreBase: 20, tax: '7' });
  // 'abc' is read as 0, which must not replace the 20 that the match has; the tax is taken over as
  // it comes, even when empty.
  start({ score_base: 'abc', tax: '' });
  expect(userMatch.matchinfo).toMatchObject({ scoreBase: 20, tax: '' });
});
