import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { stopTweens, tween } from '../../../engine/tween';

const WHOLE_TURNS = 4;
const SEGMENT = 45;
/** From the angle at which it rests to that at which the first segment stands under the pointer. */
const FIRST = 22;
/** How far a pin of the rim bends the pointer. */
const BEND = 16;

/** A wheel of eight segments under a pointer. */
@component('TurningWheel')
export class TurningWheel extends Component {
  pointer: Node | null = null;
  private isTurning = false;

  /** Swings back, turns, and settles on the segment with that number, from 0. */
  turnTo(segment: number, done: () => void): void {
    const end = FIRST + SEGMENT * segment;
    const from = this.node.angle % 360;
    const way = 360 * WHOLE_TURNS + ((end - from + 360) % 360);
    stopTweens(this.node);
    this.node.angle = from;
    this.isTurning = true;
    tween(this.node)
      .to(0.3, { angle: from - 14 }, 'sineInOut')
      .to(3, { angle: from + way + 7 }, 'cubicOut')
      .to(0.5, { angle: from + way }, 'sineInOut')
      .call(() => {
        this.isTurning = false;
        if (this.pointer) this.pointer.angle = 0;
        done();
      })
      .start();
  }

  /** The pins push the pointer aside as they pass. */
  override update(): void {
    if (!this.isTurning || !this.pointer) return;
    const sincePin = (((this.node.angle % SEGMENT) + SEGMENT) % SEGMENT) / SEGMENT;
    this.pointer.angle = -BEND * Math.max(0, 1 - 3 * sincePin);
  }
}
