import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { engine } from '../../engine/engine';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import type { TouchEvent } from '../../engine/touchEvent';
import type { Point } from '../../engine/transform';
import { callHandlers, type Handler } from '../../engine/widgets/handler';
import { DRAG_DISTANCE } from '../../engine/widgets/ScrollView';

/** What the carousel does. */
export enum EventType {
  SCROLL_START = 0,
  SCROLL_ING = 1,
  /** At rest. */
  SCROLL_END = 2,
}

/** Milliseconds after a selection in which the arrows do nothing. */
const LOCK = 5000;

/**
 * A carousel: the children of its content stand on a ring, one slot apart, and the one in the middle is selected.
 * Each selection calls `selectEvents` with the carousel, the type `SCROLL_END` and the item's index.
 */
@component('UIScrollSelect')
export class UIScrollSelect extends Component {
  static readonly EventType = EventType;

  content: Node | null = null;
  /** From one item to the next. */
  deltaX = 100;
  /** The scale of an item in the middle, and of those a slot or more away. */
  centerScale = 1;
  minScale = 1;
  /** Units a second. */
  scrollSpeed = 300;
  /** Drags and taps move it. */
  mousescroll = true;
  selectEvents: readonly Handler[] = [];

  currentIndex = 0;
  private items: readonly Node[] = [];
  private step = EventType.SCROLL_END;
  /** The item that comes to the middle, and the way all go: 1 to the right, -1 to the left. */
  private aim = 0;
  private direction = 1;
  private isMoving = false;
  /** The touch that drags the ring. */
  private touchId: number | null = null;
  private canMove = true;

  override onLoad(): void {
    this.items = this.content?.children ?? [];
    this.scrollTo(0, false);
  }

  override onEnable(): void {
    this.canMove = true;
    if (!this.mousescroll) return;
    this.content?.on('touch-start', this.onTouchStart, this);
    this.content?.on('touch-move', this.onTouchMove, this);
    this.content?.on('touch-end', this.onTouchEnd, this);
    this.content?.on('touch-cancel', this.onTouchEnd, this);
  }

  override onDisable(): void {
    this.content?.offOwner(this);
    timer.clearAll(this);
    if (this.touchId === null) return;
    this.touchId = null;
    this.step = EventType.SCROLL_END;
    this.scrollTo(this.currentIndex, false);
  }

  /** During a movement the ring goes on the way it goes, to the new item. */
  scrollTo(index: number, animate = true): void {
    if (!this.items[index]) {
      engine.console.error(`${this.node.name}->移动超出边界面`);
      return;
    }
    this.currentIndex = this.aim = index;
    if (!animate) {
      this.placeAll();
    } else if (this.step === EventType.SCROLL_END) {
      this.step = EventType.SCROLL_START;
      this.isMoving = true;
    }
  }

  scrollToLeft(): void {
    this.stepTo(-1);
  }

  scrollToRight(): void {
    this.stepTo(1);
  }

  private stepTo(way: 1 | -1): void {
    if (!this.canMove) return;
    this.direction = -way;
    this.scrollTo(this.indexFrom(way));
  }

  override update(dt: number): void {
    if (!this.isMoving || this.touchId !== null) return;
    const { items, deltaX } = this;
    // A slot at most, so that a slow frame doesn't miss the middle.
    const way = this.direction * Math.min(dt * this.scrollSpeed, deltaX);
    const before = items[this.aim]!.x;
    this.moveAll(way);
    const after = items[this.aim]!.x;
    // It may land exactly in the middle.
    const hasArrived = before !== 0 && before * after <= 0 && Math.abs(after) < deltaX;
    if (!hasArrived) return;
    this.isMoving = false;
    this.placeAll();
    this.select();
    this.canMove = false;
    timer.clearAll(this);
    timer.once(LOCK, this, this.unlock);
  }

  private unlock(): void {
    this.canMove = true;
  }

  private onTouchStart({ id }: TouchEvent): void {
    if (this.touchId !== null || this.step !== EventType.SCROLL_END) return;
    this.touchId = id;
    this.isMoving = false;
    this.step = EventType.SCROLL_START;
  }

  private onTouchMove({ id, location, previousLocation, startLocation }: TouchEvent): void {
    if (id !== this.touchId) return;
    this.moveAll(location.x - previousLocation.x);
    if (Math.abs(location.x - startLocation.x) >= DRAG_DISTANCE) this.step = EventType.SCROLL_ING;
  }

  private onTouchEnd({ id, location }: TouchEvent): void {
    if (id !== this.touchId) return;
    this.touchId = null;
    if (this.items.length === 0) return;
    const isDrag = this.step === EventType.SCROLL_ING;
    this.aim = this.indexFrom(isDrag ? this.slotsDragged() : this.slotAt(location));
    const { x } = this.items[this.aim]!;
    this.direction = x > 0 ? -1 : 1;
    this.isMoving = x !== 0;
    if (!this.isMoving) this.select();
  }

  /** One at most, from the item that was in the middle. */
  private slotsDragged(): number {
    const { x } = this.items[this.currentIndex]!;
    return Math.abs(x) <= this.deltaX / 4 ? 0 : -Math.sign(x);
  }

  /** Counted from the middle. */
  private slotAt(location: Point): number {
    return Math.ceil(this.node.toLocal(location).x / this.deltaX - 0.5);
  }

  private select(): void {
    this.step = EventType.SCROLL_END;
    this.currentIndex = this.aim;
    callHandlers(this.selectEvents, { target: this, type: EventType.SCROLL_END, index: this.currentIndex });
  }

  private indexFrom(slots: number): number {
    const { length } = this.items;
    return (((this.currentIndex + slots) % length) + length) % length;
  }

  /** Each on its slot, with the aim in the middle. */
  private placeAll(): void {
    for (const [i, item] of this.items.entries()) this.place(item, (i - this.aim) * this.deltaX);
  }

  private moveAll(way: number): void {
    for (const item of this.items) this.place(item, item.x + way);
  }

  /** Who leaves the ring on one side comes back on the other. */
  private place(item: Node, x: number): void {
    const ring = this.items.length * this.deltaX;
    item.x = x > ring / 2 ? x - ring : x < -ring / 2 ? x + ring : x;
    const away = Math.min(Math.abs(item.x) / this.deltaX, 1);
    item.scale = this.centerScale + (this.minScale - this.centerScale) * away;
  }
}
