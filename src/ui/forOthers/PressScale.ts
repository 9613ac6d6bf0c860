/*
 * Tweens the nodes that a subclass lists in pressed, down on touch-start and back to 1 on
 * touch-end or touch-cancel.
 */
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { stopTweens, tween } from '../../engine/tween';

/** Makes nodes smaller while its own is pressed. */
export abstract class PressScale extends Component {
  protected abstract readonly pressedScale: number;
  protected abstract get pressed(): readonly Node[];

  override onEnable(): void {
    this.node.on('touch-start', this.shrink, this);
    this.node.on('touch-end', this.grow, this);
    this.node.on('touch-cancel', this.grow, this);
  }

  override onDisable(): void {
    // Without listeners no touch-end can restore the size, so it is reset here. The tweens stop
    // first, or a running one would overwrite the 1.
    this.node.offOwner(this);
    for (const node of this.pressed) {
      stopTweens(node);
      node.scale = 1;
    }
  }

  private shrink(): void {
    this.scaleTo(this.pressedScale);
  }

  private grow(): void {
    this.scaleTo(1);
  }

  private scaleTo(scale: number): void {
    for (const node of this.pressed) tween(node).to(0.1, { scale }).start();
  }
}
