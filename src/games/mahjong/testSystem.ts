import { GameType } from '../../core/defs/GameDef';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { MahjongSystem } from './flow/MahjongSystem';
import { MahjongData } from './state/MahjongData';
import { MahjongPlayerInfo } from './state/MahjongPlayerInfo';

/** For tests: the game that is being played, with no rules but the usual ones. */
class TestSystem extends MahjongSystem<MahjongData> {
  createGameData(matchId: number, gameType: GameType): void {
    this.gameData = new MahjongData(matchId, gameType);
  }
  override createPlayerInfo(): MahjongPlayerInfo {
    return new MahjongPlayerInfo();
  }

  /** With an empty record. */
  begin(): MahjongData {
    this.gameData = new MahjongData(1, GameType.MJHAEB);
    return this.gameData;
  }
}

export const testSystem = new TestSystem();
gameSystemMgr.addGameSystemMap(GameType.MJHAEB, testSystem);
gameSystemMgr.setCurGameSystem(GameType.MJHAEB);
