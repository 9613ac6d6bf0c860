/*
 * Shows the mahjong state of the running client in the shape of a PlayedTable. MahjongRecord
 * copies nothing when it is made: its getters ask the MahjongData at the moment they are read, so
 * a record that is kept follows the game. mahjongTable makes a new record at each access and gives
 * null while the current game system holds no MahjongData.
 */
import type { Id } from '../../src/core/utils/sameId';
import { MahjongData } from '../../src/games/mahjong/state/MahjongData';
import type { SeatRecord } from '../../src/games/mahjong/state/SeatRecord';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import type { PlayedSeat, PlayedTable } from './PlayedGame';

const seatOf = (player: SeatRecord): PlayedSeat => ({
  seat: player.seat,
  handCards: player
    .getHand()
    .getTiles()
    .map(({ id }) => id!),
  handCount: player.getTileSize(),
  curScores: player.getScore() ?? 0,
});

/** The record of a mahjong table as the tools read it. */
export class MahjongRecord implements PlayedTable {
  constructor(readonly data: MahjongData) {}

  get phase(): number {
    return this.data.getGameStatus();
  }
  get selfSeat(): number {
    return this.data.selfSeat;
  }
  get currentActionSeat(): number {
    // Without an open request nobody is to act: the id 0 is falsy, and -1 matches no seat.
    return this.currentRequestId ? this.data.getActiveSeat() : -1;
  }
  /** Back at the table, the players are introduced again, without scores, until the hand has been played back. */
  get currentRequestId(): Id {
    return this.data.isNormalState ? this.data.getActionRequestId() : 0;
  }
  get playerInfoMap(): PlayedSeat[] {
    return this.data.playerInfoMap.map(seatOf);
  }
  isResultStage(): boolean {
    return this.data.isResultStage();
  }
  getPlayer(seat: number): PlayedSeat | undefined {
    // Searched by seat number, so the order of the players does not matter.
    return this.playerInfoMap.find((player) => player.seat === seat);
  }
  getSelfPlayer(): PlayedSeat | undefined {
    return this.getPlayer(this.selfSeat);
  }
}

export const mahjongTable = {
  get gameData(): MahjongRecord | null {
    const data = gameSystemMgr.curGameSystem?.gameData;
    return data instanceof MahjongData ? new MahjongRecord(data) : null;
  },
};
