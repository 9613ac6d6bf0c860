/*
 * Shows what each side gains or loses during a hand, as labels that slide and then either fade or
 * stay. `addScoreLabel` stores the scores and writes the labels, and has to come before `start`,
 * because `slide` reads the same stored scores. `needHold_` decides whether a zero is written and
 * whether the labels are cleared at the end. `showTotal` puts the labels straight at their final
 * place.
 */
import type { Side } from '../../../../core/defs/MahjongDef';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import type { Tween } from '../../../../engine/tween';
import { Spine } from '../../../../ui/skeletons/Spine';
import { sides } from '../sides';
import { FLOAT_MS, isOutOfPlay, ScoreFloat, SLIDE, scorePlaces } from './ScoreFloat';

/** From here on a gain shines brighter. */
const HIGH = 10_000;

/** The scores that change during a hand. They float past, unless they are to stay: then 0 is said too. */
export class ScoreAction extends ScoreFloat {
  /**
   * Indexed by side. It starts empty, and `playScoreBgSpine` does nothing until it is filled.
   */
  _scoreBgViews_: Spine[] = [];
  /** Fireworks and light, where the table has them. */
  readonly yanhuaView_: Spine | null;
  readonly piaofen56View_: Spine | null;

  constructor(
    node: Node,
    readonly needHold_ = false,
  ) {
    super(node, scorePlaces, 72);
    // Gives null when the table lacks the node or its skeleton, so every use has to allow for
    // that.
    const effect = (name: string) => node.getChildByPath(`effect3/${name}`)?.getComponent(Spine) ?? null;
    this.yanhuaView_ = effect('yanhua');
    this.piaofen56View_ = effect('piaofen56');
    for (const view of this.scoreViews_) view.zIndex = 100;
  }

  getScoreActionDuration(): number {
    return FLOAT_MS;
  }

  /** By side. */
  addScoreLabel(scores: readonly number[]): void {
    this.reset();
    this.scoresBySide_ = scores;
    for (const side of sides) {
      const score = scores[side];
      this.scoreViews_[side]!.active = !isOutOfPlay(side);
      // Scores of [300, 0, -300, 0] give two labels, or four when they are to stay. An undefined
      // score is skipped.
      if (score || (score === 0 && this.needHold_)) this.write(side, score);
    }
  }

  start(done: (() => void) | null = null): void {
    this.appear();
    this.runFor(this.getScoreActionDuration(), done, () => {
      // The node may have been destroyed while the labels were running, so it is checked before
      // the reset.
      if (!this.needHold_ && this.node.isValid) this.reset();
    });
    this.playScoreChangeSpine();
  }

  private appear(): void {
    // The parent is switched on too, since a node under an inactive parent isn't shown.
    for (const node of [this.node, this.node.parent]) if (node) assign(node, { active: true, opacity: 255 });
  }

  /** By side; it stands until the next reset. */
  showTotal(scores: readonly number[]): void {
    this.addScoreLabel(scores);
    this.appear();
    for (const side of sides) {
      // Writes each side again, so that a zero appears even when `needHold_` is false.
      this.write(side, scores[side]!);
      this.scoreViews_[side]!.x = this.poses[side]!.x + SLIDE;
    }
  }

  protected override slide(side: Side): Tween<Node> | null {
    if (this.needHold_) return super.slide(side);
    // A side with no change has nothing to move and gives null; the others wait half a second
    // after the slide and fade out in a tenth.
    return this.scoresBySide_[side] ? super.slide(side)!.delay(0.5).to(0.1, { opacity: 0 }) : null;
  }

  override reset(): void {
    super.reset();
    for (const view of [this.yanhuaView_, this.piaofen56View_]) if (view) view.node.active = false;
  }

  /** @others */
  onDestory(): void {
    this.reset();
    for (const view of [this.yanhuaView_, this.piaofen56View_, ...this._scoreBgViews_]) view?.clearSpine();
  }

  // ---- @others, which say when a gain is worth it

  addGodGiftScoreLabel(): void {}

  playScoreBgSpine(): void {
    for (const [side, view] of this._scoreBgViews_.entries()) {
      const score = this.scoresBySide_[side];
      if (score === undefined) continue;
      view.timeScale = 1.5;
      // A loss is blue and a gain yellow. A zero is yellow too, but plays only when labels stay.
      if (score || this.needHold_)
        view.playAnimation('numAnimation.json', score < 0 ? 'blue' : 'yellow', false);
    }
  }

  _playScoreAnim32Fan(score: number): void {
    // Without the fireworks the light is skipped as well, because the call below is never reached.
    if (!this.yanhuaView_) return;
    this.yanhuaView_.node.active = true;
    this.yanhuaView_.playAnimation('mj_piaofen_gaoji_yanhua.json', 'gaoji_yanhua', false);
    this._playScoreAnim16Fan(score);
  }

  _playScoreAnim16Fan(score: number): void {
    const view = this.piaofen56View_;
    if (!view) return;
    view.node.active = true;
    // 9999 gives '234' and 10000 gives '56'; a negative score gives '234'.
    const size = score >= HIGH ? '56' : '234';
    view.playAnimation(`mj_piaofen_gaoji_guangxian_${size}.json`, 'gaoji_guangxin', false);
  }
}

/** The same for the games that share their looks. @others */
export class MahjongCommonScoreAction extends ScoreAction {}
