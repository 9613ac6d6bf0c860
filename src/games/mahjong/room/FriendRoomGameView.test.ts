/*
 * Checks what the room view shows for a given state of the table, without a real screen. Each test
 * builds the prefab through open, which puts a made-up table behind gameSystemMgr.curGameSystem.
 * To move on, a test changes that same table object and calls refreshView. The node is destroyed
 * after each test, so that a search by name can't find an old one.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { installSpriteSetters } from '../../../assets/sprites/install';
import { timer } from '../../../core/Timer';
import { headless } from '../../../engine/headless/headless';
import { instantiate } from '../../../engine/instantiate';
import { scene } from '../../../engine/scene';
import { RETURN_MS } from '../../../hall/rooms/table/roomTable';
import { headlessHost } from '../../../host/headless/host';
import { installHost } from '../../../host/host';
import { TableState } from '../../../net/records/GameData';
import { MatchInfo } from '../../../net/records/MatchInfo';
import { RoomData } from '../../../net/records/RoomData';
import { userinfo } from '../../../net/records/UserInfo';
import { userMatch } from '../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { FriendRoomGameView } from './FriendRoomGameView';
import prefab from './friendroomgameview.prefab';

installHost(headlessHost());
const h = await headless();
installSpriteSetters();

afterEach(() => scene.getChildByName('friendroomgameview')?.destroy());

/** With two players, of whom the second is ready. */
function open(fields: { gameStart: boolean; isResultStage(): boolean; [field: string]: unknown }) {
  const roomData = new RoomData();
  // Seat 0 gets uid 1 and isn't ready; seat 1 gets uid 2 and is.
  for (const seat of [0, 1]) roomData.addPlayerInfo({ uid: seat + 1, seat, ready: seat === 1 });
  // Seat and side are the same number here, so a mark can be checked by its seat. The given fields
  // come last and win over these.
  const table = { roomData, getSideBySeat: (seat: number) => seat, getPlayerCnt: () => 4, ...fields };
  vi.spyOn(gameSystemMgr, 'curGameSystem', 'get').mockReturnValue({ gameData: table } as never);
  const node = instantiate(prefab);
  scene.addChild(node);
  return { table, node };
}

test('between two hands it shows who wants to go on', () => {
  const { table, node } = open({ state: TableState.Playing, gameStart: true, isResultStage: () => true });
  const marks = () => [0, 1].map((side) => h.find(`ready${side}`) !== null);
  // The game has started, which hides friend_node, and only side 1 has its mark.
  expect([h.find('friend_node'), ...marks()]).toEqual([null, false, true]);
  table.isResultStage = () => false;
  node.requireComponent(FriendRoomGameView).refreshView();
  expect(marks()).toEqual([false, false]);
});

test('whoever isn’t ready can go on, also in a game that has no bill', () => {
  // User 1 sits on seat 0, the one who isn't ready.
  userinfo.userId = 1;
  userMatch.startMatchinfo = Object.assign(new MatchInfo(), { matchTypeString: 'fdtable' });
  open({ state: TableState.Playing, gameStart: true, hasBegun: true, isResultStage: () => true });
  const buttons = ['btnRoundContinue', 'btnRoundResult', 'btnFbBill'];
  expect(buttons.map((name) => h.find(name) !== null)).toEqual([true, false, false]);
});

test('who comes back to his hand waits for it a moment, then the room is as it was', async () => {
  const { table, node } = open({
    gameStart: true,
    isReturning: false,
    enteredAt: 0,
    isResultStage: () => false,
  });
  // Entering counts from now, so the refresh below returns early and friend_node stays hidden from
  // before.
  Object.assign(table, { gameStart: false, isReturning: true, enteredAt: timer.now });
  node.requireComponent(FriendRoomGameView).refreshView();
  const isShown = () => h.find('friend_node') !== null;
  const before = isShown();
  await h.advance(RETURN_MS + 100);
  // The clock is 100 ms past the wait, and this update runs the refresh that was put off.
  timer._update();
  expect([before, isShown()]).toEqual([false, true]);
});
