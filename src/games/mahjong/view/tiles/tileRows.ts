import { MaskType } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import { mahjongData } from '../../state/currentTable';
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

// Tiles that a panel shows side by side, in a layout.

/** As wide as its picture. */
export function newRowTile(id: number): MahjongTileNode | null {
  const view = TileViewGenerator.newStandTileView(Side.SIDE_BOTTOM, 1, id);
  if (view) assign(view.node, { active: true, width: view.getTileBaseSize()?.width ?? 0 });
  return view;
}

/** The nodes lose the width that they had in their row. */
export function giveBackRow(views: MahjongTileNode[]): void {
  for (const { node } of views) node.width = 0;
  giveBack(views);
}

/** Marks how many of its kind the player hasn't seen yet, and tells it. */
export function showRemaining(view: MahjongTileNode): number {
  const count = mahjongData()?.getRemainTileNum(view.getTileId()!) ?? 0;
  view.unTileMask();
  view.updateRemainMark(count);
  if (count <= 0) view.setTileMask(MaskType.MASK_TYPE_ENABLE);
  return count;
}
