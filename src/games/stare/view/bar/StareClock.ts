import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import type { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { stopTweens, tween } from '../../../../engine/tween';
import { Countdown } from '../../../../table/clock/Countdown';
import { placeOver } from '../../../../table/placeOver';

/** The last seconds, at each of which it shakes. */
const URGENT = 3;

/** Counts the seconds of a turn. When they are over it goes: what follows is the server's to decide. */
@component('StareClock')
export class StareClock extends Component {
  time!: Label;
  private readonly countdown = new Countdown(this, (left) => this.tick(left));

  /** At a place seen from another node. */
  startAt(node: Node, place: Point, seconds: number): void {
    this.stop();
    if (seconds <= 0) return;
    const { x, y } = placeOver(this.node, node, place);
    assign(this.node, { x, y, active: true });
    this.time.text = String(seconds);
    this.countdown.start(seconds);
  }

  stop(): void {
    this.countdown.stop();
    stopTweens(this.node);
    assign(this.node, { active: false, scale: 1 });
  }

  private tick(left: number): void {
    this.time.text = String(left);
    if (left === 0) this.stop();
    else if (left <= URGENT) this.shake();
  }

  private shake(): void {
    const { node } = this;
    stopTweens(node);
    tween(node)
      .to(0.05, { scale: 1.12 })
      .to(0.05, { scale: 0.96 })
      .to(0.05, { scale: 1.08 })
      .to(0.05, { scale: 1 })
      .start();
  }
}
