/*
 * Fills the shared pool of tile nodes from their prefab for this scene, and empties it again.
 */
import { component, MahjongCommonScene, MahjongTileNode, TileViewGenerator } from '../index';

@component('HaebScene')
export class HaebScene extends MahjongCommonScene {
  override initPool(): void {
    TileViewGenerator.initPool('MahjongTileNode.prefab', MahjongTileNode);
  }

  override clearPool(): void {
    TileViewGenerator.clearPool();
  }
}
