/*
 * Feeds account messages to a fresh client and checks what they leave behind: the fields of
 * `userinfo`, the stored token and identity, and the event that the views hear. Before each case
 * the account system subscribes and the client goes online. The last cases go the other way, to
 * the requests that leave the client and the role report that reaches the native side.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { patientStore } from '../../host/patientStore';
import { testClient } from '../testClient';

let client: Awaited<ReturnType<typeof testClient>>;
let userinfo: typeof import('../records/UserInfo')['userinfo'];

beforeEach(async () => {
  client = await testClient();
  ({ userinfo } = await import('../records/UserInfo'));
  client.accountSystem.subscribe();
  client.goOnline();
});

/**
 * The nickname is empty on purpose, so that the replies which make up a name can be told from
 * those that don't. Item 1000 is the coin balance.
 */
const player = { uid: '12345', nickname: '', avatar: '7', items: { 1000: 250 }, equipped: { 4: 2 } };

// Every row is sent the same fields, yet WxLoginAck alone keeps a session key, and therefore
// leaves the stored token at t-1. The stored id shows three outcomes: untouched (old), removed
// (null) or overwritten by the one in memory (now).
test.each([
  // name, stored token, stored id at the store, the id that orders name, nickname
  ['cproto.RegisterAck', 't-2', 'old', 'now', ''],
  ['cproto.LoginAck', 't-2', 'old', 'now', ''],
  ['cproto.WxLoginAck', 't-1', 'old', 'now', '新手12345'],
  ['cproto.WxAppLoginAck', 't-2', null, '', '新手12345'],
  ['cproto.AppleLoginAck', 't-2', null, '', '新手12345'],
  ['cproto.OppoLoginAck', 't-2', null, '', '新手12345'],
  ['cproto.HwLoginAck', 't-2', null, '', '新手12345'],
  ['cproto.VivoLoginAck', 't-2', 'now', 'now', '新手12345'],
  ['cproto.HonorLoginAck', 't-2', null, '', '新手12345'],
  ['cproto.MiLoginAck', 't-2', null, '', '新手12345'],
])('%s', (name, token, storedId, orderId, nickName) => {
  const { storage, secrets } = client.clock;
  secrets.set('app_login_token', 't-1');
  // The key holds the player's id and the currency, so it is found only if the login has set
  // `userId` before it clears the token.
  secrets.set('fish_jwt_token_12345_GC', '{"token":"f"}');
  storage.set('app_login_identity_provider', 'vivo');
  storage.set('app_login_openid', 'old');
  // Differs from the stored id, so that the result shows which of the two was copied over the
  // other.
  userinfo.channelOpenId = 'now';
  let seen: unknown;
  client.msgCenter.on(convertMsg2ViewMsg(name), {}, (...payload: unknown[]) => {
    // Copied while the event is being told: views may read `userinfo` and the token at once, so
    // both must be up to date by then.
    seen = { ...userinfo, token: client.accountSystem.getLoginToken(), payload };
  });

  client.receive(name, { player_info: player, token: 't-2', session_key: 's' });
  expect(seen).toMatchObject({
    userId: '12345',
    nickName,
    figureId: 7,
    coin: 250,
    equipped: { 4: 2 },
    channelOpenId: orderId,
    sessionKey: name === 'cproto.WxLoginAck' ? 's' : '',
    token,
    payload: [],
  });
  expect(storage.get('app_login_openid')).toBe(storedId);
  expect(secrets.get('fish_jwt_token_12345_GC')).toBeNull();
});

// An id in memory wins over the stored one, which only fills a gap. A provider other than vivo
// empties the id, while no provider at all leaves it as it was.
test.each([
  ['vivo', '', 'stored'],
  ['vivo', 'fresh', 'fresh'],
  ['other', 'fresh', ''],
  ['', 'fresh', 'fresh'],
])('a login by token, stored for "%s", makes "%s" of the order id "%s"', (provider, before, after) => {
  client.clock.storage.set('app_login_identity_provider', provider);
  client.clock.storage.set('app_login_openid', 'stored');
  userinfo.channelOpenId = before;
  client.receive('cproto.LoginAck', { player_info: player });
  expect(userinfo.channelOpenId).toBe(after);
});

test('a device that stores nothing still logs in', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const full = () => {
    throw new Error('full');
  };
  // All four methods throw, reading included, so the token expected below can't come from the
  // device.
  const store = patientStore({ get: full, set: full, remove: full, clear: full });
  Object.assign(client.clock.secrets, store);
  const heard = client.hear(convertMsg2ViewMsg('cproto.OppoLoginAck'));
  client.receive('cproto.OppoLoginAck', { player_info: player, token: 't-2' });
  expect(client.accountSystem.getLoginToken()).toBe('t-2'); // as long as the program runs
  expect(userinfo.userId).toBe('12345');
  expect(heard).toHaveLength(1);
  // The failure may be logged, but the token must not end up in the log with it.
  expect(JSON.stringify(error.mock.calls)).not.toContain('t-2');
});

// Text that is no number and numbers below 0 both end as picture 0. The bare 12 and null have to
// become text before `readAvatar` trims them.
test.each<[unknown, string, number]>([
  [' https://a.b/c.png ', 'https://a.b/c.png', 0],
  ['12', '', 12],
  [12, '', 12],
  ['0', '', 0],
  ['-3', '', 0],
  ['abc', '', 0],
  [null, '', 0],
])('avatar %j', (avatar, avatarUrl, figureId) => {
  // Both fields start out filled, because an address must reset the number and a number must reset
  // the address.
  Object.assign(userinfo, { avatarUrl: 'old', figureId: 5 });
  client.receive('cproto.PlayerInfoAck', { ...player, avatar });
  expect(userinfo).toMatchObject({ avatarUrl, figureId, nickName: '' });
});

// The first message has no uid, so it changes the balance alone. The second names the same player
// without a nickname, and Anna stays. The login brings another uid: `forget` runs, and neither her
// name nor her 5 sycee may pass to him.
test('who is told only of what has changed keeps the rest, and another player has nothing of it', () => {
  Object.assign(userinfo, { userId: '10001', nickName: 'Anna', sycee: 5 });
  client.receive('cproto.PlayerInfoAck', { items: { 1000: 9 } });
  client.receive('cproto.PlayerInfoAck', { uid: '10001', avatar: '3' });
  expect(userinfo).toMatchObject({ userId: '10001', nickName: 'Anna', figureId: 3, coin: 9, sycee: 5 });
  client.receive('cproto.LoginAck', { player_info: player });
  expect(userinfo).toMatchObject({ userId: '12345', nickName: '', coin: 250, sycee: 0 });
});

const bag = [
  { item_id: 1000, amount: 0, category: 0, name: '', desc: '' },
  { item_id: 1001, amount: 9, category: 0, name: '', desc: '' },
];
// The columns after the fields are the arguments of the view's event and the values expected
// afterwards. A purchase or an exchange names 60 of item 1000, but the balance stays at 5: these
// replies only pass on what was obtained. In the backpack an amount of 0 leaves the coins at 5,
// whereas ItemsAck sets them to 0.
test.each([
  ['cproto.ItemsAck', { items: { 1000: '0', 1005: 3 } }, [], { coin: 0 }],
  ['cproto.BackpackAck', { items: bag }, [bag], { coin: 5, sycee: 9, dragonball: 5 }],
  ['cproto.PurchaseAck', { goods: { 1000: 60 } }, [{ goods: { 1000: 60 } }], { coin: 5 }],
  ['cproto.ExchangeAck', { items: { 1000: 60 } }, [{ 1000: 60 }], { coin: 5 }],
  ['cproto.ShopAck', { shop_type: 1, shop_info: '[]' }, [{ shopType: 1, shopInfo: '[]' }], {}],
  ['cproto.VirtOrdSubmitAck', { id: 1 }, [], {}],
  ['cproto.EquipDecoAck', {}, [{ '@type': expect.any(String), equipped: {} }], { equipped: {} }],
])('%s changes the balances and reaches the views', (name, fields, payload, changed) => {
  Object.assign(userinfo, { coin: 5, sycee: 5, dragonball: 5, equipped: { 1: 1 } });
  const heard = client.hear(convertMsg2ViewMsg(name));
  client.receive(name, fields);
  expect(heard).toEqual([[convertMsg2ViewMsg(name), ...payload]]);
  expect(userinfo).toMatchObject(changed);
});

// Compared as JSON text, since comparing objects would overlook the order of the fields. The login
// with an empty token must be missing from the list, and the remark that wasn't given goes out as
// an empty string.
test('requests carry their fields in order, and nothing goes out without a token', () => {
  const { accountSystem } = client;
  accountSystem.TokenLoginReq('');
  accountSystem.PhysOrdSubmitReq('139', '李', '路 1', { 2000: 1 });
  accountSystem.FishTokenReq();
  const P = 'type.googleapis.com/cproto.';
  expect(client.sent().map(([route, body]) => [route, JSON.stringify(body.req)])).toEqual([
    [
      'account.player.message',
      `{"@type":"${P}PhysOrdSubmitReq","phone":"139","items":{"2000":1},"recv_name":"李","addr":"路 1","remark":""}`,
    ],
    ['account.player.message', `{"@type":"${P}FishTokenReq","currency":"GC"}`],
  ]);
});

// Three things have to agree: the system, the channel and a reply that is marked `isReported`.
// Each row with 0 breaks one of them.
test.each([
  ['android', 'Oppo', 'cproto.OppoLoginAck', 1],
  ['android', 'Oppo', 'cproto.HwLoginAck', 0],
  ['android', 'Vivo', 'cproto.LoginAck', 0],
  ['ios', 'Oppo', 'cproto.LoginAck', 0],
])('on %s, channel %s, %s is reported %i times', async (os, channel, name, times) => {
  const { GameConfig } = await import('../../core/GameConfig');
  const { ChannelID } = await import('../../core/channel/ChannelID');
  vi.spyOn(GameConfig, 'Channel', 'get').mockReturnValue(ChannelID[channel as 'Oppo']);
  const call = vi.fn();
  Object.assign((await import('../../host/host')).host, { os, native: { call } });
  // Item 1004 is the level in the report, so the text 3 must arrive as the number 3.
  client.receive(name, { player_info: { ...player, items: { 1004: '3' } } });
  expect(call).toHaveBeenCalledTimes(times);
  if (!times) return;
  const role =
    '{"roleId":"12345","roleName":"新手12345","roleLevel":3,"realmId":"1","realmName":"默认","chapter":"无"}';
  expect(call).toHaveBeenCalledWith('OppoSDKBridge', 'reportRole', role);
});
