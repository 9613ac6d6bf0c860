import { audioMgr } from '../../../core/AudioManager';
import { assign } from '../../../engine/assign';
import { component } from '../../../engine/registry';
import { Skeleton } from '../../../engine/skeleton';
import type { Point } from '../../../engine/transform';
import { tween } from '../../../engine/tween';
import { EmotionEffect, type Throw } from './EmotionEffect';
import { Side, sidePlaces } from './sides';

/** Shows one child of the effect, called "step" and its number from 1. */
interface EmotionStep {
  /** Of the child's skeleton. Without one the effect flies to the target. */
  animation?: string;
  /** Ends the animation early. */
  seconds?: number;
  sound?: string;
}

/** Units a second. The own seat lies further from the others. */
const speedOf = (isOwn: boolean) => (isOwn ? 3000 : 1500);

/**
 * An emotion that plays step after step:
 *
 *     comp(SteppedEffect, { steps: [{}, { animation: 'animation', sound: 'kiss_e.mp3' }] })
 */
@component('SteppedEffect', { copied: ['steps', 'aimX', 'aimY'] })
export class SteppedEffect extends EmotionEffect {
  steps: readonly EmotionStep[] = [];
  /** Where it lands, from the target's head. */
  aimX = 0;
  aimY = 0;
  private end: Point = { x: 0, y: 0 };
  private flight = 0;
  private isFlipped = false;

  playEmotion(way: Throw): void {
    const { fromSide, toSide, startPos, endPos } = way;
    const isOwn = [fromSide, toSide].includes(Side.SIDE_BOTTOM);
    this.end = { x: endPos.x + this.aimX, y: endPos.y + this.aimY };
    this.flight = Math.hypot(this.end.x - startPos.x, this.end.y - startPos.y) / speedOf(isOwn);
    this.isFlipped = this.checkNeedFlip(way);
    assign(this.node, { x: startPos.x, y: startPos.y });
    this.play(0);
  }

  /** What flies is drawn as it flies to the left. */
  protected checkNeedFlip({ fromSide, toSide }: Throw): boolean {
    return sidePlaces[toSide].x > sidePlaces[fromSide].x;
  }

  private play(at: number): void {
    const step = this.steps[at];
    if (!step) {
      this.finish();
      return;
    }
    const name = `step${at + 1}`;
    for (const child of this.node.children) child.active = child.name === name;
    const node = this.node.child(name);
    if (at === 0 && this.isFlipped) node.scaleX *= -1;
    if (step.sound) audioMgr.playEffect(step.sound);
    const next = () => this.play(at + 1);
    if (!step.animation) {
      tween(this.node).to(this.flight, this.end).call(next).start();
      return;
    }
    const skeleton = node.getComponent(Skeleton);
    if (!skeleton?.animations.includes(step.animation)) {
      next();
      return;
    }
    skeleton.setAnimation(0, step.animation);
    if (step.seconds) tween(this.node).delay(step.seconds).call(next).start();
    else skeleton.onComplete = next;
  }
}
