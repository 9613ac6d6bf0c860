import { Action, type Side } from '../../../../core/defs/MahjongDef';
import { largeDiscards } from '../../../../core/mahjongOptions';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import { mahjongData } from '../../state/currentTable';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import type { HandSetting } from './HandTiles';
import { type GangPlace, HandView, type WinFlow } from './HandView';

/** From the landing of a discard until the table goes on: time to see it. */
const LOOK_SECONDS = 0.2;

/** The hand of an opponent: backs, unless the server has shown it. */
@component('OtherHandView')
export class OtherHandView extends HandView {
  protected readonly pace = { draw: 0.2, ownWin: 0.62, win: 1.22 };

  protected get row(): Node {
    return this.container.node;
  }

  onInit(side: Side, setting: HandSetting): void {
    this.setUp(side, setting);
  }

  tidyTiles(): void {
    this.refreshHandTiles();
  }

  override redrawHand(): void {
    super.redrawHand();
    if (this.hasLatestDiscard && !mahjongData()?.isResultStage())
      this.holdUp(this.hand?.getDiscardTileList().at(-1)?.getID());
  }

  /** Enlarged, unless the player has switched that off. */
  private holdUp(id: number | undefined): void {
    if (largeDiscards.value) this.discards.showBigDisCard(id);
  }

  /** The deal shows the hand a few tiles at a time. */
  hideTiles(from: number, count: number): void {
    for (const view of this.tiles.slice(from, Math.max(0, from + count))) view.node.active = false;
  }

  /** From the drawn tile's end, whatever it was: nobody sees which tile left. */
  doDiscard(_id: number | undefined, isCall: boolean): void {
    const id = this.hand?.getCurDiscardTileId();
    const view = this.tiles[0];
    if (!view || !id) return;
    this.onMahjongActionAnimStart(Action.ACTION_TYPE_DISCARD);
    const start = view.getPosition();
    this.takeTiles(0, 1);
    this.discards.playDiscardProcedure(id, start, isCall, () => {
      this._onPlayDiscardProcedureEnd();
      this.scheduleOnce(() => this.onMahjongActionAnimEnd(Action.ACTION_TYPE_DISCARD), LOOK_SECONDS);
    });
    this.holdUp(id);
  }

  override doCall(id: number): void {
    if (!id) return;
    this.doDiscard(id, true);
    this.refreshHandTiles();
  }

  /** Gives tiles of the row back and says where they stood. */
  private takeTiles(from: number, count: number): Point[] {
    return this.tiles.splice(from, count).map((view) => {
      const place = view.getPosition();
      TileViewGenerator.returnTileView(view);
      return place;
    });
  }

  doChi(): void {
    const [meld] = this.hand?.getCurMeld() ?? [];
    this.melds.performMeldAction(meld);
    this.refreshHandTiles();
  }

  doPeng(): void {
    this.doChi();
  }

  doGang(_gang: GangPlace): void {
    const gang = this.gangTiles();
    if (!gang) return;
    const starts: (Point | undefined)[] = this.takeTiles(-gang.count, gang.count).reverse();
    // The tile that is added to a triplet is the fourth.
    if (gang.isAdded) starts.unshift(undefined, undefined, undefined);
    this.melds.doMoveGangTileViews(gang.meld, starts, gang.isAdded, () =>
      this.onMahjongActionAnimEnd(Action.ACTION_TYPE_GANG),
    );
    this.refreshHandTiles();
  }

  /** The tile rises from the river, to drop beside the winner's hand. */
  dealPaoOperation(isRobbed: boolean, done: (() => void) | null, id: number): void {
    const view = this.givenTile(isRobbed, id);
    const end = () => {
      if (view) this.removeGivenTile(isRobbed, id);
      done?.();
    };
    if (!view) {
      end();
      return;
    }
    const rise = tween(view.node).delay(0.2);
    if (!isRobbed) {
      rise
        .call(() => this.playPaoTileUpEffect(view.node.x, view.node.y))
        .delay(0.1)
        .to(0.07, { y: view.node.y + 97, opacity: 0 });
    }
    rise.call(end).start();
  }

  // ---- @others that draw a win in their own way

  prepareOtherWinFlow({ refreshHand = true, skipResultStage }: WinFlow = {}): boolean {
    return this.prepareWin({ refreshHand, skipResultStage });
  }

  /** The winning tile leaves this side at once; true when it lay there. */
  consumePaoTileWithValidation(isRobbed: boolean, id: number, done?: () => void): boolean {
    const isThere = this.givenTile(isRobbed, id) !== null;
    if (isThere) this.removeGivenTile(isRobbed, id);
    done?.();
    return isThere;
  }
}
