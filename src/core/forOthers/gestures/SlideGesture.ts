/*
 * Passes on the moves, end and cancelling of a touch, each with its start and present location. It
 * keeps no state between events, because each event brings its own start.
 */
import type { TouchEvent } from '../../../engine/touchEvent';
import type { GestureCallbacks, GestureInfo, IGesture } from './gesture';

/** A touch with the way that it has gone. */
export class SlideGesture implements IGesture {
  private callbacks!: GestureCallbacks;

  init(callbacks: GestureCallbacks): void {
    this.callbacks = callbacks;
  }

  onTouchBegan(): void {}

  onTouchMoved(evt: TouchEvent): void {
    this.callbacks.touchMove(wayOf(evt));
  }

  onTouchEnded(evt: TouchEvent): void {
    // No least distance is asked for, so a touch that never moved completes a slide too; beside a
    // tap, whichever was subscribed first wins.
    this.callbacks.action(wayOf(evt));
  }

  onTouchCancelled(evt: TouchEvent): void {
    this.callbacks.cancel(wayOf(evt));
  }
}

function wayOf(evt: TouchEvent): GestureInfo {
  const { startLocation: start, location: now } = evt;
  return { evt, slideEvt: { startX: start.x, startY: start.y, curX: now.x, curY: now.y } };
}
