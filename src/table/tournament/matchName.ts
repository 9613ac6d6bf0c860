import { GameUtil } from '../../core/defs/GameDef';
import { tourneyManager } from '../../net/records/TourneyManager';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';

/** The tournament in whose table the player sits, as the match list has it. */
export function findOwnTourney() {
  const table = gameSystemMgr.curGameSystem?.gameData;
  const gameType = table && GameUtil.GameTypeType2String(table.gameType);
  return gameType ? tourneyManager.findAnyTourneyByMatchId(gameType, table.matchId) : undefined;
}

/** After a reload the list may not be there yet: then the server's own name for the stage counts. */
export const matchName = (stageName = ''): string =>
  findOwnTourney()?.name || gameSystemMgr.curGameSystem?.gameData?.titleName || stageName;
