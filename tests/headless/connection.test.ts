import { expect, test } from 'vitest';
import { createServer } from '../../server/Server';
import { GameType } from '../../src/core/defs/GameDef';
import { clock } from '../../src/engine/headless/clock';
import { networkNewMgr } from '../../src/net/connection/NetworkNewManager';
import { signDataManager } from '../../src/net/records/SignDataManager';
import { tourneyManager } from '../../src/net/records/TourneyManager';
import { userinfo } from '../../src/net/records/UserInfo';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { sceneManager } from '../../src/ui/SceneManager';
import { uiManager } from '../../src/ui/UIManagerEx';
import { game, h, host, server } from './bareClient';

uiManager.showInRootAsync({ name: 'hallScene.prefab' });
networkNewMgr.connect();
await h.until(() => userinfo.isSignedIn && sceneManager.hasScene());

async function sitDown(): Promise<unknown> {
  matchSystem.TouneyListReq('ddz');
  const matchId = await h.until(() => signDataManager.getSignableMatchId(GameType.DDZ));
  const { serverid } = tourneyManager.findTourneyByMatchId('ddz', 'island', matchId)!;
  gameSystem.SignupReq('island', matchId, serverid);
  return h.until(() => game.gameData?.hand, 10_000);
}

const scene = () => sceneManager.getCurSceneData()?.prefabName;

test('a player sits down, loses the connection and finds the same hand again', async () => {
  const hand = await sitDown();
  const { selfSeat } = game.gameData!;
  expect(game.gameData?.playerInfoMap.map(({ seat }) => seat)).toEqual([0, 1, 2]);
  expect(game.gameData?.getSelfPlayerInfo()?.nickName).toBe(userinfo.nickName);

  game.gameData!.told.clear();
  game.gameData!.selfSeat = -1;
  server.fault({ drop: 'now' });
  await h.until(() => game.gameData!.hand);
  expect(game.gameData).toMatchObject({ hand, selfSeat, isInHistory: false, gameStart: true });
  await h.advance(6000);
  expect(scene()).toBe('tableScene.prefab');
});

test('a server that has started anew knows no table: the player is told so in the lobby, and can play on', async () => {
  const restarted = createServer({ clock, seed: 8 });
  host.openSocket = () => restarted.connect();
  server.fault({ drop: 'now' });
  await h.until(() => uiManager.hasInView('toastView.prefab'), 10_000);
  expect([scene(), game.gameData]).toEqual(['hallScene.prefab', null]);
  await sitDown();
  expect(scene()).toBe('tableScene.prefab');
});
