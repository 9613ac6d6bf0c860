import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { AdaptDirection, halfOf } from '../adapt/AdaptDirection';

/** Puts its node at an edge of another one with the same parent, once that one has been laid out. */
@component('AdaptAreaByTarget')
export class AdaptAreaByTarget extends Component {
  area = AdaptDirection.LEFT;
  /** From the edge towards the middle. */
  offset_value = 0;
  target: Node | null = null;

  override onEnable(): void {
    timer.frameOnce(2, this, this.place);
  }

  private place(): void {
    const { node, target, area, offset_value: offset } = this;
    if (!target) return;
    const { x, y, width, height } = target;
    if (area === AdaptDirection.LEFT) node.x = x - halfOf(width) + offset;
    else if (area === AdaptDirection.RIGHT) node.x = x + halfOf(width) - offset;
    else if (area === AdaptDirection.TOP) node.y = y + halfOf(height) - offset;
    else node.y = y - halfOf(height) + offset;
  }
}
