import { assign } from '../../engine/assign';
import { Component } from '../../engine/component';
import type { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { stopTweens, tween } from '../../engine/tween';
import { placeOver } from '../placeOver';
import { Countdown } from './Countdown';

/** So many seconds before the end the clock turns red, burns and shakes. */
const URGENT = 5;

/**
 * Counts a player's seconds, next to whoever has to act.
 *
 *   clock.onTimeout = () => turn.timeOut();
 *   clock.startClock(seat.getChildByName('clockPosNode'), 15);
 */
@component('TurnClock')
export class TurnClock extends Component {
  /** What shakes. */
  face!: Node;
  calmFace!: Node;
  urgentFace!: Node;
  digits!: Label;
  flame!: Node;
  onTimeout: () => void = () => {};

  private readonly countdown = new Countdown(this, (left) => this.tick(left));
  /** Never turns red: nothing can be lost by waiting. */
  private isCalm = false;

  /** Begins anew, at the place of another node. */
  startClock(at: Node, seconds: number, isCalm = false): void {
    this.closeClock();
    this.isCalm = isCalm;
    const { node } = this;
    const { x, y } = placeOver(node, at);
    assign(node, { x, y, active: true });
    this.digits.text = String(seconds);
    this.countdown.start(seconds);
  }

  closeClock(): void {
    this.countdown.stop();
    this.setUrgent(false);
    this.node.active = false;
  }

  private tick(left: number): void {
    this.digits.text = String(left);
    this.setUrgent(!this.isCalm && left <= URGENT);
    if (left === 0) this.onTimeout();
  }

  private setUrgent(isUrgent: boolean): void {
    if (isUrgent === this.urgentFace.active) return;
    this.urgentFace.active = this.flame.active = isUrgent;
    this.calmFace.active = !isUrgent;
    if (isUrgent) {
      tween(this.face)
        .to(0.1, { angle: -15 })
        .to(0.2, { angle: 15 })
        .to(0.1, { angle: 0 })
        .delay(1)
        .forever()
        .start();
    } else {
      stopTweens(this.face);
      this.face.angle = 0;
    }
  }
}
