/*
 * Checks which windows open by themselves in the lobby, in what order, and what happens when the
 * line, the clock or a table gets in between. `visit` starts a fresh client at a chosen time, with
 * the activity statuses and the link the test wants, and returns it with `open`, which lists the
 * windows over the scene. `closeAll` then walks through the queue as a player would. The remaining
 * tests act on single windows, with faults planted in the server just before the answer they
 * concern.
 */
import { expect, test, vi } from 'vitest';
import { activities } from '../../server/lobby/activities/allActivities';
import { message } from '../../server/wire/messages';
import type { ScreenName } from '../../src/ui/screens';

/**
 * Noon of 5 January 2026 in local time, as months count from 0.
 */
const LUNCH = new Date(2026, 0, 5, 12).getTime();

interface Visit {
  /** What the server's list says, by activity. */
  statuses: Record<number, number>;
  /** Of the link that has brought the player here. */
  link?: Record<string, string>;
  /** Where he has found it; 3: a group's chat. */
  chatType?: number;
  /**
   * The time at which the client's clock starts, in milliseconds; noon if left out.
   */
  at?: number;
  /** How long the server's list takes. */
  wait?: number;
}

/** A program of its own for each visit, since the queue runs once in each. */
async function visit({ statuses, link, chatType, at = LUNCH, wait = 0 }: Visit) {
  // Modules are loaded anew from here on. Client modules must therefore be imported dynamically
  // after `visit`, as a static import would give a test another instance with its own state.
  vi.resetModules();
  const { clock } = await import('../../src/engine/headless/clock');
  // The time is set before the client is loaded, so that its start already reads it.
  clock.now = at;
  const { openClient } = await import('./client');
  const client = await openClient({ hasPopups: true });
  for (const [id, status] of Object.entries(statuses))
    client.server.activities.statuses.set(Number(id), status);
  // Planted before the hall is reached, because the list is asked for on the way there.
  if (wait) client.server.fault({ delay: 'cproto.ActsListAck', ms: wait, times: 9 });
  const { sdkMgr } = await import('../../src/core/channel/SDKManager');
  const { uiManager } = await import('../../src/ui/UIManagerEx');
  const { isScene } = await import('../../src/ui/viewPrefabs');
  // The link can be put in place once the channel exists, and has to be there before the hall
  // opens and the queue looks for it.
  await client.h.until(() => sdkMgr.channel);
  if (link) sdkMgr.channel!.getLanchOption = () => ({ query: link, chatType });
  await client.scene('hallScene', 30_000);
  /** What lies over the scene. */
  const open = () =>
    uiManager
      .getViewStack()
      .map(({ prefabName }) => prefabName.replace('.prefab', ''))
      .filter((name) => !isScene(`${name}.prefab`) && !/toast|loading/i.test(name));
  return { ...client, open };
}

type Client = Awaited<ReturnType<typeof visit>>;

/** Closes one window after the other, and tells in what order they came. There is never more than one. */
async function closeAll({ h, open }: Client): Promise<string[]> {
  const seen: string[] = [];
  for (;;) {
    // An empty lobby after these two seconds counts as the end of the queue. A window that takes
    // longer to follow would be missed.
    await h.advance(2000);
    const [name, ...others] = open();
    expect(others).toEqual([]);
    if (!name) return seen;
    seen.push(name);
    // Some windows have their close button inside `content`, others directly below the root.
    h.tap(h.find(`${name}/content/close`) ? `${name}/content/close` : `${name}/close`);
  }
}

const everything = { 3: 2, 7: 1, 9: 1, 10: 1 };
/** Without the red packet: nobody has sent one. */
const usual = ['welfare_seven_day_sign', 'activity_ice_break_view', 'welfare_meal_checkin'];

// The delay of 1500 ms stays below the 2000 ms that `closeAll` waits before it takes the queue to
// be finished.
test.each([0, 1500])('everything that wants to be seen comes one after another, %i ms late', async (wait) => {
  expect(await closeAll(await visit({ statuses: everything, wait }))).toEqual(usual);
});

test('what the player opens himself goes first', async () => {
  const client = await visit({ statuses: everything });
  client.h.tap('BtnMall');
  // The mall has to stay alone for ten seconds. The queue may go on when it is closed, and must
  // then still be complete.
  await client.h.advance(10_000);
  expect(client.open()).toEqual(['MallView']);
  client.h.tap('MallView/back');
  expect(await closeAll(client)).toEqual(usual);
});

test("a friend's red packet goes first, and comes once", async () => {
  // The packet is as old as the clock's start, so it is still valid.
  const link = { send_id: '10002', share_time: String(LUNCH) };
  const client = await visit({ statuses: everything, link });
  expect(await closeAll(client)).toEqual(['welfare_red_pocket_guide', ...usual]);
});

test('a red packet is paid once, though the line breaks as it opens', async () => {
  const { h, server } = await visit({ statuses: { 3: 3, 9: 3, 10: 3 }, link: { send_id: '10002' } });
  const { userinfo } = await import('../../src/net/records/UserInfo');
  await h.until(() => h.find('btnOpen'));
  await h.advance(1000);
  // `items` is the server's own record and changes with the prize, so the amount before is copied
  // out first.
  const { items } = server.accounts.get('10001');
  const before = items[1000]!;
  // The line breaks in place of the answer. The server may have paid by then, so asking again must
  // not pay anew.
  server.fault({ drop: 'cproto.ActRewardAck' });
  h.tap('btnOpen');
  await h.until(() => h.find('content/taken'), 30_000);
  await h.advance(10_000);
  expect(items[1000]! - before).toSatisfy((coins: number) => coins >= 50 && coins <= 200);
  // The client has to show the same coins as the server, with nothing left to open.
  expect([userinfo.coin, h.find('btnOpen')]).toEqual([items[1000], null]);
});

test('who taps on, and closes a red packet while its coins leap out, still sees what he got', async () => {
  const { h, server } = await visit({ statuses: { 3: 3, 9: 3, 10: 3 }, link: { send_id: '10002' } });
  await h.until(() => h.find('btnOpen'));
  await h.advance(1000);
  // The answer takes 1500 ms and the second tap comes after 1000, so it falls into the wait. By
  // 2000 ms a second request would have been answered too.
  server.fault({ delay: 'cproto.ActRewardAck', ms: 1500 });
  for (let i = 0; i < 2; i++) {
    h.tap('btnOpen');
    await h.advance(1000);
  }
  expect(h.find('tipWindow')).toBeNull(); // the server has been asked once
  await h.until(() => h.find('content/prize'));
  // The window is closed while the prize is still on show, and the award must appear without it.
  h.tap('welfare_red_pocket_guide/content/close');
  await h.until(() => h.find('CommonAwardTips'));
});

test('a packet that was sent to a group opens there only, and once where there are no videos', async () => {
  const link = { activityId: '7', shareId: 'p-10002' };
  const told: string[] = [];
  // The same link is opened from two kinds of chat, each in a visit of its own. From 1 the player
  // is told to open it in a group, from 3 he gets the coins.
  for (const chatType of [1, 3]) {
    const { h } = await visit({ statuses: { 3: 3, 9: 3, 10: 3 }, link, chatType });
    await h.until(() => h.find('welfare_red_pocket_claim/content/btnOpen'));
    await h.advance(1000);
    h.tap('welfare_red_pocket_claim/content/btnOpen');
    await h.advance(3000);
    told.push(h.text('welfare_red_pocket_claim/content/labelTip'));
    expect(h.find('btnAgain')).toBeNull();
  }
  expect(told).toEqual(['只有从微信群打开此链接才可以领取', '恭喜获得金币！']);
});

test('a red packet whose files never come is given up after a while, and the others follow', async () => {
  const client = await visit({ statuses: everything, link: { send_id: '10002' } });
  client.h.fail('welfare_red_pocket_guide', 1000);
  // After five seconds the queue is still held by the packet that cannot load. Within eight more
  // it has to let go, and the usual windows follow unharmed.
  await client.h.advance(5000);
  expect(client.open()).toEqual([]);
  await client.h.until(() => client.open().length > 0, 8000);
  expect(await closeAll(client)).toEqual(usual);
});

test('a window that has opened by itself says so while its service is silent, and fills later', async () => {
  const { h, server } = await visit({ statuses: { 3: 3, 9: 1, 10: 3 } });
  server.fault({ lose: 'cproto.ActPanelAck', times: 99 });
  await h.until(() => h.find('welfare_meal_checkin'));
  // The panel's answer is lost each time, so the window stands there unfilled until the player is
  // told that loading is being retried.
  await h.until(() => h.find('toastView'), 7000);
  expect(h.text('toastView/tipsLabel')).toBe('活动暂时无法加载，正在重试');
  // The service is still silent, yet the notice must not stay on or return for good. After the
  // faults are cleared, six seconds must be enough for a retry to fill the window.
  await h.advance(20_000);
  expect(h.find('toastView')).toBeNull();
  server.faults.clear();
  await h.advance(6000);
  h.tap('lunch/btn_watch_ad');
  await h.until(() => h.find('CommonAwardTips'));
});

test('an open window turns to the new day at midnight', async () => {
  const almostMidnight = new Date(2026, 0, 5, 23, 59).getTime();
  const { h } = await visit({ statuses: { 3: 3, 9: 3, 10: 1 }, at: almostMidnight });
  await h.until(() => h.find('day1/figure'));
  // Midnight is 60 seconds after the start, which leaves ten to spare for the window to turn.
  await h.until(() => h.find('day2/figure'), 70_000);
});

test("the lobby's dot and an open window come to lunch with the server, whose clock is a minute behind", async () => {
  const almostLunch = new Date(2026, 0, 5, 10, 54).getTime();
  // Each activity but 9 gets status 3, so that a dot on the button can come from the meals alone.
  const taken = Object.fromEntries(Object.keys(activities).flatMap((id) => (id === '9' ? [] : [[id, 3]])));
  const { h, host } = await visit({ statuses: taken, at: almostLunch });
  // The old function is kept aside, since the new one would otherwise call itself.
  const { now } = host;
  host.now = () => now() + 60_000;
  for (const step of ['BtnWelfare', 'door_9/bg']) {
    await h.until(() => h.find(step));
    await h.advance(500);
    h.tap(step);
  }
  await h.until(() => h.find('lunch/text_not_open'));
  expect(h.find('BtnWelfare/redflag')).toBeNull();
  // Starting from 10:54, twelve minutes reach past 11:06, room enough for the two clocks to agree
  // that lunch has begun. The dot is checked before and after, so it has to appear without the
  // window being opened anew.
  await h.until(() => h.find('lunch/btn_watch_ad'), 12 * 60_000);
  expect(h.find('BtnWelfare/redflag')).not.toBeNull();
  h.tap('lunch/btn_watch_ad');
  await h.until(() => h.find('CommonAwardTips'));
});

test('who has had lunch can come to dinner, though the list calls his day claimed in part', async () => {
  const evening = new Date(2026, 0, 5, 20).getTime();
  const { h, server } = await visit({ statuses: { 3: 3, 9: 2, 10: 3 }, at: evening });
  for (const step of ['BtnWelfare', 'door_9/bg']) {
    await h.until(() => h.find(step));
    await h.advance(500);
    h.tap(step);
  }
  // At first the dinner counts as not open, because no panel says otherwise.
  await h.until(() => h.find('dinner/text_not_open'));
  await h.advance(1000);
  // The panel names lunch and leaves dinner out, which has to count as dinner not yet taken.
  const panel = { activity_id: 9, ack: { lunch: 1 } };
  server.accounts.get('10001').connection!.send(message('cproto.ActPanelAck', panel));
  await h.until(() => h.find('dinner/btn_watch_ad'));
  h.tap('dinner/btn_watch_ad');
  await h.until(() => h.find('CommonAwardTips'));
});

test("a new player's gift leads on to the guide, and nothing comes over it", async () => {
  const yesterday = { send_id: '10002', share_time: String(LUNCH - 24 * 3_600_000) }; // this packet is void
  const { h, server, open } = await visit({ statuses: { ...everything, 14: 1 }, link: yesterday });
  await h.until(() => h.find('newUserGiftView'));
  await h.advance(2000);
  expect(open()).toEqual(['newUserGiftView']);
  // The reward must survive the broken line, or the player would be stuck behind this window.
  server.fault({ drop: 'cproto.ActRewardAck' }); // the window has no other way out than its gift
  h.tap('btnGet');
  await h.until(() => h.find('newUserForceGuideView'));
  await h.advance(10_000);
  expect(open()).toEqual(['newUserForceGuideView']);
  // Pressing the button swaps the guide for the match list, and ten seconds later still nothing
  // from the queue may lie over it.
  h.tap('BtnLarge');
  await h.advance(10_000);
  expect(open()).toEqual(['matchview']);
});

test('who is refused the gift goes on without it', async () => {
  const { h, server } = await visit({ statuses: { 14: 1 } });
  // Two refusals are planted for the two rounds below. After the first the gift is offered again,
  // after the second the player is led on to the guide.
  server.fault({ refuse: 'cproto.ActRewardAck', message: '该设备已领取过', times: 2 });
  for (let tries = 0; tries < 2; tries++) {
    await h.until(() => h.find('newUserGiftView'));
    await h.advance(1000);
    h.tap('btnGet');
    await h.until(() => h.find('tipWindow'));
    await h.advance(500);
    h.tap('tipWindow/okBtn');
  }
  await h.until(() => h.find('newUserForceGuideView'));
});

test('the guide stays away from a table that takes the gift off the screen', async () => {
  const { h, server, scene, open } = await visit({ statuses: { 14: 1 } });
  await h.until(() => h.find('newUserGiftView'));
  await h.advance(1000);
  // The server calls the player to a table while the gift is open, so the window goes without
  // having been answered.
  server.callTo('10001', 701);
  await scene('ddzScene', 30_000);
  await h.advance(5000);
  expect(open()).not.toContain('newUserForceGuideView');
});

test('a table that starts in between is left alone, and so is the lobby after it', async () => {
  const { h, server, scene, open } = await visit({ statuses: everything });
  await h.until(() => h.find('welfare_seven_day_sign'));
  server.callTo('10001', 701);
  await scene('ddzScene', 30_000);
  await h.advance(10_000);
  // The table may have windows of its own, so just those of the queue are looked for.
  expect(open().filter((name) => /welfare|activity/.test(name))).toEqual([]);
  const { ddzSystem } = await import('../../src/games/ddz/flow/DdzSystem');
  ddzSystem.exitToHallFromGame(true);
  await scene('hallScene');
  // Ten seconds back in the lobby show that the interrupted queue does not start again.
  await h.advance(10_000);
  expect(open()).toEqual([]);

  // A window of the welfare centre leads back there, but not from a table.
  h.tap('BtnWelfare');
  await h.until(() => h.find('door_8'));
  await h.advance(500);
  h.tap('door_8/bg');
  await h.until(() => h.find('welfare_lucky_sign'));
  // Going to the table closes this window as well, and its way back to the centre must not be
  // taken there.
  server.callTo('10001', 701);
  await scene('ddzScene', 30_000);
  await h.advance(5000);
  expect(open().filter((name) => /welfare/.test(name))).toEqual([]);
});

test('who has lost everything gets an offer over the result, and another one in the lobby', async () => {
  const { h, server, scene, open } = await visit({ statuses: { 9: 2, 10: 3 } });
  const { uiManager } = await import('../../src/ui/UIManagerEx');
  await h.advance(3000);
  server.setItems('10001', { 1000: 20 }); // too little for any table, even after a won hand
  server.callTo('10001', 701);
  await scene('ddzScene', 30_000);
  await h.until(() => open().includes('activity_bankrupt_gift'), 600_000);
  // The order matters: the offer lies over the result, which is still there beneath it.
  expect(open()).toEqual(['landResult', 'activity_bankrupt_gift']);
  await h.advance(2000);
  // The countdown starts from three hours and has lost less than a minute.
  expect(h.text('lbl_last_time')).toMatch(/^02:59:/);
  h.tap('activity_bankrupt_gift/close');
  await h.advance(1000);
  h.tap('btn_exit');
  await scene('hallScene', 30_000);
  await h.until(() => open().includes('activity_bankrupt_gift'));
  await h.advance(5000);
  const left = h.text('lbl_last_time');
  h.tap('btnbuy30');
  await h.until(() => h.find('devCashier'));
  // Strings compare like times here, because hours, minutes and seconds have two digits each.
  expect(h.text('lbl_last_time') <= left).toBe(true); // a press doesn't lengthen the offer
  await h.advance(500);
  h.tap('btnPaid');
  await h.until(() => server.accounts.get('10001').items[1000]! > 50_000);
  // After the purchase the button's text is dimmed, which shows that the client knows of it too.
  await h.until(() => h.get('btnbuy30/text').opacity < 255);

  // And so does who loses it all once more.
  while (open().length > 0) {
    // Windows are hidden one at a time and the list is read again, as hiding one may bring up
    // another.
    uiManager.hideByName(`${open()[0]}.prefab` as ScreenName);
    await h.advance(1000);
  }
  server.setItems('10001', { 1000: 20 });
  // From here the panel's answers are lost, so the offer has to open without them. Once closed, it
  // must stay closed for twelve seconds.
  server.fault({ lose: 'cproto.ActPanelAck', times: 99 });
  server.callTo('10001', 701);
  await scene('ddzScene', 30_000);
  await h.until(() => open().includes('activity_bankrupt_gift'), 600_000);
  await h.advance(1000);
  h.tap('activity_bankrupt_gift/close');
  await h.advance(12_000); // its panel never comes, and no longer opens it anew
  expect(open()).toEqual(['landResult']);
});

/**
 * These are names of methods on `accountSystem`, called by name below, so both ways of signing in
 * share one test.
 */
const signIns = ['RegisterReq', 'LoginReq'] as const;
test.each(signIns)('%s: who signs in after one who has lost everything gets no offer', async (request) => {
  const { h, server } = await visit({ statuses: { 10: 3 } });
  await h.advance(3000);
  const { bankruptGiftPopupController: offers } = await import(
    '../../src/hall/activities/bankrupt/BankruptGiftPopupController'
  );
  const { accountSystem } = await import('../../src/net/systems/AccountSystem');
  const { userinfo } = await import('../../src/net/records/UserInfo');
  // The server's message alone leaves an offer pending, without a hand being played and lost.
  server.accounts.get('10001').connection!.send(message('cproto.MatchBanruptAck', {}));
  await h.advance(500);
  accountSystem[request]('next', 'secret');
  // The new account must be in place before the check. A pending offer of the old one would make
  // the call return true.
  await h.until(() => Number(userinfo.userId) !== 10001);
  expect(offers.tryShowPendingOnHall(() => {})).toBe(false);
});
