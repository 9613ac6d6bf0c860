/*
 * Feeds encoded server frames into the client's network layer through a fake socket and measures
 * two things: the time from the bytes to the message bus, and the heap that remains after a long
 * run through the message queue. The frames are encoded once, when the module loads, so that work
 * isn't part of the times. Both measurements run inside a helper that installs a host of its own
 * and puts the former one back. Each counts what arrived and throws if messages are missing, so
 * that lost ones can't pass for speed.
 */
import { pushRoute, routeCodes, routes } from '../../server/wire/routes';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { GameType } from '../../src/core/defs/GameDef';
import { timer } from '../../src/core/Timer';
import { host, installHost, type Socket } from '../../src/host/host';
import * as Message from '../../src/net/codec/Message';
import * as Packet from '../../src/net/codec/Packet';
import { encodeJson } from '../../src/net/codec/text';
import type { RecvMessage } from '../../src/net/connection/envelope';
import { networkNewMgr } from '../../src/net/connection/NetworkNewManager';
import { msgQueue } from '../../src/net/queue/MsgQueue';
import { ackApiMsgToSchemaMap } from '../../src/net/replies/Schema';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import type { Figure } from './figure';

const ROUNDS = 400;
const QUEUED = 100_000;

const typed = (name: string, fields: object) => ({ '@type': `type.googleapis.com/${name}`, ...fields });
/**
 * The remainders by 4 and by 13 together repeat only after 52, so smaller counts give distinct
 * numbers. Index 5 gives 1 * 256 + 5 * 16 + 1 = 337.
 */
const cards = (count: number) => Array.from({ length: count }, (_, i) => (i % 4) * 256 + (i % 13) * 16 + 1);
const result = (seat: number) => ({
  seat,
  win_scores: -80,
  cur_scores: 9920,
  cards: cards(9),
  doubled: true,
});

/** One hand of a card table in small, as the server sends it. */
const hand = [
  typed('pb.DdzDealAck', { seat: 0, hand_cards: cards(17) }),
  typed('pb.DdzCallRequestAck', { seat: 1, requestid: 11, scores: [0, 1, 2, 3], timeout_sec: 15 }),
  typed('pb.DdzPlayRequestAck', { seat: 1, requestid: 15, lead: true, timeout_sec: 20 }),
  typed('pb.DdzPlayAck', { seat: 1, cards: cards(5), card_type: 6, multiplier: 2 }),
  typed('pb.DdzPlayAck', { seat: 2, cards: [], card_type: 0, multiplier: 2 }),
  typed('pb.DdzGameOverAck', {
    over_type: 1,
    winner_role: 1,
    spring_type: 0,
    multiplier: 4,
    results: [0, 1, 2].map(result),
  }),
].map((ack) => {
  const inner = JSON.stringify({ ack });
  // The table message travels as base64 inside another JSON text, so a receiver parses twice. Both
  // texts are kept for the comparison with bare parsing.
  const outer = { ack: typed('cproto.TableMsgAck', { msg: Buffer.from(inner).toString('base64') }) };
  const message = {
    type: Message.MessageType.Push,
    id: 0,
    route: pushRoute,
    data: encodeJson(outer),
    err: false,
  };
  const frame = Packet.encode(Packet.PacketType.Data, Message.encode(message, routes));
  return { inner, outer: JSON.stringify(outer), frame };
});

/** Runs with an open connection whose other end is this file. */
function connected<T>(run: (socket: Socket) => T): T {
  const former = host;
  const socket = { state: 'open', send: () => {}, close: () => {} } as unknown as Socket;
  installHost({
    now: () => Date.now(),
    uptime: () => performance.now(),
    openSocket: () => socket,
    page: { address: 'http://localhost/' },
  } as never);
  try {
    // The fake socket has no onOpen until connecting puts one on it, so the connection must be
    // made before it can be opened.
    networkNewMgr.connect();
    socket.onOpen();
    for (const [route, code] of Object.entries(routeCodes)) networkNewMgr.registerRoute(route, code);
    // The callback has to finish its work before it returns: the connection is closed and the
    // former host is back right after.
    return run(socket);
  } finally {
    networkNewMgr.close();
    installHost(former);
  }
}

function timeOf(run: () => void): number {
  const start = performance.now();
  for (let i = 0; i < 20; i++) run();
  return performance.now() - start;
}

/** From the bytes to the bus, against what parsing the two texts alone takes. */
function bytesToBus(): number {
  return connected((socket) => {
    const listener = {};
    let heard = 0;
    msgCenter.on('cproto.TableMsgAck', listener, () => heard++);
    const ratios: number[] = [];
    // Client and parser take turns in each round, so a slow spell of the machine tends to hit both
    // sides of a ratio.
    for (let i = 0; i < ROUNDS; i++) {
      const client = timeOf(() => {
        for (const { frame } of hand) socket.onMessage(frame);
      });
      const parser = timeOf(() => {
        for (const { inner, outer } of hand) {
          JSON.parse(outer);
          JSON.parse(inner);
        }
      });
      ratios.push(client / parser);
    }
    msgCenter.offAll(listener);
    // 400 rounds of 20 passes over 6 messages make 48,000.
    if (heard !== ROUNDS * 20 * hand.length) throw new Error(`${heard} messages were heard`);
    return ratios.sort((a, b) => a - b)[ROUNDS / 2]!;
  });
}

/** What the heap has grown by when the queue has let all messages through. */
function heapAfterQueue(): number {
  const { gc } = globalThis;
  // Node offers gc only with this flag, and without a forced collection the heap readings would
  // include garbage.
  if (!gc) throw new Error('needs node --expose-gc');
  return connected((socket) => {
    const readMsg = <Ack>(ack: Ack) => ack;
    const inOrder = <Ack>(ack: Ack) => [ack];
    const gameData = { resume: () => false };
    // The least that stands in for a game: messages are passed on unchanged, each as a list of
    // one, and nothing is ever resumed.
    const game = { gameData, msgController: { inOrder }, readMsg, handleMsg: () => {}, clear: () => {} };
    gameSystemMgr.addGameSystemMap(GameType.DDZ, game as never);
    gameSystemMgr.setCurGameSystem(GameType.DDZ);
    let handled = 0;
    for (const name of Object.keys(ackApiMsgToSchemaMap)) msgQueue.addMsgHandle(name, () => handled++);
    const listener = {};
    msgCenter.on('cproto.TableMsgAck', listener, (record: RecvMessage) => msgQueue.pushMsg(record));
    msgQueue.init();

    const passMessages = (count: number) => {
      // Whole hands are sent, so the count is rounded up: 1000 becomes 167 hands, or 1002
      // messages.
      for (let i = 0; i < count; i += hand.length) {
        for (const { frame } of hand) socket.onMessage(frame);
        // One timer update for each message sent, run by hand, as the queue is to hand them on
        // while more come in.
        for (const _ of hand) timer._update();
      }
    };
    // A warm-up, so that what is set up once and then kept is already in the first reading.
    passMessages(1000);
    gc();
    const before = process.memoryUsage().heapUsed;
    passMessages(QUEUED);
    gc();
    const grown = process.memoryUsage().heapUsed - before;

    // The bus, the queue and the current game are shared by the whole process, so what was
    // registered is taken out again.
    msgCenter.offAll(listener);
    for (const name of Object.keys(ackApiMsgToSchemaMap)) msgQueue.removeMsgHandler(name);
    gameSystemMgr.setCurGameSystem(GameType.UNKNOWN);
    if (handled < QUEUED) throw new Error(`only ${handled} messages were handled`);
    // The heap may also have shrunk, which counts as no growth. A MB is 2 ** 20 bytes here.
    return Math.max(0, grown / 2 ** 20);
  });
}

export const figures: Figure[] = [
  {
    name: 'table message, bytes to bus, against parsing its JSON',
    unit: 'times',
    atMost: 3,
    measure: bytesToBus,
  },
  { name: 'heap after 100,000 queued messages', unit: 'MB', atMost: 5, measure: heapAfterQueue },
];
