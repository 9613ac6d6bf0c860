import type { Side } from '../../../../core/defs/MahjongDef';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { stopTweens, tween } from '../../../../engine/tween';

const SECONDS = 1.3;
const RISE = 40;

/** Lets what a player has won or lost float up before him. */
export class ScoreAction {
  /** The node has a child "scoreAction" with its number for each side, with the labels "plus" and "minus". */
  constructor(private readonly node: Node) {}

  private viewOf(side: Side): Node {
    return this.node.getChildByName(`scoreAction${side}`)!;
  }

  /** By side; nothing is said of 0. */
  addScoreLabel(scores: readonly number[]): void {
    scores.forEach((score, side) => {
      const view = this.viewOf(side);
      view.active = score !== 0;
      for (const [name, isShown] of [
        ['plus', score > 0],
        ['minus', score < 0],
      ] as const) {
        const label = view.getChildByName(name)!;
        label.active = isShown;
        label.getComponent(Label)!.text = score > 0 ? `+${score}` : String(score);
      }
    });
  }

  start(done: () => void): void {
    const { node } = this;
    stopTweens(node);
    Object.assign(node, { active: true, opacity: 0, y: -RISE });
    tween(node)
      .to(0.2, { opacity: 255, y: 0 }, 'quadOut')
      .delay(SECONDS - 0.4)
      .to(0.2, { opacity: 0 })
      .call(() => {
        node.active = false;
        done();
      })
      .start();
  }

  reset(): void {
    stopTweens(this.node);
    this.node.active = false;
  }
}
