/*
 * Checks the activity lists, the booking of rewards, the red dots, the meal hours and the bankrupt
 * offer without a server. Answers are fed in through msgCenter under the names that
 * convertMsg2ViewMsg gives, and the results are read from activityMgr, userinfo or a listener.
 * Those are shared by the whole file and are not reset between tests; only the host is new each
 * time. A test that needs a rule therefore registers it itself.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ActivityId } from '../../core/defs/ActivityDef';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { userinfo } from '../../net/records/UserInfo';
import {
  ActivityCfgList,
  getActivityCenterList,
  getAllEnabledActivities,
  getFreeCoinSubActivities,
  getWelfareCenterList,
} from './ActivityCfg';
import { activityDataService } from './ActivityDataService';
import { ActivityInit } from './ActivityInit';
import { activityMgr } from './ActivityMgr';
import { BankruptGiftRule } from './bankrupt/BankruptGiftRule';
import { canDisplayBankruptGiftPanel, normalizeBankruptPanelAck } from './bankrupt/bankruptPanel';
import { LuckySignRule } from './luckySign/LuckySignRule';
import { SevenDaySignRule } from './sevenDays/SevenDaySignRule';
import { ActivityDailyTaskRule } from './tasks/ActivityDailyTaskRule';
import { getCurrentMealPeriod } from './WelfareCfg';

beforeEach(() => installHost(headlessHost()));

/** A new one needs no entry here. */
const known = [1, 2, 3, 4, 6, 7, 8, 9, 10, 13, 14, 104, 105];

test.each([
  ['pops up', getAllEnabledActivities, [4, 14, 6, 10, 3, 1, 9, 105, 104, 2, 7, 13, 8]],
  ['is in the activity centre', getActivityCenterList, [4, 6, 1, 3, 104, 2, 14, 13]],
  ['is in the welfare centre', getWelfareCenterList, [7, 8, 9, 105, 10]],
  ['gives free coins', getFreeCoinSubActivities, [6, 7, 8, 9, 10, 13]],
])('what %s, in its order; an app has nothing to invite by', (_, list, ids) => {
  // Ids outside `known` are dropped before comparing, so a new activity doesn't break the expected
  // order of the others.
  const listed = () => list().flatMap(({ id }) => (known.includes(id) ? [id] : []));
  expect(listed()).toEqual(ids);
  // Replaces the host of beforeEach in mid-test. The list has to be built anew at each call for
  // the invitation to vanish; in rows that never held it, the filter changes nothing.
  installHost(headlessHost({ os: 'android' }));
  expect(listed()).toEqual(ids.filter((id) => id !== ActivityId.INVITE_GIFT));
});

test("a reward changes the player's balance before anybody hears of it", () => {
  activityMgr.registerRule(new LuckySignRule());
  activityDataService.init();
  const heard = vi.fn();
  // The coins are read inside the listener, so each pair holds the balance at the moment of the
  // message. A balance booked afterwards would show the older number.
  msgCenter.on('ActivityRewardClaimed', heard, ({ activityId }) => heard(activityId, userinfo.coin));
  const claim = (activity_id: number, ack: object) =>
    msgCenter.notify(convertMsg2ViewMsg('cproto.ActRewardAck'), { activity_id, ack } as never);
  claim(8, { goods: { 1000: '200' } });
  // `reward` wins over `goods`: 200 becomes 201, not 250.
  claim(8, { reward: { 1000: 1 }, goods: { 1000: 50 } });
  claim(8, { vals: { 1000: 9 } });
  // `items` adds nothing here: the listener hears 210 again, not 280.
  claim(8, { items: { 1000: 70 } }); // told again by the account's own message
  // Nobody is told of this one, which is why six calls are expected from seven claims.
  claim(ActivityId.SUPER_MEMBER, { goods: { 1000: 5 } }); // which has no rule
  userinfo.Update({ 1000: 260, 1001: 7 });
  // The total of 260 stands. Adding the 50 once more would give 310.
  claim(8, { goods: { 1000: 50 } }); // which that total holds already
  userinfo.Update({ 1000: 300 }); // he has played a hand
  // Asked for at 300; the new total of 350 arrives before the answer. The answer must then add
  // nothing, or the balance would be 400.
  activityDataService.requestActivityReward(8, {});
  userinfo.Update({ 1000: 350 });
  claim(8, { goods: { 1000: 50 } });
  expect(heard.mock.calls).toEqual([
    [8, 200],
    [8, 201],
    [8, 210],
    [8, 210],
    [8, 260],
    [8, 350],
  ]);
});

test('an activity needs nothing but its row to be paid; a mere page is never asked', () => {
  const tea = 15;
  const rows = ActivityCfgList as object[];
  // A copy of an existing row under an id that has no rule class of its own here.
  rows.push({ ...ActivityCfgList[0], id: tea });
  ActivityInit.init();
  // Taken out before the expectation, so that a failure can't leave the row in the shared list.
  // The rule made from it stays registered.
  rows.pop();
  const asked = [tea, ActivityId.LUCKY_SIGN, ActivityId.SUPER_MEMBER, ActivityId.GREEN_NOTICE];
  expect(asked.filter((id) => activityMgr.getRule(id))).toEqual([tea, ActivityId.LUCKY_SIGN]);
});

test('red dots follow the last list, as far as an activity has a place where they show', () => {
  for (const rule of [new SevenDaySignRule(), new ActivityDailyTaskRule()]) activityMgr.registerRule(rule);
  const list = (...ids: number[]) =>
    msgCenter.notify(convertMsg2ViewMsg('cproto.ActsListAck'), {
      acts: ids.map((activity_id) => ({ activity_id, name: '', status: 1, end_ts: '' })),
    } as never);
  // Activity 10 has a rule and the same status as 13, yet lights no dot: it lacks a place where
  // dots show.
  list(10);
  expect(activityMgr.hasRedDot()).toBe(false);
  list(10, 13);
  expect(activityMgr.hasRedDot()).toBe(true);
  list();
  // An empty list puts the dot out, while the record of 13 keeps status 1. The dot is thus not
  // read from the record.
  expect([activityMgr.hasRedDot(), activityMgr.getActivityData(13).status]).toEqual([false, 1]);
});

test('what the server said holds for the same player, after each login, and for no other', () => {
  activityDataService.init();
  const said = ['anna', 'anna', 'bert'].map((uid) => {
    userinfo.userId = uid;
    msgCenter.notify(convertMsg2ViewMsg('cproto.LoginAck'));
    // Counted after the login but before the new brief is set, so it tells what the login left:
    // nothing for the first anna, her own brief at her second login, nothing for bert.
    const { length } = activityMgr.getAllActBriefs();
    activityMgr.setActBriefs([{ activity_id: 13, name: '', status: 1, end_ts: '' }]);
    return length;
  });
  expect(said).toEqual([0, 1, 0]);
});

test.each([
  [10, 59, 'none'],
  [11, 0, 'lunch'],
  [13, 59, 'lunch'],
  [14, 0, 'none'],
  [19, 0, 'dinner'],
  [21, 59, 'dinner'],
  [22, 0, 'none'],
])('at %i:%i the meal is %s', (hour, minute, meal) => {
  // Built from local parts, which getHours gives back unchanged, so the time zone of the machine
  // doesn't matter. Month 0 is January.
  expect(getCurrentMealPeriod(new Date(2026, 0, 5, hour, minute))).toBe(meal);
});

// Negative time counts as none and fractions are cut off. 3725 is 1 hour, 2 minutes and 5 seconds;
// hours may grow to three digits.
test.each([
  [-5, '00:00:00'],
  [59.9, '00:00:59'],
  [3725, '01:02:05'],
  [360_000, '100:00:00'],
])('%d seconds are left as %s', (seconds, text) => {
  expect(BankruptGiftRule.getRemainingTime(seconds)).toBe(text);
});

const pack = { id: 1, items: { 1000: 10 } };

// One bad field is enough to refuse the whole panel. Text isn't refused everywhere: it is for
// `remaining_seconds`, but the next test passes text as an id and as `trigger_time`.
test.each([
  [{}],
  [{ packages: [{ id: 0 }] }],
  [{ packages: [{ id: 1.5 }] }],
  [{ packages: [{ id: 1, purchased: 2 }] }],
  [{ packages: [pack], has_active_package: 'true' }],
  [{ packages: [pack], remaining_seconds: '5' }],
  [{ packages: [pack], trigger_count: 1.5 }],
  [{ packages: [pack], trigger_time: -3 }],
])('%j is no offer', (panel) => {
  expect(normalizeBankruptPanelAck(panel)).toBeUndefined();
});

test('an offer is shown while it runs and something of it is left', () => {
  const panel = {
    packages: [pack, { ...pack, id: '2', purchased: 1 }],
    has_active_package: 1,
    trigger_time: '12.9',
  };
  // Loose values come out in one form: 1 becomes true, '2' becomes 2, '12.9' is cut to 12, and a
  // missing price or last trigger time becomes 0.
  expect(normalizeBankruptPanelAck(panel)).toMatchObject({
    has_active_package: true,
    packages: [
      { id: 1, purchased: false, price_orig: 0 },
      { id: 2, purchased: true },
    ],
    trigger_time: 12,
    last_trigger_time: 0,
  });
  expect(canDisplayBankruptGiftPanel(panel)).toBe(true);
  // Only the pack that was bought already is left.
  expect(canDisplayBankruptGiftPanel({ ...panel, packages: panel.packages.slice(1) })).toBe(false);
  expect(canDisplayBankruptGiftPanel({ ...panel, has_active_package: false })).toBe(false);
});
