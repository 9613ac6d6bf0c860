import type { GameType } from '../../../../core/defs/GameDef';
import { game } from '../../../../net/records/Game';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';

/** Of the table that the player sits at, else of the game picked. */
export const currentGameType = (): GameType =>
  gameSystemMgr.curGameSystem?.gameData?.gameType ?? game.GameType;
