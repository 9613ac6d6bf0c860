/*
 * Goes through the match lists of a headless client: from the button in the hall to the cards, and
 * on to help, sign-up, a seat or the rest between rounds. All tests share one client and one
 * account, so known lists, loaded files, coins and a seat once taken carry over from test to test.
 * The screen is worked by taps, while the outcome is often read from the server's account of the
 * player. Faults are set before the tap whose answer they lose, delay or refuse.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { tourneys } from '../../server/lobby/tourneys';
import { message } from '../../server/wire/messages';
import { Code, errorReply, Refusal } from '../../server/wire/Refusal';
import { YuxTime } from '../../src/core/utils/YuxTime';
import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { MatchInfo } from '../../src/net/records/MatchInfo';
import { tourneyManager } from '../../src/net/records/TourneyManager';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';
import { matchesIn } from './matches';
import { seenIn } from './seen';

const { h, server, scene } = await openClient({ isForeign: true });
h.expectError(/no asset is called/);
await scene('hallScene', 30_000);
const player = server.accounts.get('10001');

const cards = () => matchesIn(h);
const text = (card: Node, name: string) => textOf(card.getChildByName(name)!);
const cardOf = (name: string) => cards().find((card) => text(card, 'name') === name)!;
/**
 * The recommended card is known by the finger on it, a node the other cards lack.
 */
const recommended = () => cards().filter((card) => card.getChildByPath('spinelayer/click'));

async function open(button: string): Promise<void> {
  h.tap(button);
  await h.until(() => h.find('matchview') && cards().length > 0);
  await h.advance(100);
}

/**
 * Item 1000 is the coins. The wait for the label makes sure that the client knows the new sum
 * before the test taps on.
 */
async function setCoins(coins: number): Promise<void> {
  server.setItems(player.uid, { 1000: coins });
  await h.until(() => h.text('gold/lblgoldAmount') === String(coins));
}

// Leads back to the hall after each test. The close button of the match list is tapped in any
// case, so a test has to close its own windows and end on the list.
afterEach(async () => {
  // A table whose start was lost is waited for.
  await h.until(() => !h.find('loadingWindow'), 31_000);
  h.tap('layout/close');
  await h.advance(3000);
});

// This one first: later the tables are known.
test('a game that has no tables for now says so', async () => {
  server.fault({ lose: 'cproto.TouneyListAck' });
  h.tap('BtnStare');
  await h.until(() => h.find('matchview'));
  // What was asked for another game says nothing of this one.
  matchSystem.SignListReq('ddz');
  await h.advance(500);
  expect(h.find('mainBox/none')).toBeNull();
  // An empty list is an answer, unlike the silence until now, and only it may bring up the notice.
  player.connection!.send(message('cproto.TouneyListAck', { tounreys: [] }));
  await h.until(() => h.find('mainBox/none'));
});

test.each(['BtnJdlord', 'BtnGuandan'])('no tap on a table behind %s waits for effects', async (button) => {
  const load = vi.spyOn(h.ports, 'load');
  await open(button);
  await h.advance(2000);
  const files = load.mock.calls.map(([file]) => file);
  load.mockRestore();
  // Some art has to be among the files, or the empty list of effects below would prove nothing.
  expect(files.some((file) => file.startsWith('art/'))).toBe(true);
  expect(files.filter((file) => file.includes('effects'))).toEqual([]);
});

test.each([
  ['BtnJdlord', '经典斗地主'],
  ['BtnBxp', '斗地主不洗牌'],
  ['BtnGuandan', '掼蛋'],
  ['BtnRunfast', '跑得快'],
  ['BtnStare', '干瞪眼'],
])('%s leads to the tables of %s, and a finger to the one that suits the purse', async (button, title) => {
  // The delay leaves half a second in which the view is open without an answer. Cards of the game
  // before would show up in it.
  server.fault({ delay: 'cproto.TouneyListAck', ms: 500 });
  h.tap(button);
  await h.until(() => h.find('matchview'));
  expect([h.text('lbl_gametitle'), cards()]).toEqual([title, []]); // none of the game that was open before
  await h.until(() => cards().length > 0);
  await h.advance(100);
  expect(h.find('mainBox/none')).toBeNull();
  expect(cards().map((card) => [text(card, 'name'), text(card, 'lbl_cond')])).toEqual([
    ['新手场', '100～5万金币\n报名费：5金币'],
    ['进阶场', '2000～50万金币\n报名费：50金币'],
    ['大师场', '5万金币以上\n报名费：500金币'],
  ]);
  expect(recommended().map((card) => text(card, 'name'))).toEqual(['进阶场']);
  h.tap('toggle_bsc');
  await h.advance(200);
  // The start time depends on the clock, so only its form is checked, for today or tomorrow.
  expect(cards().map((card) => [text(card, 'name'), text(card, 'lbl_cond')])).toEqual([
    ['十分钟赛', expect.stringMatching(/^(今天|明天) \d\d:\d\d 开赛$/)],
    ['单局赛', '100金币以上\n报名费：20金币'],
    ['循环赛', ''],
  ]);
  expect(recommended()).toEqual([]);
});

test.each([
  ['BtnJdlord', 'btnPage0/on'],
  ['BtnBxp', 'btnPage1/on'],
  ['BtnGuandan', 'basic/checkmark'],
  ['BtnRunfast', 'basic/checkmark'],
  ['BtnStare', 'btnPage0/on'],
])('the help of %s begins with that game', async (button, tab) => {
  await open(button);
  h.tap('btnHelp');
  await h.until(() => h.find('helpPanel'));
  await h.advance(400);
  expect(h.find(tab)).not.toBeNull();
  const panel = h.get('helpPanel');
  panel.active = false; // covered by another view
  panel.active = true;
  // Showing the panel again must not add a second page to the first.
  expect(h.get('GameHelp').children).toHaveLength(1);
  await h.advance(400);
  h.tap('btn_close');
});

// Relies on the tests above, which have opened the list and its help before; run alone, it would
// see the first loads.
test('what was open once opens again without a load', async () => {
  const load = vi.spyOn(h.ports, 'load');
  await open('BtnJdlord');
  h.tap('btnHelp');
  await h.until(() => h.find('helpPanel'));
  await h.advance(400);
  h.tap('btn_close');
  expect(load).not.toHaveBeenCalled();
});

test('who sees a match list again sees its coin tables at once, and no card changes when the answer comes', async () => {
  await open('BtnJdlord');
  // The list is left on its other tab, yet it has to open with the coin tables the next time.
  h.tap('toggle_bsc');
  await h.advance(200);
  h.tap('layout/close');
  await h.advance(3000);
  server.fault({ delay: 'cproto.TouneyListAck', ms: 2000 });
  await open('BtnJdlord');
  // With the 100 ms in open this makes 1100 ms, so the cards are read before the answer arrives at
  // 2000 ms. The 2000 ms further down then lead past it.
  await h.advance(1000);
  const seen = () => cards().flatMap((card) => seenIn(card));
  const before = seen();
  expect(cards().map((card) => text(card, 'name'))).toEqual(['新手场', '进阶场', '大师场']);
  await h.advance(2000);
  expect(seen()).toEqual(before);
});

test('who is too poor is led to the shop; who is too rich is shown a table that he can have', async () => {
  await open('BtnJdlord');
  // 50 coins are less than the 100 that the first table asks for.
  await setCoins(50);
  h.tap(cardOf('新手场'));
  await h.until(() => h.find('tipWindow'));
  await h.advance(400);
  h.tap('tipWindow/okBtn');
  await h.until(() => h.find('MallView'));
  await h.advance(400);
  h.tap('MallView/back');
  // 60,000 coins are above the first table's limit of 50,000 and enough for the 大师场, which the tip
  // then names.
  await setCoins(60_000);
  await h.advance(400);
  h.tap(cardOf('新手场'));
  await h.until(() => h.find('tipWindow'));
  await h.advance(400);
  expect(h.text('tipWindow/tipsLabel')).toMatch(/推荐场次：大师场$/);
  // The server seats him, but the client never hears of it and stays on the list, where the next
  // test needs it.
  server.fault({ lose: 'cproto.StartClientAck' });
  h.tap('tipWindow/okBtn');
  await h.until(() => player.table?.tourney.id === 703);
  gameSystem.SignoutReq('island', 703, 'ddz-1'); // or its fee comes back with his next choice
});

test('a table that has just found him too rich is not recommended to him', async () => {
  await open('BtnJdlord');
  await setCoins(60_000);
  // By its condition the 大师场 takes 60,000 coins, so the objection can only come from the server,
  // and the tip has to begin with its words.
  server.fault({ refuse: 'cproto.SignupAck', code: Code.TooRich, message: '您的金币过多' });
  server.fault({ lose: 'cproto.StartClientAck' });
  h.tap(cardOf('大师场'));
  await h.until(() => h.find('tipWindow'));
  await h.advance(400);
  expect(h.text('tipWindow/tipsLabel')).toMatch(/^您的金币过多/);
  h.tap('tipWindow/okBtn');
  gameSystem.SignoutReq('island', 703, 'ddz-1');
});

test('a tap on a card leads to a seat; the list is fetched anew every minute', async () => {
  await open('BtnJdlord');
  await setCoins(10_000);
  server.fault({ lose: 'cproto.StartClientAck' });
  h.tap(cardOf('新手场'));
  await h.until(() => player.table?.tourney.id === 701);
  // 10,000 less the fee of 5.
  expect(player.items[1000]).toBe(9995);
  await setCoins(1000);
  // Just over a minute, so that the list has been fetched once more. With 1000 coins he misses the
  // 2000 of the 进阶场, and the finger moves to the 新手场.
  await h.advance(61_000);
  expect(recommended().map((card) => text(card, 'name'))).toEqual(['新手场']);
});

test('who has waited long for his table, and takes another one, pays for that alone', async () => {
  await open('BtnJdlord');
  await setCoins(10_000);
  // Both starts are lost, the one he waits for in vain and that of the table he takes instead.
  server.fault({ lose: 'cproto.StartClientAck', times: 2 });
  h.tap(cardOf('进阶场'));
  await h.until(() => player.table?.tourney.id === 702);
  // Read once he is seated and not reckoned from 10,000, because a seat left over from an earlier
  // test may return its fee with this choice.
  const left = player.items[1000]!;
  await h.until(() => !h.find('loadingWindow'), 31_000);
  h.tap(cardOf('新手场'));
  await h.until(() => player.table?.tourney.id === 701);
  // The 50 for the first table come back and the 5 for the second are paid, so he ends 45 above
  // what he had while waiting.
  expect(player.items[1000]).toBe(left + 50 - 5);
});

test('who no longer wants to wait for his table has his fee back, and the list before him', async () => {
  await open('BtnJdlord');
  await setCoins(10_000);
  server.fault({ lose: 'cproto.StartClientAck' });
  h.tap(cardOf('进阶场'));
  // The offer to stop waiting appears by itself while the start stays away.
  await h.until(() => h.find('keepSearching'), 12_000);
  const left = player.items[1000]!;
  await h.advance(500);
  h.tap('keepSearching/holder/confirmBtn');
  await h.until(() => !h.find('loadingWindow'), 1000);
  // The fee of 50 is back, and the server no longer keeps a seat for him.
  expect([player.items[1000], player.table]).toEqual([left + 50, null]);
});

test('matches stay where they are when the list is fetched anew, also under a finger', async () => {
  // Three more tables like 701 make the row long enough to be moved by a swipe.
  const more = [710, 711, 712].map((id) => ({
    ...tourneys.find((each) => each.id === 701)!,
    id,
    name: `${id}`,
  }));
  tourneys.push(...more);
  await open('BtnJdlord');
  await setCoins(10_000);
  const places = () =>
    cards().map((card) => [text(card, 'name'), Math.round(card.toWorld({ x: 0, y: 0 }).x)]);
  // The pause lets the row come to rest before places are compared.
  const swipe = async (from: number, to: number) => {
    await h.drag([
      { x: from, y: 330 },
      { x: to, y: 330 },
    ]);
    await h.advance(3000);
  };
  await swipe(1000, 600);
  const before = places();
  await swipe(600, 1000);
  // The way back has to move the cards, or finding them in the same places after the third swipe
  // would say nothing.
  expect(places()).not.toEqual(before);
  await swipe(1000, 600);
  expect(places()).toEqual(before);
  // The new number marks the next list: once the card of 712 shows 777, the refresh has arrived.
  tourneys.find(({ id }) => id === 712)!.online = 777;
  server.fault({ lose: 'cproto.StartClientAck' });
  const finger = h.touch();
  // The finger stays on the card of 711 through the whole refresh. Its release still has to count
  // as a tap on that card, which the seat at 711 shows.
  finger.start(cardOf('711').toWorld({ x: 0, y: 0 }));
  await h.until(() => text(cardOf('712').getChildByName('layout')!, 'lbl_count') === '777', 61_000);
  expect(places()).toEqual(before);
  finger.end();
  await h.until(() => player.table?.tourney.id === 711);
  // The three were pushed together and so lie side by side. They have to go, because the server's
  // list is shared with the tests that follow.
  tourneys.splice(tourneys.indexOf(more[0]!), 3);
});

/** Answers that come late, when another match is shown. */
const aboutAnother = [
  message('cproto.MatchMetaAck', {
    ...{ matchid: 712, game_type: 'ddz', format_desc: '别的规则', next_start_ts: 2_000_000_000 },
    ...{ schedule_period: '', start_mode: '', start_players: 0 },
  }),
  message('cproto.MatchBonusAck', {
    ...{ matchid: 712, game_type: 'ddz', bonus_type: 'rank', desn: '', win_bonus: {} },
    bonus: [{ cond: 1, cond_max: 0, bonus_vals: { 1000: 77 } }],
  }),
];

test('a tournament is signed up for, counted down to and left again', async () => {
  await open('BtnJdlord');
  h.tap('toggle_bsc');
  h.tap(cardOf('十分钟赛'));
  await h.until(() => h.find('signupView') && h.text('lbl_match_time'));
  expect([h.text('lbl_name'), h.text('signup_cond/lbl_cond')]).toEqual(['十分钟赛', '免费']);
  expect(h.text('lbl_match_time')).toMatch(/^比赛开始时间：(今天|明天) \d\d:\d\d$/);
  await h.advance(500);
  // How the view looks before signing up. It is compared twice: after answers about match 712,
  // which must change nothing here, and after signing out again.
  const shown = seenIn(h.get('signupView'));
  for (const answer of aboutAnother) player.connection!.send(answer);
  await h.advance(100);
  expect(seenIn(h.get('signupView'))).toEqual(shown);
  h.tap('btn_signup');
  await h.until(() => h.find('btn_signout'));
  // Neither a second tap nor an outdated empty list of entries may undo the sign-up; the countdown
  // has to appear all the same.
  h.tapAgain();
  player.connection!.send(message('cproto.MySignupAck', { entries: [] })); // as it was before
  await h.advance(100);
  const first = h.text('lbl_match_time');
  expect(first).toMatch(/^开赛倒计时：/);
  await h.advance(2000);
  expect(h.text('lbl_match_time')).not.toBe(first);
  // It's put off.
  const entry = { match_id: 705, next_start_ts: YuxTime.getCurrentSecond() + 7230 };
  const ids = { server_type: 'schedule', server_id: 'ddz-1', game_type: 'ddz' };
  player.connection!.send(message('cproto.MySignupAck', { entries: [{ ...entry, ...ids }] }));
  // 7230 seconds are two hours and 30 seconds, so the countdown begins with 2小时 for the next half
  // minute.
  await h.until(() => h.text('lbl_match_time').startsWith('开赛倒计时：2小时'), 1000);
  // The new time was sent straight to the client, and the server still has the one entry.
  expect([...player.signups]).toEqual([705]);
  h.tap('signupView/back');
  h.tap(cardOf('十分钟赛'));
  await h.until(() => h.find('btn_signout'));
  h.tap('btn_signout');
  await h.until(() => h.find('btn_signup'));
  h.tapAgain();
  await h.advance(500);
  expect(player.signups.size).toBe(0);
  expect(seenIn(h.get('signupView'))).toEqual(shown);

  // It begins, but the call to the table is lost: the screen learns by asking that nobody waits any more.
  h.tap('btn_signup');
  await h.until(() => h.find('btn_signout'));
  server.fault({ lose: 'cproto.StartClientAck' });
  await h.until(() => h.text('lbl_match_time') === '即将开赛', 600_000);
  await h.until(() => h.find('btn_signup'), 60_000);
  // He was seated when the match began, although his client never heard of it. He gets up here, so
  // that later tests find him without a table.
  server.tables.get(player.table!.id)!.leave(player);
  h.tap('signupView/back');
});

test('who looks at a match when a release gives its service a new id signs up there', async () => {
  await open('BtnJdlord');
  h.tap('toggle_bsc');
  h.tap(cardOf('十分钟赛'));
  await h.until(() => h.find('signupView'));
  await h.advance(500);
  const listed = tourneyManager.getByGameType('ddz');
  // The list gets new records with another service id while the view is already open, so an id
  // remembered from its opening would be out of date.
  tourneyManager.setTourneys(listed.map((tourney) => ({ ...tourney, serverid: 'ddz-2' })));
  // The one call is swallowed, so nothing reaches the server and he is not signed up afterwards.
  const signUp = vi.spyOn(gameSystem, 'SignupReq').mockReturnValueOnce();
  h.tap('btn_signup');
  await h.until(() => signUp.mock.calls.length > 0);
  expect(signUp.mock.lastCall![2]).toBe('ddz-2');
  h.tap('signupView/back');
});

test('between two rounds the player stays, once he has confirmed it, or leaves', async () => {
  await open('BtnJdlord');
  const rest = { name: 'restView.prefab' as const, data: { matchid: 701, serverid: 'ddz-1' } };
  // Nothing is sent to the server, so the test itself plays the answer: a refusal that asks for
  // confirmation.
  const asked = vi.spyOn(gameSystem, 'reqContinueGame').mockImplementation(() => {});
  uiManager.showInRootAsync({ ...rest });
  await h.until(() => h.find('btn_continue'));
  await h.advance(1600);
  h.tap('btn_continue');
  player.connection!.send(errorReply(new Refusal(2031, '金币更适合别的场次')));
  await h.until(() => h.find('tipWindow'));
  await h.advance(400);
  h.tap('tipWindow/okBtn');
  // Saying yes to the tip repeats the request with true as its last argument, the sign that he has
  // confirmed it.
  expect(asked.mock.calls).toEqual([
    [701, 'ddz-1', false],
    [701, 'ddz-1', true],
  ]);
  await h.advance(400);
  h.tap('btn_exit');
  expect(h.find('restView')).toBeNull();
  await h.advance(100);
});

test.each([
  ['nobody', null, 0],
  ['the table start', Object.assign(new MatchInfo(), { matchId: 701, server_id: 'ddz-1' }), 1],
])('a rest whose match only %s has named has buttons that work', async (_, match, requests) => {
  await open('BtnJdlord');
  // The rest view is opened without data below, so this is where it can learn of a match.
  userMatch.current = match;
  // Requests from the test before or from the row before must not be counted here.
  const asked = vi
    .spyOn(gameSystem, 'reqContinueGame')
    .mockReset()
    .mockImplementation(() => {});
  for (const button of ['btn_exit', 'btn_continue']) {
    uiManager.showInRootAsync({ name: 'restView.prefab', data: {} });
    await h.until(() => h.find(button));
    await h.advance(1600);
    h.tap(button);
    await h.advance(400);
    // Leaving closes the view in both rows. Going on keeps it open only if there was a match to
    // ask for; with none it closes too, and no request is made.
    expect(h.find('restView') !== null).toBe(button === 'btn_continue' && requests > 0);
  }
  expect(asked.mock.calls).toEqual(requests ? [[701, 'ddz-1', false]] : []);
  // In the second row the view still waits for an answer that never comes, and it would lie over
  // the list that is closed next.
  uiManager.hideByName('restView.prefab');
});
