import { expect, test, vi } from 'vitest';
import { installSpriteSetters } from '../../../assets/sprites/install';
import { headless } from '../../../engine/headless/headless';
import { instantiate } from '../../../engine/instantiate';
import { scene } from '../../../engine/scene';
import { headlessHost } from '../../../host/headless/host';
import { installHost } from '../../../host/host';
import { TableState } from '../../../net/records/GameData';
import { RoomData } from '../../../net/records/RoomData';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { FriendRoomGameView } from './FriendRoomGameView';
import prefab from './friendroomgameview.prefab';

installHost(headlessHost());
const h = await headless();
installSpriteSetters();

test('between two hands it shows who wants to go on', () => {
  const roomData = new RoomData();
  for (const seat of [0, 1]) roomData.addPlayerInfo({ uid: seat + 1, seat, ready: seat === 1 });
  const table = {
    roomData,
    state: TableState.Playing,
    gameStart: true,
    isResultStage: () => true,
    getSideBySeat: (seat: number) => seat,
  };
  vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue({ gameData: table } as never);
  const node = instantiate(prefab);
  scene.addChild(node);
  const marks = () => [0, 1].map((side) => h.find(`ready${side}`) !== null);
  expect([h.find('friend_node'), ...marks()]).toEqual([null, false, true]);
  table.isResultStage = () => false;
  node.requireComponent(FriendRoomGameView).refreshView();
  expect(marks()).toEqual([false, false]);
});
