import { component, MahjongCommonScene, MahjongTileNode, TileViewGenerator } from '../index';

@component('HaebScene')
export class HaebScene extends MahjongCommonScene {
  protected override initPool(): void {
    TileViewGenerator.initPool('MahjongTileNode.prefab', MahjongTileNode);
  }

  protected override clearPool(): void {
    TileViewGenerator.clearPool();
  }
}
