/*
 * Writes what a hand brought each side into the figures at that side: a loss appears at once, a
 * gain or a zero after a short wait. New scores first clear the old ones, which also stops their
 * timers and calls a callback still waiting. Starting must therefore come after the scores are
 * written, or its timer would be cleared with the rest. Nothing hides the figures when the time is
 * up. The second class shows the same figures at places of its own.
 */
import type { Side } from '../../../../core/defs/MahjongDef';
import { timer } from '../../../../core/Timer';
import { assign } from '../../../../engine/assign';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import type { Point } from '../../../../engine/transform';
import { sides } from '../sides';
import { FLOAT_MS, isOutOfPlay, ScoreFloat, scorePlaces } from './ScoreFloat';

/** A gain is kept back for a moment. */
const SUSPENSE_MS = 400;

/** What a hand has brought each player. It stays until its owner takes it away. */
export class ScoreEndAction extends ScoreFloat {
  readonly plusScoreNodes_: Node[];

  constructor(node: Node, poses: readonly Point[] = scorePlaces) {
    super(node, poses, 68);
    this.plusScoreNodes_ = this.scoreViews_.map((view) => view.child('plusEffect'));
    for (const label of this.plusScoreViews_)
      assign(label.requireComponent(Label), { align: 'center', verticalAlign: 'middle' });
  }

  getScoreEndActionDuration(): number {
    return FLOAT_MS;
  }

  /** By side. */
  addScoreLabel(scores: readonly number[]): void {
    this.reset();
    this.scoresBySide_ = scores;
    for (const side of sides) this.show(side, scores[side] ?? 0);
  }

  protected show(side: Side, score: number): void {
    const view = this.scoreViews_[side]!;
    if (isOutOfPlay(side)) view.active = false;
    // Counts the minus sign but no plus: -12345678 has nine characters and gets 0.8, while
    // 12345678 has eight and gets 0.9.
    view.scale = String(score).length > 8 ? 0.8 : 0.9;
    this.write(side, score);
    const effect = this.plusScoreNodes_[side]!;
    effect.active = score >= 0;
    if (score < 0) return;
    effect.destroyAllChildren();
    const label = this.plusScoreViews_[side]!;
    // `write` has just switched the label on, so this has to follow it.
    label.active = false;
    timer.once(SUSPENSE_MS, this, () => {
      label.active = true;
    });
  }

  start(done: (() => void) | null = null): void {
    this.node.active = true;
    this.runFor(this.getScoreEndActionDuration(), done, () => {});
  }

  override reset(): void {
    super.reset();
    for (const node of this.plusScoreNodes_) node.active = false;
  }
}

/**
 * Each place moves 50 to the left and takes its height by index: side 0 goes from (-490, -5) to
 * (-540, 8).
 */
const higher = scorePlaces.map(({ x }, side) => ({ x: x - 50, y: [8, 153, 8, -132][side]! }));

export class ScoreEndActionTmp extends ScoreEndAction {
  constructor(node: Node) {
    super(node, higher);
    for (const label of [...this.plusScoreViews_, ...this.minusScoreViews_]) label.y = -9;
  }

  /**
   * The base method only ever switches a view off, so one hidden at an earlier hand is switched on
   * before the seat is checked again.
   */
  protected override show(side: Side, score: number): void {
    this.scoreViews_[side]!.active = true;
    super.show(side, score);
  }
}
