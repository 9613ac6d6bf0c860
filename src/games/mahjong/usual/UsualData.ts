/*
 * Specialises the shared mahjong record in two places, the object that holds the own player's ting
 * calls and the land-match test, which asks the current user match each time.
 */
import { userMatch } from '../../../net/records/UserMatch';
import { MahjongCommonCallData } from '../state/MahjongCommonCallData';
import { MahjongData } from '../state/MahjongData';

/** The record of a table. */
export class UsualData extends MahjongData {
  override newMyCallData(): MahjongCommonCallData {
    return new MahjongCommonCallData();
  }

  override isLandMatch(): boolean {
    return userMatch.isCoinTable;
  }
}
