/*
 * Feeds a test client first the wrongly typed replies, then 3000 rounds of seeded random and
 * damaged frames, through the socket callback that real traffic takes. Records that come out on
 * the bus are checked for a replaced prototype and pushed on to the message queue and the
 * subscribed systems. Console output is collected meanwhile and searched for the token at the end,
 * after which two ordinary replies must still work.
 */
import { inspect } from 'node:util';
import { expect, test, vi } from 'vitest';
import * as Packet from '../codec/Packet';
import { encodeText } from '../codec/text';
import { ackApiMsgToSchemaMap } from '../replies/Schema';
import { base64, testClient, typed } from '../testClient';
import { testGame } from '../testGame';

const SECRET = 's3cr3t';
/**
 * Parsed from text because `JSON.parse` makes `__proto__` an own key, which careless copying by
 * assignment would turn into a prototype. In an object literal it would set the prototype at once.
 */
const poisoned = JSON.parse(
  `{"__proto__":{"poisoned":true},"constructor":{"__proto__":{"poisoned":true}},"a":1}`,
);
const kinds = [null, 'x', -1, 1e300, true, [], [null, 'x', 7, poisoned], {}, { 1: null, 2: 'x' }, poisoned];
const known = Object.keys(ackApiMsgToSchemaMap);
/**
 * Names such as `toString` are inherited by plain objects, so a bare lookup by name would find
 * something for them.
 */
const names = ['', '/', 'constructor', '__proto__', 'toString', 'pb.Nobody', ...known];

/** The same numbers in every run. */
let seed = 20240607;
const random = (below: number): number => {
  seed = (Math.imul(seed, 1103515245) + 12345) >>> 0;
  // The seed stays an unsigned 32-bit number, so the quotient is below 1 and `random(256)` gives 0
  // to 255.
  return Math.floor((seed / 2 ** 32) * below);
};
const pick = <T>(list: readonly T[]): T => list[random(list.length)]!;
const noise = (length: number) => Uint8Array.from({ length }, () => random(256));

/** Every declared field of every reply once as each kind of value. */
function* wrongKinds() {
  for (const [name, schema] of Object.entries(ackApiMsgToSchemaMap)) {
    for (const field of Object.keys(schema(undefined))) {
      for (const value of kinds) yield typed(name, { token: SECRET, [field]: value });
    }
  }
}

test('no frame from outside breaks the client, changes a prototype or brings a secret into the log', async () => {
  const client = await testClient();
  const { networkNewMgr, msgCenter, msgQueue } = client;
  const log: unknown[] = [];
  for (const method of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation((...parts) => log.push(parts));
  }
  msgQueue.init();
  const published = vi.spyOn(msgCenter, 'notify');
  for (const name of names) msgQueue.addMsgHandle(name, () => {});
  const game = await testGame();
  const { userinfo } = await import('../records/UserInfo');
  const systems = [
    client.accountSystem,
    (await import('../systems/MatchSystem')).matchSystem,
    (await import('../systems/GameSystem')).gameSystem,
    client.errorSystem,
  ];
  for (const system of systems) system.subscribe();
  client.gameSystemMgr.addGameSystemMap(7, game);
  client.gameSystemMgr.setCurGameSystem(7);

  const receive = (frame: Uint8Array) => {
    // A frame may have ended the connection, as a kick does; without a new one the later frames
    // would test nothing.
    if (networkNewMgr.getState() !== 2) {
      networkNewMgr.connect();
      client.socket.open();
      client.handshake();
    }
    client.socket.onMessage(frame);
    // `splice` empties the record, so a message is examined once.
    for (const [, record] of published.mock.calls.splice(0)) {
      const ack = (record as { data?: { ack?: object } } | undefined)?.data?.ack;
      if (!ack) continue;
      if ([ack, ...Object.values(ack)].some((part) => part?.poisoned))
        throw new Error('a prototype was changed');
      msgQueue.pushMsg(record as object, true);
    }
    published.mockClear();
  };

  for (const ack of wrongKinds()) {
    receive(client.data({ ack }));
    receive(client.data({ ack: typed('cproto.TableMsgAck', { msg: base64({ ack }) }) }));
  }
  for (let i = 0; i < 3000; i++) {
    const inner = typed(pick(names), { ack: pick(kinds), token: SECRET });
    const msg = pick([base64({ ack: inner }), base64(inner), base64(pick(kinds)), pick(kinds)]);
    const body = encodeText(
      JSON.stringify(pick([{ ack: { ...inner, msg } }, { ack: pick(kinds) }, pick(kinds)])),
    );
    // Keeps 8 to 27 of 23 characters: 8 leave `{"ack":{`, 23 or more the whole token, but the JSON
    // is never closed.
    const cutText = encodeText(`{"ack":{"token":"${SECRET}`.slice(0, 8 + random(20)));
    const whole = client.data(pick([body, cutText, noise(random(40))]), {
      kind: random(4),
      err: random(9) === 0,
    });
    const broken = whole.slice();
    // Damage near the front strikes the headers; `slice` has copied, so `whole` stays intact.
    broken[random(Math.min(broken.length, 12))] = random(256);
    receive(pick([whole, broken, whole.subarray(0, random(whole.length)), noise(random(60))]));
    receive(Packet.encode(1 + random(5), pick([noise(random(20)), body, cutText])));
  }

  expect(Object.prototype).not.toHaveProperty('poisoned');
  // An empty log would pass the next check without proving anything.
  expect(log.length).toBeGreaterThan(1000);
  expect(inspect(log, { depth: 9, maxArrayLength: null, maxStringLength: null })).not.toContain(SECRET);

  const heard = client.hear('cproto.GameExitAck');
  receive(client.data({ ack: typed('cproto.GameExitAck') }));
  expect(heard).toHaveLength(1);
  receive(client.data({ ack: typed('cproto.LoginAck', { player_info: { uid: '7', items: { 1000: 5 } } }) }));
  expect(userinfo).toMatchObject({ userId: '7', coin: 5 });
  vi.restoreAllMocks();
});
