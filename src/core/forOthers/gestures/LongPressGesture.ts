/*
 * Starts a timer when a touch begins and reports the action once it runs out, unless the end or
 * cancelling of the touch clears it first. Moves are passed on and leave the timer alone.
 */
import { engine } from '../../../engine/engine';
import type { TouchEvent } from '../../../engine/touchEvent';
import { timer } from '../../Timer';
import type { GestureCallbacks, IGesture } from './gesture';

const PRESS_MS = 1000;

/** One finger that stays down for a second, wherever it moves meanwhile. */
export class LongPressGesture implements IGesture {
  private callbacks!: GestureCallbacks;

  init(callbacks: GestureCallbacks): void {
    this.callbacks = callbacks;
  }

  onTouchBegan(evt: TouchEvent): void {
    // A further finger starts no second timer, but doesn't stop the one already running.
    if (evt.down > 1) return;
    this.callbacks.touchBegin({ evt });
    // Registered under `this`, by which `dispose` finds it again.
    timer.once(PRESS_MS, this, this.succeed, [evt]);
  }

  onTouchMoved(evt: TouchEvent): void {
    this.callbacks.touchMove({ evt });
  }

  onTouchEnded(evt: TouchEvent): void {
    this.dispose();
    this.callbacks.touchEnd({ evt });
  }

  onTouchCancelled(): void {
    this.dispose();
  }

  dispose(): void {
    timer.clearAll(this);
  }

  private succeed(evt: TouchEvent): void {
    engine.console.warn('LongPressGesture::success:');
    this.callbacks.action({ evt });
  }
}
