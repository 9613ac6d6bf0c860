/*
 * Holds what the result views share: a banner for each side, a score action chosen by the
 * subclass, and the timer that ends the show. `onInit` has to come first, because the other
 * methods use the action and the banners unchecked. A subclass starts its banners and then calls
 * `showScores`, whose timer leads to `hideResultView`.
 */
import type { Side } from '../../../../core/defs/MahjongDef';
import { timer } from '../../../../core/Timer';
import type { Node } from '../../../../engine/node';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { Spine } from '../../../../ui/skeletons/Spine';
import { mahjongData } from '../../state/currentTable';
import type { SeatRecord } from '../../state/SeatRecord';
import type { ScoreEndAction } from '../effects/ScoreEndAction';
import { sides } from '../sides';

const SHOWN_MS = 3000;

/** At a hand's end each player gets a banner, yellow for a gain and blue for a loss, and on it his score. */
export abstract class SideBanners extends BaseComponent {
  protected float!: ScoreEndAction;
  protected banners: readonly Spine[] = [];

  /** `scores` holds the figures, see `ScoreFloat`. */
  onInit(scores: Node): void {
    this.float = this.makeFloat(scores);
    this.banners = sides.map((side) => {
      // The children are named by the side's number, such as '0'. One without a Spine component
      // gets it here.
      const node = this.node.child(`${side}`);
      return node.getComponent(Spine) ?? node.addComponent(Spine);
    });
  }

  protected abstract makeFloat(scores: Node): ScoreEndAction;

  protected get players(): readonly { side: Side; seat: number; player: SeatRecord }[] {
    const data = mahjongData();
    // Sides without a player drop out, and without table data the list is empty.
    return sides.flatMap((side) => {
      const player = data?.getPlayerInfoBySide(side);
      return player ? [{ side, seat: data!.getSeatBySide(side), player }] : [];
    });
  }

  /** By side. They go by themselves. */
  protected showScores(scores: readonly number[]): void {
    this.float.addScoreLabel(scores);
    this.float.start();
    timer.once(SHOWN_MS, this, this.hideResultView);
  }

  hideResultViewBySide(side: Side): void {
    this.banners[side]!.node.active = false;
  }

  hideResultView(): void {
    // When hidden early, the pending call must go, or it would cut the next result short.
    timer.clear(this, this.hideResultView);
    for (const side of sides) this.hideResultViewBySide(side);
    this.float.reset();
    this.node.active = false;
  }

  override onDestroy(): void {
    timer.clearAll(this);
  }
}

/**
 * Zero counts as a gain: 0 gives 'huang', -1 gives 'lan'.
 */
export const toneOf = (score: number) => (score < 0 ? 'lan' : 'huang');
