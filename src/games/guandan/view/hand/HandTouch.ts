import type { Component } from '../../../../engine/component';
import type { TouchEvent } from '../../../../engine/touchEvent';
import type { Point } from '../../../../engine/transform';
import type { GuandanCardView } from '../cards/GuandanCardView';

/** A card and where it stands in the hand. */
export interface Spot {
  view: GuandanCardView;
  column: number;
  /** Counted from the lowest card. */
  row: number;
}

/** What a touch does to the hand. */
export interface TouchedHand {
  /** Null beside the cards. */
  spotAt(location: Readonly<Point>): Spot | null;
  canTouch(): boolean;
  canSelect(): boolean;
  /** After a touch that stayed on one place; null beside the cards. */
  onTap(spot: Spot | null): void;
  /** After a swipe has selected cards and let go of others. */
  onSwipe(): void;
  onLongPress(isOn: boolean): void;
}

/** Units that a resting finger may move. */
const REST = 5;
const LONG_PRESS_SECONDS = 0.5;
/** Places between two points of a fast swipe that are looked at too. */
const STEPS = 10;

/** Selects cards under a finger: one by a tap, several by a swipe along a row or a column. */
export class HandTouch {
  /** Of the finger that is followed; others are ignored. */
  private finger: number | null = null;
  private point: Readonly<Point> = { x: 0, y: 0 };
  private last: Spot | null = null;
  /** The cards that it has touched, and whether each was selected before. */
  private readonly touched = new Map<GuandanCardView, boolean>();
  private hasMoved = false;
  private isLongPress = false;

  constructor(
    private readonly owner: Component,
    private readonly hand: TouchedHand,
  ) {
    const { node } = owner;
    node.releaseMargin = Number.POSITIVE_INFINITY;
    node.on('touch-start', this.start, this);
    node.on('touch-move', this.move, this);
    node.on('touch-end', this.end, this);
    node.on('touch-cancel', this.cancel, this);
  }

  private start({ id, location }: TouchEvent): void {
    const { hand } = this;
    if (this.finger !== null || !hand.canTouch()) return;
    this.finger = id;
    this.point = location;
    this.last = null;
    this.touched.clear();
    this.hasMoved = false;
    const spot = hand.spotAt(location);
    if (!spot) this.owner.scheduleOnce(this.longPress, LONG_PRESS_SECONDS);
    else if (hand.canSelect()) this.touch(spot);
  }

  private move({ id, location }: TouchEvent): void {
    if (id !== this.finger || isNear(location, this.point)) return;
    this.hasMoved = true;
    if (this.hand.canSelect()) this.sweepTo(location);
    this.point = location;
  }

  private end(event: TouchEvent): void {
    if (event.id !== this.finger) return;
    const { hand, hasMoved, last } = this;
    if (hasMoved) this.move(event);
    this.forget();
    if (!hand.canSelect()) return;
    if (hasMoved) hand.onSwipe();
    else if (last || !event.hasRested) hand.onTap(last);
  }

  /** The finger has only rested there, or another one has taken over. */
  private cancel({ id }: TouchEvent): void {
    if (id !== this.finger) return;
    this.forget();
    for (const [view, wasSelected] of this.touched) view.setSelected(wasSelected);
  }

  private forget(): void {
    this.finger = null;
    this.endLongPress();
  }

  private readonly longPress = (): void => {
    this.isLongPress = true;
    this.hand.onLongPress(true);
  };

  private endLongPress(): void {
    this.owner.unschedule(this.longPress);
    if (!this.isLongPress) return;
    this.isLongPress = false;
    this.hand.onLongPress(false);
  }

  /** Also touches what lies between, as a finger is seen in few places on its way. */
  private sweepTo(to: Readonly<Point>): void {
    const from = this.point;
    const former = this.last;
    const under = this.hand.spotAt(to);
    const way = directionOf(from, to);
    for (let step = 1; way && step < STEPS; step++) {
      const share = step / STEPS;
      const spot = this.hand.spotAt({
        x: from.x + (to.x - from.x) * share,
        y: from.y + (to.y - from.y) * share,
      });
      const isOnWay = !former || spot?.[way] === former[way];
      if (spot && isOnWay && spot.view !== under?.view && spot.view !== this.last?.view) this.touch(spot);
    }
    if (under) this.endLongPress();
    if (under && under.view !== this.last?.view) this.touch(under);
    this.last = under;
  }

  private touch(spot: Spot): void {
    const { view } = spot;
    const isSelected = view.isSelected();
    if (!this.touched.has(view)) this.touched.set(view, isSelected);
    view.setSelected(!isSelected);
    this.last = spot;
  }
}

const isNear = (a: Readonly<Point>, b: Readonly<Point>) =>
  Math.abs(a.x - b.x) <= REST && Math.abs(a.y - b.y) <= REST;

/** What the cards along a swipe have in common; a slanting one touches only what lies under the finger. */
function directionOf(from: Readonly<Point>, to: Readonly<Point>): 'row' | 'column' | null {
  const angle = (Math.atan2(Math.abs(to.y - from.y), Math.abs(to.x - from.x)) * 180) / Math.PI;
  if (angle < 20) return 'row';
  return angle > 65 ? 'column' : null;
}
