/*
 * Plays the life of a connection on fake sockets and a clock that moves only when a test advances
 * it. A test opens the line, shakes hands, signs in, is refused or loses the line, then counts the
 * sockets made and looks at the windows shown. Setup builds a new client and makes the first
 * connection, so `client.sockets` begins with one entry. `client`, `unit` and `channelId` are
 * shared by the helpers and replaced before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ChannelID } from '../../core/channel/ChannelID';
import type { BaseGameSystem } from '../systems/BaseGameSystem';
import { testClient, typed } from '../testClient';

const UI_ConnetWait = 'connectWaitWindow.prefab';
const UI_ConnectFail = 'connectFailWindow.prefab';

let client: Awaited<ReturnType<typeof testClient>>;
let unit: Record<'login' | 'onConnectionLost' | 'onServerLoginSuccess', ReturnType<typeof vi.fn>>;
/**
 * The mocked channel reads this when it is asked, so a test may still change it after the setup,
 * but before the handshake leads to a login.
 */
let channelId: ChannelID;

beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  client = await testClient();
  client.scene.prefabName = 'ddzScene.prefab'; // where the first attempt doesn't wait
  channelId = ChannelID.WeChat;
  // Raises the count of login requests, by which a refusal can be told to concern a login. A test
  // below replaces this with an empty function, and refusals then have no effect on the line.
  const login = vi.fn(() => {
    client.accountSystem.loginRequest++;
  });
  unit = { login, onConnectionLost: vi.fn(), onServerLoginSuccess: vi.fn() };
  const channel = { getChannelID: () => channelId, getLogin: () => unit };
  vi.spyOn(client.sdkMgr, 'channel', 'get').mockReturnValue(channel as never);
  // All that listens is subscribed before `connect`, so that nothing from the first connection
  // goes unheard.
  client.msgQueue.init();
  client.errorSystem.subscribe();
  client.networkMgr.init();
  const { clockAt, waits } = await import('../systems/way/waits');
  (await import('../systems/way/way')).way.subscribe(waits, clockAt);
  client.networkNewMgr.connect();
});
// The spies lie on shared objects such as `console` and would otherwise reach into the next test.
afterEach(() => vi.restoreAllMocks());

/**
 * Looks up `client.socket` when it is called, since a reconnection puts another one in its place.
 */
const open = () => client.socket.open();
const shakeHands = () => {
  open();
  client.handshake();
};
/**
 * Goes straight to the message bus; no bytes pass through the socket.
 */
const loggedIn = (name = 'cproto.WxLoginAck') => client.msgCenter.notify(convertMsg2ViewMsg(name));
/**
 * With the default id 0 a refusal counts for a login that is under way. An id of another request,
 * such as 999 below, does not.
 */
const refuse = (code: number, id = 0, message = '') => {
  client.msgCenter.notify('cproto.ErrorAck', { id, data: { ack: { code, message, detail: '' } } } as never);
};

/** Lets every attempt fail and gives the time of each. */
function failAttempts(fail: () => void, ms: number): number[] {
  // Counted from this call, in steps of 10 ms, which is why the tests round before they compare.
  const times: number[] = [];
  // A connection that exists already isn't failed here: the caller does that first.
  let known = client.sockets.length;
  for (let time = 0; time <= ms; time += 10) {
    // A loop, since `fail` may itself bring about the next connection at once.
    while (client.sockets.length > known) {
      known++;
      times.push(time);
      fail();
    }
    client.advance(10);
  }
  return times;
}

// The first attempt comes at the drop, four more follow 1.5 s apart: at 1.5, 3, 4.5 and 6 s,
// divided by 1500 that is 1 to 4. The waiting window is there from the third on. Behind the
// failure window the pace is slower: three attempts in 20 s.
test('five attempts, then a window, and the attempts go on behind it', async () => {
  shakeHands();
  client.socket.drop();
  const waitShown: boolean[] = [];
  const fail = () => {
    waitShown.push(client.views.has(UI_ConnetWait));
    client.socket.drop();
  };
  client.advance(1);
  expect(client.sockets).toHaveLength(2);
  fail();
  expect(failAttempts(fail, 7000).map((time) => Math.round(time / 1500))).toEqual([1, 2, 3, 4]);
  expect(waitShown).toEqual([false, false, true, true, true]);
  expect([...client.views.keys()]).toEqual([UI_ConnectFail]);
  expect(client.views.get(UI_ConnectFail)!.tips).toBe('请检查手机网络');
  expect(failAttempts(fail, 20_000)).toHaveLength(3);

  const { length } = client.sockets;
  const data = client.views.get(UI_ConnectFail)!;
  // The button's function is called directly, so the window has to be taken away by hand as a
  // click would do.
  client.views.clear();
  (data.okBtnCallback as () => void)();
  expect(client.sockets).toHaveLength(length + 1);
  fail();
  failAttempts(fail, 7000);
  expect(client.views.has(UI_ConnectFail)).toBe(true);
  const { engine } = await import('../../engine/engine');
  engine.events.emit('online');
  // One attempt by the button, four on the timer, and one as soon as the network is back.
  expect(client.sockets).toHaveLength(length + 6);
  shakeHands();
  // The handshake alone doesn't end the wait: the waiting window takes the place of the failure
  // window until the login is accepted.
  expect([...client.views.keys()]).toEqual([UI_ConnetWait]);
  loggedIn();
  expect([...client.views.keys()]).toEqual([]);
});

// The numbers are seconds. Four are listed for five attempts, because the first is made at the
// drop, before the counting begins.
test.each([
  ['never opens', () => {}, [5, 14, 19, 23]], // the second has time for a slow line
  ['opens but never shakes hands', open, [10, 19, 29, 38]],
])('a server that %s gets five attempts too', (_, answer, expected) => {
  shakeHands();
  client.socket.drop();
  // Treats that first attempt like those which `failAttempts` sees later.
  answer();
  const times = failAttempts(answer, expected.at(-1)! * 1000 + 3500);
  expect(times.map((time) => Math.round(time / 1000))).toEqual(expected);
  expect(failAttempts(answer, 10_000)).toHaveLength(1);
  expect([...client.views.keys()]).toEqual([UI_ConnectFail]);
});

// The login succeeds each time, and still the pauses must grow. After four attempts about 1.5 s
// apart the gaps are roughly 3, 5, 10 and 20 s.
test('a server that lets the player in and drops him is left more and more in peace, until a line holds', () => {
  const fail = () => {
    shakeHands();
    loggedIn();
    client.socket.drop();
  };
  fail();
  fail(); // the first attempt comes at once
  const times = failAttempts(fail, 60_000);
  expect(times.map((time) => Math.round(time / 1000))).toEqual([2, 3, 5, 6, 9, 14, 24, 44]);
  expect(client.views.get(UI_ConnectFail)?.tips).toBe('与服务器的连接不稳定，正在重试'); // his phone has a network
  client.advance(20_000);
  shakeHands();
  loggedIn();
  expect([...client.views.keys()]).toEqual([]);
  // Passes the first heartbeat at 6 s, so that the message below counts as its answer. After 4 s
  // more the line has held, and the next loss is answered at once, without the long pauses.
  client.advance(6100);
  client.socket.onMessage(client.data({})); // to the heartbeat
  client.advance(4000);
  const { length } = client.sockets;
  client.socket.drop();
  expect(client.sockets).toHaveLength(length + 1);
});

// The two ends of the range: 1500 ms, less or more by half. The test looks 100 ms before the
// expected moment and 100 ms after it.
test.each([
  [0, 750],
  [1, 2250],
])('in the lobby a lost line is renewed a moment later; by chance %i after %i ms', (chance, ms) => {
  vi.mocked(Math.random).mockReturnValue(chance); // so that not all clients come at once
  client.scene.prefabName = 'hallScene.prefab';
  shakeHands();
  client.socket.drop();
  client.advance(ms - 100);
  expect(client.sockets).toHaveLength(1);
  client.advance(200);
  expect(client.sockets).toHaveLength(2);
});

// The columns after the answer are the logins that the channel itself makes then, and the token
// that is still stored. Code 1008 removes the token; another refusal or silence keeps it, though
// the channel's login follows in all three cases.
test.each([
  ['accepted', () => loggedIn('cproto.LoginAck'), 0, 't-1'],
  ['expired', () => refuse(1008), 1, ''],
  ['refused', () => refuse(2000), 1, 't-1'],
  ['not answered', () => client.advance(8020), 1, 't-1'],
])('a stored token is tried first: %s', (_, answer, logins, kept) => {
  const { accountSystem, clock } = client;
  const TokenLoginReq = vi.spyOn(accountSystem, 'TokenLoginReq');
  channelId = ChannelID.Oppo;
  clock.secrets.set('app_login_token', 't-1');
  shakeHands();
  expect(TokenLoginReq).toHaveBeenCalledWith('t-1');
  expect(unit.login).not.toHaveBeenCalled();

  // Holds the heartbeat, so that in the row without an answer it is the login's own limit of about
  // 8 s that ends the wait.
  client.networkNewMgr.pauseHeartbeat();
  answer();
  expect(unit.login).toHaveBeenCalledTimes(logins);
  // Either the token is accepted or the channel logs in, never both.
  expect(unit.onServerLoginSuccess).toHaveBeenCalledTimes(1 - logins);
  expect(accountSystem.getLoginToken()).toBe(kept);
  // The refused token is not shown to the player, as a login still follows. The same code after
  // that login does open the window.
  expect(client.views.has('tipWindow.prefab')).toBe(false);
  loggedIn();
  refuse(1008);
  expect(client.views.has('tipWindow.prefab')).toBe(true);
  expect(TokenLoginReq).toHaveBeenCalledOnce();

  // On a new connection the store is read anew: the changed token is the one that is tried.
  clock.secrets.set('app_login_token', 't-2');
  client.socket.drop();
  shakeHands();
  expect(TokenLoginReq).toHaveBeenLastCalledWith('t-2');
});

test.each([ChannelID.WeChat, ChannelID.Web])('channel %i never logs in by token', (id) => {
  channelId = id;
  client.clock.secrets.set('app_login_token', 't-1');
  shakeHands();
  expect(unit.login).toHaveBeenCalledOnce();
});

test.each(['cproto.LoginAck', 'cproto.RegisterAck'])('in the login scene all waits for %s', (name) => {
  const handler = vi.fn();
  client.scene.prefabName = 'loginScene.prefab';
  client.msgQueue.addMsgHandle('cproto.StartClientAck', handler);
  shakeHands();
  client.msgQueue.pushMsg({ data: { ack: typed('cproto.StartClientAck') } });
  // Counted after the handshake, so its own packets don't matter. The 7 s that follow span a
  // heartbeat interval of 6 s: a beat would show as one more packet.
  const sent = client.socket.sent.length;
  client.advance(7000);
  expect(client.socket.sent).toHaveLength(sent);
  expect(handler).not.toHaveBeenCalled();
  loggedIn(name);
  client.advance(6020);
  expect(client.socket.sent).toHaveLength(sent + 1);
  client.msgQueue.resumeMsg(1 << 20);
  client.advance(10);
  expect(handler).toHaveBeenCalledOnce();
});

// The last column says how often the game is left for the hall. It is left when the server names
// no table after the login; a table message that still waits in a held queue counts as named, and
// a replay needs no table.
test.each([
  ['lost', () => {}, false, 1],
  [
    'named before he is signed in, and the queue is held',
    () => {
      client.msgQueue.pauseMsg();
      client.msgQueue.pushMsg({ data: { ack: typed('cproto.StartClientAck') } });
    },
    false,
    0,
  ],
  ['a replay', () => {}, true, 0],
])('after a reconnection in a game the table is %s', (_, answer, isReplay, exits) => {
  client.scene.isGameScene = true;
  const game = { gameData: {}, isReplay, exitToHallFromGame: vi.fn() };
  client.gameSystemMgr.addGameSystemMap(1, game as unknown as BaseGameSystem);
  client.gameSystemMgr.setCurGameSystem(1);
  client.networkNewMgr.pauseHeartbeat();
  client.socket.drop();
  client.advance(20);
  shakeHands();
  client.advance(7000); // a platform may take its time to say who plays
  expect(game.exitToHallFromGame).not.toHaveBeenCalled();
  answer();
  loggedIn();
  // Time alone proves nothing after the login. The decision falls with `answered`, which shows
  // that the line is alive and the server had its chance to name a table.
  client.advance(5100);
  expect(game.exitToHallFromGame).not.toHaveBeenCalled(); // the line may have died unseen
  client.msgCenter.notify('answered');
  expect(game.exitToHallFromGame).toHaveBeenCalledTimes(exits);
});

// The numbers are places in `names`: a whole history 0 1 2, a table start 3, then 0 0 1 without an
// end. The start that is pushed after the drop goes with the unfinished history, so the handlers
// see the first four messages and no more.
test('half a history is dropped with the connection, and the table that it has named; a whole one stays', () => {
  const handled: string[] = [];
  const names = ['cproto.HisBeginAck', 'pb.A', 'cproto.HisEndAck', 'cproto.StartClientAck'] as const;
  for (const name of names) client.msgQueue.addMsgHandle(name, () => handled.push(name));
  const push = (...which: number[]) => {
    for (const i of which) client.msgQueue.pushMsg({ data: { ack: typed(names[i]!) } });
  };
  shakeHands();
  push(0, 1, 2, 3, 0, 0, 1);
  client.socket.drop();
  push(3);
  client.advance(50);
  expect(handled).toEqual([names[0], names[1], names[2], names[3]]);
});

test('no reconnection after a kick, nor in the background, nor before there was a line', async () => {
  const { engine } = await import('../../engine/engine');
  client.networkNewMgr.close();
  engine.events.emit('show');
  expect(client.sockets).toHaveLength(1);
  client.networkNewMgr.connect();
  // Forgets the socket of the setup, so that the counts below begin with one again.
  client.sockets.shift();
  shakeHands();
  unit.onConnectionLost.mockClear();
  engine.events.emit('hide');
  client.socket.drop();
  client.advance(5000);
  expect(client.sockets).toHaveLength(1);
  engine.events.emit('show');
  expect(client.sockets).toHaveLength(2);
  expect(unit.onConnectionLost).toHaveBeenCalled(); // it signs in anew

  shakeHands();
  // Cleared, so that the last check speaks of the time after the kick alone.
  unit.onConnectionLost.mockClear();
  client.msgCenter.notify('kick', '');
  client.networkNewMgr.handleClose();
  engine.events.emit('show');
  client.advance(5000);
  expect(client.sockets).toHaveLength(2);
  expect(unit.onConnectionLost).not.toHaveBeenCalled();
  // After a kick neither the closing line nor the return to the foreground connects; this call
  // does.
  client.networkMgr.resumeAfterNavigateKick();
  expect(client.sockets).toHaveLength(3);
});

// The first refusal costs one connection, the second opens the window and connects nothing. With
// the login after the button that makes three logins on three lines.
test('a refused login is tried once more on a new connection, then the player decides', () => {
  shakeHands();
  client.msgCenter.notify('reLoginMsg');
  expect(client.sockets).toHaveLength(2);
  shakeHands();
  client.msgCenter.notify('forceReLogin');
  expect(client.sockets).toHaveLength(2);
  expect(client.views.get(UI_ConnectFail)?.tips).toBe('登录已失效，请重新登录');
  const ok = client.views.get(UI_ConnectFail)!.okBtnCallback as () => void;
  client.views.clear();
  ok();
  shakeHands();
  expect(unit.login).toHaveBeenCalledTimes(3);
});

// The accepted login at the end of a round must wipe out the refusal before it. Otherwise the
// refusal in the second round would count as the second in a row and open the window.
test('a login that is refused after another one was accepted is tried once more, too', () => {
  for (let time = 0; time < 2; time++) {
    shakeHands();
    client.msgCenter.notify('reLoginMsg');
    expect(client.views.has(UI_ConnectFail)).toBe(false);
    shakeHands();
    loggedIn();
    client.socket.drop();
    client.advance(10);
  }
});

test('a service that refuses who is signed in costs him nothing, and is asked once more', async () => {
  const { askAtLogin, onLogin } = await import('../systems/onLogin');
  const [ask, lose] = [vi.fn(), vi.fn()];
  askAtLogin({}, ask);
  // A repeated login notice must run `ask` again but not this callback, hence two calls against
  // one at the end.
  onLogin({}, lose); // what he has asked for meanwhile isn't lost
  shakeHands();
  loggedIn();
  for (const _ of [1, 2]) {
    refuse(1000);
    client.advance(1000);
    refuse(401, 0, 'unauthorized');
    client.msgCenter.notify('cproto.BackpackAck');
    // Longer than the 1.5 s after which `Doubt` repeats the login notice. It does so once a line,
    // so the second round adds no call.
    client.advance(1600);
  }
  client.socket.onMessage(client.data({})); // to the heartbeat
  client.advance(4000);
  expect([client.sockets.length, [...client.views.keys()]]).toEqual([1, ['toastView.prefab']]);
  expect([ask.mock.calls.length, lose.mock.calls.length]).toEqual([2, 1]);
});

// The first 4 s are the time that `Doubt` gives an unanswered question at the beginning. The gaps
// after it are about 10, 12, 16 and 18 s.
test('who is signed in and forgotten signs in anew, after longer and longer pauses', () => {
  const fail = () => {
    shakeHands();
    loggedIn();
    refuse(1000);
  };
  fail();
  const times = failAttempts(fail, 60_000);
  expect(times.map((time) => Math.round(time / 1000))).toEqual([4, 14, 26, 42, 60]);
});

// Eight connections are refused: two by hand and six on the timer. WeChat uses its own login on
// all eight; Oppo tries the token on all eight, but its own login on the first two alone.
test.each([
  // channel, its own logins, and those by token
  [ChannelID.WeChat, 8, 0],
  [ChannelID.Oppo, 2, 8],
])(
  'on channel %i a server that lets nobody in says so once, and is asked until it does',
  (id, own, byToken) => {
    channelId = id;
    client.clock.secrets.set('app_login_token', 't-1');
    const TokenLoginReq = vi.spyOn(client.accountSystem, 'TokenLoginReq');
    const fail = () => {
      shakeHands();
      for (let i = 0; i < 2; i++) refuse(2001, 0, '服务器维护中'); // the token, then the channel's login
    };
    fail();
    fail(); // at once
    expect(client.views.get(UI_ConnectFail)?.tips).toBe('服务器维护中');
    // Taken away so that the exact list of windows below proves that the message isn't shown
    // again.
    client.views.delete('tipWindow.prefab');
    const times = failAttempts(fail, 22_000);
    expect(times.map((time) => Math.round(time / 1000))).toEqual([2, 3, 5, 6, 9, 14]);
    expect([...client.views.keys()]).toEqual([UI_ConnectFail]);
    expect([unit.login.mock.calls.length, TokenLoginReq.mock.calls.length]).toEqual([own, byToken]);
    client.advance(3000);
    shakeHands();
    loggedIn();
    expect([...client.views.keys()]).toEqual([]);
  },
);

// Without a stored token the app can't sign in unasked. After the second refusal there is no
// attempt for a whole minute, and the button leads to the login scene instead of a new connection.
test('an app that has forgotten its player leaves it to him to sign in', () => {
  channelId = ChannelID.Oppo;
  for (let i = 0; i < 2; i++) {
    shakeHands();
    refuse(2001);
  }
  const { length } = client.sockets;
  client.advance(60_000);
  (client.views.get(UI_ConnectFail)!.okBtnCallback as () => void)();
  expect(client.views.has('loginScene.prefab')).toBe(true);
  client.advance(10_000);
  expect(client.sockets).toHaveLength(length); // that connects by itself
});

test.each([
  ['refused with whatever code', ChannelID.WeChat, () => refuse(2001)],
  ['not answered in an app', ChannelID.Oppo, () => client.advance(8020)],
])('away from the login scene a login that is %s ends in the same way', (_, id, end) => {
  channelId = id;
  client.networkNewMgr.pauseHeartbeat();
  // The count is 2 after both rounds: the first failed login makes the second connection, the next
  // one makes none and opens the window.
  for (const connections of [2, 2]) {
    shakeHands();
    const { length } = client.sockets;
    // Belongs to no login, so it must leave the line alone.
    refuse(2001, 999); // another request
    expect(client.sockets).toHaveLength(length);
    end();
    expect(client.networkMgr.isSignedIn).toBe(false);
    expect(client.sockets).toHaveLength(connections);
  }
  expect(client.views.get(UI_ConnectFail)?.tips).toBe('登录已失效，请重新登录');
});

// Silence isn't refusal: the player is never asked, but each try takes longer. The gaps are about
// 8, 10, 17, 26 and 33 s, and with the first handshake that makes six logins.
test('a login that nobody answers is tried for as long as it takes, as a line that never opens is', () => {
  client.networkNewMgr.pauseHeartbeat();
  shakeHands();
  const waits: boolean[] = [];
  const times = failAttempts(() => {
    shakeHands();
    waits.push(client.views.has(UI_ConnetWait));
  }, 100_000);
  expect(times.map((time) => Math.round(time / 1000))).toEqual([8, 18, 35, 61, 94]);
  expect(waits).toEqual(waits.map(() => true));
  expect(unit.login).toHaveBeenCalledTimes(6);
  loggedIn();
  expect([...client.views.keys()]).toEqual([]);
  // The accepted login has to end the running time limit, or another connection would follow.
  client.advance(5000);
  expect(client.sockets).toHaveLength(6);
});

test('what is refused before the platform has said who plays is no refused login', () => {
  // The platform hasn't answered yet: no login request is counted, so refusals with or without a
  // request id cost neither the line nor a window.
  unit.login.mockImplementation(() => {});
  shakeHands();
  for (const request of [0, 7]) refuse(1000, request);
  expect(client.sockets).toHaveLength(1);
  expect([...client.views.keys()]).toEqual([]);
});

// The line opens but is never signed in, so the check for a missing table must not begin. Leaving
// the game here would take the failure window along.
test('the failure window is not taken away by a table start that never comes', () => {
  client.scene.isGameScene = true;
  const game = { exitToHallFromGame: vi.fn() };
  client.gameSystemMgr.addGameSystemMap(1, game as unknown as BaseGameSystem);
  client.gameSystemMgr.setCurGameSystem(1);
  open();
  client.socket.drop();
  failAttempts(() => client.socket.drop(), 20_000);
  expect(client.views.has(UI_ConnectFail)).toBe(true);
  expect(game.exitToHallFromGame).not.toHaveBeenCalled();
});

// Elsewhere `reLoginMsg` leads to a new connection; here the count stays at one. `undefined` means
// that no toast is open at all.
test.each([
  [ChannelID.Web, '登录失败，请重试'],
  [ChannelID.Official, undefined],
])('in the login scene of channel %i a refused login stays there', (id, toast) => {
  channelId = id;
  client.scene.prefabName = 'loginScene.prefab';
  shakeHands();
  client.msgCenter.notify('reLoginMsg');
  expect(client.sockets).toHaveLength(1);
  expect(client.views.get('toastView.prefab')?.tips).toBe(toast);
});
