/*
 * Plays the server and the clock against the client, to check when a player who has paid for a
 * hand gets his fee back with a SignoutReq. A test signs him up or seats him, feeds in answers,
 * refusals or a broken line, and advances time past the limits of his waits. The outcome is then
 * read from the names and order of the sent requests, the log of tables entered and left, the
 * cover over the lobby, and the toast. The order of steps matters: leaving before a hand begins
 * gives the fee back, leaving after it does not.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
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

/** He has paid for a hand, and stands at its table, which has yet to let him in. */
const askForFirstSeat = () => {
  signUp();
  start();
  client.advance(100);
  // The scene is set by hand before reqEnterMatch, the call that a table's scene makes as it
  // opens. Tests that take him back to the lobby have to set it to false again.
  client.scene.isGameScene = true;
  gameSystem.reqEnterMatch();
};

test('no second sign-up while one is unanswered or its table is on the way', () => {
  const signUp = () => gameSystem.SignupReq('island', 701, 'ddz-1');
  client.networkNewMgr.pauseHeartbeat();
  const count = () => requests().filter(([, name]) => name === 'SignupReq').length;
  client.socket.drop();
  signUp();
  expect(isCovered()).toBe(false); // nobody has heard him
  client.goOnline();
  client.networkNewMgr.pauseHeartbeat();
  signUp();
  signUp();
  // A 2003 with the right request would end his wait, as it does in the loop below. Here only the
  // id 999 tells that the answer isn't his.
  const ack = { code: 2003, message: '', detail: '' };
  client.msgCenter.notify('cproto.ErrorAck', { id: 999, data: { ack } } as never); // to another request
  signUp();
  client.receive('cproto.SignupAck');
  signUp();
  start();
  client.advance(200);
  signUp();
  // Six calls, the first of them offline, have led to one request. The cover outlasts both the
  // answer and the naming of the table, and goes only when the table's scene opens.
  expect([count(), isCovered()]).toEqual([1, true]);
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'tableScene.prefab' } as never);
  expect(isCovered()).toBe(false);

  // A wait ends by a refusal, by 8.1 seconds without an answer, or by a promise after which no
  // table is named. If one of them failed to end it, the next round's sign-up would be swallowed
  // and the count would stay behind.
  for (const end of [
    () => client.receive('cproto.ErrorAck', { code: 2003 }),
    () => client.advance(8100),
    () => {
      client.receive('cproto.SignupAck');
      // The answer begins a longer wait of its own: after 29,000 ms the lobby is still covered,
      // after 29,000 + 1100 = 30,100 ms it is free.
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
  const { userinfo } = await import('../../records/UserInfo');
  const { isClaimed } = await import('../errorHandlers');
  const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
  // Calls and results share an index, so mock.results[i] holds the id given to the request in
  // mock.calls[i]. The list is built anew at each call, because later steps add to it.
  const signOuts = () =>
    mock.calls.flatMap(([, { req, matchid }], i) =>
      String(req?.['@type']).endsWith('SignoutReq')
        ? [{ matchid, id: mock.results[i]!.value as number }]
        : [],
    );
  // For '701 901 702 703' the tournament leaves 701 alone, 702 gives back 701, and 703 gives back
  // 702. The sign-outs then read '701 702', and 901 is kept.
  for (const step of steps.split(' ')) {
    client.networkNewMgr.pauseHeartbeat();
    // Both steps seat him and take him out again, and GameBeginAck alone makes the difference:
    // with it the fee for 701 is spent, and 702 finds nothing to give back.
    if (step === 'seat' || step === 'hand') {
      start();
      client.advance(200);
      if (step === 'hand') client.receive('cproto.GameBeginAck');
      client.advance(20);
      game.exitToHallFromGame();
    } else if (step === 'sought') {
      start({ table_id: 0 });
    } else if (step === 'called') {
      // The server names the tournament's table unasked, so this message alone has to bring about
      // the sign-out of 701.
      start({ match_type: 'schedule', match_id: 901 });
    } else if (step === 'given') {
      // The answer carries no request id and still has to count for this sign-out. Otherwise 702
      // would sign him out of 701 a second time.
      signUps.giveUp();
      client.receive('cproto.SignoutAck');
    } else if (step === 'friend') {
      // A fee belongs to the user who paid it: once the id has changed, 702 must not send a
      // sign-out for 701.
      userinfo.userId = 10002;
      breakLine();
    } else {
      // This compares strings: '701' sorts before '9' and '901' after it, which tells coin tables
      // from tournaments. parseInt stops at the mark, so '702?' still means 702.
      gameSystem.SignupReq(step < '9' ? 'island' : 'schedule', Number.parseInt(step, 10), 'ddz-1');
      if (step.endsWith('?')) client.receive('cproto.ErrorAck', { code: 2003 });
      else if (!step.endsWith('!')) client.receive('cproto.SignupAck');
      if (step.endsWith('*')) client.receive('cproto.SignoutAck');
      if (step.endsWith('-')) gameSystem.SignoutReq('schedule', 901, 'ddz-1');
      // The server agrees to the last one, which is no news of the match that he waits for now.
      const { id } = signOuts().at(-1) ?? {};
      if (id) client.msgCenter.notify('cproto.SignoutAck', { id, data: { ack: {} } } as never);
      // This outlasts the wait for a table's name, so the next step's sign-up isn't swallowed as a
      // second one.
      client.advance(30_100);
    }
  }
  const out = signOuts();
  expect(out.map(({ matchid }) => matchid).join(' ')).toBe(expected);
  // A server that has forgotten his table refuses: that is no news.
  const refusal = { id: out.at(-1)?.id ?? 0, data: { ack: { code: 2003, message: '未报名', detail: '' } } };
  // Where no sign-out was sent the id falls back to 0, and nobody may claim the refusal.
  expect(isClaimed(refusal as never)).toBe(expected !== '');
});

test.each([
  ['is still to be agreed to', () => {}, ['SignoutReq', 'ExitMatchReq']],
  ['lacks opponents', () => client.receive('cproto.ContinueAck'), ['SignoutReq', 'ExitMatchReq']],
  ['has no table yet', () => start({ table_id: 0 }), ['SignoutReq', 'ExitMatchReq']],
  ['is dealt', () => client.receive('cproto.GameBeginAck'), ['ExitMatchReq']],
])('who gives up another hand at his coin table, which %s', (_, answer, sent) => {
  sitDown();
  // One hand is played to its end, so the only fee in question is the one for the next hand.
  for (const name of ['GameBeginAck', 'GameOverAck'] as const) client.receive(`cproto.${name}`);
  client.advance(20);
  gameSystem.reqContinueGame(701, 'ddz-1');
  answer();
  client.advance(20);
  game.exitToHallFromGame();
  expect(names()).toEqual(['ContinueReq', ...sent]);
});

test.each([
  ['lets him in', () => {}, keep],
  ['is named on a new line', () => [keep(), breakLine()], start],
])('whose first table %s only when he is back in the lobby plays what he has paid for', (_, act, answer) => {
  askForFirstSeat();
  act();
  client.networkNewMgr.pauseHeartbeat();
  // Just past the 10,000 ms that newTable grants a silent table. The heartbeat that follows shows
  // that the line is alive, so it is the table that is given up.
  client.advance(10_100);
  beat();
  client.scene.isGameScene = false;
  answer();
  client.advance(100);
  expect(game.log).toEqual(['enter 701', 'leave false false', 'enter 701']);
  expect(names()).not.toContain('SignoutReq');
});

test.each([
  ['signs up again', () => gameSystem.SignupReq('island', 701, 'ddz-1'), 'SignupReq'],
  ['signs up on another line', () => gameSystem.SignupReq('island', 701, 'ddz-1'), 'SignupReq'],
  ['looks for a friend room', () => matchSystem.reqQueryTableinfo(123456), 'FDTableMatchReq'],
  ['makes a friend room', () => matchSystem.CreateRoomReq('ddz', 'fdtable'), 'TouneyListReq'],
])('whose first table stays silent gets his fee back when he %s', async (deed, act, request) => {
  const { fetchTable } = await import('../gameEntry');
  askForFirstSeat();
  client.networkNewMgr.pauseHeartbeat();
  client.advance(10_100);
  beat();
  client.scene.isGameScene = false;
  // The wording of the titles steers the test: an ending in 'line' breaks the connection, and a
  // beginning with 'signs' sends the sign-up through fetchTable, as its callback. Rewording a
  // title changes what is run.
  if (deed.endsWith('line')) breakLine();
  if (deed.startsWith('signs')) fetchTable('ddz', act);
  else act();
  client.advance(100);
  expect(names().slice(-2)).toEqual(['SignoutReq', request]);
});

test.each([
  ['refuses him', refuse],
  ['sends him out', () => client.receive('cproto.GameExitAck', { uid: '10001' })],
])('whose first table %s gets his fee back', async (_, answer) => {
  const { userinfo } = await import('../../records/UserInfo');
  userinfo.userId = '10001';
  askForFirstSeat();
  answer();
  // Just past newTable's 5000 ms for a table that refuses, which a refusal sets as the new limit.
  client.advance(5100);
  beat();
  expect([game.log.at(-1), names().at(-1)]).toEqual(['leave false false', 'SignoutReq']);
});

test('who is refused another hand has nothing to give back', () => {
  sitDown();
  const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
  gameSystem.reqContinueGame(701, 'ddz-1');
  const ack = { code: 2013, message: '牌桌已经解散', detail: '' };
  // The spy was set after sitDown, so its first result is the id of the ContinueReq, and the
  // refusal answers exactly that.
  client.msgCenter.notify('cproto.ErrorAck', { id: mock.results[0]!.value, data: { ack } } as never);
  game.exitToHallFromGame();
  expect(names()).toEqual(['ContinueReq', 'ExitMatchReq']);
});

describe('a wheel match', () => {
  const wheel = { match_type: 'wheel' };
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
    // The empty log shows that he has neither left the table nor entered it anew, and the view
    // hears of the rest exactly once.
    expect([game.log, heard.length]).toEqual([[], 1]);
  });

  test('has a next hand for who signs up again: he waits for its table, and may give up', () => {
    client.networkNewMgr.pauseHeartbeat();
    gameSystem.SignupReq('wheel', 701, 'ddz-1');
    client.receive('cproto.SignupAck');
    start({ ...wheel, table_id: 0 });
    client.advance(100);
    gameSystem.reqEnterMatch(); // the table's scene opens anew
    client.advance(30_100);
    expect(client.views.has('keepSearching.prefab')).toBe(true);
    gameSystem.reqExitMatch();
    expect(names().slice(-2)).toEqual(['SignoutReq', 'ExitMatchReq']);
    // The server names table 5002 although he has asked to leave. He is led there all the same,
    // which makes the second 'enter 701' (the log gives the match, not the table), and the
    // question whether he waits on closes.
    start({ ...wheel, table_id: 5002 });
    client.advance(100);
    expect([game.log, client.views.has('keepSearching.prefab')]).toEqual([['enter 701', 'enter 701'], false]);
  });

  test('that may have forgotten him on a lost line is asked when he waits on, and only then', () => {
    gameSystem.SignupReq('wheel', 701, 'ddz-1');
    client.receive('cproto.SignupAck');
    breakLine();
    start({ ...wheel, table_id: 0 });
    // Two rounds, because the first answer has to settle the doubt: the second waitOn must send
    // nothing more.
    for (const _ of [1, 2]) {
      gameSystem.waitOn();
      client.receive('cproto.SignupAck');
    }
    expect(names()).toEqual(['SignupReq']);
  });

  test('that still has him refuses to sign him up twice, and he waits on at his table', () => {
    gameSystem.SignupReq('wheel', 701, 'ddz-1');
    client.receive('cproto.SignupAck');
    breakLine();
    const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
    gameSystem.waitOn();
    const ack = { code: 2003, message: '已报名', detail: '' };
    client.msgCenter.notify('cproto.ErrorAck', { id: mock.results[0]!.value, data: { ack } } as never);
    expect([game.log, client.views.has('keepSearching.prefab')]).toEqual([[], true]);
  });

  test('gives back what he has paid for another hand when he is called away from it', () => {
    gameSystem.SignupReq('wheel', 701, 'ddz-1');
    client.receive('cproto.SignupAck');
    // Called with these arguments it sends the sign-out but no ExitMatchReq, unlike the plain call
    // in the next test.
    game.exitToHallFromGame(false, undefined, false);
    expect(names()).toEqual(['SignupReq', 'SignoutReq']);
  });

  test('gives back the fee for a next hand that nobody else plays', () => {
    gameSystem.SignupReq('wheel', 701, 'ddz-1');
    client.receive('cproto.SignupAck');
    game.exitToHallFromGame();
    expect(names()).toEqual(['SignupReq', 'SignoutReq', 'ExitMatchReq']);
  });
});

test('who leaves the first table of a wheel match before its hand gets his fee back', () => {
  gameSystem.SignupReq('wheel', 701, 'ddz-1');
  start({ match_type: 'wheel' });
  client.advance(100);
  game.exitToHallFromGame();
  expect(names()).toEqual(['SignupReq', 'SignoutReq', 'ExitMatchReq']);
});

test('who has missed the end of his hand has nothing to give back', () => {
  sitDown();
  client.receive('cproto.GameBeginAck');
  breakLine();
  // He never hears GameOverAck, and table 0 looks as if opponents were still sought. The
  // GameBeginAck from before the break has to be remembered, or a fee already played for would be
  // claimed back.
  start({ table_id: 0 });
  keep();
  client.receive('cproto.RestAck');
  client.advance(20);
  game.exitToHallFromGame();
  expect(names()).toEqual(['EnterGameReq', 'ExitMatchReq']);
});

test('whose program begins anew between two rounds stays signed up as he leaves', () => {
  // No sign-up was made in this run, so the match type has to decide: a tournament without a table
  // is between rounds and is kept, while the coin match in the next test is signed out of.
  start({ match_type: 'schedule', table_id: 0 });
  client.advance(100);
  game.exitToHallFromGame();
  expect(names()).toEqual(['ExitMatchReq']);
});

test('whose program begins anew while his opponents are sought gets his fee back as he leaves', () => {
  client.errorSystem.subscribe();
  start({ table_id: 0 });
  client.advance(100);
  game.exitToHallFromGame();
  refuse(); // he only rested there, and some answers name no request
  expect([names(), client.views.has('tipWindow.prefab')]).toEqual([['SignoutReq', 'ExitMatchReq'], false]);
  // The first refusal was taken for the answer to the sign-out. This one counts for the exit, so
  // askBack asks for his seat again.
  refuse(); // to leave: his next hand has begun
  expect(names().at(-1)).toBe('EnterGameReq');
});

test.each([
  ['whom a tournament takes', () => start({ match_type: 'schedule', match_id: 901 })],
  ['who takes another one', () => gameSystem.SignupReq('island', 702, 'ddz-1')],
])('%s reads that his coin table is given up, not that he has left the match', (_, leave) => {
  gameSystem.SignupReq('island', 701, 'ddz-1');
  client.receive('cproto.SignupAck');
  client.networkNewMgr.pauseHeartbeat();
  client.advance(31_000); // he is in the lobby, and may still be led to it
  // Set only now, so that the first result is the id of the sign-out, which goes out before
  // anything else that leave() sends.
  const ask = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
  leave();
  const id = ask.mock.results[0]!.value;
  client.msgCenter.notify('cproto.SignoutAck', { id, data: { ack: {} } } as never);
  expect(toast()).toBe('已取消之前的组桌');
});

test.each([
  ['the line takes his request: it is sent again', breakLine, undefined],
  ['nobody answers: he is free after all', () => {}, '取消报名没有回应，若已开局将自动进入'],
])('who gives up a coin table, and %s', (_, act, text) => {
  client.networkNewMgr.pauseHeartbeat();
  signUp();
  signUps.giveUp();
  act();
  expect([isCovered(), names().at(-1)]).toEqual([true, 'SignoutReq']);
  if (!text) client.receive('cproto.SignoutAck');
  // Clears what has been shown so far, so that the check below sees only a toast from the next
  // 8100 ms.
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
  client.receive('cproto.MySignupAck', { entries: [{ match_id }] });
  // A list with 905 frees him at once. One with only 906 proves nothing, so he stays covered until
  // the 8100 ms below have run out.
  expect(isCovered()).toBe(text !== undefined);
  client.advance(8100);
  expect(toast()).toBe(text);
});
