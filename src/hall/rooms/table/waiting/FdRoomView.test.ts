/*
 * Checks when the countdown to the next hand appears and that a refresh starts it afresh. The
 * table is a plain object behind a mocked getter, and the test changes it between steps as a
 * server message would.
 */
import { expect, test, vi } from 'vitest';
import { installSpriteSetters } from '../../../../assets/sprites/install';
import { GameType } from '../../../../core/defs/GameDef';
import { headless } from '../../../../engine/headless/headless';
import { instantiate } from '../../../../engine/instantiate';
import { scene } from '../../../../engine/scene';
import { headlessHost } from '../../../../host/headless/host';
import { installHost } from '../../../../host/host';
import { TableState } from '../../../../net/records/GameData';
import { RoomData } from '../../../../net/records/RoomData';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { FdRoomView } from './FdRoomView';
import prefab from './FdRoomView.prefab';

installHost(headlessHost());
const h = await headless();
installSpriteSetters();

test('who comes in the middle of a hand gets ready for the next one while the table shows the result', async () => {
  const roomData = new RoomData();
  // Three players with a uid other than 0 fill the three seats; with one missing the countdown
  // wouldn't start.
  for (const seat of [0, 1, 2]) roomData.addPlayerInfo({ uid: seat + 1, seat });
  const table = {
    gameType: GameType.DDZ,
    roomData,
    state: TableState.Playing,
    // Playing without a result means that a hand is on, so the view hides its waiting parts.
    isResultStage: () => false,
    getPlayerInfoById: () => undefined,
  };
  // The view gets this very object, so the change to `table` further down reaches it.
  vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue({ gameData: table } as never);
  const node = instantiate(prefab);
  scene.addChild(node);
  const time = node.getChildByPath('downBg/time')!;
  expect(time.activeInHierarchy).toBe(false);
  table.isResultStage = () => true;
  node.requireComponent(FdRoomView).refreshFromScene();
  expect(time.activeInHierarchy).toBe(true);
  // Two whole seconds have been counted by now, and the label stands at 3.
  await h.advance(2500);
  node.requireComponent(FdRoomView).refreshFromScene(); // a change at the seats: they get the whole time again
  // Less than a second after the restart it still reads 5. Had the first countdown run on, 3.1
  // seconds would have brought it to 2.
  await h.advance(600);
  expect(h.text('downBg/time')).toBe('5');
});
