import { assign } from '../../../../engine/assign';
import { Component } from '../../../../engine/component';
import type { Label } from '../../../../engine/label';
import { component } from '../../../../engine/registry';
import type { Point } from '../../../../engine/transform';
import { Countdown } from '../../../../table/clock/Countdown';
import type { SeatSlot } from '../../../../table/seats/slots';

/** So many seconds before the end the number turns red. */
const URGENT = 5;
const yellow = 0xffff00;
const red = 0xff0000;

/** In front of a seat at the side, seen from the edge. */
const BESIDE_SEAT = 290;

/** Counts the seconds of whoever has to act. At 0 it waits: the server decides what happens. */
@component('GuandanClockView')
export class GuandanClockView extends Component {
  /** From the prefab. */
  digits!: Label;
  private readonly countdown = new Countdown(this, (left) => this.draw(left));

  startClockAtSide(slot: SeatSlot, seconds: number): void {
    assign(this.node, { ...this.placeOf(slot), active: true });
    this.draw(seconds);
    this.countdown.start(seconds);
  }

  closeClock(): void {
    this.countdown.stop();
    this.node.active = false;
  }

  private draw(left: number): void {
    this.digits.text = String(left);
    this.digits.node.color = left <= URGENT ? red : yellow;
  }

  private placeOf(slot: SeatSlot): Point {
    const beside = this.node.parent!.width / 2 - BESIDE_SEAT;
    const places: Record<SeatSlot, Point> = {
      self: { x: -100, y: 36 }, // above the longest columns of the hand
      right: { x: beside, y: 118 },
      top: { x: 0, y: 176 },
      left: { x: -beside, y: 118 },
    };
    return places[slot];
  }
}
