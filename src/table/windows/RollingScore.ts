/*
 * Tweens a number from 0 and writes each step into the label on its own node.
 */
import { Component } from '../../engine/component';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import { tween } from '../../engine/tween';

const SECONDS = 0.9;

/** Counts its label up to what a hand has brought, or down. */
@component('RollingScore')
export class RollingScore extends Component {
  private shown = 0;

  get value(): number {
    return this.shown;
  }

  set value(value: number) {
    this.shown = value;
    // The tween passes through fractions: 12.6 is shown as `+13`, -3.4 as `-3`, and 0 has no sign.
    const whole = Math.round(value);
    this.node.requireComponent(Label).text = whole > 0 ? `+${whole}` : String(whole);
  }

  roll(to: number): void {
    this.value = 0;
    tween<RollingScore>(this).to(SECONDS, { value: to }, 'cubicOut').start();
  }
}
