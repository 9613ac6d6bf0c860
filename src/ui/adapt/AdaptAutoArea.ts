import { Component } from '../../engine/component';
import { component } from '../../engine/registry';
import { DESIGN_WIDTH, view } from '../../engine/view';
import { AdaptDirection, halfOf } from './AdaptDirection';

/** Moves a node outwards on wide screens, once. On narrow ones, what stands low on the left moves inwards. */
@component('AdaptAutoArea')
export class AdaptAutoArea extends Component {
  area = AdaptDirection.LEFT;

  override onLoad(): void {
    this.onChangePos();
  }

  onChangePos(): void {
    const { node, area } = this;
    const outwards = halfOf(halfOf(view.width - DESIGN_WIDTH));
    if (area === AdaptDirection.RIGHT) node.x += outwards;
    else if (area === AdaptDirection.LEFT) {
      if (view.width / view.height < 1.8 && node.y < -20) node.x += 100;
      else node.x -= outwards;
    }
  }
}
