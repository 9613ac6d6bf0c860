import { TileSuit, UsualData } from '../index';

/** The record of a table. */
export class HaebData extends UsualData {
  override getValidColor(): TileSuit[] {
    return [...super.getValidColor(), TileSuit.TILE_SUIT_WIND, TileSuit.TILE_SUIT_JIAN];
  }
}
