/*
 * Tests the windows over the table through the real view manager, on a headless host and engine.
 * The setup runs once, in order: host, engine, prefab table, managers, then the scene that the
 * windows open over. All tests share that scene, the fake `table` and `self`, and the spies
 * `leave` and `goOn`. Most tests put the match records in place, open a window, send a bus message
 * or tap, and then look at the node tree and the recorded calls.
 */
import art from 'virtual:art';
import { beforeEach, expect, test, vi } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { registerTable } from '../../assets/bundleTable';
import { Inject } from '../../assets/Inject';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId, WssState } from '../../core/defs/EventDef';
import { MahjongEventDef } from '../../core/defs/MahjongEventDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { headless } from '../../engine/headless/headless';
import { comp, prefab } from '../../engine/prefab';
import { UIUtil } from '../../hall/UIUtil';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { MatchInfo } from '../../net/records/MatchInfo';
import { StageOutcome } from '../../net/records/stage';
import { userMatch } from '../../net/records/UserMatch';
import { stageInfoSchema } from '../../net/replies/match';
import { isClaimed } from '../../net/systems/errorHandlers';
import { gameSystem } from '../../net/systems/GameSystem';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { clockAt, waits } from '../../net/systems/way/waits';
import { Phase, way } from '../../net/systems/way/way';
import { BaseScene } from '../../ui/BaseScene';
import { uiSystem } from '../../ui/BaseUISystem';
import type { ScreenName } from '../../ui/screens';
import { uiManager } from '../../ui/UIManagerEx';
import { openLandResult, uncoverTable } from '../flow/tableViews';

class TestScene extends BaseScene {}
/**
 * Drives the project's own `timer` from the engine's updates, so that delays set through it can
 * run out while a test advances the time.
 */
class Ticker extends Component {
  override update() {
    timer._update();
  }
}

installHost(headlessHost());
const h = await headless();
const scene = prefab('testScene', {}, [comp(TestScene), comp(Ticker)]);
// The inner keys are the names by which the tests open their windows; each prefab is imported when
// its function is called, not at registration.
registerTable(
  {
    module_game_landResult: {
      'landResult.prefab': () => import('./landResult.prefab'),
      'awardCell.prefab': () => import('./awardCell.prefab'),
    },
    module_game_wheel: { 'wheelResultView.prefab': () => import('./wheelResultView.prefab') },
    module_game_trust: { 'trustView.prefab': () => import('./trustView.prefab') },
    module_game_common: {
      'ExitConfirm.prefab': () => import('./ExitConfirm.prefab'),
      'commonNodeTips.prefab': () => import('./commonNodeTips.prefab'),
    },
    module_game_playview: {
      'zuZhuo.prefab': () => import('./zuZhuo.prefab'),
      'keepSearching.prefab': () => import('./keepSearching.prefab'),
      'switchMatch.prefab': () => import('./switchMatch.prefab'),
    },
    module_login_common: {
      'tipWindow.prefab': () => import('../../ui/windows/tipWindow.prefab'),
      'connectWaitWindow.prefab': () => import('../../ui/windows/connectWaitWindow.prefab'),
    },
    module_hall_common: {},
    module_dress: {},
    test: { 'testScene.prefab': async () => ({ default: scene }) },
  },
  art,
);
assetManager.init();
Inject.init();
uiSystem.init();
way.subscribe(waits, clockAt);
// In this mode `BaseView.onEnable` returns before it closes other windows, so several can stand
// over each other in a test even if one of them answers true to `closeOtherWindow`.
uiManager.isBackModel = true;
uiManager.showInRootAsync({ name: 'testScene.prefab' as never });
// Awaited at module level, so no test starts before the scene stands.
await h.until(() => h.find('testScene'));

/**
 * The tests change this object and `table` in place. The spy on `curGameSystem` hands out
 * references to them, so a changed score or flag is what the next reader gets.
 */
const self = { winScores: 0 };
const table = {
  gameType: 7,
  isScored: true,
  bonusRewards: null as object | null,
  enter: () => {},
  getSelfPlayerInfo: () => self,
};
const leave = vi.fn();
vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue({
  gameData: table,
  exitToHallFromGame: leave,
} as never);
/**
 * The stub takes the place of the real request: nothing is sent, and the arguments can be checked.
 */
const goOn = vi.spyOn(gameSystem, 'reqContinueGame').mockReturnValue();

const open = (name: ScreenName, data: object = {}) =>
  uiManager.showInRootAsync({ name, data, notUseLoading: true });
/**
 * Opens the ordinary result for a match of the type 'island' unless `match` overrides a field. The
 * 300 ms bring the window up, but not to its end: tests that need the final score or the buttons
 * advance further.
 */
async function openResult(match: Partial<MatchInfo> = {}): Promise<void> {
  // Emptied so that a start record left by an earlier test has no say in which match this is.
  userMatch.startMatchinfo = null;
  userMatch.matchinfo = Object.assign(new MatchInfo(), {
    ...{ matchTypeString: 'island', matchId: 701, server_id: 'ddz-1' },
    ...match,
  });
  uiSystem.openUI(YUX_COMMON_UI.UI_LandResult, { depsList: ['awardCell.prefab'], notUseLoading: true });
  await h.advance(300);
}
const answer = (data: object) => msgCenter.notify(convertMsg2ViewMsg(EventId.CONTINUE_ACK), data);
/**
 * Passes a server error to the handlers and returns whether one of them claims it, so a test can
 * check both the claim and what the player sees.
 */
const refuse = (code: number, message: string) =>
  isClaimed({ data: { ack: { code, message, detail: '' } } } as never);

beforeEach(async () => {
  uiManager.closeOtherWindow();
  uiManager.hideByName('landResult.prefab');
  await h.advance(100);
  // Comes after the advance, so calls made while the windows close don't count for the next test.
  // It forgets calls but keeps the faked return values, so the spies made above go on working.
  vi.clearAllMocks();
  // `winScores`, `isScored` and `isMatchOver` aren't reset here: a test that depends on one of
  // them has to set it.
  table.bonusRewards = null;
});

// The sign of the score picks the look. The last two rows both have 0 and look the same, but
// without `isScored` there is no number at all, hence the null.
test.each([
  [360, true, 'win', '+360'],
  [-60, true, 'lose', '-60'],
  [0, true, 'over', '0'],
  [0, false, 'over', null],
])('a score of %i, told: %s, is shown as "%s", counted to the end', async (score, isScored, look, text) => {
  self.winScores = score;
  table.isScored = isScored;
  await openResult();
  await h.advance(1000);
  const shown = ['win', 'lose', 'over'].filter((name) => h.find(`outcome/${name}`));
  expect(shown).toEqual([look]);
  // Gives null when there is no score node, instead of asking for the text of a missing one.
  expect(h.find('score') && h.text('score')).toBe(text);
});

test.each([
  [-60, 'lose', '-60'],
  [0, 'over', '0'],
])('a score of %i that the server tells on a new line completes "over"', async (score, look, text) => {
  self.winScores = 0;
  table.isScored = false;
  await openResult();
  self.winScores = score;
  table.isScored = true;
  // The window isn't closed in between, so this second opening has to turn the "over" already
  // shown into the new outcome: for -60 "over" must go and "lose" appear.
  await openResult();
  await h.advance(1000);
  const shown = ['win', 'lose', 'over'].filter((name) => h.find(`outcome/${name}`));
  expect([shown, h.text('score')]).toEqual([[look], text]);
});

const givePrizes = () => {
  // Whole-number keys of an object are iterated in ascending order, so 1000 comes before 1001
  // although it's written second. That is why the cell with x500 is expected first.
  table.bonusRewards = { bonus_type: 'streak', bonus: { 1001: 2, 1000: 500 } };
  // The message carries no data, so the prizes must already be in `table.bonusRewards` when it
  // goes out.
  msgCenter.notify(convertMsg2ViewMsg('cproto.BonusRewardAck'));
};

test.each([
  ['before the result', [givePrizes, openResult]],
  ['after it, more than once', [openResult, givePrizes, givePrizes]],
])('prizes told %s come in the order of their ids, and the buttons after them', async (_, steps) => {
  const ready = vi.fn();
  // The function is also given as the owner of the listener, so that `offAll(ready)` can remove it
  // at the end.
  msgCenter.on(MahjongEventDef.GAME_SETTLEMENT_DISPLAY_READY, ready, ready);
  for (const step of steps) await step();
  expect(h.find('words')).toBeNull(); // they take its place
  const cells = h.find('awardContainer')!.children;
  // Exactly two cells, also in the case where the prizes are told twice: a repeated message must
  // not add them again.
  expect(
    cells.map((cell) => [
      h.text(cell.getChildByPath('img_bg/lb_num')!),
      h.text(cell.getChildByPath('img_bg/lbl_title')!),
    ]),
  ).toEqual([
    ['x500', '连胜奖励'],
    ['x2', '连胜奖励'],
  ]);
  // The cells are there before the window reports itself ready; the report follows within the next
  // 1600 ms, and just once.
  expect(ready).not.toHaveBeenCalled();
  await h.advance(1600);
  expect(ready.mock.calls).toEqual([[{ prefabName: 'landResult.prefab' }]]);
  msgCenter.offAll(ready);
});

test('a wheel match has a result of its own, also when it is told twice, and another hand for who signs up', async () => {
  const [showRewards, signUp] = [vi.spyOn(UIUtil, 'showRewards'), vi.spyOn(gameSystem, 'SignupReq')];
  for (const spy of [showRewards, signUp]) spy.mockReturnValue();
  givePrizes();
  userMatch.matchinfo = Object.assign(new MatchInfo(), { matchTypeString: 'wheel', matchId: 701 });
  openLandResult();
  await h.until(() => h.find('wheelResultView'));
  // Asked for a second time while it's up: the rewards must still have been shown only once.
  openLandResult();
  await h.advance(1600);
  expect([h.find('landResult'), showRewards.mock.calls.length]).toEqual([null, 1]);
  h.tap('btn_continue');
  expect(signUp.mock.calls).toEqual([['wheel', 701, '']]);
  const clearTable = vi.fn();
  msgCenter.on(MahjongEventDef.CUSTOM_MATCH_CLEAR, clearTable, clearTable);
  // The agreed sign-up swaps the windows: the wait for a table comes, the result goes, and the
  // table is told once to clear itself.
  msgCenter.notify(convertMsg2ViewMsg('cproto.SignupAck'));
  await h.until(() => h.find('zuZhuo'));
  expect([h.find('wheelResultView'), clearTable.mock.calls.length]).toEqual([null, 1]);
  msgCenter.offAll(clearTable);
  openLandResult();
  await h.until(() => h.find('wheelResultView'));
  // Called with the result up again; it has to be gone at once, without any time passing.
  uncoverTable(); // the next hand has begun all the same
  expect(h.find('wheelResultView')).toBeNull();
});

test('tournaments have results of their own', async () => {
  await openResult({ matchTypeString: 'schedule' });
  expect(h.find('landResult')).toBeNull();
  expect(refuse(2013, 'full')).toBe(false);
});

test('another hand: asked for, agreed to', async () => {
  await openResult();
  // The continue button comes only after the outcome has run, so the tap has to wait for it.
  await h.advance(1600);
  h.tap('btn_continue');
  expect(goOn.mock.calls).toEqual([[701, 'ddz-1', false]]);
  // An answer without `param` means agreement and closes the result; with `param`, as in the next
  // test, that text is shown as the reason for a refusal.
  answer({});
  expect(h.find('landResult')).toBeNull();
});

test.each<[why: string, say: () => void, text: string]>([
  ['the answer says so', () => answer({ param: '金币不足' }), '金币不足'],
  ['the server refuses', () => refuse(2002, '桌子已散'), '桌子已散'],
  ['it gives no reason', () => refuse(2013, ''), '再来一局失败'],
])('no other hand, as %s: the player reads why, and leaves', async (_, say, text) => {
  await openResult();
  say();
  await h.until(() => h.find('tipWindow'));
  expect(h.text('tipWindow/tipsLabel')).toBe(text);
  h.tap('tipWindow/okBtn');
  expect(leave).toHaveBeenCalledOnce();
});

test('who reads that there is no other hand as one begins all the same stays at his table', async () => {
  await openResult();
  refuse(2013, '比赛已结束');
  await h.until(() => h.find('tipWindow'));
  const plays = vi.spyOn(userMatch, 'isPlaying', 'get').mockReturnValue(true);
  h.tap('tipWindow/okBtn');
  // Restored by hand, since `clearAllMocks` would leave the faked getter in place and later tests
  // would find the player still playing.
  plays.mockRestore();
  expect(leave).not.toHaveBeenCalled();
});

test('a table that suits his purse better is asked for again once the player agrees', async () => {
  await openResult();
  way.enter(Phase.Staying);
  expect(refuse(2031, '去进阶场？')).toBe(true);
  expect(gameSystem.isContinueGameFlow).toBe(false); // no table is on its way
  await h.until(() => h.find('tipWindow'));
  h.tap('tipWindow/okBtn');
  // The third argument is what tells this request from the plain one, which passes false: here the
  // player has agreed to the other table.
  expect(goOn.mock.calls).toEqual([[701, 'ddz-1', true]]);
  userMatch.matchinfo!.server_id = '';
  expect(refuse(2031, '去进阶场？')).toBe(false);
});

test('who waits for a table sees no bare one while nobody has told him that the line is lost', async () => {
  userMatch.matchinfo = null;
  open('zuZhuo.prefab');
  await h.until(() => h.find('zuZhuo'));
  msgCenter.notify(EventId.NET_STATE_CHANGE, { param: WssState.CLOSE });
  // The opacity is checked and not just the presence, because the plate steps back by going to 0
  // while its node stays in the tree.
  expect(h.get('zuZhuo').opacity).toBe(255);
});

test.each(['keepSearching.prefab', 'switchMatch.prefab', 'connectWaitWindow.prefab'] as const)(
  'the wait for a table steps back behind %s',
  async (question) => {
    userMatch.matchinfo = null;
    open('zuZhuo.prefab');
    await h.until(() => h.find('zuZhuo'));
    open(question, { type: 2, matchInfo: new MatchInfo() });
    // The plate is still there at opacity 0, so the lookup has to accept hidden nodes.
    await h.until(() => h.get('zuZhuo', { hidden: true }).opacity === 0);
    uiManager.hideByName(question);
    await h.until(() => h.get('zuZhuo').opacity === 255);
  },
);

test.each([
  [true, '稍后进入', false],
  [false, '留在本桌', true],
])('who is called to another match while his own is over: %s', async (isMatchOver, stay, leavesMatch) => {
  Object.assign(table, { isMatchOver });
  userMatch.matchinfo = new MatchInfo();
  open('switchMatch.prefab', { type: 2, matchInfo: new MatchInfo() });
  await h.until(() => h.find('switchMatch'));
  // '留在本桌' is the prefab's own text, so the first row shows that the view replaces it once the
  // match is over.
  expect(h.text('switchMatch/holder/cancelBtn/text')).toBe(stay);
  h.tap('switchMatch/holder/confirmBtn');
  // The last argument is the opposite of `isMatchOver`: a match that is over needs no leaving, one
  // that still runs does.
  expect(leave).toHaveBeenCalledWith(false, expect.anything(), leavesMatch);
});

test('while others of his tournament still play he is told so, also when he comes back', async () => {
  const told = [];
  for (const [matchTypeString, result] of [
    ['schedule', StageOutcome.Pending],
    ['schedule', StageOutcome.Assembling],
    ['island', StageOutcome.Pending], // of a tournament that he has left
  ] as const) {
    userMatch.matchinfo = null;
    userMatch.startMatchinfo = Object.assign(new MatchInfo(), { matchTypeString });
    userMatch.stageResult = { stage_info: stageInfoSchema({ result }) };
    // The plate isn't closed between the rounds, so the second and third also show that a line
    // switched on in the first is switched off again.
    open('zuZhuo.prefab');
    await h.until(() => h.find('zuZhuo'));
    told.push(h.find('zuZhuo/others') ? 'others play' : 'a table comes');
  }
  expect(told).toEqual(['others play', 'a table comes', 'a table comes']);
  userMatch.current!.matchTypeString = 'schedule';
  // The stage result is still the pending one of the third round. With the type now 'schedule' the
  // condition holds, and this event makes the open plate look again.
  msgCenter.notify(EventId.START_CLIENT_ACK); // the plate is up already
  expect(h.find('zuZhuo/others')).not.toBeNull();
});

test('a tap gives the player his cards back, unless the hand is over', async () => {
  const callback = vi.fn();
  open('trustView.prefab', { callback });
  await h.until(() => h.find('trustView'));
  h.tap('trustView/bg');
  expect(callback).toHaveBeenCalledOnce();
  expect(h.find('trustView')).toBeNull();
  await openResult();
  open('trustView.prefab', { callback });
  // A fixed time, as there is no node to wait for: with the result up, the view must not stay, and
  // its callback must not be called a second time.
  await h.advance(300);
  expect([h.find('trustView'), callback.mock.calls.length]).toEqual([null, 1]);
});

test('auto-play that begins meanwhile leaves the question of the way out on top', async () => {
  open('ExitConfirm.prefab');
  await h.until(() => h.find('ExitConfirm'));
  open('trustView.prefab', {});
  await h.until(() => h.find('trustView'));
  // The question was opened first, yet its button has to take the tap although the auto-play view
  // came later.
  h.tap('cancelBtn');
  expect(h.find('ExitConfirm')).toBeNull();
  h.tap('trustView/bg');
});

test.each([
  ['island', '游戏进行中，离开会损失金币！\n'],
  ['schedule', '比赛进行中，退赛即放弃比赛！'],
])('leaving a match of the type "%s" in the middle costs something', async (matchTypeString, text) => {
  userMatch.matchinfo = Object.assign(new MatchInfo(), { matchTypeString });
  // `leave` counts over all three rounds, so the one answer that calls it has to come last.
  for (const [button, times] of [
    ['mask', 0],
    ['cancelBtn', 0],
    ['confirmBtn', 1],
  ] as const) {
    open('ExitConfirm.prefab');
    await h.until(() => h.find('ExitConfirm'));
    expect(h.text('infoHolder')).toBe(text);
    // The middle of the mask lies under the question.
    if (button === 'mask') h.find('ExitConfirm/mask')!.emit('click');
    else h.tap(button);
    expect([h.find('ExitConfirm'), leave.mock.calls.length]).toEqual([null, times]);
  }
});

test('a bubble fits its text, stands where it was asked for and goes with the next tap', async () => {
  open('commonNodeTips.prefab', { tips: 'abc', worldX: 640, worldY: 360, offsetY: 60 });
  await h.until(() => h.find('commonNodeTips'));
  const { x, y } = h.find('commonNodeTips/content')!.toWorld({ x: 0, y: 0 });
  // The bubble keeps the x it was given and adds the offset to y: 360 + 60 = 420.
  expect([x, y]).toEqual([640, 420]);
  const { width, height } = h.find('commonNodeTips/content/bg')!;
  // 'abc' is short enough to try the lower bounds: the ground must not shrink below 60 by 40.
  expect(width).toBeGreaterThanOrEqual(60);
  expect(height).toBeGreaterThanOrEqual(40);
  h.tap('commonNodeTips/mask');
  expect(h.find('commonNodeTips')).toBeNull();
});
