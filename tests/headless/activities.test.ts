/*
 * Drives a headless client against a server in the same process, and checks that rewards and
 * purchases arrive once although answers are refused, dropped, lost or late. Two tables hold the
 * taps and node names, which goHome and open walk through; server.fault arranges the trouble
 * before the tap it is meant for. The outcome is read twice: purse is what the client has
 * recorded, account what the server holds. The tests share one session and build on each other in
 * the order written, as claims, purchases, hands played and the server's day carry over.
 */
import { isEqual } from 'es-toolkit';
import { expect, test, vi } from 'vitest';
import { onlyHabits, plainHabits } from '../../server/habits';
import { bankruptGift, startBankruptOffer } from '../../server/lobby/activities/bankruptGift';
import { message } from '../../server/wire/messages';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { clock } from '../../src/engine/headless/clock';
import { Button } from '../../src/engine/widgets/Button';
import { activityDataService } from '../../src/hall/activities/ActivityDataService';
import { activityMgr } from '../../src/hall/activities/ActivityMgr';
import { openScreen } from '../../src/hall/util/openScreen';
import { reqEnvelope } from '../../src/net/connection/envelope';
import { userinfo } from '../../src/net/records/UserInfo';
import { uiManager } from '../../src/ui/UIManagerEx';
import { isScene } from '../../src/ui/viewPrefabs';
import { contentOf } from '../screens/contentOf';
import { openClient } from './client';

/**
 * Node names or paths rather than live nodes, so that one row serves again after its window has
 * been closed and on later days.
 */
interface Activity {
  /** What the player taps, from the lobby to the open window. */
  way: string[];
  /**
   * May be the same node as the offer. Then it can stay in sight after the claim, and only its
   * disabled button tells that nothing is left.
   */
  claim: string;
  /** Shown while there is something to claim. */
  offer: string;
  /** What the player does for it. */
  earn?: () => void;
}

/**
 * Adds to the count the server keeps, starting from 0 if there is none yet. The player is declared
 * further down, which works because this runs only once the tests have begun.
 */
const playHands = (count: number) => player.handsPlayed.set(701, (player.handsPlayed.get(701) ?? 0) + count);

/** What is free today, from where a player finds it. */
const activities: Record<string, Activity> = {
  'seven days': { way: ['BtnWelfare', 'door_10/bg'], claim: 'layout/day1', offer: 'day1/figure' },
  meals: { way: ['BtnWelfare', 'door_9/bg'], claim: 'lunch/btn_watch_ad', offer: 'lunch/btn_watch_ad' },
  'lucky sign': { way: ['BtnWelfare', 'door_8/bg'], claim: 'btn_cq', offer: 'btn_cq/Background' },
  'daily tasks': { way: ['BtnActivity'], claim: 'btn_get', offer: 'btn_get' },
  'invited friends': {
    way: ['BtnActivity', 'toggle_yqhl'],
    claim: 'btn_get_award',
    offer: 'btn_get_award/flag',
    // A shallow copy under another nickname, so the lists and maps inside are shared with the
    // player. Another friend is added at each call, which gives later days something to claim too.
    earn: () => player.friends.push({ ...player, nickname: '竹影清风' }),
  },
  'lucky wheel': {
    way: ['BtnActivity', 'toggle_xyzp'],
    claim: 'btn_lottery_draw',
    offer: 'btn_lottery_draw',
    earn: () => playHands(5),
  },
};

/**
 * Milliseconds. Shifting the server by whole days keeps the hour: with a shift of 1, noon on 5
 * January reads as noon on the 6th, and lunch can still be claimed.
 */
const DAY = 24 * 3_600_000;
// A Monday, at lunch.
clock.now = new Date(2026, 0, 5, 12).getTime();

const { h, server, scene } = await openClient({ hasPopups: true, isForeign: true });
await scene('hallScene', 30_000);
const player = server.accounts.get('10001');
/**
 * Same order as in account: coin is item 1000, sycee 1001 and dragonball 1002. Both build a new
 * array at each call, so a stored result stays as it was.
 */
const purse = () => [userinfo.coin, userinfo.sycee, userinfo.dragonball];
const account = () => [1000, 1001, 1002].map((id) => player.items[id]);

/** A closed window may lead back to the one before. */
async function goHome(): Promise<void> {
  // Ends after quiet looks 600 ms apart. A look that closes something sets calm to 0, which the
  // loop raises to 1, so two more quiet looks must follow, in which a window that opens late is
  // still caught.
  for (let calm = 0; calm < 3; calm++) {
    await h.advance(600);
    // The filter makes a list of its own, so hiding windows can't upset the loop. Scenes stay, or
    // there would be no lobby to return to.
    for (const { prefabName } of uiManager.getViewStack().filter((view) => !isScene(view.prefabName))) {
      uiManager.hideByName(prefabName);
      calm = 0;
    }
  }
}

async function open({ way }: Pick<Activity, 'way'>): Promise<void> {
  for (const step of way) {
    // The next step may be inside a window that is still loading, so its node is awaited first and
    // then given half a second before the tap.
    await h.until(() => h.find(step), 5000, `${step} is there`);
    await h.advance(500);
    h.tap(step);
  }
  await h.advance(1500);
}

const isOffered = ({ offer }: Activity): boolean => {
  const shown = h.find(offer);
  // A node without a Button yields undefined, which counts as offered: being in sight is enough
  // for a mere figure or flag. Only a button that is switched off says no.
  return shown !== null && shown.getComponent(Button)?.interactable !== false;
};

test.each(Object.entries(activities))(
  '%s: a claim is paid once, whatever the line does',
  async (_, activity) => {
    await goHome();
    activity.earn?.();
    await open(activity);
    const before = account();

    // First the server refuses. The tip must appear, nothing may be paid, and the offer must stay
    // open for the second try.
    server.fault({ refuse: 'cproto.ActRewardAck' });
    h.tap(activity.claim);
    await h.until(() => h.find('tipWindow'));
    uiManager.hideByName('tipWindow.prefab');
    await h.advance(1000);
    expect([isOffered(activity), account()]).toEqual([true, before]);

    // Now the answer is dropped. A single tap has to do: within a minute the offer must go and the
    // account must change, without the player's help.
    server.fault({ drop: 'cproto.ActRewardAck' });
    h.tap(activity.claim);
    await h.until(() => !isOffered(activity) && !isEqual(account(), before), 60_000);
    const after = account();
    // The client has to reach the very sums the server held when the claim came through, not
    // merely some higher ones.
    await h.until(() => purse().join() === after.join(), 20_000);

    // Walks in afresh, as a window left open could hide an offer that comes back when it is opened
    // again.
    await goHome();
    await open(activity);
    expect(isOffered(activity), 'still offered').toBe(false);
  },
);

test('a gift counts once, also where the balance that holds it is told first', async () => {
  server.habits = onlyHabits(['paysBeforeGift']);
  const before = userinfo.coin;
  activityDataService.requestActivityReward(14, reqEnvelope('cproto.WelcomeGiftRewardReq').req);
  await h.until(() => userinfo.coin > before);
  // The first rise may come from the balance alone. The extra second lets the gift's own message
  // arrive, and if that were added on top, purse and account would differ.
  await h.advance(1000);
  expect(purse()).toEqual(account());
  // The server is shared, so its usual habits have to be back before the next test.
  server.habits = plainHabits;
});

interface Sale {
  /**
   * The button that orders the pack. Its name is no price: yuan holds what the cashier must ask
   * for, and coins what item 1000 must grow by.
   */
  buy: string;
  yuan: number;
  coins: number;
  isSold: () => boolean;
}

/** What is sold for money, and how the player sees that he has bought it. */
const packs: Record<string, Pick<Activity, 'way' | 'earn'> & Sale> = {
  'one yuan': {
    way: ['Btn1yRecharge'],
    buy: 'btn1Buy',
    yuan: 1,
    coins: 2000,
    isSold: () => !h.find('Btn1yRecharge') && !h.find('btn1Buy'),
  },
  'piggy bank': {
    way: ['BtnPiggyBank'],
    buy: 'btn_open',
    yuan: 6,
    coins: 10_000,
    // The label says that 0 coins are saved: the purchase has emptied the bank.
    isSold: () => h.text('lbltarget').includes('已存0金币'),
  },
  'the next piggy bank, which holds more': {
    way: ['BtnPiggyBank'],
    // These hands fill the bank that follows the first one, so this row needs the purchase in the
    // row above.
    earn: () => playHands(18),
    buy: 'btn_open',
    yuan: 18,
    coins: 36_000,
    isSold: () => h.text('lbltarget').includes('已存0金币'),
  },
  'a special pack': {
    way: ['BtnMall'],
    buy: 'btnbuy6',
    yuan: 6,
    coins: 10_000,
    isSold: () => h.find('item1/sold') !== null,
  },
};

// Three tries at the same pack: the order's answer is dropped, then the cashier is cancelled, then
// the pack is paid for. Only the last may change the account.
test.each(Object.entries(packs))('%s: one payment brings it once', async (_, pack) => {
  await goHome();
  pack.earn?.();
  await open(pack);
  const [before] = account();
  server.fault({ drop: 'cproto.ActRewardAck' });
  h.tap(pack.buy);
  await h.advance(20_000);
  expect([h.find('devCashier'), account()[0]]).toEqual([null, before]);

  const atCashier = async (button: string) => {
    h.tap(pack.buy);
    await h.until(() => h.find('devCashier'));
    await h.advance(500);
    // The line break closes the number. Without it, a price of ¥1 would also be found in ¥18.
    expect(h.text('devCashier/content/product')).toMatch(`应付 ¥${pack.yuan}\n`);
    h.tap(button);
  };
  await atCashier('btnCancelled');
  await h.advance(2000);
  expect(account()[0]).toBe(before);

  // The payment goes through, but the message that brings the pack is dropped. The window must
  // still show it as sold in the end.
  server.fault({ drop: 'cproto.PurchasePkgAck' });
  await atCashier('btnPaid');
  await h.until(pack.isSold, 60_000);
  // Leaves time for a second delivery, which would push the sum past one pack's coins.
  await h.advance(20_000);
  expect(account()[0]).toBe(before! + pack.coins);
  expect(purse()).toEqual(account());
});

test('a press on another pack, while the first is being ordered, opens no second cashier', async () => {
  await goHome();
  await open({ way: ['BtnMall'] });
  const [before] = account();
  // The first order hangs for 3 seconds, and the other button is pressed after 1. One payment then
  // has to leave no cashier open and bring 40,000 coins, those of the first pack.
  server.fault({ delay: 'cproto.ActRewardAck', ms: 3000 });
  h.tap('btnbuy30');
  await h.advance(1000);
  h.tap('btnbuy98');
  await h.until(() => h.find('devCashier'));
  await h.advance(500);
  h.tap('btnPaid');
  await h.advance(20_000);
  expect([h.find('devCashier'), account()[0]]).toEqual([null, before! + 40_000]);
});

test('a cashier that was cancelled leaves the next pack free, though the price came in a message of its own', async () => {
  await goHome();
  await open({ way: ['BtnMall'] });
  server.fault({ lose: 'cproto.ActRewardAck' });
  h.tap('btnbuy98');
  await h.advance(500);
  const pack = { productId: 'act_discount_3_98', yuan: 98, goods: {} };
  // The answer to the tap is lost, so the test makes the order itself and sends the price as a
  // separate message. After the cancel, the same button must open a cashier again within 2
  // seconds.
  const needed = server.payments.offer('activity', { account: player, world: server }, pack);
  player.connection!.send(message('cproto.NeedPayAck', needed));
  await h.until(() => h.find('devCashier'));
  await h.advance(500);
  h.tap('btnCancelled');
  await h.advance(1500);
  h.tap('btnbuy98');
  await h.until(() => h.find('devCashier'), 2000);
});

test('a pack that was bought on another device is shown at once', async () => {
  await goHome();
  // This client has ordered nothing, so the award window has to open from the message alone.
  const pack = { activity_id: 1, pkg_id: 1, items: { 1000: 10_000 } };
  player.connection!.send(message('cproto.PurchasePkgAck', pack));
  await h.until(() => h.find('CommonAwardTips'));
});

test('a membership that is granted at once is no lost order', async () => {
  await goHome();
  await open({ way: ['BtnSuperVip', 'agree'] });
  server.fault({ lose: 'cproto.NeedPayAck' });
  h.tap('btnBuy');
  await h.advance(200);
  const granted = { type: 1, expire_time: 1_900_000_000, bonus: { 1000: 15_000 } };
  player.connection!.send(message('cproto.BuyMemberAck', granted));
  await h.until(() => h.find('CommonAwardTips'));
  // A complaint about the lost price could come late, so the absence of a toast means something
  // only after this wait.
  await h.advance(5500);
  expect(h.find('toastView')).toBeNull();
  h.tap('CommonAwardTips/content/btn');
  await h.advance(500);
  // The second tap on this mark takes the consent back, as the next test begins with terms that
  // aren't agreed to.
  h.tap('agree');
});

test('a membership is bought once the player agrees to its terms', async () => {
  await goHome();
  // Presses buy without having agreed; the tap on btn_read below is what gives consent and goes on
  // with the order.
  await open({ way: ['BtnSuperVip', 'toggleBj', 'btnBuy'] });
  const [before] = account();
  server.fault({ drop: 'cproto.NeedPayAck' });
  h.tap('btn_read');
  // The toast's text is read only once the toast is there. It must speak of a poor network, and a
  // later press on buy must then lead to the cashier.
  await h.until(() => h.find('toastView') && h.text('toastView/tipsLabel').startsWith('网络不佳'), 20_000);
  await h.advance(10_000);
  h.tap('btnBuy');
  await h.until(() => h.find('devCashier'));
  await h.advance(500);
  h.tap('btnPaid');
  await h.until(() => h.text('memberStatus') === '当前会员：季卡', 20_000);
  expect(account()[0]).toBe(before! + 45_000);
  expect(h.get('btnBuy').requireComponent(Button).interactable).toBe(false);
});

test('a browser can’t send a red packet, and claims no reward for one', async () => {
  await goHome();
  openScreen({ name: 'welfare_red_pocket.prefab' });
  // The spy only listens, and real calls still go through. Its empty list proves that the failed
  // share asked for no reward.
  const claimed = vi.spyOn(activityDataService, 'requestActivityReward');
  await h.until(() => h.find('btn_share'));
  await h.advance(500);
  h.tap('btn_share');
  await h.until(() => h.find('toastView'));
  expect([h.text('toastView/tipsLabel'), claimed.mock.calls]).toEqual(['当前环境不支持分享', []]);
  claimed.mockRestore();
});

/** By so many days the server's clock runs ahead. */
let ahead = 1;

test('the next day all of it is there again', async () => {
  const { setTimeout, clearTimeout } = server.clock;
  const tomorrow = {
    // A getter, so raising ahead in a later test moves the server on without a new clock. The
    // timers stay bound to the shared clock: the date jumps, but waiting takes as long as before.
    get now() {
      return clock.now + ahead * DAY;
    },
    setTimeout: setTimeout.bind(clock),
    clearTimeout: clearTimeout.bind(clock),
  };
  Object.assign(server, { clock: tomorrow });
  for (const activity of Object.values(activities)) {
    await goHome();
    activity.earn?.();
    await open(activity);
    const before = account();
    // Changes only the row of the seven days, whose second day is now due; the other names don't
    // contain day1.
    h.tap(activity.claim.replace('day1', 'day2'));
    await h.until(() => h.find('CommonAwardTips'));
    const gains = account().map((count, i) => count! - before[i]!);
    expect(gains.some((gain) => gain > 0)).toBe(true);
    // The window tells what has come.
    await h.advance(500);
    const told = [...contentOf(h.get('CommonAwardTips'), () => false).values()].join();
    // The largest gain must stand as a number of its own: 500 is found in "500金币", but not in 1500
    // or 5000.
    expect(told).toMatch(new RegExp(`(?<!\\d)${Math.max(...gains)}\\b`));
    expect(purse()).toEqual(account());
    expect(isOffered(activity), 'still offered').toBe(false);
  }
  await goHome();
  await open({ way: ['BtnMall'] });
  const isSold = ['item1', 'item2'].map((pack) => h.find(`${pack}/sold`) !== null);
  expect(isSold).toEqual([false, true]); // the daily pack, and the weekly one
});

test('a panel from before a claim, which comes after the reward, offers nothing again', async () => {
  ahead++;
  const sign = activities['lucky sign']!;
  await goHome();
  await open(sign);
  server.fault({ delay: 'cproto.ActPanelAck', ms: 4000 });
  msgCenter.notify('ActivitiesAged');
  await h.advance(100);
  h.tap(sign.claim);
  await h.until(() => h.find('CommonAwardTips'));
  // Outlasts the 4 seconds by which the panel is held back. It was asked for before the claim, so
  // it may still offer what has since been taken.
  await h.advance(5000);
  expect(isOffered(sign)).toBe(false);
});

test.each(['lucky sign', 'invited friends'])(
  '%s: who is refused its panel reads it once, and goes on when it comes',
  async (name) => {
    ahead++;
    const activity = activities[name]!;
    activity.earn?.();
    await goHome();
    // The first window is opened while panels still come, so that the refusals meet only the
    // activity's own.
    await open({ way: activity.way.slice(0, 1) });
    server.fault({ refuse: 'cproto.ActPanelAck', times: 99 });
    await open({ way: activity.way.slice(1) });
    let told = 0;
    for (let s = 0; s < 20; s++) {
      // The tip is closed at each look, so one message counts once. A client that repeats its
      // request may do so, but a further tip within these 20 seconds would make the count 2.
      if (h.find('tipWindow')) told++;
      uiManager.hideByName('tipWindow.prefab');
      await h.advance(1000);
    }
    server.faults.clear();
    expect(told).toBe(1);
    await h.until(() => isOffered(activity), 7000);
  },
);

test('a panel that was lost comes, also when something else has been refused meanwhile', async () => {
  ahead++;
  const sign = activities['lucky sign']!;
  await goHome();
  await open({ way: sign.way.slice(0, 1) });
  server.fault({ lose: 'cproto.ActPanelAck', times: 99 });
  activityMgr.clearActivityData(); // else that of yesterday offers it
  await open({ way: sign.way.slice(1) });
  expect(isOffered(sign)).toBe(false);
  // A refusal that belongs to no panel. It must not be taken for the missing answer and end the
  // wait for it.
  player.connection!.send(message('cproto.ErrorAck', { code: 1, message: '系统繁忙', detail: '' }));
  await h.advance(300);
  server.faults.clear();
  uiManager.hideByName('tipWindow.prefab');
  await h.until(() => isOffered(sign), 65_000);
});

test('a special pack says what it costs, where the server does', async () => {
  await goHome();
  await open({ way: ['BtnMall'] });
  // Gives null for a label that isn't there, so a missing former price can be compared like a
  // text.
  const price = () => ['btnbuy6/text', 'item1/before'].map((part) => h.find(part) && h.text(part));
  expect(price()).toEqual(['6元购买', '原价10元']);
  const tell = async (prices: object) => {
    // The given fields come after the id and can replace it: with { id: 2 } the list no longer
    // holds pack 1, and its button must go dead.
    const ack = { packages: [{ id: 1, vals: { 1001: 60 }, ...prices }] };
    player.connection!.send(message('cproto.ActPanelAck', { activity_id: 2, ack }));
    await h.advance(200);
    return price();
  };
  expect(await tell({ price_disc: 8, price_orig: 12 })).toEqual(['8元购买', '原价12元']);
  expect(await tell({ price_disc: 7 })).toEqual(['7元购买', null]);

  await tell({ id: 2 }); // what is sold out may be missing
  expect(h.get('btnbuy6').requireComponent(Button).interactable).toBe(false);
  h.tap('btnbuy6');
  await h.advance(1000);
  expect(['devCashier', 'tipWindow'].map((name) => h.find(name))).toEqual([null, null]); // nothing is ordered
});

test('who has come on two days opens the chest for them', async () => {
  await goHome();
  // The two days are those claimed in earlier tests; on its own this test would find no chest to
  // open.
  await open(activities['seven days']!);
  const before = account();
  h.tap('two_day_award');
  await h.until(() => h.find('CommonAwardTips'));
  expect(account()).not.toEqual(before);
});

test('who leaves the wheel while it turns still reads what he has won', async () => {
  ahead++;
  await goHome();
  activityDataService.fetchActivityList(); // the server counts the day's hands from here on
  await h.advance(300);
  playHands(5);
  const wheel = activities['lucky wheel']!;
  await open(wheel);
  const before = account();
  h.tap(wheel.claim);
  await h.until(() => purse().join() !== before.join());
  // Closes the topmost window, the wheel, as soon as the client has booked the prize, so the news
  // has to come without it.
  uiManager.hideByName(uiManager.getViewStack().at(-1)!.prefabName);
  await h.until(() => h.find('CommonAwardTips'), 1000);
});

test("a finger on one of the centre's doors outlives a new list", async () => {
  await goHome();
  await open({ way: ['BtnWelfare'] });
  const finger = h.touch();
  finger.start(h.get('door_9/bg').toWorld({ x: 0, y: 0 }));
  // The new list arrives between press and release, and the release must still open the door that
  // was pressed.
  activityDataService.fetchActivityList();
  await h.advance(300);
  finger.end();
  await h.until(() => h.find('welfare_meal_checkin'));
});

test('a bankrupt pack costs what its button says, in whatever order the server lists them', async () => {
  // The real method is kept before the spy takes its place; calling it through the object inside
  // the mock would never end.
  const { panel } = bankruptGift;
  vi.spyOn(bankruptGift, 'panel').mockImplementation((visit) => {
    const { packages, ...offer } = panel(visit) as { packages: object[] };
    // Reverses a copy, so the server's own list keeps its order.
    return { ...offer, packages: packages.toReversed() };
  });
  startBankruptOffer({ account: player, world: server });
  await goHome();
  await open({ way: ['BtnMall'] });
  // The node is still called btnbuy6 while the pack costs 128 yuan, so the price has to come from
  // the pack on show, not from the name or the place in the list.
  expect([h.text('pack1/lbl_gold'), h.text('btnbuy6/text')]).toEqual(['220000金币', '128元购买']);
  h.tap('btnbuy6');
  await h.until(() => h.find('devCashier'));
  expect(h.text('devCashier/content/product')).toMatch('应付 ¥128\n');
});
