import type { Node } from '../engine/node';
import { stopTweens, tween } from '../engine/tween';
import { Button } from '../engine/widgets/Button';
import { alignAll, Widget } from '../engine/widgets/Widget';

const SECONDS = 0.3;
const MASK_OPACITY = 180;
/** In milliseconds: a touch as late as this after the opening is meant for what has opened. */
const SEEN = 400;

/** Grows a panel open, up to the given scale; then everything on screen is aligned anew. */
export function popOpen(
  panel: Node,
  from: number,
  scale: { scaleX: number; scaleY: number },
  then?: () => void,
) {
  panel.getComponent(Widget)?.align();
  panel.scale = from;
  panel.opacity = 125;
  tween(panel)
    .to(SECONDS, { ...scale, opacity: 255 }, 'backOut')
    .call(() => isOpen(then))
    .start();
}

/** Lets a panel rise to its place from a little below. */
export function slideOpen(panel: Node, restingY: number, then?: () => void) {
  panel.getComponent(Widget)?.align();
  panel.y = restingY - 100;
  panel.opacity = 0;
  tween(panel)
    .to(SECONDS, { y: restingY, opacity: 255 }, 'circOut')
    .call(() => isOpen(then))
    .start();
}

/** Dims what lies behind. A touch on it that was meant for something there doesn't close the view again. */
export function fadeInMask(mask: Node) {
  mask.opacity = 0;
  tween(mask).to(SECONDS, { opacity: MASK_OPACITY }).start();
  mask.getComponent(Button)?.sleep(SEEN);
}

export function stopOpening(...nodes: (Node | null)[]) {
  for (const node of nodes) if (node) stopTweens(node);
}

function isOpen(then?: () => void) {
  alignAll();
  then?.();
}
