import { MaskType } from '../../../../cards/layout/MahjongLayoutDef';
import type { MahjongTileNode } from './MahjongTileNode';
import { TileViewGenerator } from './TileViewGenerator';

/** Gives all tiles of a list back and empties it. */
export function giveBack(views: MahjongTileNode[]): void {
  for (const view of views.splice(0)) TileViewGenerator.returnTileView(view);
}

/** Tints the tiles that are like the one under the finger. */
export function highlight(views: readonly MahjongTileNode[], id: number): void {
  for (const view of views) if (view.getTileId() === id) view.setTileMask(MaskType.MASK_TYPE_DISCARD);
}

export function clearHighlight(views: readonly MahjongTileNode[]): void {
  for (const view of views) view.unTileMask();
}
