import { GameData } from '../../../net/records/GameData';
import { userMatch } from '../../../net/records/UserMatch';
import type { SeatRecord } from './SeatRecord';

/** What the record of a table adds for mahjong, whatever its rules. */
export abstract class GameDataEx extends GameData<SeatRecord> {
  /** @others */
  isSelfSeat(seat: number): boolean {
    return this.selfSeat !== -1 && this.selfSeat === seat;
  }

  /** A coin table: nobody's score falls below 0. */
  isLandMatch(): boolean {
    return userMatch.isCoinTable;
  }
}
