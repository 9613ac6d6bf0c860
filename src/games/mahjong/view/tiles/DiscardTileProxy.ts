/*
 * Keeps the views of one side's discards in step with the game: rebuilt from a list, added singly,
 * or flown in from the hand. A flight uses two views, a moving copy and the resting one, which is
 * entered at once but hidden until the copy lands. The latest discard is remembered for its mark
 * and for a claim, which takes it off the row again. An enlarged copy is kept apart from the row
 * and reused from discard to discard. Views come from a shared pool, so a view given back must not
 * be touched any more.
 */
import { TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { hu_move_z_order } from '../../../../cards/layout/TileInfoConfig';
import { TileLayoutMgr } from '../../../../cards/layout/TileLayoutMgr';
import type { Tile } from '../../../../cards/Tile';
import { Side } from '../../../../core/defs/MahjongDef';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import type { MahjongContainer } from './MahjongContainer';
import { mahjongTileInfo } from './MahjongTileInfo';
import type { MahjongTileNode } from './MahjongTileNode';
import { TileViewGenerator } from './TileViewGenerator';
import { clearHighlight, giveBack, highlight } from './tileRows';

const { TILE_STATE_DISCARD, TILE_STATE_BIG_DISCARD } = TileState;

const FLIGHT_SECONDS = 0.14;
const LANDING_SECONDS = 0.04;
/** A tile of the own hand is so much larger than a discard. */
const OWN_TILE = 1.5;

/** The discards of one side, oldest first. */
export class DiscardTileProxy {
  /**
   * Its length is the slot of the next discard, so a claimed tile frees its slot for the one that
   * follows.
   */
  private readonly views: MahjongTileNode[] = [];
  /** On their way from the hand. */
  private readonly flying: MahjongTileNode[] = [];
  /** The latest discard, until somebody claims it. */
  private latest: MahjongTileNode | null = null;
  /** The enlarged copy of an opponent's latest discard. */
  private big: MahjongTileNode | null = null;

  constructor(
    private readonly container: MahjongContainer,
    private readonly side: Side,
  ) {}

  refreshTiles(tiles: readonly (Tile | undefined)[], isLastMarked: boolean): void {
    this.resetUI();
    for (const [i, tile] of tiles.entries()) {
      const view = tile && this.addDiscardTile(i, tile.getID());
      if (tile?.isDiscardCall()) view?.setCallMark();
      // Of three tiles only the one at index 2 can get the mark; the others are told false.
      view?.showDiscardMark(isLastMarked && i === tiles.length - 1);
    }
  }

  resetUI(): void {
    giveBack(this.views);
    giveBack(this.flying);
    TileViewGenerator.returnTileView(this.big);
    this.big = null;
    this.latest = null;
  }

  /**
   * Without a view from the pool nothing is entered, and the row and the latest discard stay as
   * they were.
   */
  addDiscardTile(slot: number, id?: number): MahjongTileNode | null {
    const view = TileViewGenerator.newDiscardTileView(this.side, slot, id);
    if (!view) return null;
    view.updateLayoutInfo(mahjongTileInfo.getTileLayoutInfo(TILE_STATE_DISCARD, this.side, slot));
    this.container.addChild(view.node);
    this.views.push(view);
    this.latest = view;
    return view;
  }

  /** A tile flies from `start` to the next place; the count includes it from the beginning. */
  playDiscardProcedure(id: number, start: Point, isCall: boolean, arrived: () => void): void {
    // Must come before `addDiscardTile`, which makes the new view the latest; after that the old
    // mark couldn't be reached here.
    this.updateDiscardMark(false);
    // Read before the resting view is added, so that it and the flying copy share one slot.
    const slot = this.views.length;
    const flying = TileViewGenerator.newDiscardTileView(this.side, slot, id);
    if (flying) this.flying.push(flying);
    const place = mahjongTileInfo.getTileLayoutInfo(TILE_STATE_DISCARD, this.side, slot);
    const view = this.addDiscardTile(slot, id);
    const land = () => {
      // Claimed meanwhile: its view is back in the pool, perhaps on the table elsewhere.
      if (view && this.views.includes(view)) {
        view.node.active = true;
        view.showDiscardMark(true);
        if (isCall && id) view.setCallMark();
      }
      giveBack(this.flying);
    };
    // With nothing to fly or nowhere to go the tile lands at once. `arrived` is still called, but
    // here after the landing and not before it.
    if (!flying || !place) {
      land();
      arrived();
      return;
    }
    // The slot is taken already, but only the copy is seen until it lands.
    if (view) view.node.active = false;
    const { x, y, scale, zorder } = place;
    // `start` replaces the x and y of the place. A drawing order of 12 becomes 62 for the flight;
    // 0 or none gives way to `hu_move_z_order`.
    flying.updateLayoutInfo({ ...place, ...start, zorder: zorder ? zorder + 50 : hu_move_z_order });
    // At a scale of 0.8 the copy sets out at 1.2 and shrinks to 0.8 on the way.
    if (this.side === Side.SIDE_BOTTOM) flying.node.scale = scale * OWN_TILE;
    this.container.addChild(flying.node);
    tween(flying.node)
      .to(FLIGHT_SECONDS, { x, y, scale }, 'sineOut')
      .delay(LANDING_SECONDS)
      .call(() => {
        // First, so that a claim made in `arrived` is already known to `land`, which then leaves
        // the view alone.
        arrived();
        land();
      })
      .start();
  }

  /** Held up where everybody sees it, until another side acts. */
  showBigDisCard(id: number | undefined): MahjongTileNode | null {
    if (!id) return null;
    // The copy is made once and then only changes its tile. A view is returned only when it's new;
    // null doesn't mean that nothing is shown.
    if (this.big) {
      this.big.updateTile({ id });
      this.big.node.active = true;
      return null;
    }
    // Made as a standing tile of the bottom side whoever discarded it; only its place depends on
    // `side`.
    this.big = TileViewGenerator.newStandTileView(Side.SIDE_BOTTOM, 0, id, true);
    if (!this.big) return null;
    this.big.updateLayoutInfo(mahjongTileInfo.getTileLayoutInfo(TILE_STATE_BIG_DISCARD, this.side, 0));
    this.big.node.zIndex = TileLayoutMgr.max_zorder;
    this.container.addChild(this.big.node);
    return this.big;
  }

  updateDiscardMark(isShown: boolean): void {
    this.latest?.showDiscardMark(isShown);
  }

  updateBigDiscardVisible(isShown: boolean): void {
    if (this.big) this.big.node.active = isShown;
  }

  /** Somebody has claimed it. */
  removeLastDiscardTile(): void {
    // The latest view is in the row as long as it's set, so the index is found. Clearing it makes
    // a second call leave the row alone.
    if (this.latest) {
      this.views.splice(this.views.indexOf(this.latest), 1);
      TileViewGenerator.returnTileView(this.latest);
      this.latest = null;
    }
    // Only hidden: the copy stays for the next discard until `resetUI` gives it back.
    this.updateBigDiscardVisible(false);
  }

  setTileViewHighlightByTid(id: number): void {
    highlight(this.views, id);
  }

  clearTileViewHighLightMark(): void {
    clearHighlight(this.views);
  }

  getCurrDiscardView(): MahjongTileNode | null {
    return this.latest;
  }

  /** @others */
  getDiscardTileCount(): number {
    return this.views.length;
  }

  get tileViewList(): readonly MahjongTileNode[] {
    return this.views;
  }

  // ---- @others

  /** The slot of the next discard. */
  getNextPoint(): number {
    return this.views.length;
  }
  getTileViewByIndex(slot: number): MahjongTileNode | undefined {
    return this.views[slot];
  }
  forALLDiscardTileView(visit: (slot: number, view: MahjongTileNode) => void): void {
    for (const [i, view] of this.views.entries()) visit(i, view);
  }
}
