/*
 * Fits the shared mahjong record to this rule set: it supplies the call data and accepts two more
 * suits.
 */
import { TileSuit } from '../../../core/defs/MahjongDef';
import { GameDataEx } from '../state/GameDataEx';
import { MahjongCommonCallData } from '../state/MahjongCommonCallData';
import { MahjongData } from '../state/MahjongData';

/** The record of a table. */
export class HaebData extends MahjongData {
  override newMyCallData(): MahjongCommonCallData {
    return new MahjongCommonCallData();
  }

  /**
   * Runs the method from the GameDataEx prototype on this record, whatever MahjongData itself
   * would answer.
   */
  override isLandMatch(): boolean {
    return GameDataEx.prototype.isLandMatch.call(this);
  }

  override getValidColor(): TileSuit[] {
    return [...super.getValidColor(), TileSuit.TILE_SUIT_WIND, TileSuit.TILE_SUIT_JIAN];
  }
}
