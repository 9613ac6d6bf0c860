/*
 * Runs the queue on a test client, with a clock that the tests advance and a small fake game at
 * the table. Handlers write short names into `handled`, so its content shows what was handled and
 * in which order. Tests push records, let frames pass or send events, then compare `handled`, the
 * calls of the game's `handleMsg` and the notifications heard. The client, the list and that
 * mock's calls are renewed before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { BaseGameSystem } from '../systems/BaseGameSystem';
import { base64, testClient, typed } from '../testClient';

let client: Awaited<ReturnType<typeof testClient>>;
let handled: string[];
/**
 * Having `gameData` is what counts as being at a table, without which nothing is caught up. A
 * `resume` that returned true would send MsgProcessForStackFinish after a game message and upset
 * the tests that count it.
 */
const game = {
  gameData: { resume: () => false },
  msgController: { inOrder: <Ack>(ack: Ack) => [ack] },
  readMsg: <Ack>(ack: Ack) => ack,
  handleMsg: vi.fn(),
};

beforeEach(async () => {
  client = await testClient();
  handled = [];
  game.handleMsg.mockClear();
  const { msgQueue, gameSystemMgr } = client;
  gameSystemMgr.addGameSystemMap(1, game as unknown as BaseGameSystem);
  gameSystemMgr.setCurGameSystem(1);
  msgQueue.init();
  for (const name of ['pb.A', 'pb.B', 'pb.C']) msgQueue.addMsgHandle(name, () => handled.push(name.slice(3)));
  msgQueue.addMsgHandle('pb.Bad', () => {
    throw new Error('a handler fails');
  });
  client.advance(20);
});

const ordinary = (name: string) => ({ data: { ack: typed(name) } });
/**
 * The match type decides which later message makes this start stale.
 */
const start = (match_type: string) => ({ data: { ack: typed('cproto.StartClientAck', { match_type }) } });
const table = (ack: unknown) => ({ data: { ack: typed('cproto.TableMsgAck', { msg: { ack } }) } });
const [begin, end] = [ordinary('cproto.HisBeginAck'), ordinary('cproto.HisEndAck')];

const push = (...records: object[]) => {
  for (const record of records) client.msgQueue.pushMsg(record);
};
const frame = () => client.advance(10);

test('one message a frame, in order', () => {
  push(ordinary('pb.A'), table(typed('pb.B')), ordinary('pb.C'));
  frame();
  expect(handled).toEqual(['A']);
  frame();
  frame();
  expect(handled).toEqual(['A', 'B', 'C']);
});

test.each([
  ['two bits', [1, 1 << 20], [1], true],
  ['both freed', [1, 1 << 20], [1, 1 << 20], false],
  ['a bit is no counter', [1, 1], [1], false],
  ['bit 31', [1 << 31], [1], true],
  ['bit 31 freed', [1 << 31], [1 << 31], false],
  ['without a bit', [undefined], [4], false],
  ['all at once', [1, 2, 4], [undefined], false],
])('holds: %s', (_, holds, releases, isHeld) => {
  // Bits are joined by OR: 1 and 1 << 20 make 1048577, and freeing 1 leaves 1048576, still held.
  // Pausing twice with 1 leaves 1, so one release is enough. `undefined` becomes 0: such a pause
  // sets no bit and ends with the release of any bit, such a release clears them all.
  for (const bit of holds) client.msgQueue.pauseMsg(bit);
  for (const bit of releases) client.msgQueue.resumeMsg(bit);
  push(ordinary('pb.A'));
  frame();
  expect(handled).toEqual(isHeld ? [] : ['A']);
});

test('an immediate message overtakes whatever is queued or held', () => {
  client.msgQueue.pauseMsg(1);
  push(ordinary('pb.A'));
  client.msgQueue.pushMsg(ordinary('pb.B'), true);
  expect(handled).toEqual(['B']);
});

test('what a handler or listener throws is reported like any error, and the next message follows', async () => {
  const { errors } = await import('../../engine/errors');
  const report = vi.spyOn(errors, 'report').mockImplementation(() => {});
  push(ordinary('pb.Bad'), ordinary('pb.A'));
  frame();
  expect(report).toHaveBeenCalledTimes(1);

  const heard = client.hear('pb.A');
  client.msgCenter.on('pb.Bad' as string, {}, () => {
    throw new Error('a listener fails');
  });
  client.goOnline();
  client.receive('pb.Bad');
  client.receive('pb.A');
  // One report for the handler, one for the listener.
  expect(report).toHaveBeenCalledTimes(2);
  expect(heard).toHaveLength(1);
  frame();
  // This A is the one queued behind the failing message, not lost with it.
  expect(handled).toEqual(['A']);
});

test('a history block without an end is asked for again on a new connection', () => {
  client.networkNewMgr.pauseHeartbeat();
  client.goOnline();
  push(begin, table(typed('pb.A')));
  // With no end in the queue a frame takes out zero records, so the begin stays in front and is
  // still there when the timeout looks for it.
  client.advance(9000);
  expect(client.networkNewMgr.wssState()).toBe(true);
  // 9000 and 1100 make 10,100 ms, just past the limit of 10,000.
  client.advance(1100);
  expect(client.networkNewMgr.wssState()).toBe(false);

  client.msgQueue.reset();
  client.goOnline();
  push(begin, end);
  // The timeout runs out here as well, but the block has been replayed and left the queue, so the
  // connection stays.
  client.advance(11_000);
  expect(client.networkNewMgr.wssState()).toBe(true);
});

test('a history block waits for its end, then passes in one frame without view events', async () => {
  const { msgQueue } = client;
  const { events } = await import('../../engine/events');
  // The end belongs to the block it closes, so its handler still sees `inHistory` as true.
  msgQueue.addMsgHandle('cproto.HisEndAck', () => handled.push(`end ${msgQueue.inHistory}`));
  push(begin, table(typed('pb.A')), table(typed('pb.Bad')), table(typed('pb.B')));
  client.advance(100);
  events.emit('show'); // nor does it come in two parts to who looks in meanwhile
  expect(handled).toEqual([]);

  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The replay takes records up to the end only. C comes after it, waits for the next frame and is
  // the first to reach the game's `handleMsg`.
  push(end, table(typed('pb.C')));
  frame();
  expect(handled).toEqual(['A', 'B', 'end true']);
  expect(log).toHaveBeenCalledOnce();
  expect(msgQueue.inHistory).toBe(false);
  expect(game.handleMsg).not.toHaveBeenCalled();
  frame();
  expect(game.handleMsg).toHaveBeenCalledWith('pb.C', typed('pb.C'));
});

/**
 * The seat shows that the whole body has been unpacked, not just its type.
 */
const play = typed('pb.A', { seat: 2 });
test.each([
  ['as it is', play],
  ['as text', base64({ ack: play })],
  ['as bare text', base64(play)],
  ['wrapped as text', typed('pb.DdzAck', { ack: base64(play) })],
  ['wrapped as an envelope', typed('pb.SZAck', { ack: base64({ ack: play }) })],
])("a game's own message arrives %s", (_, ack) => {
  const { msgQueue } = client;
  const handler = vi.fn();
  msgQueue.addMsgHandle('pb.A', handler);
  push(table(ack));
  frame();
  expect(handler).toHaveBeenCalledWith(game.gameData, play);
  // Handlers of game messages are called with the game's controller as `this`.
  expect(handler.mock.contexts[0]).toBe(game.msgController);
});

test('what nobody can handle is dropped, and the next message follows', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  push({}, { data: {} }, table(null), table('no Base64'), table(typed('pb.Unknown')), ordinary('pb.Unknown'));
  push(ordinary('pb.A'));
  // Seven records need seven frames of 10 ms.
  client.advance(70);
  expect(handled).toEqual(['A']);
  // Six records are dropped but five warn: an unknown message outside a table message is passed
  // over silently.
  expect(warn).toHaveBeenCalledTimes(5);
});

test('whoever comes back sees the present: the newest message alone is played', async () => {
  const { msgQueue } = client;
  const { events } = await import('../../engine/events');
  const heard = client.hear('MsgProcessForStackFinish');
  for (const name of ['cproto.StartClientAck', 'cproto.StageOverAck'])
    msgQueue.addMsgHandle(name, () => handled.push(name.slice(7)));
  msgQueue.pauseMsg(1);
  push(table(typed('pb.A')), start('schedule'), ordinary('cproto.StageOverAck'));
  push(table(typed('pb.B')));
  // The start goes first, since the end of its tournament stands behind it. Of A, StageOverAck and
  // B, the last is put back and the others are replayed, which also frees the hold.
  events.emit('show');
  expect(handled).toEqual(['A', 'StageOverAck']);
  expect(heard).toHaveLength(1);
  expect(game.handleMsg).not.toHaveBeenCalled();
  frame();
  expect(game.handleMsg).toHaveBeenCalledOnce();

  // What a phone has kept back comes before the answer to the first heartbeat.
  push(table(typed('pb.A')), table(typed('pb.B')), table(typed('pb.C')));
  // The return is still unanswered, so this catches up a second time: A and B are replayed and C
  // stays queued.
  client.msgCenter.notify('answered');
  expect(handled.slice(3)).toEqual(['A', 'B']);
  push(table(typed('pb.A')), table(typed('pb.B')));
  // The first answer has ended the return, so this one leaves C, A and B to the frames.
  client.msgCenter.notify('answered');
  expect(handled.slice(5)).toEqual([]);
});

test('a tournament or room that has ended without the player calls him no more, and his coin table does', async () => {
  const { events } = await import('../../engine/events');
  client.msgQueue.addMsgHandle('cproto.StartClientAck', ({ data }) => handled.push(data.ack.match_type));
  for (const type of ['schedule', 'fdtable', 'island']) {
    // Each round leaves its FDResultAck queued as the newest message. In the next round it stands
    // before the new start, and an end makes only an earlier start stale.
    push(start(type), ordinary('cproto.StageOverAck'), ordinary('cproto.FDResultAck'));
    events.emit('show');
  }
  expect(handled).toEqual(['island']);
});

test('a table that a lost line has named waits for no next line, which names it anew', () => {
  client.msgQueue.addMsgHandle('cproto.StartClientAck', () => handled.push('start'));
  client.msgQueue.pauseMsg(1);
  push(ordinary('pb.A'), start('island'), begin, table(typed('pb.B')));
  // Cuts the queue at the begin, which takes B along, then removes the start before it. A alone is
  // left.
  client.msgQueue.dropUnfinishedHistory();
  client.msgQueue.resumeMsg(1);
  client.advance(50);
  expect(handled).toEqual(['A']);
});

test('a flush handles all at once, frees every hold and says so', () => {
  const { msgQueue } = client;
  const heard = client.hear('MsgProcessForStackFinish');
  msgQueue.pauseMsg(1);
  msgQueue.msgProcessForStack();
  // With nothing queued there is nothing to announce, though the hold is freed all the same; hence
  // the second pause.
  expect(heard).toEqual([]);
  msgQueue.pauseMsg(1);
  push(ordinary('pb.A'), ordinary('pb.B'));
  msgQueue.msgProcessForStack();
  expect(handled).toEqual(['A', 'B']);
  expect(heard).toHaveLength(1);
  // Passes only because the flush has freed the hold.
  push(ordinary('pb.C'));
  frame();
  expect(handled).toEqual(['A', 'B', 'C']);
});
