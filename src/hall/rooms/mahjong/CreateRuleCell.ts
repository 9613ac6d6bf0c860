/*
 * Shows one titled block of rules: a container for each of its groups, and a help button if there
 * are tips. The sizes are settled from the inside out, the containers first, then the content,
 * then the cell. `setData` adds containers and removes none, so it is meant for a fresh cell,
 * which is how `CreateRoomView` uses it.
 */
import { instantiate } from '../../../engine/instantiate';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import type { Prefab } from '../../../engine/prefab';
import { component } from '../../../engine/registry';
import { Layout } from '../../../engine/widgets/Layout';
import { BaseComponent } from '../../../ui/BaseComponent';
import { bindPath, useBind } from '../../../ui/bindPath';
import { UIUtil } from '../../UIUtil';
import { onRoomTap } from '../onRoomTap';
import type { RuleGroup } from './RuleConfig';
import { RuleContainer } from './RuleContainer';

/** Groups of rules under one title. */
export interface RuleCell {
  name: string;
  params: RuleGroup[];
}

const PADDING = 30;

@component('CreateRuleCell')
@useBind
export class CreateRuleCell extends BaseComponent {
  /** For groups of which one option is chosen, and for the others. */
  radio: Prefab | null = null;
  boxes: Prefab | null = null;
  @bindPath(Label, 'tag/labName') private labName!: Label;
  @bindPath() private help!: Node;
  @bindPath() private content!: Node;

  setData({ name, params }: RuleCell): void {
    this.labName.text = name;
    // Only the tips of the first group count; those of groups that go on under the same title
    // aren't shown.
    const tips = params[0]?.tips;
    this.help.active = Boolean(tips);
    if (tips) onRoomTap(this, this.help, () => UIUtil.showNoticeScrollWindowWithData({ title: name, tips }));
    for (const group of params) {
      const container = instantiate(group.type === 'radio' ? this.radio! : this.boxes!);
      this.content.addChild(container);
      container.requireComponent(RuleContainer).setData(group);
    }
    // Has to come before the height is read, as the content gets its size from the containers
    // added above. A content 90 high then makes a cell of 120.
    this.content.requireComponent(Layout).arrange();
    this.node.height = this.content.height + PADDING;
  }
}
