/*
 * Scales the nodes listed in `nodeArr` when its own node is touched. In a `GridLayerListView` the
 * parts hang in separate layers, so scaling the item would not reach them.
 */
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { stopTweens, tween } from '../../engine/tween';

/** Lets the parts of an item that was taken apart shrink together under a finger. */
@component('GridLayerListItem')
export class GridLayerListItem extends Component {
  nodeArr: readonly Node[] = [];

  override onEnable(): void {
    this.node.on('touch-start', this.press, this);
    this.node.on('touch-end', this.release, this);
    this.node.on('touch-cancel', this.release, this);
  }

  override onDisable(): void {
    this.node.offOwner(this);
    // The listeners are gone by now, so no release would bring back parts still at 0.9.
    this.scaleTo(1, 0);
  }

  private press(): void {
    this.scaleTo(0.9, 0.1);
  }

  private release(): void {
    this.scaleTo(1, 0.1);
  }

  private scaleTo(scale: number, seconds: number): void {
    for (const node of this.nodeArr) {
      // A quick release would otherwise leave two tweens pulling at the same scale.
      stopTweens(node);
      tween(node).to(seconds, { scaleX: scale, scaleY: scale }).start();
    }
  }
}
