/*
 * Stops each touch event that reaches its node, whatever the type, so that nodes further along its
 * way do not get it.
 */
import { Component } from '../component';
import { type ComponentSpec, comp } from '../prefab';
import { component } from '../registry';
import type { TouchEvent } from '../touchEvent';

/** Takes every touch in its rectangle. */
@component('InputBlocker')
export class InputBlocker extends Component {
  override onTouch(event: TouchEvent): void {
    event.stop();
  }
}

export function inputBlocker(): ComponentSpec {
  return comp(InputBlocker);
}
