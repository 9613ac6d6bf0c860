import { Component } from '../../../engine/component';
import type { Label } from '../../../engine/label';
import { component } from '../../../engine/registry';
import { stopTweens, tween } from '../../../engine/tween';

/** Of the text's width, in each second of a pass. */
const SPEED = 50;

/**
 * A marquee: a text that is wider than the node runs through it from right to left without end. Node and label are
 * anchored at their left ends.
 */
@component('ScrollLabel')
export class ScrollLabel extends Component {
  lab: Label | null = null;

  set string(text: string) {
    if (!this.lab) return;
    this.lab.text = text;
    this.check();
  }

  override onEnable(): void {
    this.check();
  }

  override onDisable(): void {
    if (this.lab) stopTweens(this.lab.node);
  }

  private check(): void {
    if (!this.lab) return;
    const { node } = this.lab;
    const { width } = node;
    stopTweens(node);
    node.x = width > this.node.width ? this.node.width : 0;
    if (node.x === 0) return;
    tween(node)
      .to(width / SPEED, { x: -width })
      .set({ x: width })
      .forever()
      .start();
  }
}
