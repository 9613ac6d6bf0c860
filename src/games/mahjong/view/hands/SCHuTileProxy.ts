/*
 * Flies winning tiles to a spot beside the hand and marks them there. The caller gives the end
 * point along with the win; the function at the end works out such a point in the container's
 * space. Marking a tile and adding it to the list of shown ones are separate calls, left to the
 * caller.
 */
import { MaskType } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import type { Node } from '../../../../engine/node';
import type { Point } from '../../../../engine/transform';
import { mahjongData } from '../../state/currentTable';
import { type DiscardWin, HuTileRow, type SelfDrawnWin } from '../tiles/HuTileRow';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import type { HandView } from './HandView';
import { OwnHandRow } from './OwnHandRow';

interface End {
  endX: number;
  endY: number;
}

/** Winning tiles beside the hand. Rule sets that show them there draw themselves what has landed. @others */
export class SCHuTileProxy extends HuTileRow {
  doZiMoOperation(win: SelfDrawnWin & End): MahjongTileNode | null {
    return this.flyFromHand(
      win,
      { x: win.endX, y: win.endY },
      () => {},
      () => win.callback?.(),
    );
  }

  doDianPaoOperation(win: DiscardWin & End): MahjongTileNode | null {
    return this.flyFromRiver(
      win,
      { x: win.endX, y: win.endY },
      () => {},
      () => win.callback?.(),
    );
  }

  applyHuDecorations(
    view: MahjongTileNode,
    { side = this.side, paoSide, winSeats }: { side?: Side; paoSide: Side; winSeats: readonly number[] },
  ): void {
    view.updateArrow(paoSide);
    if (side !== Side.SIDE_BOTTOM) view.setTouchEnable(true);
    // Winners 0 and 2 on one discard give two seats, so the tile gets the mask; a single winner's
    // tile goes without.
    if (winSeats.length > 1) view.setTileMask(MaskType.MASK_TYPE_YIPAOSHUANGXIANG);
  }

  /**
   * Takes null too, so the result of a flight can be passed on as it is.
   */
  registerHuTile(view: MahjongTileNode | null | undefined): void {
    if (view) this.views.push(view);
  }
  addWinTileView(view: MahjongTileNode | null | undefined): void {
    this.registerHuTile(view);
  }
  addFlightLayerChild(view: MahjongTileNode): void {
    this.addToMahjongTable(view);
  }
}

/** The own tiles hang on the hand itself. */
export const getHuTileParentNode = (side: Side, hand: Node, container: Node): Node =>
  side === Side.SIDE_BOTTOM ? hand : container;

/** Where a tile beside a hand lies, for a container of the table; `offsetY` lower than usual. @others */
export function computeHandAdjacentHuPosInMahjongContainer(
  hand: HandView,
  container: Node,
  id: number,
  offsetY = 0,
): Point | null {
  // Laid out only to read its place from it, then handed back: the position has to be read before
  // that.
  const view = hand.newLayTileView(0, id, true);
  if (!view) return null;
  const place = view.getPosition();
  TileViewGenerator.returnTileView(view);
  // Until the result is shown the own row still stands, so x comes from the standing layout; y
  // stays that of the laid tile.
  if (hand instanceof OwnHandRow && !mahjongData()?.isResultStage())
    place.x = hand.getStandLayoutInfoByIndex(0, true)?.x ?? place.x;
  // By way of world space, as the own tile is placed in the hand's space and the others in the
  // container's.
  const world = getHuTileParentNode(hand.side, hand.node, container).toWorld(place);
  return container.toLocal({ x: world.x, y: world.y - offsetY });
}
