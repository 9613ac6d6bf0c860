import { sceneManager } from '../../../ui/SceneManager';
import { showToast } from '../../notices';
import type { GameData } from '../../records/GameData';
import { userMatch } from '../../records/UserMatch';
import { gameSystemMgr } from '../GameSystemManager';

export const TABLE_OVER = '牌局已结束，返回大厅';
export const TABLE_SILENT = '牌桌没有回应，请重试';

/** None while a table is played back, which no line has to do with. */
export function tableOnScreen(): GameData | null {
  const system = gameSystemMgr.curGameSystem;
  return system && !system.isReplay && sceneManager.isAtTable ? system.gameData : null;
}

/** To the lobby, where the player reads why, or to the match that calls. Unless `isSending`, the server knows. */
export function leaveTable(reason = TABLE_OVER, isSending = false): void {
  const tell = () => showToast(reason);
  const system = gameSystemMgr.curGameSystem;
  if (system) system.exitToHallFromGame(false, tell, isSending);
  else tell();
}

/** The table doesn't let him in any more. Whoever misses the end of a friend room still wants to know how he stood. */
export function leaveClosedTable(reason = TABLE_OVER): void {
  const points = userMatch.isFdTable && tableOnScreen()?.getSelfPlayerInfo()?.getScore();
  const [cause] = reason.split('，');
  leaveTable(points ? `${cause}，断线前您的总积分为${points}` : reason);
}
