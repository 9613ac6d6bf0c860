import type { Node } from '../../../engine/node';
import type { TouchEvent } from '../../../engine/touchEvent';
import { type GestureInfo, GestureType, type IGesture } from './gesture';
import { LongPressGesture } from './LongPressGesture';
import { SlideGesture } from './SlideGesture';
import { TapGesture } from './TapGesture';

export interface GestureSubscription {
  type: GestureType;
  actionCb(info: GestureInfo): void;
  touchBeginCb?(info: GestureInfo): void;
  touchMoveCb?(info: GestureInfo): void;
  /** Only where this gesture was the last to fire. */
  touchEndCb?(info: GestureInfo): void;
  cancelCb?(info: GestureInfo): void;
}

const classes: Partial<Record<GestureType, new () => IGesture>> = {
  [GestureType.Tap]: TapGesture,
  [GestureType.LongPress]: LongPressGesture,
  [GestureType.Slide]: SlideGesture,
};

/**
 * Reads gestures from the touches of a node. In one touch only the first that is complete counts:
 *
 *   const gestures = new GestureDelegate(this.node);
 *   gestures.subscribe([{ type: GestureType.LongPress, actionCb: () => this.showCard() }]);
 *   gestures.enable(true);
 */
export class GestureDelegate {
  private subscriptions: readonly GestureSubscription[] = [];
  private readonly gestures: IGesture[] = [];
  private hasFired = false;
  /** Which gesture was the last to fire, in this touch or an earlier one. */
  private fired = -1;

  constructor(private readonly host: Node) {}

  enable(isOn: boolean): void {
    const { host } = this;
    host.offOwner(this);
    if (isOn) {
      host.on('touch-start', this.onTouchStart, this);
      host.on('touch-move', this.onTouchMove, this);
      host.on('touch-end', this.onTouchEnd, this);
      host.on('touch-cancel', this.onTouchCancel, this);
    } else {
      for (const gesture of this.gestures) gesture.dispose?.();
    }
  }

  /** Once more: the former gestures stay, and call what now stands in their places. */
  subscribe(subscriptions: readonly GestureSubscription[]): void {
    this.subscriptions = subscriptions;
    for (const [i, { type }] of subscriptions.entries()) {
      const Gesture = classes[type];
      if (!Gesture) throw new Error('暂未实现的手势');
      const gesture = new Gesture();
      gesture.init({
        action: (info) => this.fire(i, info),
        touchBegin: (info) => this.subscriptions[i]?.touchBeginCb?.(info),
        touchMove: (info) => this.subscriptions[i]?.touchMoveCb?.(info),
        touchEnd: (info) => this.fired === i && this.subscriptions[i]?.touchEndCb?.(info),
        cancel: (info) => this.subscriptions[i]?.cancelCb?.(info),
      });
      this.gestures.push(gesture);
    }
  }

  private fire(index: number, info: GestureInfo): void {
    if (this.hasFired) return;
    this.hasFired = true;
    this.fired = index;
    this.subscriptions[index]?.actionCb(info);
  }

  private onTouchStart(event: TouchEvent): void {
    this.hasFired = false;
    for (const gesture of this.gestures) gesture.onTouchBegan(event);
  }

  private onTouchMove(event: TouchEvent): void {
    for (const gesture of this.gestures) gesture.onTouchMoved(event);
  }

  private onTouchEnd(event: TouchEvent): void {
    for (const gesture of this.gestures) gesture.onTouchEnded(event);
  }

  private onTouchCancel(event: TouchEvent): void {
    for (const gesture of this.gestures) gesture.onTouchCancelled(event);
  }
}
