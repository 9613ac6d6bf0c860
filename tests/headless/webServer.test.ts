/*
 * Makes one file at a time fail to load while the game server goes on answering, and checks what
 * the player is told and where he ends up. The client's loading port is wrapped: requests for the
 * file named in trouble get its answer and are counted in asked, and the rest go to the real
 * loader. A test starts this with begin and ends it by setting trouble to null, which the hook
 * after each test does as well. The tests share one client, so each has to leave it in the lobby.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { errorReply, Refusal } from '../../server/wire/Refusal';
import { NoAnswer } from '../../src/engine/errors';
import { loadSettings } from '../../src/engine/loads';
import { ddzSystem } from '../../src/games/ddz/flow/DdzSystem';
import { guandanSystem } from '../../src/games/guandan/flow/GuandanSystem';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { sceneManager } from '../../src/ui/SceneManager';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';
import { games } from './games';
import { joinFirstMatch } from './matches';

// The web server is in trouble, and the game server is not.

/** Each prefab's code is a file of that name. */
const scripts = new Proxy({}, { get: (_, name) => [name] });
const { h, server, scene } = await openClient({ on: { scripts } });

const never = new Promise<never>(() => {});
const { hold } = loadSettings;
// Only this very promise gets past hold. The comparison is by identity, so the answer must hand it
// on as it is; an async function would wrap it in a new one.
loadSettings.hold = (file) => (file === never ? file : hold(file));

/** What becomes of one file; null: all is well. */
let trouble: { file: string; answer(): Promise<never> } | null = null;
let asked = 0;
const { load } = h.ports;
h.ports.load = (address, kind, onData) => {
  // While trouble is null, the address is compared with undefined, and each file takes the usual
  // way.
  if (address !== trouble?.file) return load(address, kind, onData);
  asked++;
  // No request was made, so there is nothing to abort.
  return { file: trouble.answer(), abort: () => {} };
};
/**
 * The two failures differ in their error: after a NoAnswer the tests expect the file to be asked
 * for again, after a plain Error from the start of a table they expect a refusal at once.
 */
const busy = () => Promise.reject(new NoAnswer('503'));
const gone = () => Promise.reject(new Error('404'));
const begin = (file: string, answer: () => Promise<never>) => {
  trouble = { file, answer };
  asked = 0;
};
const toast = () => (h.find('toastView') ? h.text('toastView/tipsLabel') : '');

await scene('hallScene', 30_000);
afterEach(async () => {
  vi.restoreAllMocks();
  trouble = null;
  await h.advance(20_000);
});

/** Plays a hand, whose result window then asks for its first file. */
async function playWithout(answer: () => Promise<never>): Promise<void> {
  // Set before the sign-up, so that the first request for the result already meets it, while the
  // table's own files load as usual.
  begin('landResult.prefab', answer);
  gameSystem.SignupReq('island', 701, 'ddz-1');
  await h.until(() => (ddzSystem.gameData?.phase ?? 0) > 0, 20_000);
  ddzSystem.sendTrust(true);
  await h.until(() => asked > 0, 200_000);
}

// First, while the table's files are still to come.
test('a tip that arrives while a table loads is still there to be read', async () => {
  gameSystem.SignupReq('island', 701, 'ddz-1');
  // The scene is listed here while it is still loading, which is the moment the tip has to arrive
  // in.
  await h.until(() => uiManager.getWaitAsyncUnitByName('ddzScene.prefab'), 10_000);
  const tip = errorReply(new Refusal(1, '服务器将在十分钟后维护'));
  server.accounts.get('10001').connection!.send(tip);
  await scene('ddzScene');
  expect(h.text('tipWindow/tipsLabel')).toContain('十分钟后维护');
  h.tap('okBtn');
  ddzSystem.exitToHallFromGame(true);
  await scene('hallScene');
});

test.each([
  ['never answers for it', busy],
  ['no longer has it', gone],
])('a result whose file can not be had, as the server %s, leads to the lobby', async (_, answer) => {
  await playWithout(answer);
  await scene('hallScene', 45_000);
  await h.until(toast, 1000);
  expect(toast()).toContain('加载玩法资源出错');
  // A bound and no exact number: trying again is fine, asking without end is not.
  expect(asked).toBeLessThan(15);
});

test('a result comes when the server answers again', async () => {
  await playWithout(busy);
  await h.advance(12_000);
  // At most six requests in 12 seconds. The client must still be trying by then, as the result has
  // to show within 4.5 seconds of the trouble's end.
  expect(asked).toBeLessThan(7);
  trouble = null;
  await h.until(() => h.find('btn_exit'), 4500);
  ddzSystem.exitToHallFromGame(true);
  await scene('hallScene');
});

test('a window that was tapped for says that it can not be opened, and another tap opens it', async () => {
  begin('matchview.prefab', busy);
  h.tap('BtnJdlord');
  await h.until(toast, 5000);
  expect(toast()).toContain('页面加载失败');
  trouble = null;
  await h.advance(5000);
  // The failed window must no longer count as loading when the second tap comes.
  expect(uiManager.isBusy()).toBe(false);
  h.tap('BtnJdlord');
  await h.until(() => h.find('matchview'));
  uiManager.hideByName('matchview.prefab');
});

test('a file that hangs keeps no other window shut', async () => {
  begin('FdCreatePanel.prefab', () => never);
  h.tap('BtnFD');
  await h.advance(6500); // until the loading card gives up
  h.tap('BtnJdlord');
  // A single second, so that the list can't have waited for the file that hangs.
  await h.until(() => h.find('matchview'), 1000);
  uiManager.hideByName('matchview.prefab');
});

test.each([
  ['runfast', 'runfastScene.prefab'],
  ['stare', 'art/module_stare_cards.svg'],
  ['mjhaeb', 'fanpaiview.prefab'],
])('nobody pays for a table of %s that can not be opened without %s', async (game, file) => {
  const { button } = games[game]!;
  // The spy only watches and still calls the real method, so the second attempt below can sign up.
  const signUp = vi.spyOn(gameSystem, 'SignupReq');
  begin(file, gone);
  await joinFirstMatch(h, button);
  await h.until(toast, 5000);
  expect(toast()).toBe('加载玩法资源出错，请清理缓存后再试');
  expect(signUp).not.toHaveBeenCalled();
  // The same file, now merely unanswered: this attempt has to outlast the trouble and reach the
  // table.
  begin(file, busy);
  await joinFirstMatch(h, button);
  server.fault({ drop: 'now' }); // the file comes when he is back on the line
  await h.advance(5000);
  trouble = null;
  await h.until(() => sceneManager.isAtTable, 10_000);
  // The game differs from case to case, so the system that is running now is asked to leave.
  gameSystemMgr.curGameSystem!.exitToHallFromGame(true);
  await scene('hallScene');
});

test('who has chosen for a moment among the tables needs no file for his own', async () => {
  h.tap('BtnGuandan');
  await h.advance(3000);
  // Set only after three seconds among the tables. From here on a new request for the scene would
  // fail, so the table can open only with what was loaded before.
  begin('guandanScene.prefab', gone);
  await joinFirstMatch(h, 'BtnGuandan');
  await scene('guandanScene');
  guandanSystem.exitToHallFromGame(true);
  await scene('hallScene');
});
