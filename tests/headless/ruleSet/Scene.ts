import { MahjongCommonScene, TileViewGenerator } from '../../../src/rulesets';
import { FrontTile } from './hands';

export class Scene extends MahjongCommonScene {
  /** Tiles of its own. */
  override initPool(): void {
    TileViewGenerator.initPool('MahjongTileNode.prefab', FrontTile);
  }
  override clearPool(): void {
    TileViewGenerator.clearPool();
  }
  /** With each hand: what has hung over the table goes. */
  override clearSkyRed(): void {}
}
