import {
  type GangPlace,
  type HandSetting,
  type HighlightProxy,
  type LitTile,
  MahjongBord,
  MahjongTileNode,
  type Meld,
  MeldItem,
  MeldViewProxy,
  Node,
  OtherHandView,
  OwnHandView,
  type Point,
  SCHuTileProxy,
  TILE_VIEW_TYPE,
  type Tile,
  TileViewGenerator,
  type Tint,
  type TouchStep,
  tableData,
} from '../../../src/rulesets';

// The tiles, and the hands that they lie in.

export class Board extends MahjongBord {
  /** Somebody has won. */
  override requestRedrawHuTiles(): void {}
}

export class FrontTile extends MahjongTileNode {
  /** It has the picture of its body. */
  override updateTileBase(): void {}
  override composeMahjongTileFaceTexture(kind: number): string {
    return super.composeMahjongTileFaceTexture(kind);
  }
  /** Whether a meld lies face down. */
  override forceBack(): boolean {
    return false;
  }
  /** Of a wild tile. */
  override _getHunMaskColor(): Tint {
    return { color: 0x40ff40, opacity: 80 };
  }
  override setMaskHun(_isWild: boolean): void {}
}

export class Kong extends MeldItem {
  override playGangEffect(): void {
    this.setMeldTag('seen');
  }
}

export class Melds extends MeldViewProxy {
  override addMeldItem(meld: Meld): MeldItem {
    const { x, y } = this.offset;
    const item = new Kong(this.container, meld, this.side, this.items.length + 1, x, y);
    this.items.push(item);
    return item;
  }
}

/** Follows the own tiles. */
export class Glow implements HighlightProxy {
  onTileLiftUp(_tiles: readonly (Tile | undefined)[]): void {}
  onTileDown(): void {}
  onTileRemove(_next: MahjongTileNode | undefined): void {}
  moveTileWithAction(_view: MahjongTileNode, _place: Point, _seconds: number): void {}
  moveTileWithoutAction(_view: MahjongTileNode, _place: Point): void {}
  onTidyTileEnd(): void {}
}

export class OwnHand extends OwnHandView {
  private winners!: SCHuTileProxy;

  // ---- What it consists of

  override onInit(setting: HandSetting): void {
    super.onInit(setting);
    this.winners = new SCHuTileProxy(setting.mahjongContainer, this.side_);
  }
  override initTileManager(): void {
    super.initTileManager();
    this.melds = new Melds(this.mahjongContainer_, this.side_);
  }
  /** A copy of the tile under the finger. */
  override initFocusTileView(): void {
    this.focusTileView_ = TileViewGenerator.newStandTileView(this.side_, 0, 1);
  }
  override updateFocusView(view: MahjongTileNode | null, isShown: boolean): void {
    if (view) this.setFocusTileSuit(view.getTileId()!);
    this.setFocusViewVisible(isShown);
  }

  // ---- How it looks

  override initHandTiles(): void {
    super.initHandTiles();
    this.highlightProxy_ = new Glow();
    this.highlightLayer_ ??= new Node('glow');
    this.refreshTilesView();
    this.refreshDiscards();
  }
  override showSpecialCardView(view: MahjongTileNode, tile: Tile, kind: TILE_VIEW_TYPE): void {
    view.setHun(kind === TILE_VIEW_TYPE.HAND && tile.isHun());
  }
  override showTingSign(isShown: boolean): void {
    const calls = tableData().getMyCallData();
    for (const view of this.tileViewList_)
      view.showTingSign(isShown && calls.isCanCallTile(view.getTileId()!));
  }
  override onHighlightTile(tiles: readonly LitTile[]): void {
    for (const { tileId } of tiles) this.findStandTileViewByTileId(tileId)[1]?.setFanColor(0xffffff);
  }
  override onLuckyDrawHighlight(): void {}

  // ---- What the finger does

  /** Without a tile the player wants to call: only some discards leave him ready. */
  override doCheckTing(id?: number): void {
    const calls = tableData().getMyCallData();
    if (id === undefined)
      for (const view of this.tileViewList_) view.setTouchEnable(calls.isCanCallTile(view.getTileId()!));
  }
  override onCleanOperation(): void {
    super.onCleanOperation();
    for (const view of this.tileViewList_) view.setTouchEnable(true);
  }
  override onTileViewDoubleTouchUnenableListener(
    _step: TouchStep,
    _view: MahjongTileNode,
    _position: number,
  ): void {}
  override checkTileIndex(position: number): number {
    return position;
  }
  /** After the first of two taps. */
  override showDoubleClickTips(_point: Point): void {}
  /** Where one is enough. */
  override startAutoCheckTing(): void {}
  override stopAutoCheckTing(): void {}

  // ---- What happens to it

  /** True where the player feels the tile before he sees it: the table waits for that. */
  override doDraw(id?: number | null): boolean {
    return super.doDraw(id);
  }
  override doGang(gang: GangPlace): void {
    super.doGang(gang);
    const { x, y } = gang.middlePos;
    this.playWinTileDownEffect(x, y, this.mahjongContainer_.node);
  }
  override doCall(id: number): void {
    if (this.isDrawStage()) this.doDiscard(id, true);
    else this.getLastDiscardTile()?.setCallMark();
  }

  /** At once, and not as usual. */
  override doWin(done?: () => void): void {
    const winSeats = tableData().getWinSeats();
    if (!this.prepareOwnWinFlow({ skipResultStage: true, refreshHand: true })) return;
    this.removeDrawTileViewIfNeeded();
    this.drawWinTile();
    const giver = this.getCurrentWinPaoInfo();
    this.applySingleHuDecorAndRegister(this.winners, this.winTileView_, { ...giver, winSeats });
    done?.();
  }
  override specialHandleArrow(view: MahjongTileNode): void {
    view.setArrowPos({ x: 0, y: -24 });
  }
}

export class OtherHand extends OtherHandView {
  /** Its discard has landed. */
  override _onPlayDiscardProcedureEnd(): void {}
  /** Its discard rises, with which somebody has won. */
  override playPaoTileUpEffect(_x: number, _y: number): void {}
}
