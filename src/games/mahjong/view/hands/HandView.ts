import { MaskType, TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { hu_move_z_order } from '../../../../cards/layout/TileInfoConfig';
import { Action, HandViewType, Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import { Node } from '../../../../engine/node';
import { Skeleton } from '../../../../engine/skeleton';
import { tween } from '../../../../engine/tween';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { Spine } from '../../../../ui/skeletons/Spine';
import { mahjongData } from '../../state/currentTable';
import type { Hand } from '../../state/Hand';
import type { TableRecord } from '../../state/TableRecord';
import { DiscardTileProxy } from '../tiles/DiscardTileProxy';
import type { MahjongContainer } from '../tiles/MahjongContainer';
import { mahjongTileInfo, type TileLayout } from '../tiles/MahjongTileInfo';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { MeldViewProxy } from '../tiles/MeldViewProxy';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import { giveBack } from '../tiles/tileRows';

export type ActionListener = (action: Action, side: Side) => void;

/** What the board gives to its hands. */
export interface HandSetting {
  mahjongContainer: MahjongContainer;
  gameData?: TableRecord | null;
}

const { HAND_VIEW_STANDED, HAND_VIEW_LAID, HAND_VIEW_COVERED } = HandViewType;
const stateOf = {
  [HAND_VIEW_STANDED]: TileState.TILE_STATE_STAND,
  [HAND_VIEW_LAID]: TileState.TILE_STATE_LAY,
  [HAND_VIEW_COVERED]: TileState.TILE_STATE_COVERED,
};

/** How far above its place a drawn tile appears, and a winning one. */
const DRAW_HEIGHT = 40;
const WIN_HEIGHT = 97;
const WIN_DROP_SECONDS = 0.07;

/** A hand that holds one tile more than a waiting one: 14, 11, 8, 5 or 2. */
export const isDrawStage = (tiles: number): boolean => tiles % 3 === 2;

/**
 * One side of the table: the tiles in hand, the melds, the discards and the tile that the hand was won with. It draws
 * them from the record, and shows each change of the record as the board tells it.
 */
export abstract class HandView extends BaseComponent {
  side = Side.SIDE_UNKNOW;
  hand: Hand | null = null;
  discards!: DiscardTileProxy;
  melds!: MeldViewProxy;
  protected container!: MahjongContainer;
  /** In the order of the hand; the first is the drawn tile, when there is one. */
  protected readonly tiles: MahjongTileNode[] = [];
  protected winTile: MahjongTileNode | null = null;
  protected canTouch = false;
  /** A touch is under way. */
  protected isTouched = false;

  private onStart: ActionListener = () => {};
  private onEnd: ActionListener = () => {};

  /** Seconds in which a drawn tile comes down, and before a hand shows what it was won with. */
  protected abstract readonly pace: { draw: number; ownWin: number; win: number };
  /** Where the tiles of the hand hang. */
  protected abstract get row(): Node;

  protected setUp(side: Side, { mahjongContainer }: HandSetting): void {
    this.side = side;
    this.container = mahjongContainer;
    this.initTileManager();
  }

  protected initTileManager(): void {
    this.discards = new DiscardTileProxy(this.container, this.side);
    this.melds = new MeldViewProxy(this.container, this.side);
  }

  setHand(hand: Hand): void {
    this.hand = hand;
  }

  setHandTouchEnable(can: boolean): void {
    this.canTouch = can;
  }

  setLockTouch(isTouched: boolean): void {
    this.isTouched = isTouched;
  }

  setMahjongActionStartListener(listener: ActionListener): void {
    this.onStart = listener;
  }

  setMahjongActionEndListener(listener: ActionListener): void {
    this.onEnd = listener;
  }

  /** The table waits for the end before it goes on. */
  protected onMahjongActionAnimStart(action: Action): void {
    this.onStart(action, this.side);
  }

  protected onMahjongActionAnimEnd(action: Action): void {
    this.onEnd(action, this.side);
  }

  // ---- Drawing from the record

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
    this.melds.refreshTiles(hand.getMeldList());
    this.discards.refreshTiles(
      hand.getDiscardTileList(),
      this.isSeatHere(data?.getCurDiscardSeat()) && !this.isSeatHere(data?.getPaoSeat()),
    );
  }

  refreshMelds(): void {
    if (this.hand) this.melds.refreshTiles(this.hand.getMeldList());
  }

  /** Every tile of the hand anew. */
  refreshHandTiles(): void {
    giveBack(this.tiles);
    const tiles = this.hand?.getTiles() ?? [];
    for (const [i, tile] of tiles.entries())
      this.putOneTileInHand(i, tile.getID(), isDrawStage(tiles.length), this.hand!.getHandViewStatus());
  }

  protected isSeatHere(seat: number | undefined): boolean {
    return seat !== undefined && mahjongData()?.getSideBySeat(seat) === this.side;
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

  newLayTileView(position: number, id: number | undefined, isDrawn: boolean): MahjongTileNode | null {
    return this.newTile(HAND_VIEW_LAID, position, id, isDrawn);
  }

  /** At its place, but not attached yet. */
  protected newTile(
    type: HandViewType,
    position: number,
    id: number | undefined,
    isDrawn: boolean,
    forceCover = false,
  ): MahjongTileNode | null {
    const { side } = this;
    const view = TileViewGenerator.newTileView({
      state: stateOf[type],
      side,
      index: position,
      id,
      isDrawStage: isDrawn,
      forceCover,
    });
    const place = this.placeOf(type, position, isDrawn);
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
  protected getHandTileOffset(_type: HandViewType): number {
    return 0;
  }

  removeAllTiles(): void {
    giveBack(this.tiles);
    this.discards.resetUI();
    this.melds.resetUI();
    this.removeWinTileView();
  }

  reset(): void {
    this.isTouched = false;
    this.removeAllTiles();
  }

  // ---- What happens to the hand

  /**
   * The tile comes down to its place, apart from the others. True where a rule set lets the player feel it first: then
   * the table waits for that.
   */
  doDraw(id?: number | null): boolean {
    if (id == null) return false;
    this.onMahjongActionAnimStart(Action.ACTION_TYPE_DRAW);
    const view = this.putOneTileInHand(0, id, true, this.hand?.getHandViewStatus());
    if (!view) {
      this.onMahjongActionAnimEnd(Action.ACTION_TYPE_DRAW);
      return false;
    }
    const { y } = view.node;
    view.node.y = y + DRAW_HEIGHT;
    this.canTouch = false;
    tween(view.node)
      .to(this.pace.draw, { y })
      .call(() => {
        this.canTouch = true;
        this.onMahjongActionAnimEnd(Action.ACTION_TYPE_DRAW);
      })
      .start();
    return false;
  }

  abstract doDiscard(id: number | undefined, isCall: boolean): void;
  abstract doChi(): void;
  abstract doPeng(): void;
  abstract doGang(): void;
  doCall(_id: number): void {}
  showTingSign(_isShown: boolean): void {}

  /** How many tiles of the hand go into a kong. */
  protected gangTiles(): { count: number; isAdded: boolean } | null {
    const [meld] = this.hand?.getCurMeld() ?? [];
    if (!meld) return null;
    const isAdded =
      meld.isBuGang() || Boolean(this.hand!.hasPengHouGangMeld(meld.getTileByIndex(0)!.getID()!));
    if (isAdded) return { count: 1, isAdded };
    return { count: meld.isAnGang() ? 4 : 3, isAdded };
  }

  // ---- What the others do with the discards of this side

  /** Somebody else has acted. */
  dealDiscardOperation(): void {
    this.discards.updateDiscardMark(false);
    this.discards.updateBigDiscardVisible(false);
  }

  dealChiOperation(): void {
    this.discards.removeLastDiscardTile();
  }

  dealPengOperation(): void {
    this.discards.removeLastDiscardTile();
  }

  /** Somebody wins with a tile of this side: its last discard, or one that it added to a kong. */
  abstract dealPaoOperation(isRobbed: boolean, done: (() => void) | null, id: number): void;

  /** The tile that a hand was won with, when it still lies there. */
  protected givenTile(isRobbed: boolean, id: number): MahjongTileNode | null {
    const view = isRobbed ? this.melds.getQiangGangTileView(id) : this.discards.getCurrDiscardView();
    return view?.getTileId() === id ? view : null;
  }

  protected removeGivenTile(isRobbed: boolean, id: number): void {
    if (isRobbed) this.melds.dealQiangGangOperation(id);
    else this.discards.removeLastDiscardTile();
  }

  // ---- The end of a hand

  /** The winning tile drops beside the hand. */
  doWin(done?: () => void): void {
    const data = mahjongData()!;
    const isSelfDrawn = data.getPaoSeat() === -1;
    if (isSelfDrawn && isDrawStage(this.tiles.length)) giveBack(this.tiles.splice(0, 1));
    const view = this.renderWinTileView(data.getPaoTileId(), false);
    if (!view) {
      done?.();
      return;
    }
    const { x, y } = view.node;
    assign(view.node, { y: y + WIN_HEIGHT, opacity: 0 });
    tween(view.node)
      .delay(isSelfDrawn ? this.pace.ownWin : this.pace.win)
      .call(() => this.playWinTileDownEffect(x, y, this.row))
      .delay(0.1)
      .to(WIN_DROP_SECONDS, { y, opacity: 255 })
      .call(() => {
        this.markWinTile(view);
        done?.();
      })
      .start();
  }

  /** Who gave it, and that others have won with it too. */
  protected markWinTile(view: MahjongTileNode): void {
    const data = mahjongData()!;
    const giver = data.getPaoSeat();
    view.updateArrow(giver === -1 ? this.side : data.getSideBySeat(giver));
    if (this.isSharedWin(data)) view.setTileMask(MaskType.MASK_TYPE_YIPAOSHUANGXIANG);
  }

  protected isSharedWin(data: TableRecord): boolean {
    return data.getWinSeats().length > 1;
  }

  /** Beside the hand; an unknown tile (-1) face down. */
  renderWinTileView(id: number, _isResult: boolean): MahjongTileNode | null {
    this.removeWinTileView();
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

  /** The hand laid open. A winner's last tile lies apart. */
  renderResultTileViews(): void {
    giveBack(this.tiles);
    const data = mahjongData();
    if (!this.hand || !data) return;
    const ids = this.hand.getTiles().map((tile) => tile.getID());
    const winId = data.getPaoTileId();
    if (isDrawStage(ids.length) && ids.includes(winId)) ids.splice(ids.indexOf(winId), 1);
    for (const [i, id] of ids.entries()) {
      const view = this.putOneTileInHand(i, id, false, HAND_VIEW_LAID);
      if (id === data.getHunTileId()) view?.setTileMask(MaskType.MASK_TYPE_HUN);
    }
    if (!data.getWinSeats().some((seat) => this.isSeatHere(seat))) return;
    const view = this.renderWinTileView(winId, true);
    if (!view) return;
    if (winId === data.getHunTileId()) view.setTileMask(MaskType.MASK_TYPE_HUN);
    this.markWinTile(view);
  }

  /** Gone by itself at its end. */
  protected playWinTileDownEffect(x: number, y: number, parent: Node): void {
    const node = assign(new Node('huEffect'), { x, y, zIndex: hu_move_z_order });
    node.addComponent(Skeleton);
    const spine = node.addComponent(Spine);
    parent.addChild(node);
    playOnce(spine, { file: 'huEffect.json', animation: 'animation' }, () => node.destroy());
  }

  // ---- Tiles like the one under the finger

  setUnfoldTileViewHighlightByTid(id: number): void {
    this.discards.setTileViewHighlightByTid(id);
    this.melds.setTileViewHighlightByTid(id);
  }

  clearTileViewHightlight(): void {
    this.discards.clearTileViewHighLightMark();
    this.melds.clearTileViewHighLightMark();
  }

  getLastDiscardTile(): MahjongTileNode | null {
    return this.discards.getCurrDiscardView();
  }

  removeLastDiscardTile(): void {
    this.discards.removeLastDiscardTile();
  }
}
