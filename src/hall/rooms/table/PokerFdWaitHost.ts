import { msgCenter } from '../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { assign } from '../../../engine/assign';
import type { Node } from '../../../engine/node';
import { game } from '../../../net/records/Game';
import { userMatch } from '../../../net/records/UserMatch';
import type { ScreenName } from '../../../ui/screens';
import { uiManager } from '../../../ui/UIManagerEx';
import { instantiate } from '../../../ui/viewPrefabs';
import { ProjectDef } from '../../defs/ProjectDef';
import { roomTable } from './roomTable';
import type { FdRoomView } from './waiting/FdRoomView';

// The waiting view of a poker friend room lies over the game's own table, as a child of its scene. Whatever it is
// asked, it looks at the room itself and shows or hides its parts accordingly.

const ROOT = 'PokerFdWaitRoot';
/** Over the cards, under windows. */
const Z_INDEX = 900;

const currentRoom = () => (userMatch.isFdTable ? ProjectDef.getGameInfo(game.GameType)?.room : undefined);

/** The scene of the room's table, if it is open. */
export function getPokerFdPlaySceneNode(): Node | null {
  const room = currentRoom();
  return room ? uiManager.getNodeByName(room.table) : null;
}

const viewIn = (scene: Node): FdRoomView | null =>
  (scene.getChildByName(ROOT)?.getComponent('FdRoomView') as FdRoomView | null | undefined) ?? null;

/** Loaded with the room's table, or that would be seen empty, without a way out. */
export function pokerFdWaitFiles(): ScreenName[] {
  const room = currentRoom();
  return room ? [room.wait] : [];
}

/** Mounts the waiting view, or lets the one that is there look at the room anew. Elsewhere nothing happens. */
export function ensurePokerFdWaitView(scene: Node): void {
  const room = currentRoom();
  if (!room) return;
  if (scene.getChildByName(ROOT)) viewIn(scene)?.refreshFromScene();
  else scene.addChild(assign(instantiate(room.wait), { name: ROOT, zIndex: Z_INDEX }));
}

/** Clears the table for another room of the same friends, which the server is about to name. */
export function preparePokerFdOneMore(): void {
  const table = roomTable();
  if (!currentRoom() || !table) return;
  table.resetRound();
  table.clearPlayer();
  table.roomData = null;
  userMatch.isSeated = false; // the next one may have the same number
  msgCenter.notify(MahjongEventDef.CUSTOM_MATCH_CLEAR);
  const scene = getPokerFdPlaySceneNode();
  if (scene) ensurePokerFdWaitView(scene);
}
