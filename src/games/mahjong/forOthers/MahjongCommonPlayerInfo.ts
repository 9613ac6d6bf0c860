import type { Tile } from '../../../cards/Tile';
import { MahjongPlayerInfo } from '../state/MahjongPlayerInfo';
import { TileGenerator } from '../state/TileGenerator';

/** Who sits at a table of the local rules. */
export class MahjongCommonPlayerInfo extends MahjongPlayerInfo {
  /** What the player has won with. */
  private huTile_: Tile | null = null;

  override reset(): void {
    super.reset();
    this.huTile_ = null;
  }

  setHuTile(id: number): void {
    this.huTile_ = TileGenerator.newTileByID(id);
  }

  getHuTile(): Tile | null {
    return this.huTile_;
  }

  getHuTileId(): number | undefined {
    return this.huTile_?.id;
  }
}
