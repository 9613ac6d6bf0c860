import { component } from '../../engine/registry';
import { DESIGN_WIDTH, view } from '../../engine/view';
import { AdaptComponent } from './AdaptComponent';
import { AdaptDirection, halfOf } from './AdaptDirection';

/** Moves a node outwards on wide screens. On narrow ones, what stands low on the left moves inwards. */
@component('AdaptAutoArea')
export class AdaptAutoArea extends AdaptComponent {
  area = AdaptDirection.LEFT;
  private isLow = false;
  /** By how far it has been moved so far. */
  private shift = 0;

  override onLoad(): void {
    this.isLow = this.node.y < -20;
  }

  override adapt(): void {
    this.onChangePos();
  }

  onChangePos(): void {
    const shift = this.shiftNow();
    this.node.x += shift - this.shift;
    this.shift = shift;
  }

  private shiftNow(): number {
    const outwards = halfOf(halfOf(view.width - DESIGN_WIDTH));
    if (this.area === AdaptDirection.RIGHT) return outwards;
    if (this.area !== AdaptDirection.LEFT) return 0;
    return view.width / view.height < 1.8 && this.isLow ? 100 : -outwards;
  }
}
