/*
 * Checks what the player is shown and which events are posted when the server refuses something or
 * kicks him. Errors come in as ErrorAck messages, kicks as encoded packets through the socket. The
 * outcome is read from the tip window, from the events heard and from the number of sockets
 * opened, where a second one means a new connection. Time moves only through `advance`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { encode, PacketType } from '../codec/Packet';
import { encodeText } from '../codec/text';
import { testClient } from '../testClient';

const tip = 'tipWindow.prefab';
/**
 * All four are listened to in every row, so an event that shouldn't come fails the case as well.
 */
const events = ['reLoginMsg', 'forceReLogin', 'player_balance_high_msg', 'insufficient_balance_msg'];

let client: Awaited<ReturnType<typeof testClient>>;
let engine: typeof import('../../engine/engine')['engine'];

beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  client = await testClient();
  ({ engine } = await import('../../engine/engine'));
  const { matchSystem } = await import('./MatchSystem');
  matchSystem.subscribe();
  client.errorSystem.subscribe();
  client.networkMgr.init();
  client.goOnline();
});

const refuse = (code: number, message = '', detail = '') =>
  client.receive('cproto.ErrorAck', { code, message, detail });
/**
 * Does nothing if no window is open, so rows without a tip can press it too.
 */
const pressOk = () => (client.views.get(tip)?.okBtnCallback as (() => void) | undefined)?.();

// The login words are matched by case and by place. In the last row the capital S hides the word
// session, and login counts in the message but not in the detail, so it stays an ordinary error.
test.each([
  // code, message, detail; what is posted at once and after the OK
  [1000, '', '', ['reLoginMsg'], [], null],
  [2003, '钱不够', '', [], ['insufficient_balance_msg'], '钱不够\n'],
  [2019, '太多', 'x', [], ['player_balance_high_msg'], '太多\nx'],
  [7, '', '', [], [], '操作未成功，请重试'],
  [7, 'session lost', 'x', ['forceReLogin'], [], '登录已失效，正在重新登录...\nsession lost\nx'],
  [7, '', '未授权', ['forceReLogin'], [], '登录已失效，正在重新登录...\n\n未授权'],
  [7, 'Session lost', 'login', [], [], 'Session lost\nlogin'],
])('error %i "%s" "%s"', (code, message, detail, atOnce, afterOk, tips) => {
  const heard = client.hear(...events);
  refuse(code, message, detail);
  expect(heard).toEqual(atOnce.map((name) => [name]));
  expect(client.views.get(tip)?.tips ?? null).toBe(tips);
  // Emptied so that the second check sees only what the OK has set off.
  heard.length = 0;
  pressOk();
  expect(heard).toEqual(afterOk.map((name) => [name]));
});

test('logins that came too often are repeated a second later', () => {
  const heard = client.hear('reLoginMsg');
  refuse(1006);
  client.advance(990);
  expect(heard).toEqual([]);
  client.advance(20);
  expect(heard).toHaveLength(1);
});

// Handlers are asked in the order of registration until one returns true. One that throws counts
// as not having dealt with the error, so broken doesn't keep taker from its turn, and late is
// never reached.
test('an error belongs to the first handler that takes it', async () => {
  const { ANY_ERROR } = await import('./errorHandlers');
  const { errorSystem } = client;
  const asked: string[] = [];
  const handler = (name: string, answer: () => boolean) => () => {
    asked.push(name);
    return answer();
  };
  const broken = handler('broken', () => {
    throw new Error('gone');
  });
  const taker = handler('taker', () => true);
  for (const each of [broken, handler('other', () => false), taker, handler('late', () => true)])
    errorSystem.registerErrorHandler(2002, each);
  // Who knows the request is asked before who knows the code.
  const ofRequest = handler('of the request', () => false);
  // Registered last but asked first, because the handlers under `ANY_ERROR` go before those of the
  // code.
  errorSystem.registerErrorHandler(ANY_ERROR, ofRequest);
  refuse(2002, 'full', 'x');
  expect(asked.splice(0, 1)).toEqual(['of the request']);
  errorSystem.unregisterErrorHandler(ANY_ERROR, ofRequest);
  expect(asked).toEqual(['broken', 'other', 'taker']);
  expect(client.views.has(tip)).toBe(false);

  errorSystem.unregisterErrorHandler(2002, taker);
  refuse(2002);
  // The first three entries are from the round before. With taker gone, the error gets as far as
  // late.
  expect(asked.slice(3)).toEqual(['broken', 'other', 'late']);
  // Without a handler the whole code is cleared: nobody is asked, the count stays at 6, and the
  // error reaches the player.
  errorSystem.unregisterErrorHandler(2002);
  refuse(2002);
  expect(asked).toHaveLength(6);
  expect(client.views.has(tip)).toBe(true);
});

test('that a list of the lobby is refused is news once: until it comes, or a window opens that may need it', async () => {
  const { ask } = await import('./requests');
  // Sends a request and refuses it by its id, which is how the error is traced to a list. The
  // windows are cleared first, so an earlier tip can't count.
  const isTold = (name = 'cproto.ActsListReq') => {
    client.views.clear();
    const ack = { code: 7, message: '系统繁忙', detail: '' };
    client.msgCenter.notify('cproto.ErrorAck', { id: ask('r', name), data: { ack } } as never);
    return client.views.has(tip);
  };
  // The memory is kept per list: the refused tourney list is news although the other list has just
  // been silenced.
  expect([isTold(), isTold(), isTold('cproto.TouneyListReq'), isTold()]).toEqual([true, false, true, false]);
  client.receive('cproto.ActsListAck');
  expect([isTold(), isTold()]).toEqual([true, false]);
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'matchview.prefab' } as never);
  expect([isTold(), isTold()]).toEqual([true, false]);
  // A purchase isn't a list of the lobby, so each refusal is told.
  expect([isTold('cproto.PurchaseReq'), isTold('cproto.PurchaseReq')]).toEqual([true, true]);
});

const kick = (reason = 'elsewhere') => client.socket.onMessage(encode(PacketType.Kick, encodeText(reason)));

test('a kick waits for the player, whatever opens', () => {
  kick();
  // The tip is put off by two frames, so time has to pass before it can be seen.
  client.advance(30);
  expect(client.views.get(tip)?.tips).toBe('您的账号已经在别处登录，请重新登录');

  client.views.clear(); // as a tournament's result does it, or a table that was just opening
  client.msgCenter.notify('UIStateType_Open', { prefabName: 'tournamentResult.prefab' } as never);
  client.advance(10_000);
  expect(client.sockets).toHaveLength(1);
  // The window was cleared above, so this works only if the tip has come back. Until the OK, ten
  // seconds pass without a new connection.
  pressOk();
  expect(client.sockets).toHaveLength(2);
});

// A reason written in Chinese is shown as it is. An empty one and relogin mean a login elsewhere,
// and other words get the general text.
test.each([
  ['您的账号因违规被封禁', '您的账号因违规被封禁'],
  ['relogin', '您的账号已经在别处登录，请重新登录'],
  ['', '您的账号已经在别处登录，请重新登录'],
  ['blocked', '服务器已断开您的连接，请重新登录'], // why, the next login tells him
])('who is kicked with "%s" reads "%s"', (reason, tips) => {
  kick(reason);
  client.advance(30);
  expect(client.views.get(tip)?.tips).toBe(tips);
});

/** To another program. */
function jump(): void {
  // The same object is returned at each read, so a change to `isJumpGame` lasts.
  vi.spyOn(client.sdkMgr, 'channel', 'get').mockReturnValue({
    isJumpGame: true,
    getLogin: () => ({ login() {} }),
    getChannelID: () => 2,
  } as never);
  client.errorSystem.isNavigate = true;
}

// In the foreground the new connection opens at once, in the background not before the program is
// shown again. After the handshake `isNavigate` is already over in the second case, but lasts up
// to five seconds more in the first.
test.each([
  ['in the foreground', false],
  ['in the background', true],
])('after a jump to another program a kick %s heals by itself', (_, isHidden) => {
  jump();
  if (isHidden) engine.events.emit('hide');
  kick();
  client.advance(30);
  expect(client.sockets).toHaveLength(isHidden ? 1 : 2);
  if (isHidden) engine.events.emit('show');
  expect(client.sockets).toHaveLength(2);
  client.socket.open();
  client.handshake();
  expect(client.errorSystem.isNavigate).toBe(!isHidden);
  client.advance(5000);
  expect(client.errorSystem.isNavigate).toBe(false);
  expect(client.views.has(tip)).toBe(false);
});

test('a kick that comes long after the return from another program is told', () => {
  jump();
  engine.events.emit('hide');
  // A minute in the background doesn't use up the grace period. It ends within 5010 ms of being
  // back online, and the kick after that is told as usual.
  client.advance(60_000);
  expect(client.errorSystem.isNavigate).toBe(true);
  engine.events.emit('show');
  client.goOnline();
  client.advance(5010);
  kick();
  client.advance(30);
  expect(client.views.has(tip)).toBe(true);
});
