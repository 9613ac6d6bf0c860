import { Component } from '../../engine/component';
import { events } from '../../engine/events';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { view } from '../../engine/view';
import { Widget } from '../../engine/widgets/Widget';
import { host } from '../../host/host';
import { menuButton } from '../../host/native/weChat';

/**
 * Moves its node to the left, out from under the button that a mini game's platform has in the upper right corner. Comes
 * behind the node's alignment, if it has one.
 */
@component('BesideMenuButton')
export class BesideMenuButton extends Component {
  private shift = 0;

  override onEnable(): void {
    this.place();
    events.on('resize', this.place, this);
  }

  override onDisable(): void {
    events.offOwner(this);
  }

  private place(): void {
    const { node } = this;
    const widget = node.getComponent(Widget);
    if (widget) widget.align();
    else node.x += this.shift;
    this.shift = this.overlap();
    node.x -= this.shift;
  }

  /** Of the node where it comes to rest: its window may still be springing open. */
  private overlap(): number {
    const button = menuButton(host.miniGame);
    if (!button) return 0;
    let [right, top] = [this.node.width / 2, this.node.height / 2];
    for (let each: Node | null = this.node; each; each = each.parent) {
      right += each.x;
      top += each.y;
    }
    const isBeside = top > view.height * (1 - button.bottom);
    return isBeside ? Math.max(0, right - view.width * button.left) : 0;
  }
}
