import { expect, test } from 'vitest';
import { GameType } from '../../src/core/defs/GameDef';
import { networkNewMgr } from '../../src/net/connection/NetworkNewManager';
import { signDataManager } from '../../src/net/records/SignDataManager';
import { tourneyManager } from '../../src/net/records/TourneyManager';
import { userinfo } from '../../src/net/records/UserInfo';
import { gameSystem } from '../../src/net/systems/GameSystem';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { sceneManager } from '../../src/ui/SceneManager';
import { uiManager } from '../../src/ui/UIManagerEx';
import { game, h, server } from './bareClient';

test('a player signs up, sits down, loses the connection and finds the same hand again', async () => {
  uiManager.showInRootAsync({ name: 'hallScene.prefab' });
  networkNewMgr.connect();
  await h.until(() => userinfo.isSignedIn && sceneManager.hasScene());

  matchSystem.TouneyListReq('ddz');
  const matchId = await h.until(() => signDataManager.getSignableMatchId(GameType.DDZ));
  const { serverid } = tourneyManager.findTourneyByMatchId('ddz', 'island', matchId)!;
  gameSystem.SignupReq('island', matchId, serverid);
  const hand = await h.until(() => game.gameData?.hand, 10_000);
  const { selfSeat } = game.gameData!;
  expect(game.gameData?.playerInfoMap.map(({ seat }) => seat)).toEqual([0, 1, 2]);
  expect(game.gameData?.getSelfPlayerInfo()?.nickName).toBe(userinfo.nickName);

  game.gameData!.told.clear();
  game.gameData!.selfSeat = -1;
  server.fault({ drop: 'now' });
  await h.until(() => game.gameData!.hand);
  expect(game.gameData).toMatchObject({ hand, selfSeat, isInHistory: false, gameStart: true });
  await h.advance(6000);
  expect(sceneManager.getCurSceneData()?.prefabName).toBe('tableScene.prefab');
});
