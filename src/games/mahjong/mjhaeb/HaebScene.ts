/*
 * Fills the pool of tile nodes from the tile prefab and empties it again, each when the common
 * scene calls the hook for it.
 */
import { component } from '../../../engine/registry';
import { MahjongCommonScene } from '../view/table/MahjongCommonScene';
import { MahjongTileNode } from '../view/tiles/MahjongTileNode';
import { TileViewGenerator } from '../view/tiles/TileViewGenerator';

@component('HaebScene')
export class HaebScene extends MahjongCommonScene {
  protected override initPool(): void {
    TileViewGenerator.initPool('MahjongTileNode.prefab', MahjongTileNode);
  }

  protected override clearPool(): void {
    TileViewGenerator.clearPool();
  }
}
