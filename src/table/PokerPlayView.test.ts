/*
 * Plays the messages of a match to a bare `PokerPlayView` on a headless engine and checks what the
 * player gets to see. Spies stand in for the screens: ladders, toasts and results are noted in
 * `seen`, while the waiting plate flips `isWaiting`. A test first seats the player with `sitDown`,
 * may put a table record in place with `putTable`, then notifies `msgCenter` and, where timers
 * matter, lets time pass with `later`. Both notes are shared by the whole file.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../core/bus/viewMsg';
import { EventId } from '../core/defs/EventDef';
import { MahjongEventDef } from '../core/defs/MahjongEventDef';
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { timer } from '../core/Timer';
import { headless } from '../engine/headless/headless';
import { Label } from '../engine/label';
import { Node } from '../engine/node';
import { component } from '../engine/registry';
import { canvas } from '../engine/scene';
import { UIUtil } from '../hall/UIUtil';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';
import { GameState, TableState } from '../net/records/GameData';
import { MatchInfo } from '../net/records/MatchInfo';
import { userMatch } from '../net/records/UserMatch';
import { stageInfoSchema } from '../net/replies/match';
import { gameSystemMgr } from '../net/systems/GameSystemManager';
import { uiSystem } from '../ui/BaseUISystem';
import { uiManager } from '../ui/UIManagerEx';
import { PokerPlayView } from './PokerPlayView';

installHost(headlessHost());
const h = await headless();

/**
 * The smallest view that keeps the contract of `PokerPlayView`: it binds when enabled and drops
 * its listeners and timers when disabled, so that a table from an earlier test neither hears
 * messages nor fires late toasts.
 */
@component('SomeTable')
class SomeTable extends PokerPlayView {
  override onEnable(): void {
    this.bindPlayViewEvents();
  }
  override onDisable(): void {
    msgCenter.offAll(this);
    timer.clearAll(this);
  }
}

/** What the player sees, by name. */
let seen: string[] = [];
vi.spyOn(UIUtil, 'showPromoteResultNewView').mockImplementation(() => void seen.push('ladder'));
/** Behind the plate that says so. */
let isWaiting = false;
const isPlate = (view: unknown) => view === YUX_COMMON_UI.UI_ZuZhuo;
// A toast is noted by its text. Any other view opened without tips, apart from the plate, counts
// as 'result'.
vi.spyOn(uiSystem, 'openUI').mockImplementation((view, { data } = {}) => {
  if (isPlate(view)) isWaiting = true;
  else seen.push((data as { tips?: string } | undefined)?.tips ?? 'result');
});
vi.spyOn(uiSystem, 'closeUI').mockImplementation((view) => {
  if (isPlate(view)) isWaiting = false;
});

let table: Node;
/**
 * The records must be in place before the table joins the canvas, because `bindPlayViewEvents`
 * reads the match and the stage as soon as the view is enabled.
 */
function sitDown(match: Partial<MatchInfo>, stage: object = {}): void {
  table?.destroy();
  userMatch.startMatchinfo = userMatch.matchinfo = Object.assign(new MatchInfo(), match);
  userMatch.stageResult = { stage_info: stageInfoSchema(stage) };
  table = new Node();
  table.addComponent(SomeTable);
  canvas.addChild(table);
}
/**
 * Moves the engine and the game's own timer together in steps of 100 ms, so that timers fall due
 * in order. A time between two steps is rounded up: 250 runs 300.
 */
const later = async (ms: number) => {
  for (let passed = 0; passed < ms; passed += 100) {
    await h.advance(100);
    timer._update();
  }
};
// Leaves `isWaiting` as it was, so a test that depends on its start value has to set it.
beforeEach(() => {
  seen = [];
});

const assembling = '组桌中, 请稍等......';
const pending = '待定，请稍等......';
const bye = '你本轮轮空';
// The place in a row is the outcome's number, and null means that nothing is told. For outcome 3,
// 'swiss' opens the ladder, 'fix_score' reads that a table is being put together, and the empty
// format stays silent because it has no entry in `formatNames`.
test.each<[format: string, ...byCode: (string | null)[]]>([
  ['swiss', assembling, 'ladder', 'ladder', 'ladder', bye, null, assembling],
  ['knockout', 'ladder', 'ladder', 'ladder', 'ladder', bye, 'ladder', assembling],
  ['fix_score', assembling, assembling, pending, assembling, bye, null, assembling],
  ['', assembling, assembling, pending, null, bye, null, assembling],
])('in a stage of the format "%s", each outcome from 0 to 6 is told in its way', (format, ...byCode) => {
  sitDown({ matchTypeString: 'schedule' });
  for (const [result, expected] of byCode.entries()) {
    seen = [];
    const stage_info = stageInfoSchema({ result, rounds: [{ format }] });
    // The view prefers the stage in the record to the one in the message, so both have to carry
    // the new outcome.
    userMatch.stageResult = { stage_info };
    msgCenter.notify(convertMsg2ViewMsg('cproto.StageResultAck'), { stage_info } as never);
    // The outcome's number is put in front so that a failure names the one that broke.
    expect([result, ...seen]).toEqual([result, ...(expected ? [expected] : [])]);
  }
});

const advanced = { result: 1, rounds: [{ format: 'swiss' }] };
// A `tableid` of 0 means that the player has no table at the moment, which is what lets the result
// of a coin table open. A tournament and a friend room are turned away in `onRest`.
test.each<[why: string, match: Partial<MatchInfo>, stage: object, shown: string[]]>([
  ['a coin table between two games', { matchTypeString: 'island', tableid: 0 }, {}, ['result']],
  ['the same after a won stage', { matchTypeString: 'island', tableid: 0 }, advanced, ['result']],
  ['another game at a coin table', { matchTypeString: 'island', tableid: 5 }, {}, []],
  ['a tournament that waits', { matchTypeString: 'schedule', tableid: 0 }, {}, []],
  ['a friend room between two games', { matchTypeString: 'fdtable', tableid: 0 }, {}, []],
])('%s: what the start of a table opens', (_, match, stage, shown) => {
  sitDown(match, stage);
  msgCenter.notify(EventId.START_CLIENT_ACK);
  expect(seen).toEqual(shown);
});

/**
 * Replaces the getter for all who read it, so each test restores it, or the record would leak into
 * the next one.
 */
const putTable = (table: object) =>
  vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue({ gameData: table } as never);

test('a line that breaks as a coin hand ends leaves its scores on the table, until another table is named', () => {
  const record = putTable({ state: TableState.Result, gameState: GameState.GameOver, productId: 5 });
  const clearTable = vi.fn();
  // The mock is its own listener key too, which lets `offAll(clearTable)` remove it at the end.
  msgCenter.on(MahjongEventDef.CUSTOM_MATCH_CLEAR, clearTable, clearTable);
  // The record names product 5. With id 5 the hand is taken for the same one and left alone; with
  // id 6 the desk is reset once. The calls add up over both rounds, hence 0 and then 1.
  const cleared = [5, 6].map((id) => {
    sitDown({ matchTypeString: 'island', tableid: id, productId: id });
    msgCenter.notify(EventId.START_CLIENT_ACK);
    return clearTable.mock.calls.length;
  });
  expect(cleared).toEqual([0, 1]);
  msgCenter.offAll(clearTable);
  record.mockRestore();
});

// With only 'halfLandResult.prefab' in view, the start must still get as far as `onRest` and open
// the full result.
test('who had lost everything in mid-hand sees how it has ended when his line is back', () => {
  const view = vi
    .spyOn(uiManager, 'hasInView')
    .mockImplementation((name) => name === 'halfLandResult.prefab');
  sitDown({ matchTypeString: 'island', tableid: 0 });
  msgCenter.notify(EventId.START_CLIENT_ACK);
  view.mockRestore();
  expect(seen).toEqual(['result']);
});

test('whoever comes back between two rounds finds the ladder, and hears of a format once', async () => {
  const stage = { ...advanced, round: 1, rounds: [...advanced.rounds, ...advanced.rounds] };
  // At table 5 the format's toast is set for 2000 ms. Only 200 pass before the next `sitDown`
  // destroys this table and its timers, so that toast does not turn up later.
  sitDown({ matchTypeString: 'schedule', tableid: 5 }, stage);
  await later(200);
  expect(seen).toEqual([]); // he plays the next one already
  sitDown({ matchTypeString: 'schedule', tableid: 0 }, stage);
  await later(2200);
  expect(seen).toEqual(['ladder']); // and nothing of the round that is over
  // Both starts open the ladder again, but the second finds the format already announced. `round`
  // counts from 0, so 1 is told as the second of two.
  for (const _ of [1, 2]) msgCenter.notify(EventId.START_CLIENT_ACK);
  await later(2200);
  expect(seen.filter((text) => text !== 'ladder')).toEqual(['第2轮，共2轮，瑞士移位']);
});

// `onStartClientAck` asks for the ladder before closing it. Having been on it and now having table
// 6 brings up the plate at once, without a timer.
test('who is led from the ladder to his next table reads that it is being put together', () => {
  const view = vi
    .spyOn(uiManager, 'hasInView')
    .mockImplementation((name) => name === 'promoteResultWait.prefab');
  isWaiting = false;
  sitDown({ matchTypeString: 'schedule', tableid: 6 }, advanced);
  msgCenter.notify(EventId.START_CLIENT_ACK);
  view.mockRestore();
  expect(isWaiting).toBe(true);
});

test('once his tournament is over, no ladder opens over the certificate', () => {
  sitDown({ matchTypeString: 'schedule', tableid: 0 }, advanced);
  // Put in place after sitting down. The check for the ladder that is due a frame later does not
  // run here, since no time passes, so only the start message is tested.
  const record = putTable({ isMatchOver: true });
  msgCenter.notify(EventId.START_CLIENT_ACK); // his line was lost
  record.mockRestore();
  expect(seen).toEqual([]);
});

// No hand has begun according to `gameStart`, so the start returns before it resets the desk or
// opens a result.
test.each(['island', 'wheel'])('who waits for opponents, %s, sees no result of a hand', (matchTypeString) => {
  sitDown({ matchTypeString, tableid: 0 });
  const record = putTable({ gameStart: false });
  msgCenter.notify(EventId.START_CLIENT_ACK);
  record.mockRestore();
  expect(seen).toEqual([]);
});

test.each([
  ['schedule', TableState.Result, true, true],
  ['schedule', TableState.Result, false, false], // the hand was another table's, which he was called away from
  ['schedule', TableState.Playing, false, false],
  ['island', TableState.Result, true, false],
])(
  'a while after a hand in a match of the type "%s", at a table in state %i, with scores: %s, he waits: %s',
  async (matchTypeString, state, isScored, isLong) => {
    isWaiting = false;
    sitDown({ matchTypeString, tableid: 5 });
    const record = putTable({ state, isScored });
    msgCenter.notify(convertMsg2ViewMsg('cproto.GameOverAck'));
    // The two waits lie on either side of the 15 seconds in `NEXT_HAND_LIMIT`: nothing may show at
    // 14, and at 16 the plate is there if the hand was scored at this table. An island match has
    // no stages and starts no timer.
    await later(14_000);
    expect(isWaiting).toBe(false);
    await later(2000);
    // Restored only now, because the record is read when the timer fires, not when the hand ends.
    record.mockRestore();
    expect(isWaiting).toBe(isLong);
  },
);

// The first message can be empty because the bye, outcome 4, is taken from the stage record. The
// second brings it by `state` 1 alone.
test.each([
  ['its outcome', 'cproto.StageResultAck', {}],
  ['its progress', 'cproto.StageProgressAck', { state: 1 }],
])('who has a bye in a stage, told as %s, waits until his tournament ends', (_, name, told) => {
  sitDown({ matchTypeString: 'schedule' }, { result: 4 });
  msgCenter.notify(convertMsg2ViewMsg(name), told as never);
  expect(isWaiting).toBe(true);
  // The plate goes at once, while the tournament's result follows on a timer that this test does
  // not wait for.
  msgCenter.notify(convertMsg2ViewMsg('cproto.StageOverAck'), { data: { ack: {} } } as never);
  expect(isWaiting).toBe(false);
});

test('a next hand that is short has its result in sight', async () => {
  isWaiting = false;
  sitDown({ matchTypeString: 'schedule', tableid: 5 });
  const record = putTable({ state: TableState.Result });
  for (const name of ['cproto.GameOverAck', 'cproto.GameBeginAck'])
    msgCenter.notify(convertMsg2ViewMsg(name));
  await later(16_000);
  record.mockRestore();
  expect(isWaiting).toBe(false);
});

// A rank of 0 or none is written as '-', and a missing group leaves out the brackets. With neither
// rank nor player count, or in a match without stages, the line is hidden, which null stands for.
test.each([
  ['schedule', { rank: 3, player_count: 12, group: 'G' }, '排名：3/12（G）'],
  ['schedule', { rank: 3, player_count: 12 }, '排名：3/12'],
  ['schedule', { player_count: 12 }, '排名：-/12'],
  ['schedule', {}, null],
  ['island', { rank: 3, player_count: 12 }, null],
])('in a match of the type "%s" with %o the rank reads %s', (matchTypeString, stage, text) => {
  sitDown({ matchTypeString }, stage);
  const view = table.requireComponent(SomeTable);
  const line = new Node();
  // No prefab fills this field here, and without a label `setPlayerCount` returns early, so the
  // test hangs one in and calls the method itself.
  view._lbl_rank = line.addComponent(Label);
  table.addChild(line);
  view.setPlayerCount();
  expect(line.active ? view._lbl_rank.text : null).toBe(text);
});
