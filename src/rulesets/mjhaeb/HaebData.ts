import { GameDataEx, MahjongCommonCallData, MahjongData, TileSuit } from '../index';

/** The record of a table. */
export class HaebData extends MahjongData {
  override newMyCallData(): MahjongCommonCallData {
    return new MahjongCommonCallData();
  }

  override isLandMatch(): boolean {
    return GameDataEx.prototype.isLandMatch.call(this);
  }

  override getValidColor(): TileSuit[] {
    return [...super.getValidColor(), TileSuit.TILE_SUIT_WIND, TileSuit.TILE_SUIT_JIAN];
  }
}
