import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { stopTweens } from '../../engine/tween';

/** Holds the nodes left and right of a gap, after all other components. */
@component('LocalMiddleUtil', { order: 999 })
export class LocalMiddleUtil extends Component {
  node_left: Node | null = null;
  node_right: Node | null = null;

  override onDisable(): void {
    timer.clearAll(this);
    stopTweens(this.node);
  }
}
