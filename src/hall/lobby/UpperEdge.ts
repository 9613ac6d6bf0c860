import { component } from '../../engine/registry';
import { view } from '../../engine/view';
import { AdaptArea } from '../../ui/adapt/AdaptArea';
import { AdaptComponent } from '../../ui/adapt/AdaptComponent';

/** What the player, his purses and the ways to the activities take of the window's upper edge, in units. */
const WIDTH = 1232;

/** Makes them smaller where the button of a mini game's platform leaves them less. */
@component('UpperEdge')
export class UpperEdge extends AdaptComponent {
  override adapt(): void {
    const room = view.width - AdaptArea.getSafeArea().x - AdaptArea.getCornerWidth();
    this.node.scale = Math.min(1, room / WIDTH);
  }
}
