/*
 * Tests the lobby of one running client: its bar, buttons, popups, quick play, links and what it
 * does after a lost connection. State is changed from three sides: through the server, by writing
 * to the client's records, or by notices on the message bus; then the screen is read. The client,
 * the account and the two spies are shared and the tests run in order, so a test that opens
 * windows closes them or waits till they are gone, and some put changed records back.
 */
import { expect, test, vi } from 'vitest';
import { message } from '../../server/wire/messages';
import { assetManager } from '../../src/assets/AssetManager';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { GameType } from '../../src/core/defs/GameDef';
import { UIStateType, YUX_COMMON_UI } from '../../src/core/defs/UIEnum';
import { instantiate } from '../../src/engine/instantiate';
import type { Node } from '../../src/engine/node';
import { canvas } from '../../src/engine/scene';
import { bankruptGiftPopupController } from '../../src/hall/activities/bankrupt/BankruptGiftPopupController';
import { activityPopupMgr } from '../../src/hall/activities/popups/ActivityPopupMgr';
import { lastSignedGame } from '../../src/net/records/SignDataManager';
import { tourneyManager } from '../../src/net/records/TourneyManager';
import { userinfo } from '../../src/net/records/UserInfo';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { uiManager } from '../../src/ui/UIManagerEx';
import { coveredTexts, faultsOf } from '../screens/faultsOf';
import { lookOf } from '../screens/lookOf';
import { openClient } from './client';
import { matchesIn } from './matches';

/**
 * This spy only counts and lets the real method run. Both spies have to be in place before
 * openClient, or the first showing of the lobby would go uncounted.
 */
const popups = vi.spyOn(activityPopupMgr, 'checkAndShowPopups');
/** Ends the gift of the bankrupt, while one is open. */
let endGift: (() => void) | null = null;
/**
 * Returning true tells the lobby that a gift is open. The callback is kept, so that a test decides
 * when the gift ends.
 */
const gift = vi.spyOn(bankruptGiftPopupController, 'tryShowPendingOnHall').mockImplementation((done) => {
  endGift = done;
  return true;
});

const { h, server, scene } = await openClient();
await scene('hallScene', 30_000);
const player = server.accounts.get('10001');

/** As the return from a game does. */
async function showAgain(): Promise<void> {
  const lobby = uiManager.getNodeByName('hallScene.prefab')!;
  // Switching the node off and on makes the lobby run what it does on being shown, without a game
  // in between.
  lobby.active = false;
  lobby.active = true;
  await h.advance(300);
}

test('an error of the page opens no window for players', async () => {
  // Calls the handler directly, as a browser does for an uncaught error.
  (globalThis as unknown as Window).onerror!('broken');
  await h.advance(1000);
  expect(h.find('tipWindow')).toBeNull();
});

test('the bar shows who plays and what he has, and follows each change', async () => {
  const texts = ['TextName', 'TextID', 'TextGold', 'TextVer'].map((name) => h.text(name));
  expect(texts).toEqual(['新手10001', 'ID: 10001', '10000', 'Ver: 1.0.21.9']);
  expect(h.find('vipLevel/redflag')).toBeNull();
  // Item 1000 appears as TextGold and 1001 as TextYuanbao; 60 of item 1004 bring the red flag,
  // which was missing before.
  server.setItems(player.uid, { 1000: 123456789, 1001: 7, 1004: 60 });
  await h.until(() => h.find('vipLevel/redflag'));
  expect([h.text('TextGold'), h.text('TextYuanbao')]).toEqual(['123456789', '7']);
});

test('whose own picture can not be had has the first head', async () => {
  userinfo.avatarUrl = 'https://heads.example/gone.jpg';
  h.fail(userinfo.avatarUrl, 9);
  // A second bar is built from the prefab once the bad address is set, apart from the one in the
  // lobby, and destroyed at the end.
  const bar = instantiate(assetManager.getAsset('hallScene.prefab', 'prefab')!).getChildByName('TopLeft')!;
  canvas.addChild(bar);
  await h.advance(300);
  expect(lookOf(bar.getChildByPath('ImgName/HeadNode/MaskHead/ImgHead')!)).toBe('[head_1]');
  bar.destroy();
  userinfo.avatarUrl = '';
});

test.each([
  ['btnAddGold', 'mainBox/NodeCoin'],
  ['btnAddYuanbao', 'mainBox/NodeSycee'],
  ['BtnMall', 'mainBox/NodeCoin'],
  ['ImgName/HeadNode', 'PersonInfoView'],
  ['ImgName/vipLevel', 'vipConfigView'],
  ['BtnSuperVip', 'activity_super_member'],
])('%s leads to %s', async (button, place) => {
  h.tap(button);
  await h.until(() => h.find(place));
  await h.advance(500);
  // The spread takes a copy of the stack, so that hiding views can't upset the loop. The lobby
  // itself has to stay for the next case.
  for (const { uid, prefabName } of [...uiManager.getViewStack()])
    if (prefabName !== 'hallScene.prefab') uiManager.hide(uid);
  await h.advance(500);
});

test('the activities wait for the gift of the bankrupt, and come once a run', async () => {
  await h.advance(300);
  // One showing so far: the gift was asked for once, and the activities are still held back.
  expect([gift.mock.calls.length, popups.mock.calls.length]).toEqual([1, 0]);
  await showAgain(); // the gift was still open: the lobby has dropped it
  expect([gift.mock.calls.length, popups.mock.calls.length]).toEqual([2, 0]);
  // This is the callback of the second showing, which has replaced the first. It brings the
  // activities exactly once.
  endGift!();
  expect(popups).toHaveBeenCalledTimes(1);
  // Without a gift nothing holds the activities back, yet their count stays at 1, because they
  // have already come in this run. The mock keeps returning false for the tests below.
  gift.mockReturnValue(false);
  await showAgain();
  expect([gift.mock.calls.length, popups.mock.calls.length]).toEqual([3, 1]);
});

test('a new player is led from his gift to the tables of a game', async () => {
  // Only the notice that the gift window has closed is sent; this test doesn't open the window
  // itself.
  msgCenter.notify(UIStateType.Close, { prefabName: 'newUserGiftView.prefab' } as never);
  await h.until(() => h.find('newUserForceGuideView/GameNode/BtnLarge'));
  // A tap throws when another node would receive it, which shows that the mask covers the rest of
  // the lobby.
  expect(() => h.tap('BtnMall')).toThrow(/goes to .*mask/);
  const { coin } = userinfo;
  userinfo.coin = 10; // enough for the first table only
  h.tap('BtnLarge');
  const frame = await h.until(() => h.find('matchview/guidemask'));
  expect([h.text('lbl_gametitle'), h.find('newUserForceGuideView')]).toEqual(['掼蛋', null]);
  const xOf = (node: Node) => node.toWorld({ x: 0, y: 0 }).x;
  // With 0 digits the two places may differ by less than 0.5, so the frame has to lie on the first
  // table of the list.
  expect(xOf(frame)).toBeCloseTo(xOf(matchesIn(h)[0]!), 0);
  userinfo.coin = coin;
  uiManager.hideByName('matchview.prefab');
});

test('a long id and a long table name are read beside and on their buttons', async () => {
  const { userId } = userinfo;
  userinfo.userId = '7301234567890010000';
  for (const table of tourneyManager.getByGameType('guandan')) table.name = '场'.repeat(30);
  lastSignedGame.value = GameType.GUANDAN;
  // The names and the last game were written straight into the records, with no message from the
  // server; this notice stands in for one.
  msgCenter.notify(convertMsg2ViewMsg('cproto.ItemsAck'));
  expect(faultsOf(h.get('fastplay'))).toEqual([]);
  h.tap('ImgName/HeadNode');
  const page = await h.until(() => h.find('NodeMine'));
  await h.advance(500);
  const faults = [...faultsOf(page), ...coveredTexts(page)];
  // The long id is the concern here, so faults of other texts on the page are let pass.
  expect(faults.filter((line) => line.includes('TextUID'))).toEqual([]);
  userinfo.userId = userId;
  uiManager.hideByName('PersonInfoView.prefab');
});

test('a link that brings the player back opens its match, but not one that is cut short', async () => {
  // The platform hands over the link's query when the client is shown again, so it has to be
  // hidden first.
  const comeBack = (link: string) => {
    h.hide();
    h.show({ query: { scene: link } });
  };
  comeBack('ddz_705');
  // Checked at once, without letting time pass: a link of two parts must not even start to open
  // something. With the third part, as in ddz_705_45, the match opens.
  expect(uiManager.isBusy()).toBe(false);
  comeBack('ddz_705_45');
  await h.until(() => h.find('signupView'));
  expect(h.text('lbl_name')).toBe('十分钟赛');
  uiManager.hideByName('signupView.prefab');
  uiManager.hideByName('matchview.prefab');
});

test('after a lost connection the lobby asks anew for the tables, and shows the present purse', async () => {
  lastSignedGame.value = GameType.STARE;
  // The list asked for on this showing is lost, so the label stays at Guandan although another
  // game was signed last. Only a new request after the break can change it.
  server.fault({ lose: 'cproto.TouneyListAck' });
  await showAgain();
  expect(h.text('lbl_match_name')).toMatch(/^掼蛋-/);
  player.items[1000] = 777; // which the client hasn't heard of
  server.fault({ drop: 'now' });
  await h.until(() => h.text('lbl_match_name').includes('干瞪眼'));
  expect(h.text('TextGold')).toBe('777');
});

test.each([
  ['quick play', async () => h.tap('fastplay')],
  [
    'the list of tables',
    async () => {
      h.tap('BtnJdlord');
      await h.until(() => h.find('matchview'));
      await h.advance(1000);
      h.tap(h.get('matchview/content/mainBox/listbg/list/view/content').children[0]!);
    },
  ],
])('who has too few coins for a table is led to the shop: from %s', async (_, choose) => {
  // Less than the 150 coins with which the next test still finds a table for beginners.
  server.setItems(player.uid, { 1000: 60 });
  await h.advance(500);
  await choose();
  await h.until(() => h.find('tipWindow'));
  await h.advance(300);
  h.tap('tipWindow/okBtn');
  await h.until(() => h.find('MallView'));
  await h.advance(500);
  for (const name of ['MallView.prefab', 'matchview.prefab'] as const) uiManager.hideByName(name);
  await h.advance(500);
});

// The purse goes from 150 up to 60000 and then down to 10000, so the button has to follow in both
// directions. The last case also decides which table the tap below signs up for.
test('quick play names the table that suits the purse, in the game played last, and signs up for it', async () => {
  lastSignedGame.value = GameType.DDZ;
  await showAgain();
  for (const [coins, name] of [
    [150, '经典斗地主-新手场'],
    [60_000, '经典斗地主-大师场'],
    [10_000, '经典斗地主-进阶场'],
  ] as const) {
    server.setItems(player.uid, { 1000: coins });
    await h.until(() => h.text('lbl_match_name') === name);
  }
  // The client isn't told of the start, so it isn't taken from the lobby into a game.
  server.fault({ lose: 'cproto.StartClientAck' });
  h.tap('fastplay');
  // Read from the server's own account: table 702 is the one named for 10000 coins.
  await h.until(() => player.table?.tourney.id === 702);
});

test('a match that rests or ends without its player is shown in the lobby', async () => {
  // Sends straight down the player's line, so the lobby gets these messages with no game of its
  // own running. The parameter types follow those of message.
  const tell = (...told: Parameters<typeof message>) => player.connection!.send(message(...told));
  tell('cproto.RestAck', {}, { matchid: 701, serverid: 'ddz-1' });
  await h.until(() => h.find('restView'));
  // The same window that RestAck opened has to go when the match is left, before the end of the
  // stage opens the result.
  tell('cproto.ExitMatchAck', {});
  await h.until(() => !h.find('restView'));
  tell('cproto.StageOverAck', {});
  await h.until(() => h.find('tournamentResult'));
  uiManager.hideByName('tournamentResult.prefab');
});

test('the start node has made the lobby known, and lists what the server complained of', async () => {
  expect(uiSystem.getCommonUIName(YUX_COMMON_UI.UI_HallScene)).toBe('hallScene.prefab');
  // An inactive node is found only when hidden ones are asked for.
  const button = h.get('startNode/btnError', { hidden: true });
  expect(button.activeInHierarchy).toBe(false); // players never see it
  // The event is raised on the node itself, since a button that isn't shown can't be tapped.
  button.emit('click');
  await h.until(() => h.find('toastView') && h.text('toastView/tipsLabel') === '无错误信息');
});
