import type { Side } from '../../../../core/defs/MahjongDef';
import { timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import { rateOut } from '../../../../engine/easing';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import type { Point } from '../../../../engine/transform';
import { stopTweens, type Tween, tween } from '../../../../engine/tween';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { mahjongData } from '../../state/currentTable';
import { sides } from '../sides';

/** By side. They slide a little further. */
export const scorePlaces: readonly Point[] = [
  { x: -490, y: -5 },
  { x: -240, y: 135 },
  { x: 20, y: -5 },
  { x: -240, y: -150 },
];
const LINE_HEIGHT = 100;
export const SLIDE = 60;
const SLIDE_SECONDS = 0.12;
/** How long the table waits for them. */
export const FLOAT_MS = 1300;

/** At a small table nobody sits there. */
export const isOutOfPlay = (side: Side): boolean => mahjongData()?.getSeatBySide(side) === -1;

/**
 * What each player gains or loses, in figures beside his tiles. Its node has a child "scoreAction" with its number for
 * each side, and in it the labels "plus" and "minus".
 */
export abstract class ScoreFloat {
  scoreViews_: Node[];
  plusScoreViews_: Node[];
  minusScoreViews_: Node[];
  scoresBySide_: readonly number[] = [];
  _callBack: (() => void) | null = null;

  constructor(
    protected readonly node: Node,
    readonly poses: readonly Point[],
    fontSize: number,
  ) {
    this.scoreViews_ = sides.map((side) => node.child(`scoreAction${side}`));
    this.plusScoreViews_ = this.scoreViews_.map((view) => view.child('plus'));
    this.minusScoreViews_ = this.scoreViews_.map((view) => view.child('minus'));
    for (const label of [...this.plusScoreViews_, ...this.minusScoreViews_]) {
      const look = { fontSize, lineHeight: LINE_HEIGHT, overflow: 'none' as const, wrap: false };
      assign(label.requireComponent(Label), look);
    }
    for (const [side, view] of this.scoreViews_.entries()) assign(view, poses[side]!);
  }

  /** A loss has its sign already. */
  protected write(side: Side, score: number): void {
    const [shown, hidden] =
      score < 0
        ? [this.minusScoreViews_, this.plusScoreViews_]
        : [this.plusScoreViews_, this.minusScoreViews_];
    hidden[side]!.active = false;
    shown[side]!.active = true;
    shown[side]!.requireComponent(Label).text = score < 0 ? String(score) : `+${score}`;
  }

  /** `done` comes after a moment, or as soon as other scores take the place of these. */
  protected runFor(ms: number, done: (() => void) | null, over: () => void): void {
    this._callBack = done;
    timer.once(ms, this, () => {
      const { _callBack: call } = this;
      this._callBack = null;
      over();
      call?.();
    });
  }

  playScoreChangeSpine(): void {
    MahjongSoundProxy.Instance.playEffectByName('scorechange_effect.mp3');
    for (const side of sides) this.slide(side)?.start();
  }

  protected slide(side: Side): Tween<Node> | null {
    return tween(this.scoreViews_[side]!).by(SLIDE_SECONDS, { x: SLIDE }, rateOut(10));
  }

  reset(): void {
    for (const side of sides) {
      const view = this.scoreViews_[side]!;
      stopTweens(view);
      assign(view, { ...this.poses[side]!, opacity: 255, scale: 1 });
      for (const label of [this.plusScoreViews_[side]!, this.minusScoreViews_[side]!]) {
        label.active = false;
        label.requireComponent(Label).text = '';
      }
    }
    timer.clearAll(this);
    const { _callBack: call } = this;
    this._callBack = null;
    call?.();
  }

  /** @others */
  onExit(): void {
    this.reset();
  }
}
