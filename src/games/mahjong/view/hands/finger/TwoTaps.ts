import { msgCenter } from '../../../../../core/bus/MsgCenter';
import { Action } from '../../../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../../../core/defs/MahjongEventDef';
import { twoTapsExplained } from '../../../../../core/mahjongOptions';
import type { Point } from '../../../../../engine/transform';
import { tween } from '../../../../../engine/tween';
import { host } from '../../../../../host/host';
import { mahjongData } from '../../../state/currentTable';
import type { MahjongTileNode } from '../../tiles/MahjongTileNode';
import type { OwnHandView } from '../OwnHandView';
import { mayDiscard, type TouchWay } from './TouchWay';

/** Units that a finger may move, and how far when it's quick, for a touch to count as a tap. */
const TAP = { reach: 10, quickReach: 60, quickMs: 110 };
/** A tile let go this far above its start is discarded. */
const THROW_HEIGHT = 15;
/** Milliseconds in which a tap and a draw are one moment. */
const MOMENT = 300;
/** Over the other tiles of the row. */
const HELD_ORDER = 410;

/** The tile that a finger holds. */
interface Held {
  view: MahjongTileNode;
  /** Where the touch began, and when. */
  start: Point;
  since: number;
  /** Where the tile belongs, once the finger moves it. */
  home: Point | null;
}

/** One tap raises a tile and the next one discards it; so does throwing it upwards. */
export class TwoTaps implements TouchWay {
  private touched: Held | null = null;
  /** Whether a discard was allowed when the raised tile was tapped. */
  private couldDiscard = false;
  private raisedAt = Number.NEGATIVE_INFINITY;

  constructor(private readonly hand: OwnHandView) {}

  /** The hand may have been drawn anew since, or the tile discarded. */
  private get held(): Held | null {
    return this.touched?.view === this.hand.selected ? this.touched : null;
  }

  begin(view: MahjongTileNode, start: Point): void {
    const { hand } = this;
    if (!view.isTouchEnable()) {
      hand.onTileViewDoubleTouchUnenableListener('began', view, hand.tiles.indexOf(view));
      return;
    }
    if (!mahjongData() || isClaiming()) return;
    hand.selected = view;
    this.touched = { view, start, since: host.uptime(), home: null };
  }

  move(point: Point, former: Point): void {
    const { held } = this;
    if (!held) return;
    const { view } = held;
    if (!held.home) {
      if (!view.isUpper()) this.hand.bringHome(view);
      view.node.zIndex = Math.floor(view.node.zIndex / 1000) * 1000 + HELD_ORDER;
      held.start = former; // it comes along from there, without a jump
      held.home = view.getPosition();
    }
    const { home } = held;
    const [dx, dy] = [point.x - held.start.x, point.y - held.start.y];
    if (Math.hypot(dx, dy) >= TAP.reach) view.setPosition(home.x + dx, home.y + dy);
  }

  end(point: Point): void {
    const { held } = this;
    if (!held) return;
    const reach = Math.hypot(point.x - held.start.x, point.y - held.start.y);
    const isQuick = host.uptime() - held.since < TAP.quickMs;
    if (reach < TAP.reach || (reach < TAP.quickReach && isQuick)) this.tap(held);
    else if (mayDiscard() && point.y - held.start.y >= THROW_HEIGHT) this.discard(held.view);
    else this.putBack(held);
    this.forget();
  }

  cancel(): void {
    if (this.held?.home) this.putBack(this.held);
    this.forget();
  }

  /** The hand is lowered under the finger. */
  drop(): void {
    if (this.held?.home) this.held.view.setPosition(this.held.home);
    this.forget();
  }

  /** A change of the hand lowers it. A tap of the same moment counts all the same, done or under way. */
  keepTap<Result>(change: () => Result): Result {
    const { hand, held } = this;
    const isRecent = host.uptime() - this.raisedAt < MOMENT;
    const raised = isRecent && hand.tiles.find((view) => view.isUpper());
    const result = change();
    if (raised && hand.tiles.includes(raised)) this.choose(raised);
    if (held && !held.home && hand.tiles.includes(held.view)) {
      hand.selected = held.view;
      this.touched = held;
    }
    return result;
  }

  private forget(): void {
    this.touched = null;
    this.hand.selected = null;
  }

  private tap({ view, home }: Held): void {
    if (home) view.setPosition(home);
    this.hand.order(view);
    if (!view.isUpper()) {
      this.choose(view);
    } else if (mayDiscard() && this.couldDiscard) {
      this.discard(view);
    } else {
      view.liftDown();
      this.hand.tell('cancel', view.getTileId());
    }
  }

  /** The first tap: raised, with what the hand would wait for without it. */
  private choose(view: MahjongTileNode): void {
    const { hand } = this;
    const id = view.getTileId();
    if (id === undefined) return;
    for (const other of hand.tiles) other.liftDown();
    hand.ting.stop(id);
    this.couldDiscard = mayDiscard();
    hand.tell('began', id);
    hand.ting.start(id);
    hand.raise(view);
    this.raisedAt = host.uptime();
    const { x, y } = hand.node;
    if (mayDiscard()) hand.showDoubleClickTips({ x: x + view.node.x, y: y + view.node.y });
  }

  /** The board asks for the discard; the tile flies from where it is when the table shows it. */
  private discard(view: MahjongTileNode): void {
    const { hand } = this;
    const id = view.getTileId();
    if (id === undefined) return;
    if (hand.ting.isOn) {
      msgCenter.notify(MahjongEventDef.GAME_REQUEST_DISCARD, { tileId: id });
    } else {
      hand.tell('began', id);
      hand.tell('ended', id);
    }
    if (!twoTapsExplained.value) msgCenter.notify(MahjongEventDef.END_GAME_DOUBLECLICK_TIP, {});
  }

  /** A tile that was dragged and not thrown glides home. */
  private putBack({ view, home }: Held): void {
    const { hand } = this;
    hand.tell('cancel', view.getTileId());
    if (!home) return;
    hand.canTouch = false;
    tween(view.node)
      .to(0.1, { x: home.x, y: home.y }, 'sineOut')
      .call(() => {
        hand.canTouch = true;
        hand.order(view);
      })
      .start();
  }
}

/** While a claim is on offer, and no discard, the hand only shows. */
function isClaiming(): boolean {
  const claims = [Action.ACTION_TYPE_CHI, Action.ACTION_TYPE_PENG, Action.ACTION_TYPE_GANG];
  return !mayDiscard() && claims.some((claim) => mahjongData()?.hasActionPermission(claim));
}
