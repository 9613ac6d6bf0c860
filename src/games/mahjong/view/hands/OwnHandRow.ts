import { MahjongUtil } from '../../../../cards/MahjongUtil';
import type { Tile } from '../../../../cards/Tile';
import { Action, HandViewType, Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { mahjongData, tableData } from '../../state/currentTable';
import type { Meld } from '../../state/Meld';
import type { TileLayout } from '../tiles/MahjongTileInfo';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import { giveBack } from '../tiles/tileRows';
import { type HandSetting, isDrawStage } from './HandTiles';
import { type GangPlace, HandView, type WinFlow } from './HandView';

/** By the number of melds beside the hand. */
const offsets = {
  [HandViewType.HAND_VIEW_STANDED]: [0, 0, 0, -20, -40],
  [HandViewType.HAND_VIEW_LAID]: [0, 0, 0, 0, 30],
  [HandViewType.HAND_VIEW_COVERED]: [0, 0, 0, 0, 30],
};

/** A rule set's glow over some of the own tiles. It's told what they do, so that it can follow them. */
export interface HighlightProxy {
  onTileLiftUp(tiles: readonly (Tile | undefined)[]): void;
  onTileDown(): void;
  /** With the tile that stands at the place now. */
  onTileRemove(next: MahjongTileNode | undefined): void;
  moveTileWithAction(view: MahjongTileNode, place: Point, seconds: number): void;
  moveTileWithoutAction(view: MahjongTileNode, place: Point): void;
  onTidyTileEnd(): void;
}

const SLIDE_SECONDS = 0.15;
/** A tile that joins the others to its left rises, glides over them and comes down. */
const HOP = { height: 120, angle: 10, seconds: 0.2, perPixel: 0.000245 };

/** The own hand, without the player's finger: how it stands, and what changes it. */
export abstract class OwnHandRow extends HandView {
  protected readonly pace = { draw: 0.18, ownWin: 1, win: 1.22 };
  /** The tile under the finger, or the one that was chosen. */
  selected: MahjongTileNode | null = null;
  /** A rule set's large copy of the tile under the finger. */
  focusTileView_: MahjongTileNode | null = null;
  highlightProxy_: HighlightProxy | null = null;
  /** Whatever a rule set lays over the hand until the next one. */
  highlightLayer_: Node | null = null;

  protected get row(): Node {
    return this.node;
  }

  onInit(setting: HandSetting): void {
    this.setUp(Side.SIDE_BOTTOM, setting);
    this.initFocusTileView();
  }

  override reset(): void {
    super.reset();
    this.removeHighlightProxy();
    this.highlightLayer_?.destroy();
    this.highlightLayer_ = null;
  }

  removeHighlightProxy(): void {
    this.highlightProxy_ = null;
  }

  /** Lowers every tile that is raised or held. */
  abstract downHandTiles(): void;

  override getHandTileOffset(type: HandViewType): number {
    return offsets[type][this.hand?.getMeldSize() ?? 0] ?? 0;
  }

  /** Where a standing tile belongs; with the drawn tile, position 0 is apart from the others. */
  getStandLayoutInfoByIndex(position: number, isDrawn: boolean): TileLayout | null {
    return this.placeOf(HandViewType.HAND_VIEW_STANDED, position, isDrawn);
  }

  override doDraw(id?: number | null): boolean {
    this.downHandTiles();
    return super.doDraw(id);
  }

  /** The tile flies to the river from where it stands, raised or held. */
  doDiscard(id: number | undefined, isCall: boolean): void {
    if (id === undefined) return;
    const view = this.findForDiscard(id);
    if (!view) {
      this.redrawHand();
      return;
    }
    this.onMahjongActionAnimStart(Action.ACTION_TYPE_DISCARD);
    const start = this.container.node.toLocal(this.row.toWorld(view.getPosition()));
    this.remove(view);
    this.selected = null;
    this.discards.playDiscardProcedure(id, start, isCall, () => {
      this.tidyTiles();
      this.onMahjongActionAnimEnd(Action.ACTION_TYPE_DISCARD);
    });
  }

  /** The table may have shown the discard already. */
  doCall(id: number): void {
    if (isDrawStage(this.tiles.length)) this.doDiscard(id, true);
    else this.getLastDiscardTile()?.setCallMark();
  }

  /** Of several of a kind the one that the player chose. */
  private findForDiscard(id: number | undefined): MahjongTileNode | undefined {
    if (this.selected?.getTileId() === id) return this.selected ?? undefined;
    return this.tiles.find((view) => view.getTileId() === id);
  }

  protected remove(view: MahjongTileNode | undefined): void {
    if (!view) return;
    const position = this.tiles.indexOf(view);
    this.tiles.splice(position, 1);
    TileViewGenerator.returnTileView(view);
    this.highlightProxy_?.onTileRemove(this.tiles[position]);
  }

  doChi(): void {
    const [meld] = this.hand?.getCurMeld() ?? [];
    this.claim(Action.ACTION_TYPE_CHI, meld?.getTiles().filter((tile) => !tile.isChi()).length ?? 0);
  }

  doPeng(): void {
    this.claim(Action.ACTION_TYPE_PENG, 2);
  }

  doGang(_gang: GangPlace): void {
    const gang = this.gangTiles();
    if (gang) this.claim(Action.ACTION_TYPE_GANG, gang.count, gang.isAdded);
  }

  /** So many tiles of the newest meld leave the hand, and it slides in beside the others. */
  private claim(action: Action, count: number, isAdded = false): void {
    const [meld] = this.hand?.getCurMeld() ?? [];
    if (!meld) return;
    this.onMahjongActionAnimStart(action);
    const own = meld.getTiles().filter((tile) => !tile.isChi());
    for (const tile of own.slice(0, count))
      this.remove(this.tiles.find((view) => view.getTileId() === tile.getID()));
    this.melds.doMoveChiPengGangTileViews(meld, isAdded, () => this.onMahjongActionAnimEnd(action));
    this.tidyTiles(false);
  }

  // ---- Tidying

  /** Every tile goes to the place that it has in the record. */
  tidyTiles(isAnimated = true): void {
    const [first] = this.tiles;
    if (!this.isValid || !first) return;
    this.downHandTiles();
    const { sorted, isComplete } = this.inOrderOfRecord();
    if (!isComplete && this.isRefreshWhileSizeError()) {
      this.refreshHandTiles();
      return;
    }
    this.tiles.splice(0, this.tiles.length, ...sorted);
    const isDrawn = isDrawStage(sorted.length);
    this.allowTouch();
    this.canTouch &&= !isAnimated || this.isOpenWhileMoving;
    for (const [i, view] of sorted.entries()) {
      const place = this.getStandLayoutInfoByIndex(i, isDrawn);
      if (place) this.move(view, place, isAnimated, view === first, i > 0);
    }
    this.highlightProxy_?.onTidyTileEnd();
  }

  /** Tiles that the record doesn't have come last. */
  private inOrderOfRecord(): { sorted: MahjongTileNode[]; isComplete: boolean } {
    const rest = [...this.tiles];
    const sorted: MahjongTileNode[] = [];
    const tiles = this.hand?.getTiles() ?? [];
    for (const tile of tiles) {
      const found = rest.findIndex((view) => view.getTileId() === tile.getID());
      if (found >= 0) sorted.push(...rest.splice(found, 1));
    }
    const isComplete = rest.length === 0 && sorted.length === tiles.length;
    return { sorted: [...sorted, ...rest], isComplete };
  }

  /** The first tile, which may have been drawn, ends the tidying when it has arrived. */
  private move(
    view: MahjongTileNode,
    place: TileLayout,
    isAnimated: boolean,
    isFirst: boolean,
    joinsOthers: boolean,
  ): void {
    const { node } = view;
    const { x, y, zorder } = place;
    stopTweens(node);
    node.zIndex = zorder;
    if (!isAnimated) {
      assign(node, { x, y, angle: 0 });
      this.highlightProxy_?.moveTileWithoutAction(view, { x, y });
      return;
    }
    const way = tween(node);
    let seconds = 0;
    if (isFirst && joinsOthers && x < node.x) {
      const high = y + HOP.height;
      const glide = HOP.perPixel * (node.x - x);
      seconds = 2 * HOP.seconds + glide;
      way
        .to(HOP.seconds, { y: high, angle: HOP.angle })
        .to(glide, { x, angle: 0 }, 'sineInOut')
        .to(HOP.seconds, { y });
    } else if (isFirst || x !== node.x || y !== node.y) {
      seconds = SLIDE_SECONDS;
      way.to(seconds, { x, y });
    }
    if (seconds > 0) this.highlightProxy_?.moveTileWithAction(view, { x, y }, seconds);
    if (isFirst) way.call(() => this.allowTouch());
    way.start();
  }

  /** Unless the server plays for the player, or he has won. */
  private allowTouch(): void {
    const data = mahjongData();
    this.canTouch = !data?.isSelfWin() && !data?.isSelfTrust();
  }

  // ---- The end of a hand

  dealPaoOperation(isRobbed: boolean, done: (() => void) | null, id: number): void {
    if (this.givenTile(isRobbed, id)) this.removeGivenTile(isRobbed, id);
    done?.();
  }

  /** The first in the order of winning has the tile, the others share it. */
  protected override isSharedWin(): boolean {
    const { winSeats, paoSeat } = this.win;
    return MahjongUtil.getWinIndex(winSeats, paoSeat, tableData().selfSeat) > 0;
  }

  /** While the hand still stands, where a drawn tile would stand. */
  override renderWinTileView(id: number, isResult: boolean): MahjongTileNode | null {
    const view = super.renderWinTileView(id, isResult);
    const place: Point | null = isResult ? null : this.getStandLayoutInfoByIndex(0, true);
    if (view && place) view.node.x = place.x;
    return view;
  }

  override removeAllTiles(): void {
    super.removeAllTiles();
    this.selected = null;
  }

  override refreshHandTiles(): void {
    super.refreshHandTiles();
    this.selected = null;
  }

  // ---- @others

  setFocusTileSuit(id: number): void {
    this.focusTileView_?.updateTexture(id);
  }
  setFocusViewVisible(isVisible: boolean): void {
    this.focusTileView_?.setVisible(isVisible);
  }
  getLayLayoutInfoByIndex(position: number, isDrawn: boolean): TileLayout | null {
    return this.placeOf(HandViewType.HAND_VIEW_LAID, position, isDrawn);
  }
  /** Position -1 for none. */
  findStandTileViewByTileId(id: number): [position: number, view: MahjongTileNode | undefined] {
    return this.findTileViewByTileId(id);
  }
  /** What the server says was discarded, while it's still in hand. */
  findCurDiscardTileView(): MahjongTileNode | undefined {
    return this.findForDiscard(this.hand?.getCurDiscardTileId());
  }
  removeStandTileViewByIndex(position: number): void {
    this.remove(this.tiles[position]);
  }
  removeStandTileViewByTile(tile: Tile): void {
    this.remove(this.tiles.find((view) => view.getTileId() === tile.getID()));
  }
  removeAllHandTiles(): void {
    giveBack(this.tiles);
  }
  /** From the record; its view stays. */
  removeHandTileById(id: number): void {
    this.hand?.deleteTileById(id);
  }
  performMeldAction(meld: Meld): void {
    this.melds.performMeldAction(meld);
  }
  prepareOwnWinFlow(flow: WinFlow = {}): boolean {
    return this.prepareWin(flow);
  }
  /** The hand is over. */
  override drawWinTile(): void {
    super.drawWinTile();
    this.downHandTiles();
    this.canTouch = false;
  }
}
