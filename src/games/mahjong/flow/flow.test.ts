/*
 * Tests the table's flow on a headless engine: holds of the queue, answers to animations, what the
 * views hear, and the auto-play. The tests share the bus, the queue, `testSystem` and the
 * `AIDiscardMgr` instance, so `beforeEach` sets up a new record and controller, and each test
 * takes its own listeners off again. Time passes through `advance`, and `isHeld` sends a real
 * message through the queue to see whether it gets to the record.
 */
import { beforeEach, expect, it, test, vi } from 'vitest';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { GameMsgEvents } from '../../../core/defs/GameMsgEvents';
import { HoldMsg } from '../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { timer } from '../../../core/Timer';
import { headless } from '../../../engine/headless/headless';
import { headlessHost } from '../../../host/headless/host';
import { installHost } from '../../../host/host';
import type { Body } from '../../../net/connection/envelope';
import { MsgProcessForStackFinish, msgQueue } from '../../../net/queue/MsgQueue';
import type { MahjongData } from '../state/MahjongData';
import { TileGenerator } from '../state/TileGenerator';
import { testSystem } from '../testSystem';
import { tile, tiles } from '../testTiles';
import { AIDiscardMgr } from './AIDiscardMgr';
import { MahjongBaseMsgController } from './MahjongBaseMsgController';

installHost(headlessHost());
const h = await headless();

/**
 * Goes in steps of 20 ms and updates the timers after each, so that loops fire on the way and not
 * just once at the end. It rounds up: 50 ms take three steps.
 */
async function advance(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= 20) {
    await h.advance(20);
    timer._update();
  }
}

let data: MahjongData;
let controller: MahjongBaseMsgController;
beforeEach(() => {
  // There is no controller before the first test. Later the old one has to leave the bus, or it
  // would take and free holds along with the new one.
  controller?.removeEvent();
  msgQueue.reset();
  data = testSystem.begin();
  data.selfSeat = 0;
  controller = new MahjongBaseMsgController();
  testSystem.msgController = controller;
  controller.init('mahjong', testSystem);
  controller.Start(data);
});

/** A message that the queue hands out is seen by its request id. */
async function isHeld(): Promise<boolean> {
  // One more than the last id, so the record shows it only once the message is handled. While the
  // queue is held the record's id stays, and a second call sends the same id again; whichever of
  // the two gets through counts.
  const requestid = Number(data.requestid) + 1;
  const ack = { '@type': 'type.googleapis.com/pbbase.AnimationAck', requestid };
  const table = { '@type': 'type.googleapis.com/cproto.TableMsgAck', msg: { ack } };
  msgQueue.pushMsg({ data: { ack: table } }, false, true);
  await advance(40);
  return data.requestid !== requestid;
}

// The last column is the hold's limit plus one sweep: 3000 + 1000 ms, or 2 * 3000 + 1000 ms for
// the two long ones. At 4000 the first look comes after 2800 ms, before the limit, and the second
// after a little more than 4000.
test.each([
  ['a discard', HoldMsg.HOLD_BIT_DISCARD_TILE, 4000],
  ['what lasts longer', HoldMsg.HOLD_BIT_PAOMA, 7000],
  ['open hands before the result', HoldMsg.HOLD_BIT_RESULT, 7000],
  ['the sign bit', HoldMsg.HOLD_BIT_EXCHANGE_ZHUANGCHE, 4000],
  ['no bit', undefined, 4000],
])('a forgotten hold ends by itself: %s', async (_, bit, limit) => {
  msgCenter.notify(GameMsgEvents.GAME_LOCK_MSG, bit);
  await advance(limit - 1200);
  expect(await isHeld()).toBe(true);
  await advance(1200);
  expect(await isHeld()).toBe(false);
});

it('goes on when the last hold is free, however often each was taken', async () => {
  // 32 is taken twice and freed once. Holds are bits and aren't counted, so after that only 16
  // still holds the queue.
  for (const bit of [16, 32, 32]) msgCenter.notify(GameMsgEvents.GAME_LOCK_MSG, bit);
  msgCenter.notify(GameMsgEvents.GAME_UNLOCK_MSG, 32);
  expect(await isHeld()).toBe(true);
  msgCenter.notify(GameMsgEvents.GAME_UNLOCK_MSG, 16);
  expect(await isHeld()).toBe(false);
});

test('the server hears that an animation has come, and nothing of those in a replay', async () => {
  const answer = vi.spyOn(controller.getGameReq()!, 'sendMahjongAnimationReq').mockImplementation(() => {});
  await isHeld();
  // The id of the live animation. The one sent below in the replay gets another, and must not show
  // up among the calls.
  const { requestid } = data;
  data.isInHistory = true;
  await isHeld();
  expect(answer.mock.calls).toEqual([[null, 0, requestid]]);
});

test('of the deal only the own hand is shown', () => {
  const heard: unknown[] = [];
  // The array is also the owner of its listener, so `offAll(heard)` removes just this one.
  msgCenter.on(MahjongEventDef.MJE_TIDY_TILES, heard, ({ tiles: dealt }) => heard.push(dealt));
  const hands = [tiles('1w 2w'), [], [], []];
  for (const [seat, dealt] of hands.entries())
    testSystem.handleMsg('pbmj.MJOpenDoorAck', { '@type': '', seat, tiles: dealt } as Body);
  expect(heard).toEqual([hands[0]]);
  msgCenter.offAll(heard);
});

test('while the player is asked the table shows nobody else’s question', () => {
  const heard: unknown[] = [];
  msgCenter.on(MahjongEventDef.MJE_SERVER_REQUEST_ACTION, heard, ({ seat }) => heard.push(seat));
  // The active seat, then the seat that is asked. Only the first pair is silent: the own seat 0 is
  // active and seat 2 is asked.
  for (const [active, asked] of [
    [0, 2],
    [0, 0],
    [1, 2],
  ] as const) {
    data.setActiveSeat(active);
    testSystem.handleMsg('pbmj.MJRequestAck', { '@type': '', seat: asked } as Body);
  }
  expect(heard).toEqual([0, 2]);
  msgCenter.offAll(heard);
});

const DISCARD = 'discard 9d';
// `atOnce` is heard during the call, `later` is all that has been heard 1600 ms on. 2006 is
// `MJE_REQ_HU` and 2008 is `MJE_REQ_PASS_ACTION`. Where both lists are the same, the wait has
// added nothing.
test.each<[what: string, bits: number, atOnce: string[], later: string[]]>([
  ['wins', 96, [], ['2006']],
  ['discards what was drawn', 64, [], [DISCARD]],
  ['lets a gang pass in the own turn', 72, [DISCARD], [DISCARD]],
  ['claims nothing', 12, ['2008'], ['2008']],
  ['waits for others', 1, [], []],
])('the auto-play %s', async (_, request_type, atOnce, later) => {
  const self = Object.assign(testSystem.createPlayerInfo(), { seat: 0 });
  data.playerInfoMap_[0] = self;
  const [drawn] = TileGenerator.newTilesByTileIds(tiles('9d'));
  self.setDrawTile(drawn!);
  const heard: string[] = [];
  msgCenter.on(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, heard, ({ requestId }) =>
    heard.push(String(requestId)),
  );
  msgCenter.on(MahjongEventDef.GAME_REQUEST_DISCARD, heard, ({ tileId }) => {
    heard.push(tileId === tile('9d') ? DISCARD : String(tileId));
  });
  const player = AIDiscardMgr.Instance;
  player.isAIDiscarding = true;
  // A request to another seat must not set off anything.
  player._onDeal({ seat: 1, request_type });
  expect(heard).toEqual([]);
  player._onDeal({ seat: 0, request_type });
  expect(heard).toEqual(atOnce);
  await advance(1600);
  expect(heard).toEqual(later);
  player.stopAutoDiscard();
  // Once stopped, the same request adds nothing, even after the wait.
  player._onDeal({ seat: 0, request_type });
  await advance(1600);
  expect(heard).toEqual(later);
  msgCenter.offAll(heard);
});

test.each([
  ['the hand in which he has called goes on', true, true],
  ['another hand has begun', false, false],
])('who comes back to his table is still played for: %s', (_, hasCalled, isPlaying) => {
  const player = AIDiscardMgr.Instance;
  // Has to come before the notification, which the player would otherwise miss.
  player.init();
  player.isAIDiscarding = true;
  vi.spyOn(data, 'isSelfCalled').mockReturnValue(hasCalled);
  msgCenter.notify(MsgProcessForStackFinish);
  expect(player.isAIDiscarding).toBe(isPlaying);
  player.stopAutoDiscard();
  // The instance outlives the test, and so would its listeners.
  msgCenter.offAll(player);
});
