/*
 * One mini-game client, opened at noon, goes through these tests in order against a server in the
 * same process and a simulated platform. The tests press nodes by their path, move simulated time
 * on, and then compare the server's accounts, the texts on screen and what the platform was asked
 * to do. Open pages, coins, shared cards and the count of the platform's buttons carry over from
 * one test to the next. The order therefore matters: the first test ends with the start no longer
 * held up, the second enters the lobby, and later ones begin on pages that earlier ones left open.
 */
import { expect, test, vi } from 'vitest';
import type { WXChannel } from '../../src/channels/wechat/WXChannel';
import { type Callbacks, menuButton, type UserInfoButton } from '../../src/host/native/weChat';
import { Friends } from './friends';
import { openApp } from './openApp';

/**
 * Months count from 0, so this is Monday, 5 January 2026. The lunch check-in and the weekday of
 * the daily sign-in below both depend on it.
 */
const { h, server, host, scene, app } = await openApp('mini game', {}, new Date(2026, 0, 5, 12)); // lunch
/**
 * `openApp` resets the module registry, so these modules are imported after it. An import at the
 * top would give other instances than those the client runs on, with a state of their own.
 */
const { sdkMgr } = await import('../../src/core/channel/SDKManager');
const { settings } = await import('../../src/core/settings');
const { clock } = await import('../../src/engine/headless/clock');
const { engine } = await import('../../src/engine/engine');
const { activityDataService } = await import('../../src/hall/activities/ActivityDataService');
const { openScreen } = await import('../../src/hall/util/openScreen');
const { uiManager } = await import('../../src/ui/UIManagerEx');
const { touchable } = await import('./touchable');
const platform = app.miniGame!;
Object.assign(settings.adUnits, { luckySign: 'unit-1', sevenDaySign: 'unit-2' });

test('a repair at the start forgets everything, if the player agrees', async () => {
  const close = vi.spyOn(platform, 'exitMiniProgram');
  // One answer is taken per dialog: the player first refuses, then agrees.
  const answers = [false, true];
  vi.spyOn(platform, 'showModal').mockImplementation(({ success }) => {
    success?.({ confirm: answers.shift()! });
  });
  host.storage.set('mine', 'kept');
  h.fail('main', 1000); // so the splash stays
  await h.until(() => h.find('btn_repair'));
  const repair = async () => {
    h.tap('btn_repair');
    await h.advance(350);
    return [host.storage.get('mine'), close.mock.calls.length];
  };
  // The two calls run one after the other. Refused, the repair leaves the stored value and closes
  // nothing; agreed, it removes the value and leaves the mini game once.
  expect([await repair(), await repair()]).toEqual([
    ['kept', 0],
    [null, 1],
  ]);
  vi.restoreAllMocks();
  // Ends the failure set up above. The next test waits for the lobby, which the held splash would
  // keep away.
  h.fail('main', 0);
});

test('a draw costs a video, seen to its end', async () => {
  // The platform has none; the player closes it; it doesn't open; it never comes; he sees it, twice.
  platform.videos.push('none', 'closed', 'broken', 'silence', 'watched', 'watched');
  await scene('hallScene', 60_000);
  // Read from the server's account, so a draw counts as won only if the coins were really given.
  const coins = () => server.accounts.get('10001').items[1000]!;
  const draw = async () => {
    const before = coins();
    // The button wears one of two backgrounds, and either one means that it can be pressed.
    await h.until(() => h.find('btn_cq/adBackground')?.active || h.find('btn_cq/Background')?.active);
    await h.advance(500);
    h.tap('btn_cq');
    // Long enough for the silent video as well, so that a late award can't be counted for the
    // following draw.
    await h.advance(30_000);
    const hasWon = coins() > before;
    if (hasWon) h.tap('CommonAwardTips/content/btn');
    return hasWon;
  };
  openScreen({ name: 'welfare_lucky_sign.prefab' });
  const won: boolean[] = [];
  for (let i = 0; i < 7; i++) won.push(await draw());
  // Seven draws meet six videos: the first needs none, and the others take them in order. "none",
  // "closed", "broken" and "silence" win nothing, and the two that are watched win.
  expect(won).toEqual([true, false, false, false, false, true, true]);
});

test('friends get a card with the screen, and one that brings them to the player', async () => {
  const { shareMgr } = await import('../../src/hall/share/ShareMgr');
  const { ShareTypeDef } = await import('../../src/hall/share/ShareTypeDef');
  shareMgr.cutToShareByType(ShareTypeDef.SHARE_FRIEND_FIGHT, {});
  const result = { rank: 1, score: 0, name: '', bonus: {} };
  openScreen({ name: 'tournamentResult.prefab', data: { result } });
  await h.until(() => h.find('tournamentResult'));
  await h.advance(500);
  h.tap('btns/btn_share');
  await h.advance(1000);
  uiManager.hideByName('tournamentResult.prefab');
  platform.useShareMenu();
  // `toMatchObject` also compares the length of the array, so exactly three cards may exist by
  // now: one from the direct call, one from the button, one from the platform's menu. A card
  // shared in an earlier test would break this.
  expect(platform.cards).toMatchObject([
    { title: '斗地主，我的好友房战绩', imageUrl: 'screen.png' },
    { title: '比赛夺冠！快来挑战我！', imageUrl: 'screen.png' },
    { title: '跟牌友一起打牌，就差你了', query: 'diy_org_id=0&invite_uid=10001' },
  ]);
});

/** The platform's own unseen buttons, which lie over everything else. */
let unseen = 0;

test("the player's name on the platform becomes his own", async () => {
  const { userinfo } = await import('../../src/net/records/UserInfo');
  // Holds the client's listener once it has been registered, so that the test can press a button
  // that is no node of the scene.
  let tap: Parameters<UserInfoButton['onTap']>[0] = () => {};
  // A plain assignment, which `vi.restoreAllMocks` doesn't undo. The counting button thus stays in
  // place for the later test that checks `unseen`.
  platform.createUserInfoButton = () => {
    unseen++;
    return {
      show() {},
      hide() {},
      destroy: () => void unseen--,
      onTap: (listener) => {
        tap = listener;
      },
    };
  };
  // Left open by the test of the draws.
  uiManager.hideByName('welfare_lucky_sign.prefab');
  await h.advance(500);
  h.tap('headbtn');
  await h.until(() => h.find('wechatsync')?.active);
  await h.advance(500);
  tap({ userInfo: platform.user });
  await h.until(() => h.find('toastView') && h.text('toastView/tipsLabel') === '同步成功');
  // Both the label in the lobby and the player's record must have taken the new name.
  await h.until(() => h.text('NodeMine/TextName') === '安娜' && userinfo.nickName === '安娜');
});

test('the number is copied by the platform', async () => {
  const copied = vi.spyOn(platform, 'setClipboardData');
  // An earlier toast must be gone first, or its text could be read in place of the new one. The
  // button pressed next is on the page that the previous test opened.
  await h.until(() => !h.find('toastView'));
  h.tap('BtnUIDCopy');
  await h.until(() => h.find('toastView') && h.text('toastView/tipsLabel') === '复制成功');
  expect(copied.mock.calls[0]).toMatchObject([{ data: '10001' }]);
});

test('who saves a picture of the screen reads what came of it', async () => {
  const { ShareUtil } = await import('../../src/hall/share/ShareUtil');
  const refuse = ({ fail }: Callbacks) => void fail?.({ errMsg: 'refused' });
  const authSetting = { 'scope.writePhotosAlbum': true };
  // Reports the permission for the photo album as already given, so that the outcome depends on
  // the two steps refused below.
  vi.spyOn(platform, 'getSetting').mockImplementation(({ success }) => success?.({ authSetting }));
  const save = async () => {
    await h.until(() => !h.find('toastView'));
    ShareUtil._friendShare(true);
    await h.until(() => h.find('toastView/tipsLabel'));
    return h.text('toastView/tipsLabel');
  };
  const read = [await save()];
  vi.spyOn(platform, 'saveImageToPhotosAlbum').mockImplementation(refuse);
  read.push(await save());
  // Saving is still refused here, yet the third text speaks of the screenshot: the picture is
  // taken before it is saved, and the first failure is the one told.
  vi.spyOn(platform.canvas, 'toTempFilePath').mockImplementation(refuse);
  read.push(await save());
  expect(read).toEqual(['图片保存成功！', '图片保存失败!', '截图失败!']);
  vi.restoreAllMocks();
});

test('help comes from the platform, whose buttons go with their page', async () => {
  const talk = vi.spyOn(platform, 'openCustomerServiceConversation');
  await h.advance(5000);
  // The player's page is still open from the test of the name, with its one button over it. Going
  // to the help must destroy that button, so 0 are left below.
  expect(unseen).toBe(1);
  h.tap('yeqian_left/gm');
  await h.until(() => h.find('BtnWeChat'));
  await h.advance(500);
  h.tap('BtnWeChat');
  expect([talk.mock.calls.length, unseen]).toEqual([1, 0]);
  uiManager.hideByName('PersonInfoView.prefab');
});

test('who has no video to watch checks in at lunch without', async () => {
  settings.adUnits.mealCheckin = '';
  server.activities.isQuiet = false;
  // The client has been in the lobby since before the server's activities changed, so it has to
  // ask for the list again.
  activityDataService.fetchActivityList();
  openScreen({ name: 'welfare_meal_checkin.prefab' });
  await h.until(() => h.find('lunch/btn_watch_ad'));
  await h.advance(1000);
  h.tap('lunch/btn_watch_ad');
  // The award window is itself the check: it must come although no ad unit is set.
  await h.until(() => h.find('CommonAwardTips'));
  await h.advance(500);
  h.tap('CommonAwardTips/content/btn');
  uiManager.hideByName('welfare_meal_checkin.prefab');
});

test("a day's coins are doubled by the button that says so", async () => {
  openScreen({ name: 'welfare_seven_day_sign.prefab' });
  const before = server.accounts.get('10001').items[1000]!;
  const claim = async (button: string) => {
    await h.until(() => h.find(button));
    await h.advance(500);
    h.tap(button);
    await h.until(() => h.find('CommonAwardTips'), 20_000);
    await h.advance(500);
    h.tap('CommonAwardTips/content/btn');
    // `before` is taken once, so this is the gain since the page was opened, not since the last
    // press. If the day gives 500, the first claim returns 500 and the second 1000.
    return server.accounts.get('10001').items[1000]! - before;
  };
  // `getDay` gives 0 for Sunday, which is day 7 here. The Monday set at the top gives
  // `layout/day1`.
  const coins = await claim(`layout/day${new Date(clock.now).getDay() || 7}`);
  expect(await claim('btn_zlyc')).toBe(2 * coins);
  uiManager.hideByName('welfare_seven_day_sign.prefab');
});

test('sharing a red packet is a task, and its card leads to the packet', async () => {
  openScreen({ name: 'activity_dailytask_view.prefab' });
  const rows = () => h.get('activity_dailytask_view/content/scrollView/view/content').children;
  // Looked up anew at each use, so that the check at the end reads the row as it is then and not a
  // node from before the task was done.
  const shareTask = () => rows().find((row) => h.text(row.getChildByName('lblName')!).includes('分享'))!;
  await h.until(() => h.find('activity_dailytask_view') && rows().length > 0);
  await h.advance(1000);
  h.tap(shareTask().getChildByName('btn_qwc')!);
  await h.until(() => h.find('btn_share'));
  await h.advance(500);
  h.tap('btn_share');
  const { query } = platform.cards.at(-1)!;
  // Plays the return through the player's own card: its query string becomes the object that the
  // platform would hand over on showing the app.
  engine.events.emit('show', { query: Object.fromEntries(new URLSearchParams(query)) });
  await h.until(() => h.find('btnOpen'), 5000);
  await h.advance(500);
  h.tap('btnOpen');
  await h.until(() => h.find('CommonAwardTips'));
  await h.advance(500);
  h.tap('CommonAwardTips/content/btn');
  h.tap('welfare_red_pocket/content/close');
  await h.advance(500);
  expect(shareTask().getChildByName('btn_get')!.active).toBe(true);
  uiManager.hideByName('activity_dailytask_view.prefab');
});

test("nothing to touch lies under the platform's own button", async () => {
  const { view } = engine;
  const { x: left } = (sdkMgr.channel as WXChannel).getCapsulePos();
  // The platform measures from the top, as a share of the height, and the engine from the bottom
  // in its own units. With a height of 720 and a bottom of 0.1, what reaches above 648 is level
  // with the button.
  const edge = view.height * (1 - menuButton(platform)!.bottom);
  const covered: string[] = [];
  const look = (place: string) => {
    for (const node of touchable(engine.scene)) {
      const { x, y, width, height } = node.worldBox();
      const isUnder = x + width > left + 1 && y + height > edge;
      // Nodes 200 or more wide don't count, since they can still be touched beside the button. The
      // unit added to `left` above forgives a node that just meets the edge.
      if (isUnder && width < 200) covered.push(`${node.name} (${place})`);
    }
  };
  look('lobby');
  for (const name of ['PersonInfoView', 'helpPanel', 'matchview', 'MallView'] as const) {
    openScreen({ name: `${name}.prefab` });
    await h.until(() => h.find(name));
    await h.advance(1000);
    look(name);
    uiManager.hideByName(`${name}.prefab`);
    await h.advance(500);
  }
  expect(covered).toEqual([]);
});

test('that the room of a card is gone is told once, though the platform repeats the link', async () => {
  const told: boolean[] = [];
  // The same link comes with each of three returns. Only the first may open the window, and it is
  // closed at once so that it can't be taken for a new one.
  for (let i = 0; i < 3; i++) {
    h.hide();
    await h.advance(3000);
    h.show({ query: { tableid: '123456' } });
    await h.advance(2000);
    told.push(h.find('tipWindow') !== null);
    if (told[i]) h.tap('tipWindow/okBtn');
  }
  expect(told).toEqual([true, false, false]);
});

test('who comes back while his table loads still gets there, though the platform repeats the link', async () => {
  const { gameSystem } = await import('../../src/net/systems/GameSystem');
  const { gameSystemMgr } = await import('../../src/net/systems/GameSystemManager');
  gameSystem.SignupReq('island', 701, 'ddz-1');
  // The server has seated him, but the client hasn't shown the table yet. The old link arrives in
  // this gap and must not lead him elsewhere.
  await h.until(() => server.accounts.get('10001').table);
  h.hide();
  h.show({ query: { tableid: '123456', scene: 'guandan_1005_0' } });
  await scene('ddzScene');
  gameSystemMgr.curGameSystem!.exitToHallFromGame(true);
  await scene('hallScene');
});

test("a friend's card leads to his room, though the line has died unseen in the background", async () => {
  const friends = new Friends(h, server);
  const room = await friends.open(await friends.signIn(), 'ddz');
  h.hide();
  // The line stalls for 60 seconds and the player returns after 5, so the client finds it dead and
  // has to get to the room all the same. He stays at the table, which the next test leaves.
  server.fault({ stall: 'now', ms: 60_000 });
  await h.advance(5000);
  h.show({ query: { tableid: String(room) } });
  await scene('ddzScene');
});

test("a room's card says how many have come, and how many may", async () => {
  const { gameSystemMgr } = await import('../../src/net/systems/GameSystemManager');
  const { matchSystem } = await import('../../src/net/systems/MatchSystem');
  const { userMatch } = await import('../../src/net/records/UserMatch');
  gameSystemMgr.curGameSystem!.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(2000);
  matchSystem.CreateRoomReq('mjhaeb', 'fdtable', 8, '8局', { jushu: 8, fengding: 16, wanfa: 0 });
  await h.until(() => h.find('btn_invite'), 20_000);
  await h.advance(1500);
  userMatch.matchinfo!.activityId = 'a7'; // by which the platform keeps the card up to date
  const prepare = vi.spyOn(platform, 'updateShareMenu');
  h.tap('btn_invite');
  await h.advance(5000);
  const parameterList = [
    { name: 'member_count', value: '1' },
    { name: 'room_limit', value: '4' },
  ];
  // Only the last call counts, as the card may have been prepared before. The creator is alone in
  // a room for four, and the platform gets both numbers as strings.
  expect(prepare.mock.lastCall?.[0]).toMatchObject({ templateInfo: { parameterList } });
});
