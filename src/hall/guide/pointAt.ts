import type { Node } from '../../engine/node';
import type { Point } from '../../engine/transform';
import { stopTweens, tween } from '../../engine/tween';

/** Lets a finger tap its place again and again: from its resting point up to the left and back. */
export function pointAt(finger: Node, rest: Point, reach = 30, seconds = 0.6): void {
  stopTweens(finger);
  tween(finger)
    .to(seconds, { x: rest.x - reach, y: rest.y + reach })
    .to(seconds, { ...rest })
    .forever()
    .start();
}
