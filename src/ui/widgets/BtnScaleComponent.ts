/*
 * Shrinks its node to 0.88 on touch-start and brings it back to 1 on touch-end or touch-cancel,
 * over 0.1 seconds each way.
 */
import { Component } from '../../engine/component';
import { component } from '../../engine/registry';
import { stopTweens, tween } from '../../engine/tween';

/** Makes a node smaller while it is pressed. */
@component('BtnScaleComponent')
export class BtnScaleComponent extends Component {
  override onEnable(): void {
    this.node.on('touch-start', this.shrink, this);
    this.node.on('touch-end', this.grow, this);
    this.node.on('touch-cancel', this.grow, this);
  }

  override onDisable(): void {
    // Once the listeners are off, no touch-end can restore a node disabled while pressed, so its
    // size is reset here.
    stopTweens(this.node);
    this.node.scale = 1;
    this.node.offOwner(this);
  }

  private shrink(): void {
    tween(this.node).to(0.1, { scale: 0.88 }).start();
  }

  private grow(): void {
    tween(this.node).to(0.1, { scale: 1 }).start();
  }
}
