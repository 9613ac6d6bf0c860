/*
 * Drives the network manager through fake sockets and a clock moved by hand, and checks the
 * packets sent, the events heard and the state of the line. Before each test a fresh client is
 * made; then a test opens the socket, answers the handshake, and feeds in server messages or lets
 * time pass. Listening records nothing from the past, so it has to begin before the step whose
 * events count. Waits such as 6010 end just after a heartbeat is due, and the waits that follow
 * them measure how long silence is borne.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as Message from '../codec/Message';
import * as Packet from '../codec/Packet';
import { RouteDictionary } from '../codec/RouteDictionary';
import { decodeText, encodeText } from '../codec/text';
import { base64, type TestSocket, testClient, typed } from '../testClient';

const { MessageType } = Message;
const { PacketType } = Packet;

let client: Awaited<ReturnType<typeof testClient>>;
const account = 'account.player.message';
const body = { req: typed('cproto.ShopReq') };

/** What the client has sent, decoded. */
const sent = (socket: TestSocket) => {
  // The dictionary is built anew here with the code 12 that the tests hand out in their
  // handshakes, so a compressed route reads as its name again whatever the client itself has
  // learned.
  const routes = new RouteDictionary();
  routes.registerRoute(account, 12);
  // Decoding one buffer gives a list of packets, hence flatMap: the result is one flat list in the
  // order of sending.
  return socket.sent.flatMap(Packet.decode).map(({ type, data }) => {
    if (type !== PacketType.Data) return { packet: type, text: decodeText(data) };
    const { type: kind, id, route, compressed, data: json } = Message.decode(data, routes);
    return { kind, id, route, compressed, text: decodeText(json) };
  });
};

/**
 * Without a reply the default handshake is given. Each call makes a new line, so client.socket has
 * to be read again afterwards: it is the latest one.
 */
const connect = (reply?: unknown) => {
  client.networkNewMgr.connect();
  client.socket.open();
  client.handshake(reply);
};

beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  // Request ids, the patience with silence and a paused heartbeat outlive a connection. With a
  // client shared between tests, the first request could not count on id 1.
  client = await testClient();
});
afterEach(() => vi.restoreAllMocks());

test('takes the line that was opened ahead, or a new one if that has broken', () => {
  const { networkNewMgr, sockets } = client;
  networkNewMgr.openAhead();
  client.socket.open();
  networkNewMgr.connect();
  // One socket and one packet: connect has neither opened a second line nor shaken hands twice.
  expect([sockets.length, sent(client.socket).length]).toEqual([1, 1]);
  networkNewMgr.close();
  networkNewMgr.openAhead();
  // The second socket breaks before it is used, so connect has to open a third.
  client.socket.drop();
  networkNewMgr.connect();
  expect(sockets).toHaveLength(3);
});

test('shakes hands, then sends requests by the codes it has learned', () => {
  const heard = client.hear('wssstatechange', 'handshake_success');
  const { networkNewMgr } = client;
  networkNewMgr.connect();
  networkNewMgr.connect();
  // Sent before the line is open, this notify is lost: it is missing from the packets expected
  // below.
  networkNewMgr.sendNotify(account, body);
  client.socket.open();
  // A code may come as text: '12' works like 12. The code 'x' is no number, so odd.route later
  // travels under its full name, uncompressed. The code 70000 is more than 16 bits hold; far.route
  // is never sent, but it must not spoil the handshake.
  client.handshake({ routes: { [account]: '12', 'odd.route': 'x', 'far.route': 70000 } });
  networkNewMgr.sendAsyncMessage(account, body);
  networkNewMgr.sendNotify('odd.route', body);

  expect(heard).toEqual([['wssstatechange', { param: 1 }], ['handshake_success']]);
  expect(client.sockets).toHaveLength(1);
  const text = JSON.stringify(body);
  expect(sent(client.socket)).toEqual([
    {
      packet: PacketType.Handshake,
      text: '{"sys":{"platform":"{\\"channel\\":\\"wx_ddz\\",\\"app\\":false}","libVersion":"0.3.5-release","buildNumber":"20","version":"1.0.0"},"user":{"client":"web-client"}}',
    },
    { packet: PacketType.HandshakeAck, text: '' },
    { kind: MessageType.Request, id: 1, route: account, compressed: true, text },
    { kind: MessageType.Notify, id: 0, route: 'odd.route', compressed: false, text },
  ]);
});

test('request ids go on after a reconnection', () => {
  for (const id of [1, 2]) {
    connect();
    client.networkNewMgr.sendAsyncMessage(account, body);
    expect(sent(client.socket).at(-1)).toMatchObject({ id });
    client.networkNewMgr.close();
  }
});

// The first handshake teaches code 12, the second teaches none. If the old code were kept, the new
// server could take 12 for another route.
test('another server behind the same address gets no codes but its own', () => {
  connect({ routes: { [account]: 12 } });
  client.networkNewMgr.close();
  connect();
  client.networkNewMgr.sendAsyncMessage(account, body);
  expect(sent(client.socket).at(-1)).toMatchObject({ route: account, compressed: false });
});

/** Each comes so late. */
const answerBeats = (count: number, ms = 0) => {
  for (let i = 0; i < count; i++) {
    // Beats are counted from the last beat, not from its answer. With ms = 3000 the first answer
    // comes at 9010; the next round waits 3010 for the beat at 12020 and answers at 15020. In the
    // first round i is 0, so nothing is taken off.
    client.advance(6010 - (i && ms));
    client.advance(ms);
    client.socket.onMessage(client.data({}));
  }
};

// The last column counts state changes: 1 is the opening alone, 2 means that the line was also
// given up. A refusal proves that the server lives; an empty body counts no more than silence.
test.each([
  ['an answer', {}, 1],
  ['an error', new Error('refused'), 1],
  ['an empty body', new Uint8Array(), 2],
  ['silence', null, 2],
])('a heartbeat gets %s', (_, answer, states) => {
  const heard = client.hear('wssstatechange');
  connect();
  // Twelve prompt answers make the client strict: the 1540 ms below are then enough to give up a
  // silent line, where a new one gets 4500.
  answerBeats(12);
  client.advance(6010);
  expect(sent(client.socket).at(-1)).toMatchObject({ route: 'proxy.player.heartbeat', text: '{}' });
  const isError = answer instanceof Error;
  // Only null skips the message. The empty array is an object and therefore true, so it is really
  // delivered.
  if (answer)
    client.socket.onMessage(client.data(isError ? encodeText('refused') : answer, { err: isError }));
  client.advance(1540);
  expect(heard).toHaveLength(states);
  expect(client.networkNewMgr.wssState()).toBe(states === 1);
});

test('a service that answers late keeps its line', () => {
  connect();
  // Each answer is 3000 ms late, about twice what a line with prompt answers is allowed. The limit
  // has to follow the pace of the server.
  answerBeats(10, 3000);
  expect(client.networkNewMgr.wssState()).toBe(true);
});

test('each line that is given up for its silence makes the next one more patient', () => {
  // The limit doubles from 4500 to 9000 and 18_000 and stays there. Each round looks 100 ms before
  // and 100 ms after it: in the first the line is up at 10_410 and gone at 10_610.
  for (const limit of [4500, 9000, 18_000, 18_000]) {
    connect();
    client.advance(6010 + limit - 100);
    expect(client.networkNewMgr.wssState()).toBe(true);
    client.advance(200);
    expect(client.networkNewMgr.wssState()).toBe(false);
  }
});

test('a dead line is noticed in time, though the page slept through its handshake', () => {
  client.networkNewMgr.connect();
  client.socket.open();
  client.freeze(60_000, () => client.handshake());
  // One beat and the longest limit, 18_000, with a little to spare: the line must be gone
  // whichever limit applies.
  client.advance(6010 + 18_100);
  expect(client.networkNewMgr.wssState()).toBe(false);
});

test('whatever the server says is a sign of life', () => {
  connect();
  client.advance(6010);
  for (let i = 0; i < 10; i++) {
    // Ten gaps of 4000 ms, each below the first limit of 4500, make 40 seconds in which no
    // heartbeat is answered.
    client.advance(4000);
    client.receive('cproto.ItemsAck');
  }
  expect(client.networkNewMgr.wssState()).toBe(true);
});

test('a line that swallows the first login is given up', () => {
  connect();
  client.networkNewMgr.pauseHeartbeat();
  client.advance(60_000); // the player may take his time
  client.accountSystem.LoginReq('ann', 'secret');
  client.advance(20_000);
  // A second try must not start the wait again. It counts from the first login: 20_000 + 10_100
  // passes 30 seconds, though only 10_100 have gone by since this one. Nor does the gateway's
  // heartbeat packet count as an answer.
  client.accountSystem.LoginReq('ann', 'secret');
  client.socket.onMessage(Packet.encode(PacketType.Heartbeat)); // the gateway lives
  expect(client.networkNewMgr.wssState()).toBe(true);
  client.advance(10_100);
  expect(client.networkNewMgr.wssState()).toBe(false);
});

test.each([
  ['a heartbeat', () => client.advance(6010)],
  [
    'the first login',
    () => {
      client.networkNewMgr.pauseHeartbeat();
      client.accountSystem.LoginReq('ann', 'secret');
    },
  ],
])('an answer to %s that came while the page stood still is heard', (_, ask) => {
  connect();
  ask();
  // 40 seconds exceed the limit for a heartbeat as well as that for a login. The answer, already
  // there when the page wakes, has to be heard before the silence is judged.
  client.freeze(40_000);
  client.socket.onMessage(client.data({}));
  client.advance(100);
  expect(client.networkNewMgr.wssState()).toBe(true);
});

test('a paused heartbeat stays silent, also on the next connection', () => {
  connect();
  client.networkNewMgr.pauseHeartbeat();
  client.networkNewMgr.close();
  connect();
  client.advance(7000);
  // Just the handshake and its acknowledgement: 7000 ms would have been enough for a beat.
  expect(sent(client.socket)).toHaveLength(2);
  client.networkNewMgr.resumeHeartbeat();
  client.advance(6010);
  expect(sent(client.socket)).toHaveLength(3);
});

test.each([
  ['an answer that is no JSON', () => client.socket.onMessage(Packet.encode(PacketType.Handshake)), 0],
  ['no answer', () => {}, 8010],
])('a handshake that fails is reported: %s', (_, answer, wait) => {
  client.networkNewMgr.connect();
  client.socket.open();
  const heard = client.hear('wssstatechange');
  answer();
  // Without an answer nothing may be reported at 7990 ms, and the failure must be there at 8010.
  client.advance(wait - 20);
  expect(heard).toHaveLength(wait ? 0 : 1);
  client.advance(20);
  expect(heard).toEqual([['wssstatechange', { param: 2 }]]);
  expect(client.networkNewMgr.getState()).toBe(0);
});

/**
 * The server writes handCards inside the packed message, and listeners get hand_cards: keys are
 * converted in the nested body too.
 */
const deal = typed('pb.DdzDealAck', { seat: 1, handCards: [17] });
const dealt = typed('pb.DdzDealAck', { seat: 1, hand_cards: [17] });
const lucky = typed('cproto.LuckyAck', { items: {} });
const bill = typed('cproto.NeedPayAck', { product_id: 'sycee_1_3', price: 60 });
// Columns: the name and fields sent, the name heard (null for nothing) and the body heard. A
// packed msg is unpacked in place for a table, but becomes ack for an activity, whether or not it
// was wrapped in one. A NeedPayAck inside a reward is heard under its own name.
test.each([
  ['cproto.GameExitAck', { uid: '7' }, 'cproto.GameExitAck', { uid: '7' }],
  ['cproto.TableMsgAck', { msg: base64({ ack: deal }) }, 'cproto.TableMsgAck', { msg: { ack: dealt } }],
  ['cproto.TableMsgAck', { msg: base64({ ack: typed('x.中😀', { a: '中😀' }) }) }, 'cproto.TableMsgAck', {}],
  ['cproto.TableMsgAck', { msg: '' }, null, {}],
  ['cproto.TableMsgAck', { msg: '%%' }, null, {}],
  [
    'cproto.ActRewardAck',
    { activity_id: 8, msg: base64({ ack: lucky }) },
    'cproto.ActRewardAck',
    { activity_id: 8, ack: lucky },
  ],
  [
    'cproto.ActPanelAck',
    { activity_id: 8, msg: base64(lucky) },
    'cproto.ActPanelAck',
    { activity_id: 8, ack: lucky },
  ],
  ['cproto.ActRewardAck', { msg: base64({ ack: bill }) }, 'cproto.NeedPayAck', bill],
  ['cproto.ActPanelAck', { msg: base64({ ack: {} }) }, null, {}],
  [
    'cproto.ActRewardAck',
    { activity_id: 8, ack: lucky },
    'cproto.ActRewardAck',
    { activity_id: 8, ack: lucky },
  ],
])('%s %j is heard as %s', (name, fields, heardName, ack) => {
  connect();
  // All names are listened for at once, so the count below also shows that an envelope isn't heard
  // beside its content.
  const heard = client.hear(
    'cproto.GameExitAck',
    'cproto.TableMsgAck',
    'cproto.NeedPayAck',
    'cproto.ActPanelAck',
    'cproto.ActRewardAck',
  );
  client.socket.onMessage(client.data({ ack: typed(name, fields) }));
  expect(heard).toHaveLength(heardName ? 1 : 0);
  if (heardName) {
    expect(heard[0]![0]).toBe(heardName);
    expect(heard[0]![1]).toMatchObject({
      err: false,
      type: MessageType.Push,
      msgType: heardName,
      data: { ack },
    });
  }
});

test('ids beside the body survive, and an emote is heard twice', () => {
  connect();
  const heard = client.hear('cproto.RestAck', 'cproto.EmoteAck', 'emote_ack_msg');
  client.socket.onMessage(client.data({ ack: typed('cproto.RestAck'), matchid: 701, serverid: 'ddz-1' }));
  client.socket.onMessage(client.data({ ack: typed('cproto.EmoteAck', { emote_id: 3 }) }));
  expect(heard[0]![1]).toMatchObject({ data: { matchid: 701, serverid: 'ddz-1' } });
  expect(heard.slice(1).map(([name]) => name)).toEqual(['cproto.EmoteAck', 'emote_ack_msg']);
  // Both events carry the same object, not a copy: a listener that changes it changes it for the
  // other.
  expect(heard[1]![1]).toBe(heard[2]![1]);
});

test('an error text of the server is kept, and shown unless the program has asked by itself', async () => {
  const { networkNewMgr, views } = client;
  const { userinfo } = await import('../records/UserInfo');
  connect();
  userinfo.userId = 10001;
  const id = networkNewMgr.sendAsyncMessage(account, body);
  // The id ties this refusal to the request above, so it is only recorded. The next error answers
  // no request and opens the window.
  const refusal = { err: true, kind: MessageType.Response, id };
  client.socket.onMessage(client.data(encodeText('out of order'), refusal));
  expect(views.has('tipWindow.prefab')).toBe(false);
  client.socket.onMessage(client.data(encodeText('table is full'), { err: true }));
  expect(views.get('tipWindow.prefab')?.tips).toBe(
    '服务器返回错误信息：\n{"err":true,"type":3,"id":0,"route":"r","data":"table is full","msgType":""}',
  );
  // Each kept text has the time of day before it, so only its form is compared.
  const kept = ['out of order', 'table is full'].map((text) =>
    expect.stringMatching(`^\\d\\d:\\d\\d:\\d\\d:${text}$`),
  );
  expect(networkNewMgr.errorMsgs).toEqual(kept);
  networkNewMgr.close();
  expect(networkNewMgr.errorMsgs).toEqual([]);
});

test('a kick is no lost connection', () => {
  connect();
  const heard = client.hear('kick', 'wssstatechange');
  client.socket.onMessage(Packet.encode(PacketType.Kick, encodeText('别处登录')));
  client.advance(100);
  // The line is down afterwards, yet no state change is heard: listeners learn of the kick alone.
  expect(heard).toEqual([['kick', '别处登录']]);
  expect(client.networkNewMgr.getState()).toBe(0);
});

test('back from the background: a heartbeat, or a lost connection', () => {
  connect();
  client.networkNewMgr.onShow();
  expect(sent(client.socket).at(-1)).toMatchObject({ text: '{}' });
  client.networkNewMgr.close();
  // Listening starts after close, so the one change heard comes from onShow finding no line.
  const heard = client.hear('wssstatechange');
  client.networkNewMgr.onShow();
  client.advance(100);
  expect(heard).toEqual([['wssstatechange', { param: 2 }]]);
});
