import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { view } from '../../engine/view';
import { host } from '../../host/host';
import { menuButton } from '../../host/native/weChat';
import { AdaptComponent } from './AdaptComponent';

/** Moves its node to the left, out from under the button that a mini game's platform has in the upper right corner. */
@component('BesideMenuButton')
export class BesideMenuButton extends AdaptComponent {
  private shift = 0;

  override adapt(): void {
    const { node } = this;
    node.x += this.shift;
    const { left, bottom } = menuButton(host.miniGame);
    // Where it comes to rest: its window may still be springing open.
    let [right, top] = [node.width / 2, node.height / 2];
    for (let each: Node | null = node; each; each = each.parent) {
      right += each.x;
      top += each.y;
    }
    const isBeside = top > view.height * (1 - bottom);
    this.shift = isBeside ? Math.max(0, right - view.width * left) : 0;
    node.x -= this.shift;
  }
}
