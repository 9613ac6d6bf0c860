import type { MeldType, Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import type { Meld } from '../../state/Meld';
import type { MahjongContainer } from './MahjongContainer';
import type { MahjongTileNode } from './MahjongTileNode';
import { MeldItem } from './MeldItem';
import { clearHighlight, highlight } from './tileRows';

/** A claimed meld slides in from its right. */
const SLIDE = { distance: 100, seconds: 0.28 };
const FLIGHT_SECONDS = 0.16;
const LANDING_SECONDS = 0.04;

/** The melds of one side, in the order in which they were made. A rule set may make them of items of its own. */
export class MeldViewProxy {
  protected items: MeldItem[] = [];
  protected offset: Point = { x: 0, y: 0 };

  constructor(
    protected readonly container: MahjongContainer,
    protected readonly side: Side,
  ) {}

  refreshTiles(melds: readonly Meld[]): void {
    this.resetUI();
    for (const meld of melds) this.addMeldItem(meld);
  }

  resetUI(): void {
    for (const item of this.items.splice(0)) item.removeAllTileViews();
  }

  addMeldItem(meld: Meld): MeldItem {
    const { x, y } = this.offset;
    const item = new MeldItem(this.container, meld, this.side, this.items.length + 1, x, y);
    this.items.push(item);
    return item;
  }

  /** For melds added from now on. @others */
  setMahjongTilePositionOffset(x: number, y: number): void {
    this.offset = { x, y };
  }

  /** A run or a triplet, at once. */
  performMeldAction(meld: Meld | null | undefined): void {
    if (meld?.isChi() || meld?.isPeng()) this.addMeldItem(meld);
  }

  getMeldItems(): readonly MeldItem[] {
    return this.items;
  }

  /** The triplet or kong of a tile. */
  getMeldItemByTileId(id: number | undefined): MeldItem | undefined {
    return this.items.find((item) => {
      const meld = item.getMeld();
      return (meld.isPeng() || meld.isGang()) && item.getTileViewByIndex(0)?.getTileId() === id;
    });
  }

  /** The fourth tile of a kong that somebody wins with. */
  getQiangGangTileView(id: number): MahjongTileNode | null {
    return this.robbed(id)?.getTileViewByIndex(3) ?? null;
  }

  private robbed(id: number): MeldItem | undefined {
    return this.items.find((item) => item.getTileViewByIndex(3)?.getTileId() === id);
  }

  /** It's a triplet again. */
  dealQiangGangOperation(id: number): void {
    const item = this.robbed(id);
    if (!item) return;
    const meld = item.getMeld();
    if (meld.getSize() === 4) meld.deleteTileByIndex(3);
    item.updateMeld(meld);
  }

  /** The own claimed tiles slide into the row. */
  doMoveChiPengGangTileViews(meld: Meld, isAdded: boolean, landed: () => void): void {
    const item = this.itemFor(meld, isAdded);
    if (!item) {
      landed();
      return;
    }
    for (const [i, { node }] of item.getTileViews().entries()) {
      const { x } = node;
      node.x += SLIDE.distance;
      tween(node)
        .to(SLIDE.seconds, { x }, 'sineOut')
        .delay(LANDING_SECONDS)
        .call(() => {
          item.playGangEffect();
          if (i === 0) landed();
        })
        .start();
    }
  }

  /** The tiles of a kong fly from the places that they had in the hand: the n-th from the n-th start, if it has one. */
  doMoveGangTileViews(
    meld: Meld,
    starts: readonly (Point | undefined)[],
    isAdded: boolean,
    landed: () => void,
  ): void {
    const item = this.itemFor(meld, isAdded);
    const flying = item?.getTileViews().filter((_, i) => starts[i]) ?? [];
    if (!item || flying.length === 0) {
      landed();
      return;
    }
    // The claimed tile of a kong comes from elsewhere: it shows when the others have landed.
    if (!isAdded) item.showAllTileViews(false);
    for (const [i, { node }] of item.getTileViews().entries()) {
      const start = starts[i];
      if (!start) continue;
      const { x, y } = node;
      assign(node, { x: start.x, y: start.y, active: true });
      tween(node)
        .to(FLIGHT_SECONDS, { x, y }, 'sineOut')
        .delay(LANDING_SECONDS)
        .call(() => {
          item.showAllTileViews(true);
          item.playGangEffect();
          if (node === flying[0]!.node) landed();
        })
        .start();
    }
  }

  /** A kong that is added to a triplet takes its place. */
  private itemFor(meld: Meld, isAdded: boolean): MeldItem | undefined {
    if (!isAdded && !meld.isBuGang()) return this.addMeldItem(meld);
    const item = this.getMeldItemByTileId(meld.getTileByIndex(0)?.getID());
    item?.updateMeld(meld);
    return item;
  }

  setTileViewHighlightByTid(id: number): void {
    for (const item of this.items) highlight(item.getTileViews(), id);
  }

  clearTileViewHighLightMark(): void {
    for (const item of this.items) clearHighlight(item.getTileViews());
  }

  // ---- @others

  getMeldItemsByType(type: MeldType): MeldItem[] {
    return this.items.filter((item) => item.getMeldType() === type);
  }
  forALLMeldView(visit: (position: number, item: MeldItem) => void): void {
    for (const [i, item] of this.items.entries()) visit(i, item);
  }
}
