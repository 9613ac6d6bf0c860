import { assetManager } from '../../../../assets/AssetManager';
import { NodePool } from '../../../../assets/pools/NodePool';
import { TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { engine } from '../../../../engine/engine';
import type { ComponentClass } from '../../../../engine/registry';
import type { Meld } from '../../state/Meld';
import { MahjongBackTileNode } from './MahjongBackTileNode';
import { mahjongTileInfo } from './MahjongTileInfo';
import type { MahjongTileNode } from './MahjongTileNode';
import type { TileRecord } from './TileBody';

const BACK_PREFAB = 'MahjongBackTileNode.prefab';

/** Tiles of one kind: the free ones, and those on the table. */
class TilePool<T extends MahjongTileNode> {
  readonly used = new Set<T>();
  private readonly nodes: NodePool;

  constructor(
    readonly file: string,
    private readonly type: ComponentClass<T>,
    max: number,
    initial: number,
  ) {
    const prefab = assetManager.getAsset(file, 'prefab');
    if (!prefab) engine.console.error('initPool fail', file);
    this.nodes = new NodePool(prefab);
    this.nodes.init(max, initial, (node) => {
      const view = node.getComponent(type);
      if (view) view.onRecycled();
      else engine.console.error('initPool error', file, type.name);
    });
  }

  take(): T | null {
    const view = this.nodes.allocateCheckVisable()?.getComponent(this.type) ?? null;
    if (view) this.used.add(view);
    return view;
  }

  giveBack(view: T): void {
    this.used.delete(view);
    this.nodes.recycle(view.node);
  }

  clear(): void {
    for (const view of this.used) this.nodes.recycle(view.node);
    this.used.clear();
    this.nodes.dispose();
  }
}

/**
 * Every tile on the table comes from here and goes back, each exactly once: none is destroyed by its user.
 *
 *     const view = TileViewGenerator.newLayTileView(side, 0, tile.getID(), true);
 *     view?.updateLayoutInfo(mahjongTileInfo.getTileLayoutInfo(TileState.TILE_STATE_LAY, side, 0, true));
 *     ...
 *     TileViewGenerator.returnTileView(view);
 */
class TileViewFactory {
  private front: TilePool<MahjongTileNode> | null = null;
  private back: TilePool<MahjongBackTileNode> | null = null;

  /** With the loaded prefab of the rule set's tiles. The scene of a table calls it before any tile is drawn. */
  initPool(file: string, type: ComponentClass<MahjongTileNode>): void {
    this.clearPool();
    this.front = new TilePool(file, type, 150, 14);
    this.back = new TilePool(BACK_PREFAB, MahjongBackTileNode, 40, 30);
  }

  /** Takes back what is still on the table. Another prefab's name does nothing. */
  clearPool(file = ''): void {
    if (file && file !== this.front?.file) return;
    this.front?.clear();
    this.back?.clear();
  }

  /** Neither placed nor attached yet; null when the tiles aren't loaded. */
  newTileView(record: TileRecord): MahjongTileNode | null {
    const { state, side } = record;
    const isStandingElsewhere = state === TileState.TILE_STATE_STAND && side !== Side.SIDE_BOTTOM;
    const isBack = state === TileState.TILE_STATE_COVERED || isStandingElsewhere;
    const view = (isBack ? this.back : this.front)?.take() ?? null;
    view?.initData(record);
    return view;
  }

  newStandTileView(side: Side, index: number, id?: number, isDrawStage = false): MahjongTileNode | null {
    return this.newTileView({ state: TileState.TILE_STATE_STAND, side, index, id, isDrawStage });
  }

  newLayTileView(side: Side, index: number, id?: number, isDrawStage = false): MahjongTileNode | null {
    return this.newTileView({ state: TileState.TILE_STATE_LAY, side, index, id, isDrawStage });
  }

  /** @others */
  newCoveredTileView(
    side: Side,
    index: number,
    id?: number,
    isDrawStage = false,
    forceCover = false,
  ): MahjongTileNode | null {
    return this.newTileView({
      state: TileState.TILE_STATE_COVERED,
      side,
      index,
      id,
      isDrawStage,
      forceCover,
    });
  }

  newDiscardTileView(side: Side, index: number, id?: number): MahjongTileNode | null {
    return this.newTileView({ state: TileState.TILE_STATE_DISCARD, side, index, id });
  }

  newMeldTileView(
    side: Side,
    index: number,
    id?: number,
    isAnGang = false,
    isAfterBugang = false,
    laiCount = 0,
  ): MahjongTileNode | null {
    return this.newTileView({
      state: TileState.TILE_STATE_SHOWGROUP,
      side,
      index,
      id,
      isAnGang,
      isAfterBugang,
      laiCount,
    });
  }

  /** All tiles of a meld at their places. `group` counts from 1. */
  newMeldTiles(side: Side, group: number, meld: Meld): MahjongTileNode[] {
    const tiles = meld.getTiles();
    const wild = tiles.filter((tile) => tile.isLai()).length;
    return tiles.flatMap((tile, i) => {
      const slot = meldSlot(group, i);
      const view = this.newMeldTileView(
        side,
        slot,
        tile.getID(),
        meld.isAnGang(),
        meld.isAfterBuGang(),
        wild,
      );
      view?.updateLayoutInfo(mahjongTileInfo.getTileLayoutInfo(TileState.TILE_STATE_SHOWGROUP, side, slot));
      return view ?? [];
    });
  }

  returnTileView(view: MahjongTileNode | null | undefined): void {
    if (!view) return;
    if (view.isBackTile()) this.back?.giveBack(view as MahjongBackTileNode);
    else this.front?.giveBack(view);
  }

  /** The tiles have another skin. */
  updateFace(): void {
    for (const view of [...(this.front?.used ?? []), ...(this.back?.used ?? [])])
      if (view.isValid) view.updateFcae();
  }
}

/** Three tiles a group; the fourth of the first four groups lies on their middle ones. */
export function meldSlot(group: number, tile: number): number {
  if (group > 4) return 4 * (group - 1) + tile;
  return tile < 3 ? 3 * (group - 1) + tile : 11 + group;
}

export const TileViewGenerator = new TileViewFactory();
