import type { Tile } from '../../../../cards/Tile';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { twoTapDiscard } from '../../../../core/mahjongOptions';
import { assign } from '../../../../engine/assign';
import { component } from '../../../../engine/registry';
import type { TouchEvent } from '../../../../engine/touchEvent';
import type { Point } from '../../../../engine/transform';
import { stopTweens } from '../../../../engine/tween';
import { userMatch } from '../../../../net/records/UserMatch';
import { MahjongSoundDef } from '../../../../sound/MahjongSoundDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import type { ClientRequest } from '../../flow/events';
import { MahjongClientReqDef } from '../../flow/MahjongClientReqDef';
import { mahjongData } from '../../state/currentTable';
import { TablePress } from '../table/TablePress';
import type { TileLayout } from '../tiles/MahjongTileInfo';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { OneTap } from './finger/OneTap';
import { Picks } from './finger/Picks';
import { TingCheck } from './finger/TingCheck';
import type { TouchWay } from './finger/TouchWay';
import { TwoTaps } from './finger/TwoTaps';
import type { TouchStep } from './HandHooks';
import { isDrawStage } from './HandTiles';
import { OwnHandRow } from './OwnHandRow';

export type TileTouchListener = (step: TouchStep, id?: number) => void;

/** The own hand under the player's finger, and what the table raises in it. */
@component('OwnHandView')
export class OwnHandView extends OwnHandRow {
  readonly ting = new TingCheck(this.tiles);
  private readonly oneTap = new OneTap(this);
  private readonly twoTaps = new TwoTaps(this);
  private readonly picks = new Picks(this);
  /** Beside the tiles. */
  private readonly press = new TablePress();
  /** The board hears of each touched tile: it asks for the discard. */
  tell: TileTouchListener = () => {};
  /** The tiles of a meld on offer are raised. */
  private isHinting = false;
  /** A rule set changes flowers for other tiles: the hand takes no touch. */
  isBuHuaStage = false;
  /** The look at the waits under way came with a tap on a tile, and not from the button for it. */
  isDoubleClickCheckTing = false;

  setOnTileViewTouchListener(listener: TileTouchListener): void {
    this.tell = listener;
  }

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.GAME_DEAL_MELD_OPERATION, this, this.upHandTiles);
    msgCenter.on(MahjongEventDef.GAME_DOWN_HAND_TILES, this, this.downHandTiles);
    msgCenter.on(MahjongEventDef.GAME_CLEAN_HINT, this, this.onCleanHint);
    msgCenter.on(MahjongEventDef.GAME_CLEAN_OPERATION, this, this.onCleanOperation);
    msgCenter.on(MahjongEventDef.GAME_CLEAN_TING, this, this.onCleanOperation);
    msgCenter.on(MahjongEventDef.GAME_HIGHLIGHT_GOOD_TILE, this, this.onHighlightTile);
    msgCenter.on(MahjongEventDef.GAME_HIGHLIGHT_DRAW_TILE, this, this.onLuckyDrawHighlight);
    msgCenter.on(MahjongEventDef.MJE_VIEW_UNSELECT_EXCHANGE, this, () => this.picks.drop());
    msgCenter.on(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, this, this.onClientRequestAction);
    msgCenter.on(MahjongEventDef.MJE_SERVER_REQUEST_ACTION, this, this.onServerRequestAction);
    this.node.releaseMargin = Number.POSITIVE_INFINITY; // a tile may be thrown far above the hand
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
    this.isHinting = false;
    this.isBuHuaStage = false;
    this.updateFocusView(null, false);
  }

  // ---- The finger

  /** As the player has it in his settings. */
  isDoubleClickState(): boolean {
    return twoTapDiscard.value;
  }

  /** With one tap a tile would be gone before the player has seen the new one. */
  protected override get isOpenWhileMoving(): boolean {
    return this.isDoubleClickState();
  }

  override doDraw(id?: number | null): boolean {
    return this.twoTaps.keepTap(() => super.doDraw(id));
  }

  override tidyTiles(isAnimated?: boolean): void {
    this.twoTaps.keepTap(() => super.tidyTiles(isAnimated));
  }

  private get way(): TouchWay {
    if (this.picks.isOn) return this.picks;
    return this.isDoubleClickState() ? this.twoTaps : this.oneTap;
  }

  tileAt({ x, y }: Point): MahjongTileNode | null {
    // A raised tile also answers where it would lie, or a second tap on its foot would miss it.
    const isOn = (view: MahjongTileNode) =>
      view.isTouchInside(x, y) || (view.isUpper() && view.isTouchInside(x, y + view.getUpTileOffset()));
    return this.tiles.findLast(isOn) ?? null;
  }

  private get isOpen(): boolean {
    const data = mahjongData();
    const isPlaying = userMatch.isPlaying;
    return isPlaying && !data?.isResultStage() && !data?.isResultDataStage();
  }

  private onTouchBegan({ location }: TouchEvent): void {
    const point = this.node.toLocal(location);
    const view = this.tileAt(point);
    if (!view) this.press.begin();
    if (!this.isOpen || !this.hand || !this.canTouch || this.isTouched || this.isBuHuaStage) return;
    this.isTouched = true;
    if (view) this.way.begin(view, point);
  }

  private onTouchMoved({ location, previousLocation }: TouchEvent): void {
    if (!this.isOpen || !this.canTouch) return;
    this.isTouched = true;
    this.way.move(this.node.toLocal(location), this.node.toLocal(previousLocation));
  }

  private onTouchEnded({ location }: TouchEvent): void {
    this.press.end();
    this.isTouched = false;
    if (!this.isOpen || !this.canTouch) return;
    this.setFocusViewVisible(false);
    this.way.end(this.node.toLocal(location));
  }

  private onTouchCancelled(): void {
    this.press.end();
    if (!this.isOpen) return;
    this.isTouched = false;
    this.way.cancel();
  }

  raise(view: MahjongTileNode): void {
    this.bringHome(view);
    view.liftUp();
    MahjongSoundProxy.Instance.playEffectByName(MahjongSoundDef.GAME_SELECT);
  }

  /** A tile that was held is back among its neighbours. */
  order(view: MahjongTileNode): void {
    const place = this.placeOfView(view);
    if (place) view.node.zIndex = place.zorder;
  }

  private placeOfView(view: MahjongTileNode): TileLayout | null {
    const position = this.checkTileIndex(this.tiles.indexOf(view));
    return this.getStandLayoutInfoByIndex(position, isDrawStage(this.tiles.length));
  }

  // ---- Raised by the table

  override redrawHand(): void {
    super.redrawHand();
    this.picks.raise();
  }

  downHandTiles(): void {
    this.twoTaps.drop();
    for (const view of this.tiles) view.liftDown();
    this.updateFocusView(null, false);
    this.tell('cancel');
    this.highlightProxy_?.onTileDown();
  }

  /** The tiles of a meld on offer; the hand can't be touched until the offer is gone. */
  upHandTiles({ tiles }: { tiles?: readonly (Tile | undefined)[] } = {}): void {
    this.isHinting = true;
    this.downHandTiles();
    this.canTouch = false;
    for (const tile of tiles ?? []) {
      const view = this.tiles.find((one) => !one.isUpper() && tile?.isSameID(one.getTileId()));
      if (!view) continue;
      this.bringHome(view);
      view.liftUp();
    }
    if (tiles) this.highlightProxy_?.onTileLiftUp(tiles);
  }

  /** At once: a tile that still glides to its place would sink again when it gets there. */
  bringHome(view: MahjongTileNode): void {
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

  /** What was held is seen no more. */
  override renderResultTileViews(): void {
    super.renderResultTileViews();
    this.updateFocusView(null, false);
  }

  // ---- What the player has decided, or looks at

  onClientRequestAction({ requestId, tingTileId, noAction = false }: ClientRequest): void {
    const { MJE_REQ_CHECK_TING, MJE_REQ_CANCEL_CHECK_TING, MJE_REQ_CANCEL, MJE_REQ_EXCHANGE_SELECT } =
      MahjongClientReqDef;
    const isFree = !mahjongData()?.isSelfCalled();
    if (requestId === MJE_REQ_EXCHANGE_SELECT) this.picks.send();
    if (requestId === MJE_REQ_CHECK_TING && isFree) {
      this.doCheckTing(tingTileId);
      this.isDoubleClickCheckTing = noAction;
    }
    if (requestId === MJE_REQ_CANCEL_CHECK_TING || (requestId === MJE_REQ_CANCEL && isFree))
      this.ting.cancel();
    if (requestId === MJE_REQ_CANCEL && isFree) this.downHandTiles();
  }

  /** The check belongs to one turn. Left over, it would keep the board from every later discard. */
  onServerRequestAction(): void {
    const data = mahjongData();
    if (data && data.getActiveSeat() === data.selfSeat) this.ting.cancel();
  }

  /** The player has decided. */
  onCleanOperation(): void {
    this.ting.cancel();
  }

  // ---- @others

  startCheckTing(id: number): void {
    this.ting.start(id);
  }
  stopCheckTing(id: number): void {
    this.ting.stop(id);
  }
  cancelCheckTing(): void {
    this.ting.cancel();
  }
  onTileClick(view: MahjongTileNode): void {
    this.picks.begin(view);
  }
}
