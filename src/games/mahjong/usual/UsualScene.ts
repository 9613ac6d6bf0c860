/*
 * Binds the common mahjong scene to its play view by name and fills and empties the pool of tile
 * nodes. The bare import runs the view's module, whose decorator registers that name.
 */
import { component } from '../../../engine/registry';
import { MahjongCommonScene } from '../view/table/MahjongCommonScene';
import { MahjongTileNode } from '../view/tiles/MahjongTileNode';
import { TileViewGenerator } from '../view/tiles/TileViewGenerator';
import './UsualPlayView';

@component('UsualScene')
export class UsualScene extends MahjongCommonScene {
  override playView = 'UsualPlayView';

  override initPool(): void {
    TileViewGenerator.initPool('MahjongTileNode.prefab', MahjongTileNode);
  }

  override clearPool(): void {
    TileViewGenerator.clearPool();
  }
}
