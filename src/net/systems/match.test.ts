/*
 * Plays whole stories between a player and the server: table starts, sign-ups, refusals, broken
 * lines, further hands, calls to other matches and friend rooms. `beforeEach` ties a simulated
 * client and game together and replaces both asset loaders by a fake. `start`, `sitDown` and
 * `breakLine` set the scene, then messages arrive and simulated time moves on. Outcomes are read
 * from `game.log` for entering and leaving, from `names()` or `requests()` for what was sent, and
 * from `client.views` for what is open. Tests with long waits pause the heartbeat first, since a
 * line taken for lost would change the story.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Done } from '../../engine/bundle';
import { TableState } from '../records/GameData';
import { base64, testClient, typed } from '../testClient';
import { testGame } from '../testGame';

let client: Awaited<ReturnType<typeof testClient>>;
let game: Awaited<ReturnType<typeof testGame>>;
/**
 * These are assigned after `testClient()` has run, since a static import would evaluate the
 * modules before it.
 */
let userMatch: typeof import('../records/UserMatch')['userMatch'];
let gameSystem: typeof import('./GameSystem')['gameSystem'];
let matchSystem: typeof import('./MatchSystem')['matchSystem'];
let signUps: typeof import('./way/signUps')['signUps'];
/** What is loaded, and the loads that are to fail. */
let loads: string[];
/**
 * Says how many more loads of a name fail. With 2 the first two fail and the third succeeds; a
 * name that isn't listed succeeds at once.
 */
let failures: Partial<Record<string, number>>;

const startNode = 'startGameCodeNode_ddz.prefab';
const DDZ = 7;

beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  client = await testClient();
  game = await testGame();
  ({ userMatch } = await import('../records/UserMatch'));
  ({ matchSystem } = await import('./MatchSystem'));
  ({ gameSystem } = await import('./GameSystem'));
  ({ signUps } = await import('./way/signUps'));
  const { assetManager } = await import('../../assets/AssetManager');
  const { prefab } = await import('../../engine/prefab');
  const { NoAnswer } = await import('../../engine/errors');
  loads = [];
  failures = {};
  // Whether a load fails is settled when it is asked for, not when it ends. `loaded` runs before
  // `done`, so its effect is already there when the caller goes on.
  const load = (name: string, done: Done<never>, loaded?: () => void) => {
    loads.push(name);
    const left = failures[name] ?? 0;
    failures[name] = left - 1;
    client.later(() => {
      if (left > 0) return done(new NoAnswer('no net'), null);
      loaded?.();
      done(null, prefab('startNode') as never);
    }, 20);
  };
  vi.spyOn(assetManager, 'loadBundle').mockImplementation((name, done) => load(name, done as Done<never>));
  // Loading the start node registers the game, as the real node would. `loadGame` then finds the
  // system in its callback and doesn't instantiate the prefab.
  vi.spyOn(assetManager, 'load').mockImplementation(((name: string, _t: null, _p: null, done: Done<never>) =>
    load(name, done, () => client.gameSystemMgr.addGameSystemMap(DDZ, game))) as never);
  client.msgQueue.init();
  // Marks the type as offered here. A type without this mark, such as mjsc in a later test, is
  // recorded but not entered.
  client.gameSystemMgr.addGameFlagMap(DDZ);
  matchSystem.subscribe();
  gameSystem.subscribe();
  client.goOnline();
});

const coinTable = {
  match_type: 'island',
  game_type: 'ddz',
  server_id: 'ddz-1',
  match_id: 701,
  table_id: 5001,
};
/**
 * The given fields come last and so win over the defaults. `score_base` is a string here and
 * becomes a number in the record.
 */
const start = (fields: object = {}) => {
  client.receive('cproto.StartClientAck', { ...coinTable, score_base: '10', tax: '5', ...fields });
  client.advance(20);
};
const isCovered = () => client.views.has('loadingWindow.prefab');
const toast = () => client.views.get('toastView.prefab')?.tips;
/**
 * 27 is the length of 'type.googleapis.com/cproto.', so only the bare name of the message remains.
 */
const requests = () => client.sent().map(([route, { req, ...ids }]) => [route, req['@type'].slice(27), ids]);
/**
 * Reading doesn't empty the list, so a later call repeats the earlier requests. A new line starts
 * a new list.
 */
const names = () => requests().map(([, name]) => name);

/**
 * `ms` is how long he is without a line. The sign-in is announced last, after the line is back, as
 * the answer to a login would come.
 */
const breakLine = (ms = 0) => {
  client.socket.drop();
  client.advance(ms);
  client.goOnline();
  client.msgCenter.notify('convertMsg2ViewMsgcproto.WxLoginAck');
};

/** At a table of match 701, whose scene is open. */
const sitDown = (fields: object = {}) => {
  start(fields);
  client.advance(100);
  client.scene.isGameScene = true;
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'tableScene.prefab' } as never);
  // He is let in without `reqEnterMatch`, so no EnterGameReq has been sent. Tests that count
  // requests rely on this.
  client.receive('cproto.EnterGameAck');
  client.advance(20);
  // Forgets the way to the table, so that whatever is found later was caused by the test itself.
  loads.length = 0;
  game.log.length = 0;
};

test('a table start leads through the shared code and the start node into the game', async () => {
  const heard = client.hear('startclientex_ack_msg');
  start();
  expect(heard).toHaveLength(1);
  client.advance(100);
  // Two loads are enough to enter. `enterStartedMatch` goes through `loadGame` and not through
  // `loadTable`, which would ask for the table's own files as well.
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
  // Infinity less one is still Infinity, so retries can't use it up.
  failures[name] = Number.POSITIVE_INFINITY;
  client.networkNewMgr.pauseHeartbeat(); // a lost line would end the way
  start();
  client.advance(seconds * 1000);
  // The fake reads the variable anew at each load, so replacing the object cures every file at
  // once. In the rows with 61 seconds the attempt has already ended, and 600 ms more bring
  // nothing.
  failures = {};
  client.advance(600);
  expect(game.log).toEqual(log);
  expect(toast()).toBe(text);
  // Until the table's scene is there.
  expect(isCovered()).toBe(log.length > 0);

  // A failed way must not block the next start, which asks for the same files again.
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
  // The query puts him on his way before the start comes. `enterStartedMatch` takes this as the
  // sign that friends would wait for him, and gives up the seat when the files fail.
  if (isAsked) matchSystem.reqQueryTableinfo(123456);
  start(room);
  if (!isAsked) {
    // The second start finds a way that is in doubt after the broken line. It then counts as being
    // led back, and the seat is kept.
    breakLine();
    start(room);
  }
  client.advance(70_000);
  expect(names().filter((name) => name === 'ExitMatchReq')).toEqual(sent);
});

test('no second sign-up while one is unanswered or its table is on the way', () => {
  const signUp = () => gameSystem.SignupReq('island', 701, 'ddz-1');
  client.networkNewMgr.pauseHeartbeat();
  const count = () => requests().filter(([, name]) => name === 'SignupReq').length;
  // Without a line the sign-up isn't sent, so it must neither cover the screen nor block the next
  // attempt.
  client.socket.drop();
  signUp();
  expect(isCovered()).toBe(false); // nobody has heard him
  client.goOnline();
  client.networkNewMgr.pauseHeartbeat();
  signUp();
  signUp();
  const ack = { code: 2003, message: '', detail: '' };
  // An error that carries the id of another request doesn't end the wait for this one, and the
  // sign-up after it is held back too.
  client.msgCenter.notify('cproto.ErrorAck', { id: 999, data: { ack } } as never); // to another request
  signUp();
  client.receive('cproto.SignupAck');
  signUp();
  start();
  client.advance(200);
  signUp();
  // `signUp` has been called six times by now, and one request has gone out. The cover stays until
  // the table's scene opens.
  expect([count(), isCovered()]).toEqual([1, true]);
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'tableScene.prefab' } as never);
  expect(isCovered()).toBe(false);

  // A sign-up ends in three ways: refused, unanswered for 8 seconds, or accepted without a table
  // for 30. After each of them a new one is sent.
  for (const end of [
    () => client.receive('cproto.ErrorAck', { code: 2003 }),
    () => client.advance(8100),
    () => {
      client.receive('cproto.SignupAck');
      // 29 seconds after the acceptance he still waits, and 1.1 seconds later he is free.
      client.advance(29_000);
      expect(isCovered()).toBe(true);
      client.advance(1100);
    },
  ]) {
    const before = count();
    signUp();
    expect([count(), isCovered()]).toEqual([before + 1, true]);
    end();
    expect(isCovered()).toBe(false);
  }
});

/** Each sign-up is paid, and its table long in coming: 701 to 703 are coin tables, 901 is a tournament. */
test.each([
  ['701 701 901', '', 'for the same he is led to his table, and a tournament is another matter'],
  ['701 702', '701', 'of two tables he pays for one'],
  ['701 901 702 703', '701 702', 'each is given back once, also after a tournament'],
  ['901 701', '', 'a tournament is kept'],
  ['701 702? 703', '701', 'the second one has been refused'],
  ['701 901? 702', '701', 'a tournament that refuses him gives nothing back'],
  ['701 901- 702', '901 701', 'nor does one that he has left himself'],
  ['701! 702', '701', 'the answer to the first one has been lost, or is late'],
  ['701 seat 702', '701', 'whose table has come, he has left it before the hand'],
  ['701 hand 702', '', 'whose table has come, he has played there'],
  ['701 sought 702', '701', 'whose match is named without a table: opponents are still sought'],
  ['901 701 called', '701', 'whom a tournament takes, he would play at two tables'],
  ['901 701* 702', '701', 'some match is called off meanwhile, perhaps the tournament'],
  ['701 friend 702', '', 'what another player has paid for is his'],
  ['701 given 702', '701', 'he has given it back himself, and the answer names no request'],
])('signed up for %s, signed out of [%s]: %s', async (steps, expected) => {
  // A number in `steps` signs up for that match. A suffix tells how it goes: ? is refused, ! has
  // no answer, - is left by himself and * sees some match called off. A word is an event at or
  // around the table.
  const { userinfo } = await import('../records/UserInfo');
  const { isClaimed } = await import('./errorHandlers');
  const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
  // Pairs the match of each SignoutReq with the id that sending it returned. An answer has to
  // carry this id to be taken as the answer to that request.
  const signOuts = () =>
    mock.calls.flatMap(([, { req, matchid }], i) =>
      String(req?.['@type']).endsWith('SignoutReq')
        ? [{ matchid, id: mock.results[i]!.value as number }]
        : [],
    );
  for (const step of steps.split(' ')) {
    // Paused in each step, because the friend step brings up a new line.
    client.networkNewMgr.pauseHeartbeat();
    if (step === 'seat' || step === 'hand') {
      start();
      client.advance(200);
      if (step === 'hand') client.receive('cproto.GameBeginAck');
      client.advance(20);
      game.exitToHallFromGame();
    } else if (step === 'sought') {
      start({ table_id: 0 });
    } else if (step === 'called') {
      start({ match_type: 'schedule', match_id: 901 });
    } else if (step === 'given') {
      signUps.giveUp();
      client.receive('cproto.SignoutAck');
    } else if (step === 'friend') {
      userinfo.userId = 10002;
      breakLine();
    } else {
      // The comparison is one of strings: '701' is less than '9' and makes a coin table, '901'
      // isn't and makes a tournament. `parseInt` stops at the suffix, so '701?' gives 701.
      gameSystem.SignupReq(step < '9' ? 'island' : 'schedule', Number.parseInt(step, 10), 'ddz-1');
      if (step.endsWith('?')) client.receive('cproto.ErrorAck', { code: 2003 });
      else if (!step.endsWith('!')) client.receive('cproto.SignupAck');
      if (step.endsWith('*')) client.receive('cproto.SignoutAck');
      if (step.endsWith('-')) gameSystem.SignoutReq('schedule', 901, 'ddz-1');
      // The server agrees to the last one, which is no news of the match that he waits for now.
      const { id } = signOuts().at(-1) ?? {};
      if (id) client.msgCenter.notify('cproto.SignoutAck', { id, data: { ack: {} } } as never);
      // Longer than an accepted sign-up keeps him waiting, so the next step starts with a player
      // who may sign up again.
      client.advance(30_100);
    }
  }
  const out = signOuts();
  expect(out.map(({ matchid }) => matchid).join(' ')).toBe(expected);
  // A server that has forgotten his table refuses: that is no news.
  const refusal = { id: out.at(-1)?.id ?? 0, data: { ack: { code: 2003, message: '未报名', detail: '' } } };
  // A refusal of his own sign-out is claimed by the code that sent it, so it isn't shown as an
  // error. Where nothing was given back, id 0 belongs to nobody.
  expect(isClaimed(refusal as never)).toBe(expected !== '');
});

const keep = () => client.receive('cproto.EnterGameAck');
const refuse = () => client.receive('cproto.ErrorAck', { code: 2013 });
/**
 * Says that the line has answered something. The silence of a table can be held against it only
 * when the line itself is known to be alive.
 */
const beat = () => client.msgCenter.notify('answered');

// Silence has to last 10 seconds on a line that answers after them. A beat at 10,050 ms sends him
// to the lobby; one at 9,000 ms doesn't, even when 11 seconds have passed.
test.each([
  ['refused: to the lobby', refuse, 5100, ['leave']],
  ['never answered, on a line that is: to the lobby', () => client.later(beat, 10_050), 10_100, ['leave']],
  ['never answered, on a line that may be dead', () => client.later(beat, 9000), 11_000, []],
  [
    'refused, another one is named meanwhile: to that',
    () => {
      // The second table is named before the refusal arrives. He leaves the first one and goes
      // straight on to 702.
      start({ match_id: 702, table_id: 5002 });
      refuse();
    },
    5400,
    ['leave', 'enter 702'],
  ],
  [
    'refused after long: it has its time to hear of him',
    () => {
      // The refusal comes when the silence has already lasted its 10 seconds. It starts a time of
      // its own, so the beat right after it doesn't send him away, and 2 seconds later he is let
      // in.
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
      client.advance(1600);
      // A refused seat is asked for again within 1.6 seconds, hence two requests before the table
      // lets him in.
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
  game.log.length = 0;
  gameSystem.reqEnterMatch();
  answer();
  client.advance(ms);
  // The flags after 'leave' don't matter here, only whether he leaves and where he goes.
  expect(game.log.map((line) => line.replace(/leave .*/, 'leave'))).toEqual(log);
});

test('a match that calls before the seat is given does not take its place', () => {
  start();
  client.advance(100);
  client.scene.isGameScene = true;
  gameSystem.reqEnterMatch();
  const heard = client.hear('startclientex_ack_msg');
  // The call arrives between the request and its answer. It is dropped whole: neither the match,
  // nor its stage result, nor the view message comes through.
  start({ match_id: 702, table_id: 5002, stage_info: { rank: 3 } });
  client.receive('cproto.EnterGameAck');
  client.advance(20);
  const { matchinfo, startMatchinfo, stageResult } = userMatch;
  expect([matchinfo!.matchId, startMatchinfo!.matchId, stageResult, heard]).toEqual([701, 701, null, []]);
});

test('who waits for his next table in a tournament has none that could refuse him, but not for ever', () => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  // Table 0 means that the next table has yet to be set up, so a refusal only says what is known
  // already. He waits through the first 20 seconds and is led away before 200 have passed, keeping
  // his place, as the last `false` tells.
  start({ match_type: 'schedule', table_id: 0 });
  gameSystem.reqEnterMatch();
  refuse();
  client.advance(20_000);
  expect([game.log, toast()]).toEqual([[], undefined]);
  client.advance(180_000);
  expect(game.log).toEqual(['leave false false']);
});

describe('a wheel match', () => {
  const wheel = { match_type: 'wheel' };
  // Each test starts at the result of a finished hand.
  beforeEach(() => {
    sitDown(wheel);
    for (const name of ['GameBeginAck', 'GameOverAck'] as const) client.receive(`cproto.${name}`);
    client.advance(20);
  });

  test.each([
    ['names his table again', () => start(wheel)],
    ['names none', () => {}],
  ])('leads on from its result, also where a new line %s', (_, name) => {
    const heard = client.hear('convertMsg2ViewMsgrest_ack_msg');
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    name();
    keep();
    client.advance(10_000);
    beat();
    client.advance(20);
    // He stays at his result in both rows, with or without the table named again. The word for the
    // result comes once, so it opens there.
    expect([game.log, heard.length]).toEqual([[], 1]);
  });

  test('has a next hand for who signs up again: he waits for its table, and may give up', () => {
    client.networkNewMgr.pauseHeartbeat();
    gameSystem.SignupReq('wheel', 701, 'ddz-1');
    client.receive('cproto.SignupAck');
    start({ ...wheel, table_id: 0 });
    client.advance(100);
    gameSystem.reqEnterMatch(); // the table's scene opens anew
    // The question comes 30 seconds after the sign-up without a table, as it does at a coin table.
    client.advance(30_100);
    expect(client.views.has('keepSearching.prefab')).toBe(true);
    gameSystem.reqExitMatch();
    // The fee is asked back before the match is left.
    expect(names().slice(-2)).toEqual(['SignoutReq', 'ExitMatchReq']);
    start({ ...wheel, table_id: 5002 });
    client.advance(100);
    // There are two entries: the first for the start without a table, the second for table 5002.
    // Giving up doesn't keep him from a table that has come after all, and the question goes away.
    expect([game.log, client.views.has('keepSearching.prefab')]).toEqual([['enter 701', 'enter 701'], false]);
  });

  test('gives back what he has paid for another hand when he is called away from it', () => {
    gameSystem.SignupReq('wheel', 701, 'ddz-1');
    client.receive('cproto.SignupAck');
    // The third argument keeps his seat in the match, so no ExitMatchReq is sent. The paid sign-up
    // is given back all the same.
    game.exitToHallFromGame(false, undefined, false);
    expect(names()).toEqual(['SignupReq', 'SignoutReq']);
  });

  test('gives back the fee for a next hand that nobody else plays', () => {
    gameSystem.SignupReq('wheel', 701, 'ddz-1');
    client.receive('cproto.SignupAck');
    // Called with its defaults it also gives up the seat, and an ExitMatchReq follows the
    // SignoutReq.
    game.exitToHallFromGame();
    expect(names()).toEqual(['SignupReq', 'SignoutReq', 'ExitMatchReq']);
  });
});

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
      client.receive('cproto.ErrorAck', { code: 2003 });
    },
    [],
    3,
  ],
])('who has played a tournament to its end and %s, at a table of the same number', (_, act, log, rank) => {
  // The match, the table number and the game are equal in both starts. Only a sign-up that hasn't
  // been refused marks the second start as a new match.
  const match = { match_type: 'bus' };
  start({ ...match, stage_info: { rank: 3 } });
  client.advance(100);
  client.scene.isGameScene = true;
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'tableScene.prefab' } as never);
  for (const name of ['EnterGameAck', 'GameBeginAck', 'StageOverAck'] as const)
    client.receive(`cproto.${name}`);
  client.advance(20);
  game.log.length = 0;
  act();
  start(match);
  client.advance(100);
  // A new match clears the rank of the old one, which gives null. Where he stays, his rank 3 must
  // survive, because the result that he looks at shows it.
  expect([game.log, userMatch.stageResult?.stage_info.rank ?? null]).toEqual([log, rank]);
});

test('who asks twice for his seat before a tournament has a table reads of no refusal', () => {
  // Without this a refusal could never open the tip window, and the check at the end would prove
  // nothing.
  client.errorSystem.subscribe();
  sitDown({ match_type: 'bus', table_id: 0 });
  for (const _ of [1, 2]) gameSystem.reqEnterMatch();
  // The first question is answered by letting him in. The refusal that follows belongs to the
  // second one, and he has his seat already.
  keep();
  client.receive('cproto.ErrorAck', { code: 2005, message: '牌桌不存在' });
  client.advance(20);
  expect(client.views.has('tipWindow.prefab')).toBe(false);
});

test('who is let in at a table of a tournament where no hand begins asks for his seat again', () => {
  sitDown({ match_type: 'bus' });
  client.networkNewMgr.pauseHeartbeat();
  // Ninety seconds without a hand are enough for the client to ask on its own. `sitDown` sends no
  // request, so the one found here is that question.
  client.advance(91_000);
  expect(names()).toEqual(['EnterGameReq']);
});

test('how a round has ended holds until the next table, also where it was told before the match was named', () => {
  const outcome = () => userMatch.stageResult?.stage_info.result;
  const match = { match_type: 'bus' };
  // The outcome is told before any start has named the match, and has to be kept for the one that
  // comes next.
  client.receive('cproto.StageResultAck', { stage_info: { result: 3 } });
  start({ ...match, table_id: 0 });
  expect(outcome()).toBe(3);
  start(match); // he has another chance
  start({ ...match, table_id: 0 });
  // A start with a table wipes the outcome 3. The next start without one finds the plain 0, not
  // the old result.
  expect(outcome()).toBe(0);
});

test('who leaves the first table of a wheel match before its hand gets his fee back', () => {
  gameSystem.SignupReq('wheel', 701, 'ddz-1');
  start({ match_type: 'wheel' });
  client.advance(100);
  game.exitToHallFromGame();
  expect(names()).toEqual(['SignupReq', 'SignoutReq', 'ExitMatchReq']);
});

test('a wheel match without a table leads in who has signed up for it, and nobody after a hand', () => {
  // Being led takes two things: the game was entered, and the start isn't flagged to skip the
  // request for a seat. A wheel match without a table meets both only after he has signed up.
  const isLed = () => {
    start({ match_type: 'wheel', table_id: 0 });
    client.advance(100);
    return game.log.length > 0 && !userMatch.current!._skipEnterReq;
  };
  const unasked = isLed();
  gameSystem.SignupReq('wheel', 701, 'ddz-1');
  client.receive('cproto.SignupAck');
  expect([unasked, isLed()]).toEqual([false, true]);
});

describe('who is refused when he leaves', () => {
  const leave = (act: () => void) => {
    client.errorSystem.subscribe();
    sitDown();
    for (const name of ['GameBeginAck', 'GameOverAck'] as const) client.receive(`cproto.${name}`);
    client.advance(20);
    const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
    act();
    // He is in the lobby by the time the refusal comes, 5 seconds later.
    client.scene.isGameScene = false;
    client.advance(5000);
    const ack = { code: 2021, message: '牌局进行中', detail: '' };
    // The error carries the id of the first request that `act` sent, so it is taken as the answer
    // to his leaving.
    client.msgCenter.notify('cproto.ErrorAck', { id: mock.results[0]!.value, data: { ack } } as never);
  };

  test.each([
    ['is led back where his next hand has begun', keep, 'enter 701'],
    ['stays in the lobby where the table has let him go all the same', refuse, 'leave false true'],
  ])('%s', (_, answer, last) => {
    leave(() => {
      game.exitToHallFromGame();
      start({ table_id: 5002 });
    });
    // The refused player asks whether he still has a seat, and does so at 5002, the table named
    // while he was leaving. Its answer decides between going back and staying.
    expect(requests().at(-1)?.[2]).toMatchObject({ tableid: 5002 });
    answer();
    client.advance(100);
    expect([game.log.at(-1), client.views.has('tipWindow.prefab')]).toEqual([last, false]);
  });

  test('a table that can not be shown does not have him back', async () => {
    const { leaveBrokenTable } = await import('./gameEntry');
    // `leaveBrokenTable` forgets the seat after leaving. The refusal therefore leads to no
    // question, and ExitMatchReq remains the last request.
    leave(() => leaveBrokenTable('tableScene.prefab'));
    expect(names().at(-1)).toBe('ExitMatchReq');
  });
});

test.each([
  ['whom a tournament takes', () => start({ match_type: 'schedule', match_id: 901 })],
  ['who takes another one', () => gameSystem.SignupReq('island', 702, 'ddz-1')],
])('%s reads that his coin table is given up, not that he has left the match', (_, leave) => {
  gameSystem.SignupReq('island', 701, 'ddz-1');
  client.receive('cproto.SignupAck');
  client.networkNewMgr.pauseHeartbeat();
  client.advance(31_000); // he is in the lobby, and may still be led to it
  const ask = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
  leave();
  // The first request of both acts is the sign-out from 701. The answer has to carry its id, as an
  // answer without one would read as a match being called off.
  const id = ask.mock.results[0]!.value;
  client.msgCenter.notify('cproto.SignoutAck', { id, data: { ack: {} } } as never);
  expect(toast()).toBe('已取消之前的组桌');
});

const other = { match_id: 702, table_id: 5002 };

test.each<[string, object[], answer: () => void, log: string[]]>([
  ['his table, then another match: he decides', [{}, other], keep, []],
  ['another match, then his table: he is back', [other, {}], keep, []],
  ['another match alone, while his hand goes on: he decides', [other], keep, []],
  ['another match alone, and his table has ended: to that', [other], refuse, ['leave', 'enter 702']],
  [
    'another match alone, and his table is silent: to that',
    [other],
    () => {
      client.advance(10_100);
      beat();
    },
    ['leave', 'enter 702'],
  ],
  ['what this client does not know: to the lobby', [{ ...other, match_type: 'new' }], refuse, ['leave']],
])('on a new line the server names %s', (_, starts, answer, log) => {
  sitDown();
  // He has asked for this seat and been let in, and his hand has begun. That is the state to which
  // the new line is compared.
  gameSystem.reqEnterMatch();
  for (const name of ['EnterGameAck', 'GameBeginAck'] as const) client.receive(`cproto.${name}`);
  client.advance(20);
  client.socket.drop();
  client.goOnline();
  client.networkNewMgr.pauseHeartbeat();
  for (const fields of starts) start(fields);
  answer();
  // Leaves time for a refusal to be taken as final and then for the next table to load.
  client.advance(5400);
  // A type that the client doesn't know can't be entered, so that row ends with 'leave' alone.
  expect(game.log.map((line) => line.replace(/leave .*/, 'leave'))).toEqual(log);
});

test('who stays at a table that has given his seat away before the first hand is led to the match that calls', async () => {
  const { otherMatch } = await import('./way/otherMatch');
  start();
  client.advance(100);
  client.scene.isGameScene = true;
  gameSystem.reqEnterMatch();
  // Only a named player confirms the seat here. Neither EnterGameAck nor the beginning of a hand
  // has come.
  client.receive('cproto.TablePlayerAck', { uid: '10001', seat: 2 });
  start(other);
  otherMatch.putOff();
  refuse();
  client.advance(5400);
  // The log still holds the first entry, so only its end is compared.
  expect(game.log.map((line) => line.replace(/leave .*/, 'leave')).slice(-2)).toEqual(['leave', 'enter 702']);
});

describe('a match that the player has put off', () => {
  const isAsked = () => client.views.has('switchMatch.prefab');
  beforeEach(async () => {
    const { otherMatch } = await import('./way/otherMatch');
    sitDown();
    start(other);
    // The question is removed by hand, so that a later look tells whether it has been asked anew.
    client.views.delete('switchMatch.prefab');
    otherMatch.putOff();
    client.receive('cproto.EnterGameAck');
    client.advance(20);
  });

  test('does not call him again to the same table, but to the next one', () => {
    // Each new line names the same table again, and his answer of before holds for both.
    for (const _ of [1, 2]) {
      breakLine();
      start(other);
      expect([isAsked(), game.log]).toEqual([false, []]);
    }
    // Another table of the same match is a new call, so he is asked again.
    start({ ...other, table_id: 5003 });
    expect(isAsked()).toBe(true);
  });

  test('waits while he is led from his table to the next one', () => {
    game.clear();
    client.scene.isGameScene = false;
    // His next table is named while 702 is still put off. Only 703 may be entered when the lobby
    // opens.
    start({ match_id: 703, table_id: 5003 });
    client.msgCenter.notify('UIStateType_Open', { prefabName: 'hallScene.prefab' } as never);
    client.advance(200);
    expect(game.log).toEqual(['enter 703']);
  });

  test.each([
    ['has ended', () => client.receive('cproto.StageOverAck', { name: '十分钟赛', rank: 9 })],
    [
      'is that of another player',
      async () => {
        (await import('../records/UserInfo')).userinfo.userId = 10002;
        breakLine();
      },
    ],
  ])('leads nowhere when it %s', async (_, news) => {
    await news();
    client.advance(20);
    // Leaving his table is when a match that was put off could be entered. 'leave' as the last
    // entry shows that none was.
    game.exitToHallFromGame();
    client.advance(200);
    expect(game.log.at(-1)).toMatch(/^leave/);
  });
});

test('only the table that the player asked to leave hears that he may go', () => {
  sitDown();
  const heard = client.hear('convertMsg2ViewMsgcproto.ExitMatchAck');
  const answer = (id: number) => {
    const ack = { '@type': 'type.googleapis.com/cproto.ExitMatchAck' };
    client.msgCenter.notify('cproto.ExitMatchAck', { id, data: { ack } } as never);
    client.advance(20);
    return heard.length;
  };
  // This id belongs to the table before, because the game is entered anew at 5002 below.
  const ofFormerTable = gameSystem.reqExitMatch();
  const { matchId, gameType } = game.gameData!;
  game.enterGame({ matchId, gameType, tourneyId: -1, productId: 5002 });
  // The calls run from left to right and `heard` keeps growing. The old table's answer adds
  // nothing, that of the present one makes 1, and an answer without a request, id 0, makes 2.
  expect([answer(ofFormerTable), answer(gameSystem.reqExitMatch()), answer(0)]).toEqual([0, 1, 2]);
});

test('a game that is not offered here is not entered', () => {
  gameSystem.SignupReq('island', 701, 'mjsc-1');
  client.receive('cproto.SignupAck');
  start({ game_type: 'mjsc' });
  client.advance(200);
  // The match is recorded although nothing is loaded for it and the screen isn't covered.
  expect(userMatch.startMatchinfo?.gameTypeString).toBe('mjsc');
  expect([loads, isCovered()]).toEqual([[], false]);
});

test('a start without its match type leads nowhere', () => {
  // The spread copies the key with its value `undefined` over 'island', so the message has no
  // match type.
  start({ match_type: undefined });
  client.advance(100);
  expect(loads).toEqual([]);
});

test('who is refused a table asks for the list anew: a later release has other ids', () => {
  client.receive('cproto.TouneyListAck', { tounreys: [{ id: 701, game_type: 'ddz', match_type: 'island' }] });
  gameSystem.SignupReq('island', 701, 'ddz-1');
  client.receive('cproto.ErrorAck', { code: 4001 });
  client.receive('cproto.ErrorAck', { code: 4001 });
  // The refusal comes twice, but the list is asked for only once.
  expect(names()).toEqual(['SignListReq', 'SignupReq', 'TouneyListReq']);
});

test('who is refused another hand asks for it where his match is listed since a release', () => {
  const list = (serverid: string) =>
    client.receive('cproto.TouneyListAck', {
      tounreys: [{ id: 701, game_type: 'ddz', match_type: 'island', serverid }],
    });
  list('ddz-1');
  sitDown();
  for (const name of ['GameBeginAck', 'GameOverAck'] as const) client.receive(`cproto.${name}`);
  client.advance(20);
  const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
  gameSystem.reqContinueGame(701, 'ddz-1');
  const refusal = { code: 4001, message: '服务不存在', detail: '' };
  client.msgCenter.notify('cproto.ErrorAck', { id: mock.results[0]!.value, data: { ack: refusal } } as never);
  expect(names().at(-1)).toBe('TouneyListReq');
  // The new list has the same match id at another server, and the current match moves there, so
  // later requests go to ddz-2.
  list('ddz-2');
  expect(userMatch.current?.server_id).toBe('ddz-2');
});

test('of two starts in a row the later one is entered, once', () => {
  start();
  start({ match_id: 702, table_id: 5002 });
  client.advance(200);
  expect(game.log).toEqual(['enter 702']);
  expect(game.controllers).toBe(1);
});

test('entered again, a game has one controller and a new record', () => {
  sitDown();
  // With the scene gone he is no longer at a table, so the same start enters the game again
  // instead of leaving him where he is.
  client.scene.isGameScene = false;
  const former = game.gameData;
  start();
  client.advance(100);
  expect(game.log).toEqual(['enter 701']);
  expect(game.controllers).toBe(1);
  expect(game.gameData).not.toBe(former);
});

test('whose first hand was played while his line was broken hears that he rests', () => {
  const heard = client.hear('convertMsg2ViewMsgrest_ack_msg');
  sitDown();
  breakLine();
  // The match is named without a table after the line broke, so his first hand must have passed
  // unseen. The rest that follows belongs to him.
  start({ table_id: 0 });
  client.receive('cproto.RestAck');
  client.advance(20);
  expect(heard).toHaveLength(1);
});

// Table 5001 has the number of his own table but belongs to match 702. The number alone must not
// make it his.
test.each([1, 5001])('a match that calls him from his table 5001 to its table %i: he decides', (table_id) => {
  sitDown();
  start({ match_id: 702, table_id });
  client.advance(200);
  // Nothing is loaded or sent before he has decided.
  expect([loads, names(), client.views.has('switchMatch.prefab')]).toEqual([[], [], true]);
});

describe('what the server names at coin tables', () => {
  const hear =
    (...told: string[]) =>
    () => {
      for (const name of told) client.receive(`cproto.${name}`);
      client.advance(20);
    };
  const play = hear('GameBeginAck');
  const see = hear('GameBeginAck', 'GameOverAck');
  const askForMore = () => gameSystem.reqContinueGame(701, 'ddz-1');
  // His hand ended while he was away: the new line names his match without a table.
  const missEnd = () => {
    breakLine();
    start({ table_id: 0 });
  };
  const agree = hear('ContinueAck');
  const sign = () => gameSystem.SignupReq('island', 701, 'ddz-1');
  // Takes him out of the table, so that each column of the test below begins from the lobby.
  const leave = () => {
    game.clear();
    client.scene.isGameScene = false;
  };
  const [ask, rest, enter, next, none] = ['EnterGameReq', 'rest', 'enter', 'next', 'nothing'];

  // The three expectations stand for a start without a table, one with his own table 5001 and one
  // with another table, 5002. An entry is a way into the table (rest, enter, next), the name of
  // the request sent in its place, or nothing.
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
    const done = [0, 5001, 5002].map((table_id) => {
      leave();
      sitDown();
      client.networkNewMgr.pauseHeartbeat();
      for (const act of deeds) act();
      // The deeds may have sent requests already. The length taken here finds the first one that
      // the start itself causes.
      const { length } = names();
      start({ table_id });
      const { _showZuZhuoFirst, _skipEnterReq } = userMatch.current!;
      client.advance(100);
      // The flags of the match tell how he came in: 'next' waits for another hand, 'rest' enters
      // without asking for a seat, and 'enter' asks for it. They count only if the game was
      // entered.
      const way = _showZuZhuoFirst ? next : _skipEnterReq ? rest : enter;
      return game.log.includes('enter 701') ? way : (names()[length] ?? none);
    });
    expect(done).toEqual(expected);
  });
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
    // The line breaks in mid-hand, and the start without a table below is the only sign that the
    // hand is over.
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    start({ table_id: 0 });
    answer();
    // Longer than the 30 seconds after which a waiting player would be asked. He isn't waiting,
    // and his table stands in state 2.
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
  const asked = [0, 5002].map((table_id) => {
    // Without a table he is still led on and asks for his seat, and the refusal is no news to him.
    // Table 5002 then adds a single EnterGameReq to the same list.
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

// The time between the start and the refusal decides. After 20 ms it answers for his table; after
// 10 seconds it must belong to something else.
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

describe('whose hand goes on when his line is back', () => {
  // Sends the table's call for somebody to play. It shows that the hand goes on and, if it names
  // seat 2, that he still sits there.
  const hear = (seat: number) =>
    client.receive('cproto.TableMsgAck', { msg: base64({ ack: typed('pb.DdzPlayRequestAck', { seat }) }) });
  const left = () => game.log.filter((line) => line.startsWith('leave')).length;
  beforeEach(() => {
    sitDown();
    // Set by hand, since no TablePlayerAck has told the record where he sits.
    game.gameData!.selfSeat = 2;
    client.receive('cproto.GameBeginAck');
    client.advance(20);
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    start();
  });

  test('has time until a busy table lets him in', () => {
    // Ten refusals, 1.9 seconds apart, make 19 seconds. Each of them must leave him at the table,
    // so a single one can't be final in mid-hand.
    for (let i = 0; i < 10; i++) {
      refuse();
      client.advance(1900);
    }
    keep();
    client.advance(20_000);
    expect(left()).toBe(0);
  });

  test.each([
    ['he', 2, 0],
    ['somebody else', 1, 1],
  ])('has his seat, whatever the table answers, if %s is asked to play', (_, seat, count) => {
    // The call to play comes after the refusal. Addressed to seat 2 it outweighs the refusal;
    // addressed to seat 1 it only proves that the others play.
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
    // Once he looks at the outcome there is nothing to come back to, and a refusal ends the
    // asking.
    game.gameData!.enter(TableState.Over);
    expect(asksAgain()).toBe(false);
  });

  test('stays while it speaks to him, and until he is asked', () => {
    // Five waits of 15 seconds make 75, far more than the 20 seconds of silence allowed. Each
    // message of the table starts the count anew.
    for (const seat of [0, 1, 0, 1, 2]) {
      client.advance(15_000);
      beat();
      hear(seat);
    }
    // The last message asked seat 2 to play, which settles that the seat is his. From then on even
    // 25 seconds of silence don't send him away.
    client.advance(25_000);
    beat();
    keep(); // late: his hand has gone on
    client.advance(20);
    expect([left(), game.gameData!.state]).toEqual([0, TableState.Playing]);
  });

  test('stays while his own turn may last', () => {
    // His 30 seconds are added to the usual 20: at 49 seconds he is still there, at 51 he has
    // left.
    vi.spyOn(game.gameData!, 'ownSeconds', 'get').mockReturnValue(30);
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
    // The answer comes when he is already in the lobby, and still leads him back.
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
  // The game has been entered a second time because the hand before was over. Now the seat is
  // asked for again, with friends waiting.
  client.advance(100);
  gameSystem.reqEnterMatch(); // the table's scene opens anew
  if (refusals) refuse();
  client.advance(19_000);
  beat();
  // After 19 seconds he is still there, whether the table was silent or has refused once.
  expect(game.log).toEqual(['enter 701', 'enter 701']);
});

test('who waits for opponents when some match is called off asks his table whether it is his', () => {
  sitDown();
  gameSystem.reqEnterMatch();
  keep();
  requests();
  // This names neither a match nor a request, so it may mean another match of his. Asking the
  // table for the seat again settles it, which makes two requests in all.
  client.receive('cproto.SignoutAck');
  expect(names().filter((name) => name === 'EnterGameReq')).toHaveLength(2);
  client.receive('cproto.ErrorAck', { code: 2013, message: '牌桌已取消' });
  client.advance(5100);
  // He is told in the server's own words, taken from the refusal.
  expect([game.log.at(-1), toast()]).toEqual([expect.stringMatching(/^leave/), '牌桌已取消']);
});

test.each([
  ['says nothing for longer than a turn can last: it is asked', () => {}, ['EnterGameReq']],
  ['goes on: it is left alone', () => client.receive('cproto.GameBeginAck'), []],
  [
    'is named once more, and goes on: it is left alone',
    () => [start(), client.receive('cproto.GameBeginAck')],
    [],
  ],
])('a table in mid-hand %s', (_, say, asked) => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  client.receive('cproto.GameBeginAck');
  client.advance(80_000);
  requests();
  say();
  // A hundred seconds have passed since the hand began. In the first row all of them were silent,
  // in the others the table spoke 20 seconds before the end.
  client.advance(20_000);
  expect(names()).toEqual(asked);
});

test.each([
  ['is let in', [start, keep]],
  ['is refused', [start, refuse]],
  ['hears nothing', [start]],
  ['is named no table', []],
  ['has asked for another hand on the line that broke', [start, keep]],
])('who knows how his hand has ended keeps his result on the next line, also where he %s', (deed, told) => {
  sitDown();
  for (const name of ['GameBeginAck', 'GameOverAck'] as const) client.receive(`cproto.${name}`);
  client.advance(20);
  // This request may be lost with the line. It isn't repeated on the new one, and a toast tells
  // him to try again.
  if (deed.startsWith('has asked')) gameSystem.reqContinueGame(701, 'ddz-1');
  breakLine();
  client.networkNewMgr.pauseHeartbeat();
  const rests = client.hear('convertMsg2ViewMsgrest_ack_msg');
  for (const tell of told) tell();
  // The line answers three times in 36 seconds, so neither the time nor the silence of the table
  // takes his result away.
  for (const _ of [1, 2, 3]) {
    client.advance(12_000);
    beat();
  }
  expect([game.log, game.gameData?.gameState, client.views.has('keepSearching.prefab')]).toEqual([
    [],
    2,
    false,
  ]);
  client.advance(20);
  expect(rests).toHaveLength(1); // the result opens, if it isn't there
  expect(toast()).toBe(deed.startsWith('has asked') ? '续局请求可能没有送达，请重试' : undefined);
});

test('whose line breaks again before he hears how his hand has ended asks once more, and then no more', () => {
  sitDown();
  client.receive('cproto.GameBeginAck');
  // The replay of the hand holds its GameOverAck, which is what he has been missing.
  const history = ['HisBeginAck', 'GameBeginAck', 'GameOverAck', 'HisEndAck'] as const;
  const asked = [1, 2, 3].map((time) => {
    breakLine();
    start({ table_id: 0 });
    if (time === 2) for (const name of history) client.receive(`cproto.${name}`);
    client.advance(100);
    return names().filter((name) => name === 'EnterGameReq').length;
  });
  // The second line still finds the outcome unknown when the start comes. The history then tells
  // it, so the third has nothing to ask.
  expect(asked).toEqual([1, 1, 0]);
});

test.each([
  ['has yet to see it: it opens', false, 1],
  ['looks at it: it stays as it is', true, 0],
])('the word for the result of a coin table is lost, and the player %s', (_, isOpen, count) => {
  const heard = client.hear('convertMsg2ViewMsgrest_ack_msg');
  sitDown();
  client.receive('cproto.GameBeginAck');
  client.receive('cproto.GameOverAck');
  client.advance(20);
  // An open result must not be opened over again, as the player is already reading it.
  if (isOpen) client.views.set('landResult.prefab', {});
  // The client waits about 3 seconds for the server's word, then opens the result itself.
  client.advance(3100);
  expect(heard).toHaveLength(count);
});

// Over means that the outcome is known, and nothing is asked. In Final it is still to come, so the
// named table is asked once.
test.each([
  ['looks at the outcome of his match', TableState.Over, []],
  ['has yet to hear it', TableState.Final, ['EnterGameReq']],
])('who %s stays there, also where its table is named once more', (_, state, sent) => {
  sitDown();
  game.gameData!.enter(state);
  start();
  client.advance(200);
  expect([loads, names(), game.log]).toEqual([[], sent, []]);
});

test('nobody is asked to a tournament that has ended meanwhile', () => {
  sitDown();
  start({ match_type: 'schedule', match_id: 702, table_id: 1 });
  // The end of the tournament takes away the question whether to go there and becomes a toast,
  // though he has never entered it.
  client.receive('cproto.StageOverAck', { name: '晚场', rank: 9 });
  client.advance(20);
  expect([client.views.has('switchMatch.prefab'), toast()]).toEqual([false, '晚场已结束，您获得第9名']);
});

test.each([
  ['while he waits for it: he is led there', 1000, ['enter 709'], false],
  ['after he has given up: he decides', 8100, [], true],
])('at a table a friend room comes %s', (_, ms, log, isAsked) => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  matchSystem.CreateRoomReq('ddz', 'fdtable');
  // The request for a room stands for 8 seconds. At 1,000 ms the room is what he waits for; at
  // 8,100 ms it is a call like any other.
  client.advance(ms);
  start({ match_type: 'fdtable', match_id: 709, table_id: 123456 });
  client.advance(200);
  expect([game.log, client.views.has('switchMatch.prefab')]).toEqual([log, isAsked]);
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
  // `||` turns 0 into 5002 and keeps the other numbers. Saying the table a second time must not
  // enter the game or clear anything twice.
  if (isContinuing) start({ table_id: table_id || 5002 }); // said twice
  expect(userMatch.startMatchinfo).toMatchObject(flags);
  expect(heard).toHaveLength(cleared);
  expect(client.views.has('zuZhuo.prefab')).toBe(isContinuing);
  // The flow that reqContinueGame opened ends with the start, so a later one isn't mistaken for
  // another hand.
  expect(gameSystem.isContinueGameFlow).toBe(false);
  client.advance(100);
  expect(game.log).toEqual(['enter 701']);
});

test('whoever stays waits as long as the server needs for its answer and for the table', () => {
  const isAsked = () => client.views.has('keepSearching.prefab');
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  client.receive('cproto.GameOverAck');
  gameSystem.reqContinueGame(701, 'ddz-1');
  // No answer has come yet, so he isn't waiting for opponents and isn't asked about them.
  client.advance(60_000); // his result stays open, with a way out
  expect(isAsked()).toBe(false);
  client.receive('cproto.ContinueAck');
  breakLine();
  client.networkNewMgr.pauseHeartbeat();
  // The wait counts anew from the line that has come back, so 25 seconds on it are still too few.
  client.advance(25_000);
  expect(isAsked()).toBe(false);
  // Where the question can't be shown it comes again.
  for (const _ of [1, 2]) {
    client.views.delete('keepSearching.prefab');
    // The view was removed without an answer from him, and half a minute later the question stands
    // there again.
    client.advance(31_000);
    expect(isAsked()).toBe(true);
  }
  // The next hand is at the same table, which is not named anew.
  client.receive('cproto.GameBeginAck');
  client.advance(40_000);
  expect([isAsked(), game.log, client.socket.state]).toEqual([false, [], 'open']);
});

test.each([
  ['waits for the next table of his tournament is left in peace', 0, ''],
  ['is out, and misses the last word of it, is led home', 3, 'leave'],
])('who %s', (_, result, log) => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  // A result of 3 means here that he is out, and he is led home after a while. With 0 he has a
  // place in the next round and may wait for its table.
  start({ match_type: 'schedule', table_id: 0, stage_info: { rank: 9, result } });
  gameSystem.reqEnterMatch();
  client.advance(60_000);
  beat();
  expect([game.log.join().slice(0, 5), client.views.has('keepSearching.prefab')]).toEqual([log, false]);
});

test('whoever has a seat at a coin table is asked, again and again, while the others stay away', async () => {
  const { way } = await import('./way/way');
  const isAsked = () => client.views.has('keepSearching.prefab');
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  gameSystem.reqEnterMatch();
  client.receive('cproto.EnterGameAck');
  client.advance(31_000);
  expect(isAsked()).toBe(true);
  // His answer closes the question and starts another 30 seconds, after which it returns.
  way.waitOn();
  expect(isAsked()).toBe(false);
  client.advance(31_000);
  expect(isAsked()).toBe(true);
  client.receive('cproto.GameBeginAck');
  client.advance(40_000);
  // Back at the table after the hand, he looks at its result.
  gameSystem.reqEnterMatch();
  client.receive('cproto.EnterGameAck');
  client.receive('cproto.GameOverAck');
  // After the hand he has a seat and no opponents again, but he is looking at a result, so no
  // question comes.
  client.advance(40_000);
  expect([isAsked(), game.log]).toEqual([false, []]);
});

describe('who asks for another hand', () => {
  const playOn = () => gameSystem.reqContinueGame(701, 'ddz-1');
  beforeEach(() => {
    sitDown();
    client.networkNewMgr.pauseHeartbeat();
    playOn();
  });

  test('asks once, and reads that he is heard, until the answer can be taken for lost', () => {
    // The second call sends nothing and shows a toast in its place. After 8 seconds without an
    // answer a third call is sent.
    playOn();
    expect(toast()).toBe('组桌中，请稍候...');
    client.advance(8100);
    playOn();
    client.receive('cproto.ContinueAck');
    client.advance(8100);
    // The server has agreed meanwhile, so this call adds no request: two stay in the list. With
    // `true` as the third argument the request goes out regardless.
    playOn();
    expect(names()).toEqual(['ContinueReq', 'ContinueReq']);
    gameSystem.reqContinueGame(701, 'ddz-1', true); // the server has asked whether he really wants to
    expect(names()).toHaveLength(3);
  });

  test('and loses the line is led to the lobby when the next one knows nothing of him', () => {
    client.receive('cproto.GameBeginAck');
    client.receive('cproto.GameOverAck');
    start({ table_id: 0 });
    client.advance(100);
    playOn();
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    // The new line names no match for 5 seconds, which means that his request is unknown there.
    client.advance(5100);
    expect(game.log.at(-1)).toMatch(/^leave/);
  });

  test.each([
    ['has forgotten him: he is led away', () => {}, true, false],
    ['still names the match: he decides', () => start({ table_id: 0 }), false, true],
  ])(
    'and loses the line while opponents are sought, and is refused then by a server that %s',
    (_, name, isLed, isAsked) => {
      client.receive('cproto.ContinueAck');
      breakLine();
      name();
      const ask = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
      // Waiting on sends the request again over the new line. This is the request that the server
      // refuses below.
      gameSystem.waitOn();
      const ack = { code: 2003, message: '金币不足', detail: '' };
      client.msgCenter.notify('cproto.ErrorAck', { id: ask.mock.results[0]!.value, data: { ack } } as never);
      expect([game.log.length > 0, client.views.has('keepSearching.prefab')]).toEqual([isLed, isAsked]);
      gameSystem.waitOn();
      // After the refusal, waiting on again must not send another request.
      expect(ask).toHaveBeenCalledTimes(1);
    },
  );

  test('and is without a line for longer than a hand may last is asked when he is back', () => {
    client.receive('cproto.ContinueAck');
    client.socket.drop();
    client.advance(60_000);
    // This line is the second break in a row, after a minute without any. The question comes 5
    // seconds after it, not after the usual 30.
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    client.advance(4900);
    expect(client.views.has('keepSearching.prefab')).toBe(false);
    client.advance(200);
    expect(client.views.has('keepSearching.prefab')).toBe(true);
  });

  test('has his seat where the hand begins before its table is named', () => {
    client.receive('cproto.ContinueAck');
    start({ table_id: 0 });
    client.advance(100);
    // The hand begins while the match still has table 0, so his seat can't be tied to a number.
    for (const name of ['EnterGameAck', 'GameBeginAck'] as const) client.receive(`cproto.${name}`);
    client.advance(20);
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    start({ table_id: 5002 });
    client.advance(19_000);
    beat();
    // Table 5002, named later, is taken as the one where he already plays. Nothing is entered
    // twice, and 19 seconds of silence don't send him away.
    expect(game.log).toEqual(['enter 701']);
  });

  test('and loses the line before the answer need not ask again, though his last result was lost, too', () => {
    client.socket.drop();
    client.goOnline();
    start({ table_id: 0 });
    // The list holds what went over the new line. The request went out there again without his
    // doing.
    expect(names()).toEqual(['ContinueReq']);
    client.receive('cproto.ContinueAck');
    start({ table_id: 5002 });
    client.advance(100);
    expect(game.log).toEqual(['enter 701']);
  });
});

test('who asks for another hand and leaves at once is not led to its table, but to the next that he asks for', () => {
  sitDown();
  gameSystem.reqContinueGame(701, 'ddz-1');
  game.exitToHallFromGame();
  client.scene.isGameScene = false;
  start({ table_id: 5002 });
  client.advance(200);
  // The table belongs to a hand that he has turned down by leaving, so its start is ignored. A new
  // sign-up lifts that again.
  expect(game.log).toEqual(['leave false true']);
  gameSystem.SignupReq('island', 701, 'ddz-1');
  start({ table_id: 5003 });
  client.advance(200);
  expect(game.log.at(-1)).toBe('enter 701');
});

test('a table that is named before the lobby has opened is entered from there', () => {
  start();
  // The lobby then opens without a cover. It has to be back while the table loads.
  client.views.delete('loadingWindow.prefab'); // with the scene that he has left
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'hallScene.prefab' } as never);
  client.advance(200);
  expect([game.log, isCovered()]).toEqual([['enter 701'], true]);
});

test('a table whose scene still loads goes with the line, and comes when the next one names it', () => {
  start();
  client.advance(100);
  client.socket.drop();
  expect(game.gameData).toBe(null);
  client.goOnline();
  start();
  // The first attempt ended with the line and took its record along, so this one enters the game a
  // second time.
  client.advance(100);
  expect(game.log).toEqual(['enter 701', 'enter 701']);
});

test('the running match learns of a new score base; what is no number changes nothing', () => {
  sitDown();
  start({ score_base: '20', tax: '7' });
  expect(userMatch.matchinfo).toMatchObject({ scoreBase: 20, tax: '7' });
  // 'abc' isn't a number, and 20 stays. `tax` is text, so even an empty one is taken over.
  start({ score_base: 'abc', tax: '' });
  expect(userMatch.matchinfo).toMatchObject({ scoreBase: 20, tax: '' });
});

const room = { id: 709, name: '', game_type: 'ddz', match_type: 'fdtable', serverid: 'fd-1' };

test('a friend room is made once the list names its match, and only once', async () => {
  matchSystem.CreateRoomReq('ddz', 'fdtable');
  // The second call replaces the first. Both ask for the list, but the room is made with the later
  // settings: 8 games and rules.
  matchSystem.CreateRoomReq('ddz', 'fdtable', 8, 'rules', { a: 1 }, { player_count: 3 });
  expect(names()).toEqual(['TouneyListReq', 'TouneyListReq']);
  client.receive('cproto.TouneyListAck', { tounreys: [{ ...room, game_type: 'guandan' }] });
  client.advance(6000);
  client.receive('cproto.TouneyListAck', { tounreys: [room] });
  // The same list comes twice, and the second must not make another room.
  client.receive('cproto.TouneyListAck', { tounreys: [room] });
  const made = client.sent().filter(([, { req }]) => req['@type'].endsWith('CreateRoomReq'));
  expect(made).toEqual([
    [
      'fdtable.player.message',
      {
        req: {
          '@type': 'type.googleapis.com/cproto.CreateRoomReq',
          game_count: 8,
          desn: 'rules',
          pay_type: 0,
          properties: { a: 1 },
          match_config: { player_count: 3 },
        },
        matchid: 709,
        serverid: 'fd-1',
      },
    ],
  ]);
});

const signUp = () => {
  gameSystem.SignupReq('island', 701, 'ddz-1');
  client.receive('cproto.SignupAck');
  client.views.delete('toastView.prefab'); // it has told him so
};

test.each([
  ['报名没有回应，请重试', 4, () => gameSystem.SignupReq('island', 701, 'ddz-1')],
  ['房间没有回应，请重试', 4, () => matchSystem.CreateRoomReq('ddz', 'fdtable')],
  ['还在组桌，开局后自动进入', 29, signUp],
  ['牌桌没有回应，请重试', 4, start], // its code is still loading
])(
  'what was asked for on a line that is lost comes on the next one, or the player reads: %s',
  (text, patience, request) => {
    client.networkNewMgr.pauseHeartbeat();
    // One round names the table on the new line, the other doesn't, and the toast belongs to the
    // latter only.
    for (const isNamed of [true, false]) {
      request();
      client.socket.drop();
      // Forty seconds without a line don't use up his patience, which counts from the new one.
      client.advance(40_000);
      breakLine();
      expect([isCovered(), toast()]).toEqual([true, undefined]);
      // Just below the limit of each request he is still waiting: 4 seconds for an answer, 29 for
      // opponents.
      client.advance(patience * 1000);
      expect(isCovered()).toBe(true);
      if (isNamed) start();
      client.advance(30_100);
      expect([game.log.splice(0), toast()]).toEqual(isNamed ? [['enter 701'], undefined] : [[], text]);
      client.msgCenter.notify('UIStateType_Open', { prefabName: 'tableScene.prefab' } as never);
      // Clears the table, so the second round starts outside a game again.
      game.clear();
    }
    expect(isCovered()).toBe(false);
  },
);

test.each([
  ['waits on', () => {}, true, '还在组桌，开局后自动进入'],
  ['reads that the match is called off', () => client.receive('cproto.SignoutAck'), false, undefined],
  ['gives it up, and the server agrees', () => client.receive('cproto.SignoutAck'), false, undefined],
  [
    'gives it up, and the server has forgotten him',
    () => client.receive('cproto.ErrorAck'),
    false,
    undefined,
  ],
  ['gives it up, and his table has come', start, true, undefined],
])('who waits long for a coin table is asked, and %s', (deed, act, isCoveredThen, text) => {
  client.networkNewMgr.pauseHeartbeat();
  const isAsked = () => client.views.has('keepSearching.prefab');
  signUp();
  client.advance(8000);
  expect(isAsked()).toBe(false);
  // The question comes 10 seconds after the sign-up: not at 8, but at 10.1.
  client.advance(2100);
  expect(isAsked()).toBe(true);
  if (deed.startsWith('gives')) signUps.giveUp();
  expect(names().includes('SignoutReq')).toBe(deed.startsWith('gives'));
  client.views.delete('toastView.prefab');
  act();
  // He is covered while he still waits or a table is on its way. Each answer that ends the sign-up
  // sets him free, the refusal included, since it says that nothing is left to give up.
  expect(isCovered()).toBe(isCoveredThen);
  client.views.delete('toastView.prefab');
  client.advance(30_100);
  expect([isAsked(), toast()]).toEqual([false, text]);
});

test.each([
  ['the line takes his request: it is sent again', breakLine, undefined],
  ['nobody answers: he is free after all', () => {}, '取消报名没有回应，若已开局将自动进入'],
])('who gives up a coin table, and %s', (_, act, text) => {
  client.networkNewMgr.pauseHeartbeat();
  // Giving up is a request too, and he stays covered until it is answered or 8 seconds have
  // passed.
  signUp();
  signUps.giveUp();
  act();
  expect([isCovered(), names().at(-1)]).toEqual([true, 'SignoutReq']);
  // The row without a text is the one where the server answers on the new line, and so he reads
  // nothing.
  if (!text) client.receive('cproto.SignoutAck');
  client.views.delete('toastView.prefab');
  client.advance(8100);
  expect([isCovered(), toast()]).toEqual([false, text]);
  gameSystem.SignupReq('island', 702, 'ddz-1');
  // What may still be paid is given back first.
  expect(names().slice(-2)).toEqual(['SignoutReq', 'SignupReq']);
});

test.each([
  ['lists the match: he is in', 905, undefined],
  ['lists another one: he tries again', 906, '报名没有回应，请重试'],
])('the line broke as he signed up, and the server %s', (_, match_id, text) => {
  client.networkNewMgr.pauseHeartbeat();
  gameSystem.SignupReq('schedule', 905, 'ddz-1');
  breakLine();
  // The list of his sign-ups stands in for the lost answer. With 905 in it he is signed up and the
  // cover goes; with 906 he waits out the 8 seconds and is told to try again.
  client.receive('cproto.MySignupAck', { entries: [{ match_id }] });
  expect(isCovered()).toBe(text !== undefined);
  client.advance(8100);
  expect(toast()).toBe(text);
});

test('a list that comes when the player has turned to something else makes no room', () => {
  client.networkNewMgr.pauseHeartbeat();
  matchSystem.CreateRoomReq('ddz', 'fdtable');
  client.advance(8100);
  // The first request has run out, and this one is for another game. The list holds a room for ddz
  // only, which nobody wants any more.
  matchSystem.CreateRoomReq('guandan', 'fdtable');
  client.receive('cproto.TouneyListAck', { tounreys: [room] });
  expect(names()).not.toContain('CreateRoomReq');
});

test.each([
  ['listed', [room], true],
  ['not offered', [], false],
  ['never answered', null, false],
])('a look-up for a room that is %s', async (_, tounreys, isFound) => {
  // The promise is kept rather than awaited here, because the answer has yet to be sent. Awaiting
  // it now would wait for ever.
  const lookup = matchSystem.getMatchConfigAndEnterRoom('ddz', 'fdtable', () => {});
  if (tounreys) client.receive('cproto.TouneyListAck', { tounreys });
  else client.advance(5020);
  expect(await lookup).toBe(isFound);
});

test.each([
  [
    'leads into the room',
    () => {},
    [['fdtable.player.message', 'JoinRoomReq', { matchid: 709, serverid: 'fd-1' }]],
  ],
  ['leads nowhere when the player has long been told that nobody answers', () => client.advance(8100), []],
  ['leads nowhere when his own table is named meanwhile', start, []],
])("a friend room's number %s", (_, wait, joins) => {
  client.networkNewMgr.pauseHeartbeat();
  client.receive('cproto.TouneyListAck', { tounreys: [room] });
  matchSystem.reqQueryTableinfo(123456);
  wait();
  // The answer has only the number and the game. Match 709 and server fd-1 are looked up in the
  // list received above.
  client.receive('cproto.FDTableMatchAck', { tableid: 123456, game_type: 'ddz' });
  // The first two requests went out before this answer, so what remains is what the answer caused.
  expect(requests().slice(2)).toEqual(joins);
});
