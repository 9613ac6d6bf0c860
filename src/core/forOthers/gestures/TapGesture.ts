import type { TouchEvent } from '../../../engine/touchEvent';
import type { GestureCallbacks, IGesture } from './gesture';

/** Every touch that ends on the node, however long it took. */
export class TapGesture implements IGesture {
  private callbacks!: GestureCallbacks;

  init(callbacks: GestureCallbacks): void {
    this.callbacks = callbacks;
  }

  onTouchBegan(): void {}
  onTouchMoved(): void {}
  onTouchCancelled(): void {}

  onTouchEnded(evt: TouchEvent): void {
    this.callbacks.action({ evt });
  }
}
