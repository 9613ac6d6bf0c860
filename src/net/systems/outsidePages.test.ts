/*
 * Checks the two ways out of the game to a web page: customer service, which opens beside it, and
 * the fishing game, for which the page itself is left. Each test runs on a signed-in test client
 * with a fake page that only records addresses. A test asks to go out, plays the server's answer
 * or none, moves the clock past the wait, then compares the recorded address and the toast.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { testClient } from '../testClient';

let client: Awaited<ReturnType<typeof testClient>>;
let page: { address: string; open: ReturnType<typeof vi.fn>; leaveTo: ReturnType<typeof vi.fn> };
let host: typeof import('../../host/host')['host'];
let userinfo: typeof import('../records/UserInfo')['userinfo'];

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  client = await testClient();
  page = { address: 'http://localhost/?a=1#top', open: vi.fn(), leaveTo: vi.fn() };
  ({ host } = await import('../../host/host'));
  Object.assign(host, { page, os: 'ios' });
  ({ userinfo } = await import('../records/UserInfo'));
  userinfo.userId = '10001';
  client.accountSystem.subscribe();
  client.goOnline();
  client.networkNewMgr.pauseHeartbeat();
});

const toast = () => client.views.get('toastView.prefab')?.tips;

const token = {
  identifier: 'i',
  identifier_hash: 'h',
  nickname: '李 四',
  avatar: '85',
  channel: 'c',
  email: '',
};
/**
 * The avatar number 85 arrives as a picture path, and the empty email still keeps its key.
 */
const identity = `identifier=i&hmac=h&nickname=${encodeURIComponent('李 四')}&avatar=${encodeURIComponent('/head/head_1.png')}&channel=c&email=`;

// Spaces around the address are dropped, and an address that has a query already is continued with
// & instead of a second question mark.
test.each([
  ['https://a.b/cs', `https://a.b/cs?${identity}`],
  [' https://a.b/cs?x=1 ', `https://a.b/cs?x=1&${identity}`],
  ['  ', null],
  ['tel:110', null],
])('customer service at "%s"', async (h5_url, opened) => {
  const { customerService } = await import('./CustomerService');
  customerService.open();
  customerService.open();
  // The second tap falls into the wait for the first answer, so it sends nothing. The repeated
  // answer below likewise opens no second page.
  expect(client.sent()).toHaveLength(1);
  client.receive('cproto.CsTokenAck', { ...token, h5_url });
  client.receive('cproto.CsTokenAck', { ...token, h5_url });
  client.advance(9000);
  expect(page.open.mock.calls).toEqual(opened ? [[opened]] : []);
  expect(toast()).toBe(opened ? undefined : '客服暂不可用');
});

// After a refusal no toast of customer service may follow, not even once the wait is over.
test.each([
  ['in a browser', () => Object.assign(host, { os: 'browser' }), '客服暂不可用'],
  ['signed out', () => Object.assign(userinfo, { userId: 0 }), '请先登录'],
  ['offline', () => client.networkNewMgr.close(), '客服暂不可用'],
  ['refused', () => client.later(() => client.receive('cproto.ErrorAck', { code: 5 })), undefined],
  ['not answered', () => {}, '客服暂不可用'],
])('no customer service %s', async (_, spoil, text) => {
  const { customerService } = await import('./CustomerService');
  spoil();
  customerService.open();
  client.advance(9000);
  expect(page.open).not.toHaveBeenCalled();
  expect(toast()).toBe(text);
});

test.each<[string, { token?: string; uid?: string } | null, string]>([
  ['a token', { token: 'f', uid: '10001' }, '正在进入捕鱼...'],
  ['no token', {}, 'FishTokenAck 无 token'],
  ['nothing', null, '获取渔场 token 超时'],
])('the fishing game gets %s', async (_, answer, text) => {
  const { fishSession } = await import('../forOthers/FishSession');
  const { GameConfig } = await import('../../core/GameConfig');
  Object.assign(GameConfig, { FishGameUrl: 'https://fish/?v=1', FishGateHost: 'gate:1' });
  host.os = 'browser';
  // Both entries share one request, and so one answer or one timeout.
  const entries = [fishSession.enterFromHall(), fishSession.enterFromHall()];
  if (answer) client.receive('cproto.FishTokenAck', answer);
  client.advance(11_000);
  await Promise.all(entries);
  expect(client.sent()).toHaveLength(1);
  expect(toast()).toBe(text);
  // The return address loses its #top but keeps its query.
  const query = `sign=f&domain=gate%3A1&game_id=100007&currency=GC&nickname=10001&return_url=${encodeURIComponent('http://localhost/?a=1')}`;
  expect(page.leaveTo.mock.calls).toEqual(answer?.token ? [[`https://fish/?v=1&${query}`]] : []);

  // The entry is called first, so its request is out when the token comes. After a success it asks
  // for nothing more, after a failure it asks anew.
  await Promise.all([fishSession.enterFromHall(), client.receive('cproto.FishTokenAck', { token: 'f' })]);
  expect(client.sent()).toHaveLength(answer?.token ? 1 : 2);
});
