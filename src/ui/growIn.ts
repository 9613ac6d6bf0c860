import { assign } from '../engine/assign';
import type { Node } from '../engine/node';
import { stopTweens, tween } from '../engine/tween';

/** Lets a button of a result come in with a bounce. */
export function growIn(button: Node, seconds: number): void {
  stopTweens(button);
  assign(button, { active: true, scale: 0.5, opacity: 0 });
  tween(button).to(seconds, { scaleX: 1, scaleY: 1, opacity: 255 }, 'elasticInOut').start();
}

/** Lets buttons come in one after the other. */
export function comeIn(buttons: readonly Node[]): void {
  for (const [i, button] of buttons.entries()) {
    stopTweens(button);
    assign(button, { scale: 0.8, opacity: 0 });
    tween(button)
      .delay(0.05 * i)
      .to(0.25, { scaleX: 1, scaleY: 1, opacity: 255 }, 'backOut')
      .start();
  }
}
