/*
 * Holds the row of winning tiles of one side and moves a tile into it, from the hand or from a
 * river. Both flights place a temporary view and pass it to `fly`, which turns it half way, gives
 * it back to the pool and then reports the landing. The lasting view is left to the subclass,
 * which adds it when told of the landing.
 */
import { TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { hu_move_z_order } from '../../../../cards/layout/TileInfoConfig';
import type { Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import type { MahjongContainer } from './MahjongContainer';
import { mahjongTileInfo } from './MahjongTileInfo';
import type { MahjongTileNode } from './MahjongTileNode';
import { TileViewGenerator } from './TileViewGenerator';
import { clearHighlight, giveBack, highlight } from './tileRows';

const HALF_WAY_SECONDS = 0.1;

/**
 * Where the tile starts is optional; a missing coordinate counts as 0.
 */
export interface SelfDrawnWin {
  tileId: number;
  beginX?: number;
  beginY?: number;
  callback?: () => void;
}

export interface DiscardWin {
  tileId: number;
  discardSide: Side;
  /** The place in the river that the tile leaves. */
  discardCount: number;
  callback?: () => void;
}

/** The tiles that a side has won with, for rule sets that show them. */
export abstract class HuTileRow {
  /**
   * Flying views are not entered here; `fly` gives them back itself.
   */
  protected readonly views: MahjongTileNode[] = [];

  constructor(
    protected readonly container: MahjongContainer,
    protected readonly side: Side,
  ) {}

  resetUI(): void {
    giveBack(this.views);
  }

  /** @others */
  getHuTileViews(): readonly MahjongTileNode[] {
    return this.views;
  }

  addToMahjongTable(view: MahjongTileNode): void {
    this.container.addChild(view.node);
  }

  setTileViewHighlightByTid(id: number): void {
    highlight(this.views, id);
  }

  clearTileViewHighLightMark(): void {
    clearHighlight(this.views);
  }

  /** A drawn tile leaves the hand. */
  protected flyFromHand(
    win: SelfDrawnWin,
    end: Point,
    onTheWay: (view: MahjongTileNode) => void,
    landed: () => void,
  ) {
    const view = TileViewGenerator.newLayTileView(this.side, 0, win.tileId, true);
    if (!view) return null;
    // This drawing order holds for the first half of the way; `fly` then sets its own.
    assign(view.node, { x: win.beginX ?? 0, y: win.beginY ?? 0, zIndex: 1500 });
    this.fly(view, end, onTheWay, landed);
    return view;
  }

  /** A discard leaves the river of whoever gave it. */
  protected flyFromRiver(
    win: DiscardWin,
    end: Point,
    onTheWay: (view: MahjongTileNode) => void,
    landed: () => void,
  ) {
    const { discardSide, discardCount } = win;
    const view = TileViewGenerator.newDiscardTileView(discardSide, discardCount, win.tileId);
    const place = mahjongTileInfo.getTileLayoutInfo(TileState.TILE_STATE_DISCARD, discardSide, discardCount);
    // Either part may be missing. A view that was made goes back to the pool, and the landing is
    // reported at once so that the win still gets its tile.
    if (!view || !place) {
      TileViewGenerator.returnTileView(view);
      landed();
      return null;
    }
    // The place in the river is kept, but the tile is drawn in the order of moving tiles.
    view.updateLayoutInfo({ ...place, zorder: hu_move_z_order });
    this.fly(view, end, onTheWay, landed);
    return view;
  }

  /**
   * The node must have its starting place before this call, since the middle is reckoned at once:
   * from x 0 to 100 it passes 50 after 0.1 s and arrives after 0.2 s.
   */
  private fly(
    view: MahjongTileNode,
    { x, y }: Point,
    onTheWay: (view: MahjongTileNode) => void,
    landed: () => void,
  ): void {
    const { node } = view;
    this.addToMahjongTable(view);
    tween(node)
      .to(HALF_WAY_SECONDS, { x: (node.x + x) / 2, y: (node.y + y) / 2 })
      .call(() => {
        // Half way the view takes on the look it will have in the row.
        onTheWay(view);
        node.zIndex = hu_move_z_order;
      })
      .to(HALF_WAY_SECONDS, { x, y })
      .call(() => {
        // Given back before `landed`, so the pool has it again when the lasting view is asked for.
        TileViewGenerator.returnTileView(view);
        landed();
      })
      .start();
  }
}
