/*
 * Lays out the revealed tiles and times their turning. `open` clears the old tiles, makes one for
 * each id, puts it in the layout row or at a spot from `placeInColumns`, and sets timers that turn
 * it and perhaps dim it. Row tiles are children of 'con' and column tiles its siblings, so
 * clearing has to look in both places.
 */
import { assetManager } from '../../../../assets/AssetManager';
import { timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import { engine } from '../../../../engine/engine';
import { instantiate } from '../../../../engine/instantiate';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { OpenTileView } from './OpenTileView';

export interface TileRowLayout {
  /** In a row; otherwise in columns by the numbers below. */
  autoLayout: boolean;
  xGap: number;
  yGap: number;
  maxPerColumn: number;
  align: 'center' | 'left';
}

export interface RevealedTiles {
  tileIds: number | readonly number[];
  scale?: number;
  /** Which of them count: all, or as the checker says. */
  hasLight?: boolean;
  hitChecker?: (tileId: number, index: number) => boolean;
  layoutConfig?: Partial<TileRowLayout>;
}

/**
 * A request's partial layout is laid over these values, so it names only what differs.
 */
const usual: TileRowLayout = { autoLayout: true, xGap: 120, yGap: 120, maxPerColumn: 2, align: 'center' };

const STEP_MS = 15;
/**
 * Counted from the start of the tile's own turn.
 */
const DIM_MS = 400;

/** From the top of the first column down, and on with the next. */
export function placeInColumns(index: number, count: number, layout: TileRowLayout): Point {
  const { xGap, yGap, maxPerColumn, align } = layout;
  // At least one tile for each column, so a limit of 0 can't lead to a division by zero.
  const perColumn = Math.max(1, Math.trunc(maxPerColumn));
  const columns = Math.ceil(count / perColumn);
  // Five tiles, two to a column, need 3 columns, so with a gap of 120 the first lies at -120.
  // Heights are centred on a full column: 60 and -60. A short last column therefore still begins
  // at the top.
  const first = align === 'center' ? (-(columns - 1) * xGap) / 2 : 0;
  return {
    x: first + Math.floor(index / perColumn) * xGap,
    y: ((perColumn - 1) * yGap) / 2 - (index % perColumn) * yGap,
  };
}

/** Tiles that are turned over one after the other. */
@component('OpenTilesView')
export class OpenTilesView extends BaseComponent {
  private get row(): Node {
    return this.node.child('con');
  }

  /** The tiles lie there face down, and then show what they are. */
  open({ tileIds, scale = 1, hasLight = false, hitChecker, layoutConfig }: RevealedTiles): void {
    this.clearTiles();
    const prefab = assetManager.getAsset('OpenTile.prefab', 'prefab');
    if (!prefab) {
      engine.console.error('OpenTilesView', 'OpenTile.prefab not loaded');
      return;
    }
    const layout = { ...usual, ...layoutConfig };
    // A single id and a list are handled alike from here on.
    const ids = [tileIds].flat();
    for (const [i, id] of ids.entries()) {
      const node = instantiate(prefab);
      // The default covers only a missing scale; a 0 becomes 1 here.
      node.scale = scale || 1;
      if (!layout.autoLayout) assign(node, { ...placeInColumns(i, ids.length, layout), zIndex: 100 + i });
      (layout.autoLayout ? this.row : this.node).addChild(node);
      const tile = node.requireComponent(OpenTileView);
      // The checker outranks `hasLight`. With neither given, no tile counts and all are dimmed.
      const isLit = hitChecker ? hitChecker(id, i) : hasLight;
      tile.setHasLight(isLit);
      timer.once(STEP_MS * i, tile, tile.playOpenAnim, [id]);
      // The third tile, index 2, turns after 30 ms and dims after 430.
      if (!isLit) timer.once(STEP_MS * i + DIM_MS, tile, tile.showMask);
    }
  }

  clearTiles(): void {
    this.row.destroyAllChildren();
    // Walks a copy, because destroying nodes may change the list. The row itself stays for the
    // next tiles.
    for (const node of [...this.node.children]) if (node !== this.row) node.destroy();
  }
}
