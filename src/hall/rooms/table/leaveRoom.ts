import { showToast } from '../../../net/notices';
import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import { clearPokerFdWaitHold } from './PokerFdWaitHost';

/** The room is gone: back to the lobby, where the player reads why, without a word to the server, which knows. */
export function leaveRoom(reason = ''): void {
  clearPokerFdWaitHold();
  gameSystemMgr.curGameSystem?.exitToHallFromGame(false, () => showToast(reason), false);
}
