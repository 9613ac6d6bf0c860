import type { Tile } from '../../../../cards/Tile';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { Action, TILE_OFFSET_EXCHANGE_SELECT } from '../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { MahjongStorageKey } from '../../../../core/defs/MahjongStorageKey';
import { StorageUtil } from '../../../../core/StorageUtil';
import { assign } from '../../../../engine/assign';
import { component } from '../../../../engine/registry';
import type { TouchEvent } from '../../../../engine/touchEvent';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { MahjongSoundDef } from '../../../../hall/sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../hall/sound/MahjongSoundProxy';
import { userMatch } from '../../../../net/records/UserMatch';
import type { ClientRequest } from '../../flow/events';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';
import type { LitTile, TableRecord } from '../../state/TableRecord';
import { TablePress } from '../table/TablePress';
import type { TileLayout } from '../tiles/MahjongTileInfo';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { isDrawStage } from './HandView';
import { OwnHandRow } from './OwnHandRow';

export type TouchStep = 'began' | 'moved' | 'ended' | 'cancel';
export type TileTouchListener = (step: TouchStep, id?: number) => void;

/** Units that a finger may move, and how far when it's quick, for a touch to count as a tap. */
const TAP = { reach: 10, quickReach: 60, quickMs: 110 };
/** A tile let go this far above its start is discarded. */
const THROW_HEIGHT = 15;
/** Over the other tiles of the row. */
const HELD_ORDER = 410;

const isPlaying = () => userMatch.matchinfo?.isPlaying === true;

/**
 * The own hand under the player's finger. As its settings say, a tile is raised by one tap and discarded by the next
 * one, or by throwing it upwards; or it is discarded where the finger leaves it.
 */
@component('OwnHandView')
export class OwnHandView extends OwnHandRow {
  private onTouchTile: TileTouchListener = () => {};
  /** The tile that a finger holds: where the touch began, and where the tile belongs. */
  private held: { start: Point; since: number; home: Point; hasMoved: boolean } | null = null;
  /** Whether a discard was allowed when the raised tile was tapped. */
  private couldDiscard = false;
  /** The tiles of a meld on offer are raised. */
  private isHinting = false;
  /** Beside the tiles. */
  private readonly press = new TablePress();
  /** A rule set changes flowers for other tiles: the hand takes no touch. */
  isBuHuaStage = false;

  setOnTileViewTouchListener(listener: TileTouchListener): void {
    this.onTouchTile = listener;
  }

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.GAME_DEAL_MELD_OPERATION, this, this.upHandTiles);
    msgCenter.on(MahjongEventDef.GAME_DOWN_HAND_TILES, this, this.downHandTiles);
    msgCenter.on(MahjongEventDef.GAME_CLEAN_HINT, this, this.onCleanHint);
    msgCenter.on(MahjongEventDef.GAME_CLEAN_OPERATION, this, this.onCleanOperation);
    msgCenter.on(MahjongEventDef.GAME_CLEAN_TING, this, this.onCleanOperation);
    msgCenter.on(MahjongEventDef.GAME_HIGHLIGHT_GOOD_TILE, this, this.onHighlightTile);
    msgCenter.on(MahjongEventDef.GAME_HIGHLIGHT_DRAW_TILE, this, this.onLuckyDrawHighlight);
    msgCenter.on(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, this, this.onClientRequestAction);
    msgCenter.on(MahjongEventDef.MJE_SERVER_REQUEST_ACTION, this, this.onServerRequestAction);
    this.node.on('touch-start', this.onTouchBegan, this);
    this.node.on('touch-move', this.onTouchMoved, this);
    this.node.on('touch-end', this.onTouchEnded, this);
    this.node.on('touch-cancel', this.onTouchCancelled, this);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
    this.node.offOwner(this);
    this.press.drop();
  }

  override reset(): void {
    super.reset();
    this.canTouch = true;
    this.held = null;
    this.isHinting = false;
    this.isBuHuaStage = false;
  }

  // ---- The finger

  isDoubleClickState(): boolean {
    const { DoubleClick, ValueOpen } = MahjongStorageKey;
    return StorageUtil.getLocalData(DoubleClick, ValueOpen) === ValueOpen;
  }

  private tileAt({ x, y }: Point): MahjongTileNode | null {
    // A raised tile also answers where it would lie, or a second tap on its foot would miss it.
    const isOn = (view: MahjongTileNode) =>
      view.isTouchInside(x, y) || (view.isUpper() && view.isTouchInside(x, y + view.getUpTileOffset()));
    return this.tiles.findLast(isOn) ?? null;
  }

  private get isOpen(): boolean {
    const data = mahjongData();
    return isPlaying() && !data?.isResultStage() && !data?.isResultDataStage();
  }

  private onTouchBegan({ location }: TouchEvent): void {
    const point = this.node.toLocal(location);
    const view = this.tileAt(point);
    if (!view) this.press.begin();
    if (!this.isOpen || !this.hand || !this.canTouch || this.isTouched || this.isBuHuaStage) return;
    this.isTouched = true;
    if (!view) return;
    if (this.isDoubleClickState()) {
      if (view.isTouchEnable()) this.grasp(view, point);
      else this.onTileViewDoubleTouchUnenableListener('began', view, this.tiles.indexOf(view));
    } else if (view.isTouchEnable()) {
      this.slideTo(view, 'began');
      if (!this.isChecking) this.startAutoCheckTing();
    }
  }

  private get isChecking(): boolean {
    return mahjongData()?.getCheckTingFlag() === true;
  }

  private onTouchMoved({ location }: TouchEvent): void {
    if (!this.isOpen || !this.canTouch) return;
    this.isTouched = true;
    const point = this.node.toLocal(location);
    if (this.isDoubleClickState()) {
      this.drag(point);
      return;
    }
    const view = this.tileAt(point);
    if (view?.isTouchEnable() && view !== this.selected) this.slideTo(view, 'moved');
  }

  private onTouchEnded({ location }: TouchEvent): void {
    this.press.end();
    if (!this.isOpen || !this.canTouch) return;
    const point = this.node.toLocal(location);
    const hasTwoTaps = this.isDoubleClickState();
    if (hasTwoTaps) this.letGo(point);
    else this.leave(this.tileAt(point));
    this.isTouched = false;
    if (!hasTwoTaps && !this.isChecking) this.stopAutoCheckTing();
  }

  /** Also when the finger has left the hand, as it does with a tile thrown far. */
  private onTouchCancelled({ location }: TouchEvent): void {
    this.press.end();
    if (!this.isOpen) return;
    this.isTouched = false;
    if (this.isDoubleClickState()) {
      this.drop(this.node.toLocal(location));
      return;
    }
    this.leave(null);
    this.stopAutoCheckTing();
  }

  // ---- One tap: the tile under the finger is raised, and discarded when it's let go

  private slideTo(view: MahjongTileNode, step: 'began' | 'moved'): void {
    this.selected?.liftDown();
    this.raise(view);
    this.selected = view;
    this.updateFocusView(view, true);
    this.onTouchTile(step, view.getTileId());
  }

  private leave(view: MahjongTileNode | null): void {
    this.selected?.liftDown();
    this.updateFocusView(null, false);
    if (view && this.selected) {
      this.selected = view;
      this.onTouchTile('ended', view.getTileId());
    } else {
      this.onTouchTile('cancel');
    }
  }

  // ---- Two taps, or a throw

  /** While a claim is on offer, and no discard, the hand only shows. */
  private isClaiming(data: TableRecord): boolean {
    const claims = [Action.ACTION_TYPE_CHI, Action.ACTION_TYPE_PENG, Action.ACTION_TYPE_GANG];
    return (
      !data.hasActionPermission(Action.ACTION_TYPE_DISCARD) &&
      claims.some((claim) => data.hasActionPermission(claim))
    );
  }

  private get canDiscard(): boolean {
    return mahjongData()?.hasActionPermission(Action.ACTION_TYPE_DISCARD) === true;
  }

  private grasp(view: MahjongTileNode, start: Point): void {
    const data = mahjongData();
    if (!data || this.isClaiming(data)) return;
    this.selected = view;
    this.held = { start, since: Date.now(), home: view.getPosition(), hasMoved: false };
  }

  private drag(point: Point): void {
    const { held, selected } = this;
    if (!held || !selected) return;
    const [dx, dy] = [point.x - held.start.x, point.y - held.start.y];
    if (!held.hasMoved) selected.node.zIndex = Math.floor(selected.node.zIndex / 1000) * 1000 + HELD_ORDER;
    held.hasMoved = true;
    if (Math.hypot(dx, dy) >= TAP.reach) selected.setPosition(held.home.x + dx, held.home.y + dy);
  }

  private letGo(point: Point): void {
    const { held, selected } = this;
    if (!held || !selected) return;
    const reach = Math.hypot(point.x - held.start.x, point.y - held.start.y);
    const isQuick = Date.now() - held.since < TAP.quickMs;
    if (reach < TAP.reach || (reach < TAP.quickReach && isQuick)) this.tap(selected, held.home);
    else this.drop(point);
    this.held = null;
    this.selected = null;
  }

  /** The end of a drag. */
  private drop(point: Point): void {
    const { held } = this;
    if (!held?.hasMoved) return;
    if (this.canDiscard && point.y - held.start.y >= THROW_HEIGHT) this.discardSelected();
    else this.putBack();
    this.held = null;
    this.selected = null;
  }

  private tap(view: MahjongTileNode, home: Point): void {
    view.setPosition(home);
    this.order(view);
    if (!view.isUpper()) {
      this.choose(view);
    } else if (this.canDiscard && this.couldDiscard) {
      this.discardSelected();
    } else {
      view.liftDown();
      this.onTouchTile('cancel', view.getTileId());
    }
  }

  /** The first tap: raised, with what the hand would wait for without it. */
  private choose(view: MahjongTileNode): void {
    const id = view.getTileId()!;
    for (const other of this.tiles) other.liftDown();
    this.stopCheckTing(id);
    this.couldDiscard = this.canDiscard;
    this.onTouchTile('began', id);
    this.startCheckTing(id);
    this.raise(view);
    const { x, y } = this.node;
    if (this.canDiscard) this.showDoubleClickTips({ x: x + view.node.x, y: y + view.node.y });
  }

  private raise(view: MahjongTileNode): void {
    view.liftUp();
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.GAME_SELECT);
  }

  /** The board asks for the discard; the tile flies from where it is when the table shows it. */
  private discardSelected(): void {
    const id = this.selected?.getTileId();
    if (id === undefined) return;
    if (mahjongData()?.getCheckTingFlag()) {
      msgCenter.notify(MahjongEventDef.GAME_REQUEST_DISCARD, { tileId: id });
    } else {
      this.onTouchTile('began', id);
      this.onTouchTile('ended', id);
    }
    if (!StorageUtil.getLocalData(MahjongStorageKey.ChangeDoubleClickTips))
      msgCenter.notify(MahjongEventDef.END_GAME_DOUBLECLICK_TIP, {});
  }

  /** A tile that was dragged and not thrown glides home. */
  private putBack(): void {
    const { held, selected } = this;
    if (!held || !selected) return;
    this.onTouchTile('cancel', selected.getTileId());
    this.canTouch = false;
    const { x, y } = held.home;
    tween(selected.node)
      .to(0.1, { x, y }, 'sineOut')
      .call(() => {
        this.canTouch = true;
        this.order(selected);
      })
      .start();
  }

  /** Back among its neighbours. */
  private order(view: MahjongTileNode): void {
    const place = this.placeOfView(view);
    if (place) view.node.zIndex = place.zorder;
  }

  private placeOfView(view: MahjongTileNode): TileLayout | null {
    const position = this.checkTileIndex(this.tiles.indexOf(view));
    return this.getStandLayoutInfoByIndex(position, isDrawStage(this.tiles.length));
  }

  // ---- Raised by the table

  downHandTiles(): void {
    if (this.held?.hasMoved) this.selected?.setPosition(this.held.home);
    for (const view of this.tiles) view.liftDown();
    this.updateFocusView(null, false);
    this.held = null;
    this.selected = null;
    this.onTouchTile('cancel');
  }

  /** The tiles of a meld on offer; the hand can't be touched until the offer is gone. */
  upHandTiles(offer?: { tiles?: readonly (Tile | undefined)[] }): void {
    this.isHinting = true;
    this.downHandTiles();
    this.canTouch = false;
    for (const tile of offer?.tiles ?? []) {
      const view = this.tiles.find((one) => !one.isUpper() && tile?.isSameID(one.getTileId()));
      if (!view) continue;
      this.bringHome(view);
      view.liftUp();
    }
  }

  /** At once: a tile that still glides to its place would sink again when it gets there. */
  private bringHome(view: MahjongTileNode): void {
    const place = this.placeOfView(view);
    if (!place) return;
    stopTweens(view.node);
    assign(view.node, { x: place.x, y: place.y, angle: 0 });
  }

  onCleanHint(): void {
    if (!this.isHinting) return;
    this.isHinting = false;
    this.downHandTiles();
    this.canTouch = true;
  }

  // ---- What the hand would wait for

  /** A discard after which the hand is ready shows the tiles that it waits for. */
  startCheckTing(id: number): void {
    const data = mahjongData();
    if (!data?.getMyCallData().getHuTilesByTingId(id) || !this.canDiscard) return;
    if (!data.checkShowTing() && !data.isSelfTing()) return;
    data.setCheckTingFlag(true);
    data.getMyCallData().setMyCallTileId(id);
    if (data.getMyCallData().getMyHuTiles())
      this.ask({ requestId: MahjongClientReqDef.MJE_REQ_CHECK_TING, tingTileId: id, noAction: true });
  }

  stopCheckTing(id: number): void {
    const data = mahjongData();
    if (!data?.getCheckTingFlag() || !this.canDiscard || data.getMyCallData().getHuTilesByTingId(id)) return;
    this.ask({ requestId: MahjongClientReqDef.MJE_REQ_CANCEL, noAction: true });
    data.setCheckTingFlag(false);
  }

  cancelCheckTing(): void {
    const data = mahjongData();
    if (!data?.getCheckTingFlag()) return;
    data.setCheckTingFlag(false);
    for (const view of this.tiles) {
      view.setTouchEnable(true);
      view.unTileMask();
      if (view.getTileColor() === data.getSelfFixMissingColor()) view.setPig(true);
    }
  }

  private ask(request: ClientRequest): void {
    msgCenter.notify(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, request);
  }

  onClientRequestAction({ requestId, tingTileId }: ClientRequest): void {
    const { MJE_REQ_CHECK_TING, MJE_REQ_CANCEL_CHECK_TING, MJE_REQ_CANCEL } = MahjongClientReqDef;
    const isFree = !mahjongData()?.isSelfCalled();
    if (requestId === MJE_REQ_CHECK_TING && isFree) this.doCheckTing(tingTileId);
    if (requestId === MJE_REQ_CANCEL_CHECK_TING || (requestId === MJE_REQ_CANCEL && isFree))
      this.cancelCheckTing();
    if (requestId === MJE_REQ_CANCEL && isFree) this.downHandTiles();
  }

  /** The check belongs to one turn. Left over, it would keep the board from every later discard. */
  onServerRequestAction(): void {
    const data = mahjongData();
    if (data && data.getActiveSeat() === data.selfSeat) this.cancelCheckTing();
  }

  /** The player has decided. */
  onCleanOperation(): void {
    this.cancelCheckTing();
  }

  // ---- Tiles for the exchange

  /** Picks tiles of one suit, as many as are exchanged; a suit that has just so many goes with one tap. */
  onTileClick(view: MahjongTileNode): void {
    const data = mahjongData();
    if (!data) return;
    const suit = view.getTileColor();
    const own = this.tiles.filter(
      (one) => one.getTileColor() === suit && !this.unExchangeIds(one.getTileId()!),
    );
    const wanted = data.getExchangeCount();
    const wasRaised = view.isUpper();
    const change = own.length === wanted ? own : [view];
    const isNewSuit = this.tiles.some((one) => one.isUpper() && one.getTileColor() !== suit);
    if (isNewSuit || own.length === wanted) {
      for (const one of this.tiles) one.liftDown(TILE_OFFSET_EXCHANGE_SELECT);
      data.cleanExchangeTiles();
    }
    const picked = data.getExchangeTileIds();
    if (wasRaised && change.length === 1) {
      view.liftDown(TILE_OFFSET_EXCHANGE_SELECT);
      picked.splice(picked.indexOf(view.getTileId()!), 1);
    } else if (!wasRaised) {
      for (const one of change) {
        one.liftUp(TILE_OFFSET_EXCHANGE_SELECT);
        picked.push(one.getTileId()!);
      }
    }
    msgCenter.notify(MahjongEventDef.MJE_VIEW_ENABLE_EXCHANGE_BTN, { isExchange: picked.length === wanted });
  }

  // ---- For rule sets

  /** Keeps some tiles out of the exchange. */
  unExchangeIds(_id: number): boolean {
    return false;
  }
  /** Where a tile rests that stands at this position. */
  checkTileIndex(position: number): number {
    return position;
  }
  /** Marks the discards that leave the hand ready. */
  doCheckTing(_id?: number): void {}
  startAutoCheckTing(): void {}
  stopAutoCheckTing(): void {}
  showDoubleClickTips(_point: Point): void {}
  /** Of a tile that can't be touched now. */
  onTileViewDoubleTouchUnenableListener(_step: TouchStep, _view: MahjongTileNode, _position: number): void {}
  /** Shows the tile under the finger once more, in large. */
  updateFocusView(_view: MahjongTileNode | null, _isShown: boolean): void {}
  onHighlightTile(_tiles: readonly LitTile[]): void {}
  onLuckyDrawHighlight(_draw?: unknown): void {}
}
