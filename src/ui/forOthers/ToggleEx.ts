import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Toggle } from '../../engine/widgets/Toggle';

/** Shows either the tick or the background of the toggle on its node. */
@component('ToggleEx', { order: -1 })
export class ToggleEx extends Component {
  hideBackNode = true;
  /** Null: the child "Background". */
  backNode: Node | null = null;

  override onLoad(): void {
    const toggle = this.node.getComponent(Toggle);
    const back = this.backNode ?? this.node.getChildByName('Background');
    if (!toggle || !back || !this.hideBackNode) return;
    const { refreshCheckmark } = toggle;
    toggle.refreshCheckmark = () => {
      refreshCheckmark.call(toggle);
      back.active = !toggle.isChecked;
    };
    toggle.refreshCheckmark();
  }
}
