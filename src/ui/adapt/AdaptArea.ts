import { component } from '../../engine/registry';
import { DESIGN_HEIGHT, DESIGN_WIDTH, view } from '../../engine/view';
import { Widget } from '../../engine/widgets/Widget';
import { AdaptComponent } from './AdaptComponent';
import { AdaptDirection, halfOf } from './AdaptDirection';

const margins = {
  [AdaptDirection.LEFT]: 'left',
  [AdaptDirection.BOTTOM]: 'bottom',
  [AdaptDirection.RIGHT]: 'right',
  [AdaptDirection.TOP]: 'top',
} as const;

/** Keeps a node away from the rounded end of a long screen: adds to one margin of its alignment. */
@component('AdaptArea')
export class AdaptArea extends AdaptComponent {
  area = AdaptDirection.LEFT;
  /** The margin as designed. */
  private pos = 0;

  static getSafeArea(): { x: number; y: number } {
    return {
      x: halfOf(Math.min(view.width - DESIGN_WIDTH, 160)),
      y: halfOf(view.height - DESIGN_HEIGHT),
    };
  }

  override onLoad(): void {
    this.pos = this.node.getComponent(Widget)?.[margins[this.area]] ?? 0;
  }

  override adapt(): void {
    const widget = this.node.getComponent(Widget);
    if (!widget) return;
    const { x, y } = AdaptArea.getSafeArea();
    const isSide = this.area === AdaptDirection.LEFT || this.area === AdaptDirection.RIGHT;
    widget[margins[this.area]] = this.pos + (isSide ? x : y);
  }
}
