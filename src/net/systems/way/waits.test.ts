/*
 * Plays a server's words and the passing of time to a test client, then checks the requests it
 * sends, the windows and toasts it shows, and the log of tables entered and left. A test seats the
 * player or signs him up, lets an answer come, stay away or come on a new line, and moves the
 * clock just short of a limit in waits.ts or past it. Those limits stand here as plain numbers, so
 * a change there shifts the steps here: 8100 lies past ANSWER_LIMIT, 31 000 past OPPONENTS_LIMIT.
 * Answers find their request by its id, and 0 names none.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { base64, typed } from '../../testClient';
import {
  beat,
  breakLine,
  client,
  game,
  gameSystem,
  isCovered,
  keep,
  matchSystem,
  names,
  refuse,
  requests,
  signUp,
  signUps,
  sitDown,
  start,
  toast,
} from '../../testWay';

describe('who is refused when he leaves', () => {
  // Ends a hand, runs `act`, and five seconds later refuses the first request that was sent since
  // the spy was set. So `act` has to ask to leave before it sends anything else, or the refusal
  // would hit the wrong request. Five seconds stay within the eight that Phase.Leaving waits.
  const leave = (act: () => void) => {
    client.errorSystem.subscribe();
    sitDown();
    for (const name of ['GameBeginAck', 'GameOverAck'] as const) client.receive(`cproto.${name}`);
    client.advance(20);
    const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
    act();
    client.scene.isGameScene = false;
    client.advance(5000);
    const ack = { code: 2021, message: '牌局进行中', detail: '' };
    client.msgCenter.notify('cproto.ErrorAck', { id: mock.results[0]!.value, data: { ack } } as never);
  };

  // Once refused he asks the table whether it still has him. If it lets him in, leadBack takes him
  // there; if it refuses, he stays where he is and reads no tip.
  test.each([
    ['is led back where his next hand has begun', keep, 'enter 701'],
    ['stays in the lobby where the table has let him go all the same', refuse, 'leave false true'],
  ])('%s', (_, answer, last) => {
    leave(() => {
      game.exitToHallFromGame();
      start({ table_id: 5002 });
    });
    expect(requests().at(-1)?.[2]).toMatchObject({ tableid: 5002 });
    answer();
    client.advance(100);
    expect([game.log.at(-1), client.views.has('tipWindow.prefab')]).toEqual([last, false]);
  });

  test('is led back also by a server whose answers name no request', () => {
    client.errorSystem.subscribe();
    sitDown();
    game.exitToHallFromGame();
    client.scene.isGameScene = false;
    refuse();
    keep();
    client.advance(100);
    expect([game.log.at(-1), client.views.has('tipWindow.prefab')]).toEqual(['enter 701', false]);
  });

  test('reads what else such a server refuses once it has let him go', () => {
    client.errorSystem.subscribe();
    sitDown();
    game.exitToHallFromGame();
    client.scene.isGameScene = false;
    // This answers his leaving. The refusal after it must belong to something else, so it opens
    // the tip window, and nothing is sent after ExitMatchReq.
    client.receive('cproto.ExitMatchAck');
    refuse();
    expect([names().at(-1), client.views.has('tipWindow.prefab')]).toEqual(['ExitMatchReq', true]);
  });

  test('is led back also when the table before that lets him go meanwhile', () => {
    leave(() => {
      game.exitToHallFromGame();
      client.msgCenter.notify('cproto.ExitMatchAck', { id: 999, data: { ack: {} } } as never);
    });
    expect(names().at(-1)).toBe('EnterGameReq');
  });

  test('is led back also where he has signed up for another table meanwhile, which he gets back', () => {
    leave(() => {
      game.exitToHallFromGame();
      gameSystem.SignupReq('island', 702, 'ddz-1');
    });
    // Let in again at 701, he passes through leadBack, which calls signUps.keepOnly with that
    // match. The pending hand is 702, so it is taken back: that is the SignoutReq at the end.
    keep();
    client.advance(100);
    expect([game.log.at(-1), names().slice(1)]).toEqual([
      'enter 701',
      ['SignupReq', 'EnterGameReq', 'SignoutReq'],
    ]);
  });

  test('a table that can not be shown does not have him back', async () => {
    const { leaveBrokenTable } = await import('../gameEntry');
    leave(() => leaveBrokenTable('tableScene.prefab'));
    expect(names().at(-1)).toBe('ExitMatchReq');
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
  const ofFormerTable = gameSystem.reqExitMatch();
  const { matchId, gameType } = game.gameData!;
  game.enterGame({ matchId, gameType, tourneyId: -1, productId: 5002 });
  // The counts add up. The answer for the former table is dropped (0), that for the present one is
  // heard (1), and id 0, which names no request, is let through as well (2).
  expect([answer(ofFormerTable), answer(gameSystem.reqExitMatch()), answer(0)]).toEqual([0, 1, 2]);
});

test('who waits for opponents when some match is called off asks his table whether it is his', () => {
  sitDown();
  gameSystem.reqEnterMatch();
  keep();
  requests();
  // Without an id it may concern another match. At a coin table in TableState.Waiting, onCalledOff
  // therefore has the seat asked for again, which gives the second EnterGameReq.
  client.receive('cproto.SignoutAck');
  expect(names().filter((name) => name === 'EnterGameReq')).toHaveLength(2);
  client.receive('cproto.ErrorAck', { code: 2013, message: '牌桌已取消' });
  client.advance(5100);
  expect([game.log.at(-1), toast()]).toEqual([expect.stringMatching(/^leave/), '牌桌已取消']);
});

// With 80 seconds before the word and 20 after it, a silent table has said nothing for 100, the
// others for 20. The clock of a hand hears names that contain Game, His or Table, so a move counts
// by its TableMsgAck. StartClientAck contains none of them, hence the GameBeginAck after it.
test.each([
  ['says nothing for longer than a turn can last: it is asked', () => {}, ['EnterGameReq']],
  ['goes on: it is left alone', () => client.receive('cproto.GameBeginAck'), []],
  [
    'lets others play: it is left alone',
    () => client.receive('cproto.TableMsgAck', { msg: base64({ ack: typed('pb.DdzPlayAck', { seat: 1 }) }) }),
    [],
  ],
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
  // The case is picked by the first words of its title, here and at the last check: reword the
  // title and both must follow.
  if (deed.startsWith('has asked')) gameSystem.reqContinueGame(701, 'ddz-1');
  breakLine();
  client.networkNewMgr.pauseHeartbeat();
  const rests = client.hear('convertMsg2ViewMsgrest_ack_msg');
  for (const tell of told) tell();
  // Three times 12 seconds make 36, more than the 10 of Phase.Entering and the 30 for opponents. A
  // clock of either that still ran would show in the log or as a question.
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

test.each([
  ['has yet to see it: it opens', false, 1],
  ['looks at it: it stays as it is', true, 0],
])('the word for the result of a coin table is lost, and the player %s', (_, isOpen, count) => {
  const heard = client.hear('convertMsg2ViewMsgrest_ack_msg');
  sitDown();
  client.receive('cproto.GameBeginAck');
  client.receive('cproto.GameOverAck');
  client.advance(20);
  // `rest` looks for this window before it pushes a RestAck of its own, which is why nothing may
  // be heard in this case.
  if (isOpen) client.views.set('landResult.prefab', {});
  client.advance(3100);
  expect(heard).toHaveLength(count);
});

test('whoever stays waits as long as the server needs for its answer and for the table', () => {
  const isAsked = () => client.views.has('keepSearching.prefab');
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  client.receive('cproto.GameOverAck');
  gameSystem.reqContinueGame(701, 'ddz-1');
  // Phase.Staying has no limit, so a minute without ContinueAck brings no question. The 30 seconds
  // for opponents begin with that answer.
  client.advance(60_000); // his result stays open, with a way out
  expect(isAsked()).toBe(false);
  client.receive('cproto.ContinueAck');
  breakLine();
  client.networkNewMgr.pauseHeartbeat();
  client.advance(25_000);
  expect(isAsked()).toBe(false);
  // Where the question can't be shown it comes again.
  for (const _ of [1, 2]) {
    // Counted from the new line, the questions fall at about 30 and 60 seconds, as askForPatience
    // starts the wait anew. The two turns end at 25 + 31 = 56 and at 87, so each finds its own.
    client.views.delete('keepSearching.prefab');
    client.advance(31_000);
    expect(isAsked()).toBe(true);
  }
  // The next hand is at the same table, which is not named anew.
  client.receive('cproto.GameBeginAck');
  client.advance(40_000);
  expect([isAsked(), game.log, client.socket.state]).toEqual([false, [], 'open']);
});

test('who hears every few seconds that opponents are sought is asked all the same', () => {
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  client.receive('cproto.GameOverAck');
  gameSystem.reqContinueGame(701, 'ddz-1');
  client.receive('cproto.ContinueAck');
  start({ table_id: 0 });
  client.advance(100);
  gameSystem.reqEnterMatch();
  // Seven times five seconds make 35, past the 30 for opponents. That clock has no `heardBy`, so
  // hearing the same word again must not set it back.
  for (let i = 0; i < 7; i++) {
    start({ table_id: 0 });
    client.advance(5000);
  }
  expect([client.views.has('keepSearching.prefab'), game.log]).toEqual([true, ['enter 701']]);
});

test('whoever has a seat at a coin table is asked, again and again, while the others stay away', async () => {
  const { way } = await import('./way');
  const isAsked = () => client.views.has('keepSearching.prefab');
  sitDown();
  client.networkNewMgr.pauseHeartbeat();
  gameSystem.reqEnterMatch();
  // Together 31 seconds: the second EnterGameAck must not start the 30 from the beginning.
  for (const ms of [20_000, 11_000]) {
    client.receive('cproto.EnterGameAck'); // some tables say it again
    client.advance(ms);
  }
  expect(isAsked()).toBe(true);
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
  // At a result the clock waits for the word of the rest and not for opponents, so even 40 seconds
  // bring no question.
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
    playOn();
    expect(toast()).toBe('组桌中，请稍候...');
    // Past the 8000 of ANSWER_LIMIT the first request counts as lost, and the next tap sends a
    // second. After ContinueAck the same time changes nothing, and the tap that follows sends
    // none.
    client.advance(8100);
    playOn();
    client.receive('cproto.ContinueAck');
    client.advance(8100);
    playOn();
    expect(names()).toEqual(['ContinueReq', 'ContinueReq']);
    gameSystem.reqContinueGame(701, 'ddz-1', true); // the server has asked whether he really wants to
    expect(names()).toHaveLength(3);
  });

  test('but has it already, dealt while he was asked whether he really wants it, plays that', () => {
    client.receive('cproto.GameBeginAck');
    client.advance(20);
    gameSystem.reqContinueGame(701, 'ddz-1', true);
    expect([names(), gameSystem.isContinueGameFlow]).toEqual([['ContinueReq'], false]);
  });

  test.each([
    ['as it is dealt reads of no refusal', ['GameBeginAck'], false],
    ['too late reads why he gets none', [], true],
  ] as const)('%s', (_, dealt, isTold) => {
    client.errorSystem.subscribe();
    // The first request has to be given up before this, or playOn would send nothing and the spy
    // would hold no id to refuse.
    client.advance(8100);
    const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
    playOn();
    for (const name of dealt) client.receive(`cproto.${name}`);
    const ack = { code: 2013, message: '比赛已结束', detail: '' };
    client.msgCenter.notify('cproto.ErrorAck', { id: mock.results[0]!.value, data: { ack } } as never);
    expect(client.views.has('tipWindow.prefab')).toBe(isTold);
  });

  test('and loses the line is led to the lobby when the next one knows nothing of him', () => {
    client.receive('cproto.GameBeginAck');
    client.receive('cproto.GameOverAck');
    start({ table_id: 0 });
    client.advance(100);
    playOn();
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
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
      // Named on the new line with table 0, the match is still between hands: `decide` keeps him
      // in Phase.Searching and opens the question. Without that word it goes to endHand, and he is
      // led away.
      name();
      const ask = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
      gameSystem.waitOn();
      const ack = { code: 2003, message: '金币不足', detail: '' };
      client.msgCenter.notify('cproto.ErrorAck', { id: ask.mock.results[0]!.value, data: { ack } } as never);
      expect([game.log.length > 0, client.views.has('keepSearching.prefab')]).toEqual([isLed, isAsked]);
      gameSystem.waitOn();
      expect(ask).toHaveBeenCalledTimes(1);
    },
  );

  test('and is without a line for longer than a hand may last is asked when he is back', () => {
    client.receive('cproto.ContinueAck');
    client.socket.drop();
    client.advance(60_000);
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    // A minute has used up the 30 seconds, so 30 000 less what he has waited is below zero and
    // onReturn takes RETURN_LIMIT instead. The question has to come between 4.9 and 5.1 seconds
    // after the return.
    client.advance(4900);
    expect(client.views.has('keepSearching.prefab')).toBe(false);
    client.advance(200);
    expect(client.views.has('keepSearching.prefab')).toBe(true);
  });

  test('has his seat where the hand begins before its table is named', () => {
    client.receive('cproto.ContinueAck');
    start({ table_id: 0 });
    client.advance(100);
    for (const name of ['EnterGameAck', 'GameBeginAck'] as const) client.receive(`cproto.${name}`);
    client.advance(20);
    breakLine();
    client.networkNewMgr.pauseHeartbeat();
    // He was let in and dealt to before this number came, so naming it now must not lead him in a
    // second time.
    start({ table_id: 5002 });
    client.advance(19_000);
    beat();
    expect(game.log).toEqual(['enter 701']);
  });

  test('and loses the line before the answer need not ask again, though his last result was lost, too', () => {
    client.socket.drop();
    client.goOnline();
    start({ table_id: 0 });
    expect(names()).toEqual(['ContinueReq']);
    client.receive('cproto.ContinueAck');
    start({ table_id: 5002 });
    client.advance(100);
    expect(game.log).toEqual(['enter 701']);
  });
});

test.each([
  ['报名没有回应，请重试', 4, () => gameSystem.SignupReq('island', 701, 'ddz-1')],
  ['房间没有回应，请重试', 4, () => matchSystem.CreateRoomReq('ddz', 'fdtable')],
  ['还在组桌，开局后自动进入', 29, signUp],
  ['牌桌没有回应，请重试', 4, start], // its code is still loading
])(
  'what was asked for on a line that is lost comes on the next one, or the player reads: %s',
  (text, patience, request) => {
    client.networkNewMgr.pauseHeartbeat();
    for (const isNamed of [true, false]) {
      request();
      client.socket.drop();
      // These waits outlast the line: 40 seconds without one exceed ANSWER_LIMIT and
      // QUESTION_LIMIT, and still the lobby stays covered and no toast comes.
      client.advance(40_000);
      breakLine();
      expect([isCovered(), toast()]).toEqual([true, undefined]);
      // Patience counts from the new line. For a coin table Phase.Promised is entered again,
      // reaches its question after 10 seconds and sets the remaining 20: at 29 the lobby is still
      // covered, and soon after 30 he reads the toast.
      client.advance(patience * 1000);
      expect(isCovered()).toBe(true);
      if (isNamed) start();
      client.advance(30_100);
      expect([game.log.splice(0), toast()]).toEqual(isNamed ? [['enter 701'], undefined] : [[], text]);
      client.msgCenter.notify('UIStateType_Open', { prefabName: 'tableScene.prefab' } as never);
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
  client.advance(2100);
  expect(isAsked()).toBe(true);
  // Here too the beginning of the title picks the case.
  if (deed.startsWith('gives')) signUps.giveUp();
  expect(names().includes('SignoutReq')).toBe(deed.startsWith('gives'));
  client.views.delete('toastView.prefab');
  act();
  expect(isCovered()).toBe(isCoveredThen);
  client.views.delete('toastView.prefab');
  // At the question after 10 seconds, askInLobby left 30 - 10 = 20. Whoever waits on uses them up
  // within this stretch and is turned back with the toast, while the others have no clock left
  // that could bring one.
  client.advance(30_100);
  expect([isAsked(), toast()]).toEqual([false, text]);
});
