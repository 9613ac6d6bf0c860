import type { Node } from '../../engine/node';
import { stopTweens, tween } from '../../engine/tween';

/** Lets a button of a result come in with a bounce. */
export function growIn(button: Node, seconds: number): void {
  stopTweens(button);
  Object.assign(button, { active: true, scale: 0.5, opacity: 0 });
  tween(button).to(seconds, { scaleX: 1, scaleY: 1, opacity: 255 }, 'elasticInOut').start();
}
