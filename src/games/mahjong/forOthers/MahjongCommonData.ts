import { MahjongCommonCallData } from '../state/MahjongCommonCallData';
import { MahjongData } from '../state/MahjongData';

/** The record of a table of the local rules. */
export class MahjongCommonData extends MahjongData {
  override newMyCallData(): MahjongCommonCallData {
    return new MahjongCommonCallData();
  }
}
