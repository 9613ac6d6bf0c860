import { expect, test, vi } from 'vitest';
import { tableOf } from '../../server/tables/Table';
import { YUX_COMMON_UI } from '../../src/core/defs/UIEnum';
import { pathOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { networkNewMgr } from '../../src/net/connection/NetworkNewManager';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { uiSystem } from '../../src/ui/BaseUISystem';
import { uiManager } from '../../src/ui/UIManagerEx';
import { isScene } from '../../src/ui/viewPrefabs';
import { close, isInLobby, isOpen, nodeOf, open } from '../screens/open';
import { screens } from '../screens/screens';
import { openClient } from './client';
import { touchable } from './touchable';

const { h, host, server, scene } = await openClient();
await scene('hallScene', 30_000);

/** In milliseconds, from one tap to the next. */
const pauses = [30, 150, 300];
/** Here each tap counts: the digits of a room's number, and the own tiles, which a double tap discards. */
const countsEach = /btn_num_|handView_3$/;
/** They only tell something, and go by themselves. */
const passing = ['toastView.prefab', 'loadingWindow.prefab'];

const requests = [vi.spyOn(networkNewMgr, 'sendAsyncMessage'), vi.spyOn(networkNewMgr, 'sendNotify')];
const pages = vi.spyOn(host.page, 'open');
const openings = vi.spyOn(uiManager, 'showInRootAsync');
const closings = vi.spyOn(uiManager, 'removeView');

/** What a player can't take back, since the spies were cleared. */
function deeds(): string[] {
  const isView = (name: string) => !passing.includes(name);
  return [
    ...requests.flatMap(({ mock }) => mock.calls.map(([, request]) => `asks for ${JSON.stringify(request)}`)),
    ...pages.mock.calls.map(([address]) => `shows ${address}`),
    ...openings.mock.calls
      .map(([{ name }]) => name)
      .filter(isView)
      .map((name) => `opens ${name}`),
    ...closings.mock.calls
      .map(([view]) => view.prefabName)
      .filter(isView)
      .map((name) => `closes ${name}`),
  ];
}

const views = () => String(uiManager.getViewStack().map(({ uid }) => uid));

async function see(name: string): Promise<void> {
  open(name);
  await h.until(() => isOpen(name), 60_000);
  await h.advance(1700);
}

/** From wherever a tap has led. */
async function goHome(name: string): Promise<void> {
  close(name);
  const [player] = server.accounts.all;
  tableOf(server, player!)?.leave(player!); // or it begins a hand without him
  gameSystemMgr.curGameSystem?.exitToHallFromGame(true);
  if (!isInLobby()) uiSystem.openUI(YUX_COMMON_UI.UI_HallScene);
  await h.until(isInLobby);
  await h.advance(500);
  for (const { uid, prefabName } of [...uiManager.getViewStack()])
    if (!isScene(prefabName)) uiManager.hide(uid);
}

const buttonsOf = (name: string): Node[] => {
  const view = nodeOf(name);
  return view ? touchable(view).filter((node) => !countsEach.test(node.name)) : [];
};

test.each(Object.keys(screens))('the second half of a double tap does nothing in %s', async (name) => {
  const faults: string[] = [];
  await see(name);
  for (const [i, path] of buttonsOf(name).map(pathOf).entries()) {
    const before = views();
    const node = buttonsOf(name).find((each) => pathOf(each) === path);
    if (!node) continue; // a tap on another one has hidden it
    h.tap(node);
    await h.advance(pauses[i % pauses.length]!);
    vi.clearAllMocks();
    h.tapAgain();
    for (const deed of deeds()) faults.push(`${path} ${deed}`);
    await h.advance(500);
    if (views() === before) continue;
    await goHome(name);
    await see(name);
  }
  await goHome(name);
  expect(faults).toEqual([]);
});
