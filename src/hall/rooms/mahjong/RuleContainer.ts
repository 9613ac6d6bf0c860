import { instantiate } from '../../../engine/instantiate';
import type { Prefab } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { Layout } from '../../../engine/widgets/Layout';
import { BaseComponent } from '../../../ui/BaseComponent';
import type { RuleGroup } from './RuleConfig';
import { RuleToggle } from './RuleToggle';

/** The options of one group. Those that are hidden get no node. */
@component('RuleContainer')
export class RuleContainer extends BaseComponent {
  option: Prefab | null = null;

  /** The nodes are named by what they stand for: "jushu/16". */
  setData(group: RuleGroup): void {
    this.node.name = group.typeName!;
    for (const item of group.items.filter(({ visible }) => visible !== false)) {
      const node = instantiate(this.option!);
      node.name = String(item.value);
      this.node.addChild(node);
      node.requireComponent(RuleToggle).setData(item, group);
    }
    this.node.active = this.node.children.length > 0;
    this.node.requireComponent(Layout).arrange();
  }
}
