import { assign } from '../../engine/assign';
import { ClipPlayer } from '../../engine/clip';
import { Component } from '../../engine/component';
import type { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { placeOver } from '../placeOver';
import type { SeatSlot } from '../seats/slots';
import { Countdown } from './Countdown';

const white = 0xffffff;

/** The own clock may have to make room for a button. */
type Place = SeatSlot | 'besideButton';

/**
 * Counts a player's seconds, next to whoever has to act. Its prefab says where it stands and what changes in the last
 * seconds, in which a clip on the same node runs.
 *
 *   clock.onTimeout = () => turn.timeOut();
 *   clock.startClock('left', 15);
 */
@component('TurnClock')
export class TurnClock extends Component {
  // From the prefab.
  places!: Readonly<Partial<Record<Place, Node>>>;
  digits!: Label;
  /** Colours of the digits, before the last seconds and in them. */
  inks: readonly [number, number] = [white, white];
  calmParts: readonly Node[] = [];
  urgentParts: readonly Node[] = [];
  /** So many are the last seconds. */
  urgent = 5;

  onTimeout: () => void = () => {};

  private readonly countdown = new Countdown(this, (left) => this.tick(left));
  private isUrgent = false;
  /** Never hurries him: nothing can be lost by waiting. */
  private isCalm = false;

  /** Begins anew. */
  startClock(place: Place, seconds: number, isCalm = false): void {
    this.closeClock();
    if (seconds <= 0) return;
    this.isCalm = isCalm;
    const { x, y } = placeOver(this.node, this.places[place]!);
    assign(this.node, { x, y, active: true });
    this.write(seconds);
    this.countdown.start(seconds);
  }

  closeClock(): void {
    this.countdown.stop();
    this.setUrgent(false);
    this.node.active = false;
  }

  private tick(left: number): void {
    this.write(left);
    this.setUrgent(!this.isCalm && left <= this.urgent);
    if (left === 0) this.onTimeout();
  }

  private write(left: number): void {
    this.digits.text = String(left);
    this.digits.node.color = this.inks[left <= this.urgent ? 1 : 0];
  }

  private setUrgent(isUrgent: boolean): void {
    if (isUrgent === this.isUrgent) return;
    this.isUrgent = isUrgent;
    for (const part of this.calmParts) part.active = !isUrgent;
    for (const part of this.urgentParts) part.active = isUrgent;
    const clip = this.node.getComponent(ClipPlayer);
    clip?.play();
    if (!isUrgent) clip?.stop(); // at its beginning, where nothing is bent
  }
}
