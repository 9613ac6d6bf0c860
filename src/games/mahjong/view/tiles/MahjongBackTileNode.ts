import { component } from '../../../../engine/registry';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { currentGameType } from './currentGame';
import { mahjongTileInfo } from './MahjongTileInfo';
import { MahjongTileNode } from './MahjongTileNode';

/** A tile of which only the back is seen: a body without face and marks. It can't be lifted. */
@component('MahjongBackTileNode')
export class MahjongBackTileNode extends MahjongTileNode {
  override isBackTile(): boolean {
    return true;
  }

  override liftUp(): void {}
  override liftDown(): void {}

  /** It never changes its place; drawn again only. */
  override updateTile(): void {
    this.initMahjongNode();
  }

  /** In games of 17 tiles the layout file names the picture. */
  override updateTileBase(): void {
    if (!ProjectDef.tileUse17(currentGameType())) return;
    const { state, side, isDrawStage } = this.record;
    const layout = mahjongTileInfo.getTileLayoutInfo(state, side, this.getIndex(), isDrawStage);
    if (layout?.fi) this.showBody(this.bodyName.replace(/[^_]*png$/, `${layout.fi}.png`));
    if (layout?.flip === -1 && this.base) this.base.node.scaleX = -1;
  }
}
