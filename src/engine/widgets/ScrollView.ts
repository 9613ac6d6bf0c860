import { Component } from '../component';
import { players } from '../frame/players';
import type { Node } from '../node';
import { type ComponentSpec, comp, type Props, ref } from '../prefab';
import { component } from '../registry';
import { takeTouch } from '../touch';
import type { TouchEvent } from '../touchEvent';
import type { Point } from '../transform';
import { moveFreely } from './scrollMotion';

/** Units along its axis from which on a touch is a drag, and no click on what lies below it. */
export const DRAG_DISTANCE = 7;

/** A touch on content that moves faster than this, in units a second, stops it and clicks nothing. */
const CATCH_SPEED = 200;

/** In which the content follows the mouse's wheel. */
const WHEEL_SECONDS = 0.15;

type Axis = 'x' | 'y';
export type Edge = 'left' | 'right' | 'top' | 'bottom';

interface Drag {
  id: number;
  isTaken: boolean;
  /** Since the last frame. */
  moved: Point;
}

interface TimedScroll {
  from: Point;
  to: Point;
  seconds: number;
  passed: number;
}

/**
 * Moves its content behind a window: the content's parent, which has a mask. On its node it sends `scroll-began`,
 * `scrolling` at every change of the content's place, `touch-up`, `bounce-left` and `bounce-right` when it is let
 * go beyond that end, and `scroll-ended` when it rests.
 */
@component('ScrollView', { copied: ['horizontal', 'vertical'] })
export class ScrollView extends Component {
  content: Node | null = null;
  horizontal = false;
  vertical = true;

  private drag: Drag | null = null;
  private timed: TimedScroll | null = null;
  private velocity: Point = { x: 0, y: 0 };

  /** Let go beyond an end and on its way back. */
  get isBouncing(): boolean {
    return !this.drag && !this.timed && this.axes().some((axis) => this.wayBack(axis) !== 0);
  }

  /** The window's upper left corner on the content: units to the right and downwards. */
  get offset(): Point {
    const x = this.edges('x');
    const y = this.edges('y');
    return { x: x.windowLow - x.low, y: y.high - y.windowHigh };
  }

  get maxOffset(): Point {
    const x = this.edges('x');
    const y = this.edges('y');
    return {
      x: Math.max(0, x.high - x.low - (x.windowHigh - x.windowLow)),
      y: Math.max(0, y.high - y.low - (y.windowHigh - y.windowLow)),
    };
  }

  /** To a share of the way: (0, 1) is the upper left corner, (1, 0) the lower right one. */
  scrollTo(share: Point, seconds = 0): void {
    const { x, y } = this.maxOffset;
    this.scrollToOffset({ x: share.x * x, y: (1 - share.y) * y }, seconds);
  }

  scrollToEdge(edge: Edge, seconds = 0): void {
    const goal = this.offset;
    if (edge === 'left') goal.x = 0;
    else if (edge === 'right') goal.x = this.maxOffset.x;
    else if (edge === 'top') goal.y = 0;
    else goal.y = this.maxOffset.y;
    this.scrollToOffset(goal, seconds);
  }

  /** At once, or in some time; then `scroll-ended` follows in a later frame. */
  scrollToOffset(offset: Point, seconds = 0): void {
    if (!this.content) return;
    this.stop();
    const max = this.maxOffset;
    const to = { x: clamp(offset.x, max.x), y: clamp(offset.y, max.y) };
    if (seconds <= 0) {
      this.place(to);
      return;
    }
    this.timed = { from: this.offset, to, seconds, passed: 0 };
    players.add(this);
  }

  /** Ends every motion where it is. */
  stop(): void {
    this.timed = null;
    this.velocity = { x: 0, y: 0 };
    players.remove(this);
  }

  override onDisable(): void {
    this.drag = null;
  }

  override onTouchCapture(event: TouchEvent): void {
    if (!this.content) return;
    if (event.type === 'touch-start') this.hold(event);
    else if (event.id !== this.drag?.id) return;
    else if (event.type === 'touch-move') this.follow(event, this.drag);
    else this.letGo(this.drag);
  }

  /** A list that lies on its side follows it too. */
  override onWheel(way: number): boolean {
    const axis = this.vertical ? 'y' : 'x';
    if (this.drag || this.maxOffset[axis] === 0) return false;
    const goal = this.timed?.to ?? this.offset;
    this.scrollToOffset({ ...goal, [axis]: goal[axis] + way }, WHEEL_SECONDS);
    return true;
  }

  /** Kept by the engine. */
  advance(dt: number): void {
    if (this.drag?.isTaken) this.measureSpeed(this.drag, dt);
    else if (this.timed) this.moveInTime(this.timed, dt);
    else if (!this.drag) this.moveFreely(dt);
  }

  private hold(event: TouchEvent): void {
    if (this.drag) return;
    this.drag = { id: event.id, isTaken: false, moved: { x: 0, y: 0 } };
    if (this.timed) return;
    const speed = Math.hypot(this.velocity.x, this.velocity.y);
    this.velocity = { x: 0, y: 0 };
    if (speed > CATCH_SPEED) takeTouch(event.id, this.node);
  }

  /** Whether the touch scrolls this view from now on. */
  protected isDrag({ location, startLocation }: TouchEvent): boolean {
    const wayX = this.horizontal ? location.x - startLocation.x : 0;
    const wayY = this.vertical ? location.y - startLocation.y : 0;
    return Math.hypot(wayX, wayY) >= DRAG_DISTANCE;
  }

  private follow(event: TouchEvent, drag: Drag): void {
    if (!drag.isTaken) {
      if (!this.isDrag(event)) return;
      this.stop();
      drag.isTaken = true;
      takeTouch(event.id, this.node);
      players.add(this);
      this.node.emit('scroll-began', this);
    }
    const before = this.toWindow(event.previousLocation);
    const now = this.toWindow(event.location);
    const way = { x: 0, y: 0 };
    for (const axis of this.axes()) {
      const moved = now[axis] - before[axis];
      way[axis] = this.wayBack(axis) === 0 ? moved : moved / 2;
      drag.moved[axis] += way[axis];
    }
    this.move(way);
  }

  private letGo(drag: Drag): void {
    this.drag = null;
    if (!drag.isTaken) return;
    players.add(this);
    this.node.emit('touch-up', this);
    const wayBack = this.horizontal ? this.wayBack('x') : 0;
    if (wayBack !== 0) this.node.emit(wayBack < 0 ? 'bounce-left' : 'bounce-right', this);
  }

  /** The speed of the last frames, as a finger that rests before it lifts throws nothing. */
  private measureSpeed(drag: Drag, dt: number): void {
    if (dt <= 0) return;
    const share = 1 - Math.exp(-dt / 0.03);
    this.velocity.x += (drag.moved.x / dt - this.velocity.x) * share;
    this.velocity.y += (drag.moved.y / dt - this.velocity.y) * share;
    drag.moved = { x: 0, y: 0 };
  }

  private moveInTime(timed: TimedScroll, dt: number): void {
    timed.passed += dt;
    const left = Math.max(0, 1 - timed.passed / timed.seconds);
    const share = 1 - left ** 3;
    this.place({
      x: timed.from.x + (timed.to.x - timed.from.x) * share,
      y: timed.from.y + (timed.to.y - timed.from.y) * share,
    });
    if (left === 0 && this.timed === timed) this.rest();
  }

  private moveFreely(dt: number): void {
    const way = { x: 0, y: 0 };
    for (const axis of this.axes()) {
      const { low, high, windowLow, windowHigh } = this.edges(axis);
      const speed = this.velocity[axis];
      const roomAhead = Math.max(0, speed > 0 ? windowLow - low : high - windowHigh);
      const motion = moveFreely(this.wayBack(axis), roomAhead, speed, dt);
      way[axis] = motion.delta;
      this.velocity[axis] = motion.velocity;
    }
    this.move(way);
    const isResting = this.velocity.x === 0 && this.velocity.y === 0 && !this.isBouncing;
    if (isResting && !this.drag && !this.timed) this.rest();
  }

  private rest(): void {
    this.stop();
    this.node.emit('scroll-ended', this);
  }

  private place(offset: Point): void {
    const now = this.offset;
    this.move({ x: now.x - offset.x, y: offset.y - now.y });
  }

  private move(way: Point): void {
    const { content } = this;
    if (!content || (way.x === 0 && way.y === 0)) return;
    content.x += way.x;
    content.y += way.y;
    this.node.emit('scrolling', this);
  }

  private axes(): Axis[] {
    const axes: Axis[] = [];
    if (this.horizontal) axes.push('x');
    if (this.vertical) axes.push('y');
    return axes;
  }

  private toWindow(location: Point): Point {
    return (this.content?.parent ?? this.node).toLocal(location);
  }

  /** The way from beyond an end back to it; 0 within the ends. Small content rests at the upper left. */
  private wayBack(axis: Axis): number {
    const { low, high, windowLow, windowHigh } = this.edges(axis);
    const isSmall = high - low <= windowHigh - windowLow;
    const toLow = windowLow - low;
    const toHigh = windowHigh - high;
    const way = isSmall ? (axis === 'x' ? toLow : toHigh) : Math.min(0, toLow) + Math.max(0, toHigh);
    return Math.abs(way) < 0.01 ? 0 : way;
  }

  /** Of the content and its window, in the window's space. */
  private edges(axis: Axis): { low: number; high: number; windowLow: number; windowHigh: number } {
    const window = this.content?.parent ?? this.node;
    const { size: windowSize, anchor: windowAnchor } = extent(window, axis);
    const { place, size, anchor } = extent(this.content ?? window, axis);
    const low = place - anchor * size;
    const windowLow = -windowAnchor * windowSize;
    return { low, high: low + size, windowLow, windowHigh: windowLow + windowSize };
  }
}

function extent(node: Node, axis: Axis): { place: number; size: number; anchor: number } {
  return axis === 'x'
    ? { place: node.x, size: node.width * node.scaleX, anchor: node.anchorX }
    : { place: node.y, size: node.height * node.scaleY, anchor: node.anchorY };
}

const clamp = (value: number, max: number) => Math.min(max, Math.max(0, value));

/** `scrollView({ horizontal: true })` on a node with the children "view" (a mask) and, in it, "content". */
export function scrollView(props: Props<ScrollView> = {}): ComponentSpec {
  return comp(ScrollView, { content: ref('view/content'), ...props });
}
