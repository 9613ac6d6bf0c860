import type { Node } from '../../engine/node';
import type { Point } from '../../engine/transform';
import { stopTweens, tween } from '../../engine/tween';

/** Lets a finger tap its place again and again: from its resting point up to the left and back. */
export function pointAt(finger: Node, rest: Point): void {
  stopTweens(finger);
  tween(finger)
    .to(0.6, { x: rest.x - 30, y: rest.y + 30 })
    .to(0.6, { ...rest })
    .forever()
    .start();
}
