import { disableComponent, enableComponent } from './frame/life';
import { addSchedule, removeSchedule, removeSchedules } from './frame/schedule';
import type { Node } from './node';
import type { TouchEvent } from './touchEvent';

/**
 * A behaviour of a node. Subclasses override the hooks that they need:
 *
 *   @component('Spinner')
 *   class Spinner extends Component {
 *     override update(dt: number): void {
 *       this.node.angle -= 360 * dt;
 *     }
 *   }
 */
export class Component {
  /** The node that carries it; set before any hook runs. */
  node!: Node;
  /** Kept by the engine: where the component stands in its life. */
  readonly life = { loaded: false, started: false, running: false, removed: false, since: 0 };
  private isEnabled = true;

  /** Once, when its node is first active. */
  onLoad?(): void;
  /** Whenever it becomes active. */
  onEnable?(): void;
  /** Once, before the first update. */
  start?(): void;
  update?(dt: number): void;
  lateUpdate?(dt: number): void;
  onDisable?(): void;
  /** At the end of the frame in which it or its node was destroyed. */
  onDestroy?(): void;
  /** A widget's own handling of the touches on its node; it makes the node touchable. */
  onTouch?(event: TouchEvent): void;
  /** The same, but before what lies inside the node hears the touch, as scroll views need it. */
  onTouchCapture?(event: TouchEvent): void;
  /** The mouse's wheel over the node. Answers whether it has done something with it. */
  onWheel?(way: number): boolean;

  get enabled(): boolean {
    return this.isEnabled;
  }

  set enabled(value: boolean) {
    if (value === this.isEnabled) return;
    this.isEnabled = value;
    if (!this.node) return;
    if (value) enableComponent(this);
    else disableComponent(this);
  }

  get isValid(): boolean {
    return !this.life.removed && this.node.isValid;
  }

  /**
   * Calls a function every `interval` seconds while the component is enabled, `times` times or for ever,
   * first after `delay` (or one interval). With 0 it runs from the next frame on, once a frame. The same
   * function again replaces its former schedule.
   */
  schedule(
    run: (dt: number) => void,
    interval: number,
    times = Number.POSITIVE_INFINITY,
    delay = interval,
  ): void {
    addSchedule(this, run, interval, times, delay);
  }

  scheduleOnce(run: (dt: number) => void, delay: number): void {
    addSchedule(this, run, 0, 1, delay);
  }

  unschedule(run: (dt: number) => void): void {
    removeSchedule(this, run);
  }

  unscheduleAll(): void {
    removeSchedules(this);
  }
}
