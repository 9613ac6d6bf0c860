import type { TouchEvent } from '../../../engine/touchEvent';

export enum GestureType {
  Tap = 0,
  LongPress = 1,
  /** Named only: no gesture reads it. */
  Swipe = 2,
  Slide = 3,
}

export interface GestureInfo {
  evt: TouchEvent;
  /** Of a slide: from where to where, in world space. */
  slideEvt?: { startX: number; startY: number; curX: number; curY: number };
}

type Told = (info: GestureInfo) => void;

/** What a gesture makes of the touches that it is shown. */
export interface GestureCallbacks {
  /** The gesture is complete. */
  action: Told;
  touchBegin: Told;
  touchMove: Told;
  touchEnd: Told;
  cancel: Told;
}

export interface IGesture {
  init(callbacks: GestureCallbacks): void;
  onTouchBegan(event: TouchEvent): void;
  onTouchMoved(event: TouchEvent): void;
  onTouchEnded(event: TouchEvent): void;
  onTouchCancelled(event: TouchEvent): void;
  /** Drops what it still waits for. */
  dispose?(): void;
}
