import { MaskType, TileState } from '../../../../cards/layout/MahjongLayoutDef';
import type { Tile } from '../../../../cards/Tile';
import {
  HandViewType,
  type MeldType,
  Side,
  TILE_VIEW_TYPE,
  type TileSuit,
} from '../../../../core/defs/MahjongDef';
import type { Node } from '../../../../engine/node';
import { mahjongData, tableData } from '../../state/currentTable';
import type { Hand } from '../../state/Hand';
import type { Meld } from '../../state/Meld';
import type { WinRecord } from '../../state/SeatRecord';
import type { TableRecord } from '../../state/TableRecord';
import { DiscardTileProxy } from '../tiles/DiscardTileProxy';
import type { MahjongContainer } from '../tiles/MahjongContainer';
import { mahjongTileInfo, type TileLayout } from '../tiles/MahjongTileInfo';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import type { MeldItem } from '../tiles/MeldItem';
import { MeldViewProxy } from '../tiles/MeldViewProxy';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import { giveBack } from '../tiles/tileRows';
import { HandHooks } from './HandHooks';

/** What the board gives to its hands. */
export interface HandSetting {
  mahjongContainer: MahjongContainer;
  gameData: TableRecord | null;
}

const { HAND_VIEW_STANDED, HAND_VIEW_LAID, HAND_VIEW_COVERED } = HandViewType;
const stateOf = {
  [HAND_VIEW_STANDED]: TileState.TILE_STATE_STAND,
  [HAND_VIEW_LAID]: TileState.TILE_STATE_LAY,
  [HAND_VIEW_COVERED]: TileState.TILE_STATE_COVERED,
};

/** A hand that holds one tile more than a waiting one: 14, 11, 8, 5 or 2. */
export const isDrawStage = (tiles: number): boolean => tiles % 3 === 2;

/** One side's tiles, drawn from its record: in hand, the melds, the discards and the one that the hand was won with. */
export abstract class HandTiles extends HandHooks {
  side = Side.SIDE_UNKNOW;
  hand: Hand | null = null;
  discards!: DiscardTileProxy;
  melds!: MeldViewProxy;
  protected container!: MahjongContainer;
  /** In the order of the hand; the first is the drawn tile, when there is one. */
  readonly tiles: MahjongTileNode[] = [];
  protected winTile: MahjongTileNode | null = null;

  /** Where the tiles of the hand hang. */
  protected abstract get row(): Node;

  protected setUp(side: Side, { mahjongContainer }: HandSetting): void {
    this.side = side;
    this.container = mahjongContainer;
    this.initTileManager();
  }

  initTileManager(): void {
    this.discards = new DiscardTileProxy(this.container, this.side);
    this.melds = new MeldViewProxy(this.container, this.side);
  }

  setHand(hand: Hand): void {
    this.hand = hand;
  }

  initHandTiles(): void {
    this.redrawHand();
  }

  redrawHand(): void {
    const { hand } = this;
    if (!hand) return;
    this.removeAllTiles();
    const data = mahjongData();
    if (data?.isResultStage()) this.renderResultTileViews();
    else this.refreshHandTiles();
    this.refreshMelds();
    this.discards.refreshTiles(hand.getDiscardTileList(), this.hasLatestDiscard);
  }

  /** The table's latest discard lies here: nobody has taken it. */
  protected get hasLatestDiscard(): boolean {
    return this.isSeatHere(mahjongData()?.getCurDiscardSeat());
  }

  protected isSeatHere(seat: number | undefined): boolean {
    return seat !== undefined && mahjongData()?.getSideBySeat(seat) === this.side;
  }

  refreshMelds(): void {
    if (this.hand) this.melds.refreshTiles(this.hand.getMeldList());
  }

  removeAllTiles(): void {
    giveBack(this.tiles);
    this.discards.resetUI();
    this.melds.resetUI();
    this.removeWinTileView();
  }

  // ---- In hand

  /** Every tile of the hand anew. */
  refreshHandTiles(): void {
    giveBack(this.tiles);
    const { hand } = this;
    if (!hand) return;
    const tiles = hand.getTiles();
    for (const [i, tile] of tiles.entries())
      this.putOneTileInHand(i, tile.getID(), isDrawStage(tiles.length), hand.getHandViewStatus());
  }

  putOneTileInHand(
    position: number,
    id: number | undefined,
    isDrawn: boolean,
    type = HAND_VIEW_STANDED,
  ): MahjongTileNode | null {
    const view = this.newTile(type, position, id, isDrawn);
    if (!view) return null;
    this.row.addChild(view.node);
    this.tiles.splice(position, 0, view);
    return view;
  }

  /** At its place, but not attached yet. */
  newTile(
    type: HandViewType,
    position: number,
    id: number | undefined,
    isDrawn: boolean,
    forceCover = false,
  ): MahjongTileNode | null {
    const { side } = this;
    // What the others draw stands, beside a covered row too.
    const isStanding =
      type === HAND_VIEW_COVERED && side !== Side.SIDE_BOTTOM && isDrawn && position === 0 && !forceCover;
    const view = TileViewGenerator.newTileView({
      state: stateOf[type],
      side,
      index: position,
      id,
      isDrawStage: isDrawn,
      forceCover,
    });
    const place = this.placeOf(isStanding ? HAND_VIEW_STANDED : type, position, isDrawn);
    if (place) view?.updateLayoutInfo(place);
    else TileViewGenerator.returnTileView(view);
    return place ? view : null;
  }

  /** A copy, moved as the melds beside the hand ask for. */
  protected placeOf(type: HandViewType, position: number, isDrawn: boolean): TileLayout | null {
    const place = mahjongTileInfo.getTileLayoutInfo(stateOf[type], this.side, position, isDrawn);
    return place ? { ...place, x: place.x + this.getHandTileOffset(type) } : null;
  }

  /** How far to the right the hand stands of its usual place. */
  getHandTileOffset(_type: HandViewType): number {
    return 0;
  }

  // ---- At the end of a hand

  /** The hand laid open. A winner's last tile lies apart. */
  renderResultTileViews(): void {
    giveBack(this.tiles);
    const data = mahjongData();
    if (!this.hand || !data) return;
    const ids = this.hand.getTiles().map((tile) => tile.getID());
    const winId = this.win.winTileId;
    if (isDrawStage(ids.length) && ids.includes(winId)) ids.splice(ids.indexOf(winId), 1);
    for (const [i, id] of ids.entries()) {
      const view = this.putOneTileInHand(i, id, isDrawStage(ids.length), HAND_VIEW_LAID);
      if (id === data.getHunTileId()) view?.setTileMask(MaskType.MASK_TYPE_HUN);
    }
    if (!this.hasWon) return;
    const view = this.renderWinTileView(winId, true);
    if (!view) return;
    if (winId === data.getHunTileId()) view.setTileMask(MaskType.MASK_TYPE_HUN);
    this.markWinTile(view, this.isSharedWin());
  }

  protected get hasWon(): boolean {
    const winners = mahjongData()?.getWinSeats() ?? [];
    return winners.some((seat) => this.isSeatHere(seat));
  }

  /** Beside the hand; an unknown tile (-1) face down, and nothing where the win names none (0). */
  renderWinTileView(id: number, _isResult: boolean): MahjongTileNode | null {
    this.removeWinTileView();
    if (!id) return null;
    this.winTile =
      id === -1
        ? this.newTile(HAND_VIEW_COVERED, 0, id, true, true)
        : this.newTile(HAND_VIEW_LAID, 0, id, true);
    if (this.winTile) this.row.addChild(this.winTile.node);
    return this.winTile;
  }

  removeWinTileView(): void {
    TileViewGenerator.returnTileView(this.winTile);
    this.winTile = null;
  }

  /** Who gave it, and that others have won with it too. */
  protected markWinTile(view: MahjongTileNode, isShared: boolean): void {
    view.updateArrow(this.getCurrentWinPaoInfo().paoSide);
    if (isShared) view.setTileMask(MaskType.MASK_TYPE_YIPAOSHUANGXIANG);
  }

  /** Of this side: where hands go on after a win, the others win with tiles of their own. */
  protected get win(): Pick<WinRecord, 'winTileId' | 'paoSeat' | 'winSeats'> {
    const data = tableData();
    const last = data.getPlayerInfoBySide(this.side)?.getLastWinInfo();
    return (
      last ?? { winTileId: data.getPaoTileId(), paoSeat: data.getPaoSeat(), winSeats: data.getWinSeats() }
    );
  }

  /** A drawn tile (-1) was given by nobody but the side itself. */
  getCurrentWinPaoInfo(): { paoSeat: number; paoSide: Side } {
    const { paoSeat } = this.win;
    return { paoSeat, paoSide: paoSeat === -1 ? this.side : tableData().getSideBySeat(paoSeat) };
  }

  protected isSharedWin(): boolean {
    return this.win.winSeats.length > 1;
  }

  // ---- @others

  get side_(): Side {
    return this.side;
  }
  get hand_(): Hand | null {
    return this.hand;
  }
  get gameData_(): TableRecord | null {
    return mahjongData();
  }
  get mahjongContainer_(): MahjongContainer {
    return this.container;
  }
  get tileViewList_(): MahjongTileNode[] {
    return this.tiles;
  }
  get winTileView_(): MahjongTileNode | null {
    return this.winTile;
  }
  get discardProxy_(): DiscardTileProxy {
    return this.discards;
  }
  get meldViewProxy_(): MeldViewProxy {
    return this.melds;
  }
  isDrawStage(): boolean {
    return isDrawStage(this.hand?.getSize() ?? 0);
  }

  /** Position -1 for none. */
  findTileViewByTileId(id: number): [position: number, view: MahjongTileNode | undefined] {
    const position = this.tiles.findIndex((view) => view.getTileId() === id);
    return [position, this.tiles[position]];
  }

  newStandTileView(position: number, id: number, isDrawn: boolean): MahjongTileNode | null {
    return this.newTile(HAND_VIEW_STANDED, position, id, isDrawn);
  }
  newLayTileView(position: number, id: number, isDrawn: boolean): MahjongTileNode | null {
    return this.newTile(HAND_VIEW_LAID, position, id, isDrawn);
  }
  newCoveredTileView(position: number, id: number, isDrawn: boolean, forceCover = false) {
    return this.newTile(HAND_VIEW_COVERED, position, id, isDrawn, forceCover);
  }

  removeAllDiscardTiles(): void {
    this.discards.resetUI();
  }
  removeAllMeldViews(): void {
    this.melds.resetUI();
  }

  /** None at all is something else than none of this suit. */
  getPengMeldsBySuit(suit: TileSuit): MeldItem[] | undefined {
    const triplets = this.melds.getMeldItems().filter((item) => item.getMeld().isPeng());
    if (triplets.length === 0) return undefined;
    return triplets.filter((item) => item.getMeld().getTileByIndex(0)?.suit === suit);
  }

  /** The second tile says what meld it is: every kind has one. */
  getNewMeldData(type: MeldType, id: number): Meld | undefined {
    const isIt = (meld: Meld) => meld.getMeldType() === type && meld.getTileByIndex(1)?.getID() === id;
    return this.hand?.getMeldList().find(isIt);
  }

  /** Puts the rules' own marks on the tiles in hand. */
  refreshTilesView(): void {
    this.markEach(this.tiles, this.hand?.getTiles(), TILE_VIEW_TYPE.HAND);
  }
  refreshDiscards(): void {
    this.markEach(this.discards.tileViewList, this.hand?.getDiscardTileList(), TILE_VIEW_TYPE.DISCARD);
  }

  private markEach(
    views: readonly MahjongTileNode[],
    tiles: readonly Tile[] = [],
    kind: TILE_VIEW_TYPE,
  ): void {
    for (const [i, tile] of tiles.entries()) {
      const view = views[i];
      if (view) this.showSpecialCardView(view, tile, kind);
    }
  }
}
