import { hu_move_z_order } from '../../../../cards/layout/TileInfoConfig';
import { Action, type Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import { Node } from '../../../../engine/node';
import { Skeleton } from '../../../../engine/skeleton';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { Spine } from '../../../../ui/skeletons/Spine';
import { mahjongData } from '../../state/currentTable';
import type { Meld } from '../../state/Meld';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { giveBack } from '../tiles/tileRows';
import { HandTiles, isDrawStage } from './HandTiles';
import type { SCHuTileProxy } from './SCHuTileProxy';

export type ActionListener = (action: Action, side: Side) => void;

/** How a rule set begins to draw a win in its own way. */
export interface WinFlow {
  /** Not at the result, where the tile lies already. */
  skipResultStage?: boolean;
  refreshHand?: boolean;
}

/** Where a kong of this side comes together. */
export interface GangPlace {
  middlePos: Point;
}

type WinDecor = Parameters<SCHuTileProxy['applyHuDecorations']>[1];

/** How far above its place a drawn tile appears, and a winning one. */
const DRAW_HEIGHT = 40;
const WIN_HEIGHT = 97;
const WIN_DROP_SECONDS = 0.07;

/** One side of the table. It shows each change of the record as the board tells it. */
export abstract class HandView extends HandTiles {
  canTouch = false;
  /** A touch is under way. */
  protected isTouched = false;

  private onStart: ActionListener = () => {};
  private onEnd: ActionListener = () => {};
  /** What the table waits for. */
  private readonly underWay = new Set<Action>();

  /** Seconds in which a drawn tile comes down, and before a hand shows what it was won with. */
  protected abstract readonly pace: { draw: number; ownWin: number; win: number };

  setHandTouchEnable(can: boolean): void {
    this.canTouch = can;
  }

  /** @others */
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
  onMahjongActionAnimStart(action: Action): void {
    this.underWay.add(action);
    this.onStart(action, this.side);
  }

  onMahjongActionAnimEnd(action: Action): void {
    this.underWay.delete(action);
    this.onEnd(action, this.side);
  }

  reset(): void {
    this.isTouched = false;
    this.removeAllTiles();
  }

  /** Those that were on their way won't arrive. */
  override removeAllTiles(): void {
    super.removeAllTiles();
    if (this.underWay.has(Action.ACTION_TYPE_DRAW)) this.canTouch = true;
    for (const action of this.underWay) this.onMahjongActionAnimEnd(action);
  }

  // ---- What happens to the hand

  /** The hand can be touched while a drawn tile comes down, and while the others close up after a discard. */
  protected get isOpenWhileMoving(): boolean {
    return false;
  }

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
    view.setTouchEnable(false);
    this.canTouch &&= this.isOpenWhileMoving;
    tween(view.node)
      .to(this.pace.draw, { y })
      .call(() => {
        view.setTouchEnable(true);
        this.canTouch = true;
        this.onMahjongActionAnimEnd(Action.ACTION_TYPE_DRAW);
      })
      .start();
    return false;
  }

  abstract doDiscard(id: number | undefined, isCall: boolean): void;
  /** The hand is declared ready, with this discard. */
  abstract doCall(id: number): void;
  abstract doChi(): void;
  abstract doPeng(): void;
  abstract doGang(gang: GangPlace): void;

  /** How many tiles of the hand go into a kong. */
  protected gangTiles(): { meld: Meld; count: number; isAdded: boolean } | null {
    const [meld] = this.hand?.getCurMeld() ?? [];
    if (!meld) return null;
    const isAdded =
      meld.isBuGang() || this.hand?.hasPengHouGangMeld(meld.getTileByIndex(0)?.getID()) !== undefined;
    if (isAdded) return { meld, count: 1, isAdded };
    return { meld, count: meld.isAnGang() ? 4 : 3, isAdded };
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

  /** Others may play on: what this side has won with stays beside its hand. */
  override redrawHand(): void {
    super.redrawHand();
    if (!this.hasWon || mahjongData()?.isResultStage()) return;
    this.removeDrawTileViewIfNeeded();
    const view = this.renderWinTileView(this.win.winTileId, false);
    if (view) this.markWinTile(view, this.isSharedWin());
  }

  /** The winning tile drops beside the hand. */
  doWin(done?: () => void): void {
    const data = mahjongData();
    if (!data) return;
    this.removeDrawTileViewIfNeeded();
    const view = this.renderWinTileView(data.getPaoTileId(), false);
    if (!view) {
      done?.();
      return;
    }
    const { x, y } = view.node;
    assign(view.node, { y: y + WIN_HEIGHT, opacity: 0 });
    tween(view.node)
      .delay(data.getPaoSeat() === -1 ? this.pace.ownWin : this.pace.win)
      .call(() => this.playWinTileDownEffect(x, y, this.row))
      .delay(0.1)
      .to(WIN_DROP_SECONDS, { y, opacity: 255 })
      .call(() => {
        this.markWinTile(view, this.isSharedWin());
        done?.();
      })
      .start();
  }

  /** What was won with the own draw lies beside the hand and no longer in it. */
  removeDrawTileViewIfNeeded(): void {
    const isSelfDrawn = this.getCurrentWinPaoInfo().paoSeat === -1 && this.win.winTileId !== 0;
    if (isSelfDrawn && isDrawStage(this.tiles.length)) giveBack(this.tiles.splice(0, 1));
  }

  /** Gone by itself at its end. */
  playWinTileDownEffect(x: number, y: number, parent: Node): void {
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

  // ---- @others that draw a win in their own way

  /** False when there is nothing to draw. */
  protected prepareWin({ skipResultStage, refreshHand }: WinFlow): boolean {
    if (skipResultStage && mahjongData()?.isResultStage()) return false;
    if (refreshHand) this.refreshHandTiles();
    return true;
  }

  /** The winning tile beside the hand, at once. */
  drawWinTile(): void {
    const data = mahjongData();
    const view = data && this.renderWinTileView(data.getPaoTileId(), data.isResultStage());
    if (!view) return;
    this.markWinTile(view, this.win.winSeats.length > 1);
    this.specialHandleArrow(view);
  }

  /** A tile joins the side's row of winning tiles. */
  applySingleHuDecorAndRegister(
    row: Partial<Pick<SCHuTileProxy, 'applyHuDecorations' | 'registerHuTile'>> | null,
    view: MahjongTileNode | null,
    { withArrowAdjust = true, ...decor }: WinDecor & { withArrowAdjust?: boolean },
  ): void {
    if (!row || !view) return;
    row.applyHuDecorations?.(view, decor);
    if (withArrowAdjust) this.specialHandleArrow(view);
    row.registerHuTile?.(view);
  }
}
