import { timer } from '../../core/Timer';
import type { Component } from '../../engine/component';

/**
 * Counts a turn's seconds. How they look is the owner's, and with him they end.
 *
 *   private readonly countdown = new Countdown(this, (left) => this.draw(left));
 */
export class Countdown {
  private total = 0;
  private startedAt = 0;

  /** `onSecond` hears after each second how many are left; 0 comes once. */
  constructor(
    private readonly owner: Component,
    private readonly onSecond: (left: number) => void,
  ) {}

  /** Begins anew. */
  start(seconds: number): void {
    this.stop();
    this.total = seconds;
    this.startedAt = timer.now;
    if (seconds > 0) this.owner.schedule(this.tick, 1);
  }

  stop(): void {
    this.owner.unschedule(this.tick);
    this.total = 0;
  }

  /** By the scheduler, since no frame counts the seconds that the program spends in the background. */
  private get left(): number {
    return Math.max(0, Math.round(this.total - (timer.now - this.startedAt) / 1000));
  }

  private readonly tick = (): void => {
    const { left } = this;
    if (left === 0) this.stop();
    this.onSecond(left);
  };
}
