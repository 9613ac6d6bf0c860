/*
 * Opens one client on a test server and leads its player to screen after screen, with the tables
 * of doors and forms as data and Tour as the one who walks them. What the tour reports is compared
 * with stored snapshots. Client, server and the two friends are made once and serve all tests, so
 * a test meets what the ones before it have left. The set-up has its order: the hall scene is
 * reached and three seconds pass before activities may be unquiet, and only then do the friends
 * sign in. The two wheel tests use a door only to arrive, then tap and wait by themselves.
 */
import { maxBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import '../screens/pictureNames';
import type { Account } from '../../server/accounts/Account';
import { openScreen } from '../../src/hall/util/openScreen';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { openClient } from './client';
import { Friends } from './friends';
import { type Door, type Form, Tour } from './Tour';

const client = await openClient();
const { h, server, scene } = client;
await scene('hallScene', 30_000);
await h.advance(3000);
server.activities.isQuiet = false; // windows that open by themselves come once, at the start
const friends = new Friends(h, server);
const others = [await friends.signIn(), await friends.signIn()];
const tour = new Tour(client);

/**
 * Gives back the function that a door has as its `earn`. The count is set, not added, so earlier
 * hands under 701 don't change the outcome.
 */
const playHands = (count: number) => (player: Account) => void player.handsPlayed.set(701, count);

const bag = ['ImgName/HeadNode', 'yeqian_left/bag'];
const exchange = ['ImgName/HeadNode', 'textbg2', 'item1/btn_exchange'];

const parcel = { item_id: 3001, amount: 1, itemName: '茶具' };
/**
 * Each call hands over a new copy of the parcel. A door and a form both open this screen, and what
 * it writes into its data for one can't reach the other.
 */
const openParcel = () => openScreen({ name: 'recvAddConfirmView.prefab', data: { ...parcel } });

const room = ['BtnFD', 'btn_create'];
/**
 * The table's id is read when the step is taken, not when the doors are listed: there is a match
 * only after 'btn_create' has been tapped, so this step has to stand behind `room` in a way.
 */
const comeIn = (friend: number) => () =>
  friends.join(others[friend]!, Number(userMatch.matchinfo!.tableid), 'ddz');
/**
 * Both friends must sit at the table by now, which is why `playing` has comeIn(0) and comeIn(1)
 * before it. It ends only when the game has started, so the step that follows meets a running
 * hand.
 */
async function play(): Promise<void> {
  for (const friend of others) friend.atTable('GameReadyReq', { ready: true });
  await h.until(() => gameSystemMgr.curGameSystem?.gameData?.gameStart, 20_000);
}
const playing = [...room, comeIn(0), comeIn(1), play];
const askToEnd = () => others[0]!.atTable('GameDissolveReq', { agree: true });

/**
 * The key becomes the name of the test and thereby of its snapshot: a door that is renamed needs
 * its snapshot written anew. Steps that are functions, such as `openParcel` or `play`, stand in
 * the same list as strings.
 */
const doors: Record<string, Door> = {
  'the lobby': { way: [] },
  'seven days': { way: ['BtnWelfare', 'door_10/bg'], activity: 10 },
  lunch: { way: ['BtnWelfare', 'door_9/bg'], activity: 9 },
  dinner: { way: ['BtnWelfare', 'door_9/bg'], hour: 20 },
  'lucky sign': { way: ['BtnWelfare', 'door_8/bg'], activity: 8 },
  "a friend's red packet": { way: ['welfare_red_pocket_guide.prefab'] },
  'welcome gift': { way: ['newUserGiftView.prefab'] },
  'daily tasks': { way: ['BtnActivity'], activity: 13, earn: playHands(3) },
  'invited friends': {
    way: ['BtnActivity', 'toggle_yqhl'],
    activity: 4,
    // The spread copies only the top level: objects in the friend's account are the player's own,
    // and a change to them shows in both.
    earn: (player) => void player.friends.push({ ...player, nickname: '竹影清风' }),
  },
  'lucky wheel': { way: ['BtnActivity', 'toggle_xyzp'], activity: 6, earn: playHands(5) },
  'one yuan': { way: ['Btn1yRecharge'] },
  'piggy bank': { way: ['BtnPiggyBank'], earn: playHands(5) },
  'special packs': { way: ['BtnMall'] },
  'packs for who has lost everything': { way: ['BtnMall'], earn: (player) => server.onBankrupt(player) },
  coins: { way: ['BtnMall', 'yeqian_left/coin'] },
  'coins, without sycee': { way: ['BtnMall', 'yeqian_left/coin'], has: { 1001: 0 } },
  sycee: { way: ['BtnMall', 'yeqian_left/sycee'] },
  membership: { way: ['BtnSuperVip'] },
  'VIP levels': { way: ['ImgName/vipLevel'], has: { 1004: 35 } },
  'dragon balls': { way: exchange },
  'too few dragon balls': { way: exchange, has: { 1002: 5 } },
  'a prize': { way: [...bag, 'item_2001', 'edit_phone=13800138000', 'edit_phone_confirm=13800138000'] },
  'a parcel': {
    way: [
      openParcel,
      'edit_addr=杭州市龙井路1号',
      'edit_person=竹影',
      'realGoods/edit_phone=13800138000',
      'realGoods/edit_phone_confirm=13800138000',
      'realGoods/btn_confirm',
    ],
    has: { 3001: 1 },
  },
  nickname: { way: ['modifyNicknameView.prefab', 'edit_nickname=爱吃小笼包的大熊猫先生'] },
  'frame of the head': { way: [...bag, 'tabbg/frame', 'deco_2'] },
  'cloth of the table': { way: [...bag, 'tabbg/paizhuo', 'deco_2'] },
  'backs of the cards': { way: [...bag, 'tabbg/paibei', 'deco_2'] },
  settings: { way: ['ImgName/HeadNode', 'yeqian_left/setting'] },
  'match list': { way: ['BtnJdlord'] },
  'match list, without coins': { way: ['BtnJdlord'], has: { 1000: 50 } },
  'match list, with too many coins': { way: ['BtnJdlord'], has: { 1000: 5_000_000 } },
  'a tournament': { way: ['BtnJdlord', 'toggle_bsc', 'product_item'] },
  'the rules of a room': { way: ['BtnFD'] },
  'a room': { way: room },
  'a Guandan room': { way: ['BtnFD', 'btn_gd', 'btn_create'] },
  'a mahjong room': { way: ['BtnFD', 'btn_mj', 'createroomview/content/btn_create'] },
  'a room that nobody has come to': { way: [...room, 'menuBtn'] },
  'a room with a friend': { way: [...room, comeIn(0), 'menuBtn'] },
  'a room where a hand is played': { way: [...playing, 'menuBtn'] },
  'a friend wants to end a room': { way: [...playing, askToEnd] },
  'the first sign-in': { way: ['loginScene.prefab', 'accountEditBox=anna', 'passwordEditBox=secret'] },
  'a wrong password': {
    way: ['loginScene.prefab', 'accountEditBox=ben', 'passwordEditBox=oh'],
    // Ben is entered with 'secret' beforehand, so the 'oh' of the way differs from it. Anna's door
    // has no such step.
    earn: () => void server.accounts.enter('account:ben', 'secret'),
  },
};

/** What a player gets from the server, and notices of it: in each line what he would miss. */
test.each(Object.entries(doors))('%s', async (_, door) => {
  // Vitest compares with the stored text, so a changed line anywhere on the way fails here.
  expect(await tour.take(door)).toMatchSnapshot();
  // The whole list is compared: a second track, or none at all, fails even where the snapshot
  // fits.
  expect([...tour.heardAtHome]).toEqual(['art/lobby.mp3']);
});

/**
 * Both fields get the same number: phone('realGoods') gives the keys 'realGoods/edit_phone' and
 * 'realGoods/edit_phone_confirm'. The panel is needed in the key because both goods panels have
 * fields of these names.
 */
const phone = (panel: string) => ({
  [`${panel}/edit_phone`]: '13800138000',
  [`${panel}/edit_phone_confirm`]: '13800138000',
});

/**
 * Only one set of values stands here for each form. The slips themselves are up to `tour.fillIn`,
 * so a new form needs no list of wrong entries.
 */
const forms: Record<string, Form> = {
  nickname: {
    way: ['modifyNicknameView.prefab'],
    fields: { edit_nickname: '小笼包' },
    button: 'modifyNicknameView/content/btn_ok',
  },
  'where a prize goes': {
    way: [...bag, 'item_2001'],
    has: { 2001: 9 },
    fields: phone('virtualGoods'),
    button: 'virtualGoods/btn_confirm',
  },
  'where a parcel goes': {
    way: [openParcel],
    fields: {
      'realGoods/edit_addr': '杭州市龙井路1号',
      'realGoods/edit_person': '竹影',
      ...phone('realGoods'),
    },
    button: 'realGoods/btn_confirm',
  },
  'an account': {
    way: ['loginScene.prefab'],
    fields: { accountEditBox: 'clara', passwordEditBox: 'secret' },
    button: 'btnRegister',
  },
  'how many hands are played in a room': {
    way: ['BtnFD', 'btn_jdd', 'c2/tn'],
    fields: { 'c2/tn/edit': '12' },
    button: 'btn_create',
  },
};

// The ending of the name keeps these snapshots apart from those of the doors: 'nickname' is a key
// in both tables.
test.each(Object.entries(forms))('%s, with slips', async (_, form) => {
  expect(await tour.fillIn(form)).toMatchSnapshot();
});

// The picture of the wheel is checked against the prize that was given, so no fixed prize is
// needed: whichever is drawn, its segment has to be on top.
test('the wheel stops with the prize at its top', async () => {
  await tour.come(doors['lucky wheel']!);
  h.tap('btn_lottery_draw');
  await h.until(() => h.find('reward_item_0'), 10_000);
  await h.advance(500);
  const segments = [1, 2, 3, 4, 5, 6, 7, 8].map((place) => h.get(`award${place}`));
  // World coordinates contain the turn of the wheel, so the segment whose origin lies highest is
  // the one at the top, whatever its number.
  const top = maxBy(segments, (segment) => segment.toWorld({ x: 0, y: 0 }).y)!;
  // Takes the first run of digits from the text of the count.
  const [won] = h.text('reward_item_0/itembg/count').match(/\d+/)!;
  // The amount must begin the label and be followed by something that is no digit. With 10 won, a
  // label that begins with 100 doesn't pass.
  expect(h.text(top.child('lbl'))).toMatch(new RegExp(`^${won}\\D`));
});

// The prize has one second to appear after the closing, against ten in the test before, so a wheel
// that turned on to its end unseen would likely be too late.
test('who closes the wheel while it turns has his prize at once', async () => {
  await tour.come(doors['lucky wheel']!);
  h.tap('btn_lottery_draw');
  await h.advance(1000);
  h.tap('activityview/close');
  await h.until(() => h.find('reward_item_0'), 1000);
});
