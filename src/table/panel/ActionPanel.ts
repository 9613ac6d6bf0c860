import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Button } from '../../engine/widgets/Button';

/**
 * The own seat's decisions: groups of buttons, of which at most one shows. A click on a button runs the action of its
 * name.
 *
 *   panel.actions = { btnNoCall: () => call(0), btnCallOne: () => call(1) };
 *   panel.show('groupCallBtns', ['btnCallOne']);
 */
@component('ActionPanel')
export class ActionPanel extends Component {
  actions: Readonly<Record<string, () => void>> = {};

  override onLoad(): void {
    for (const button of this.node.children.flatMap((group) => group.children)) {
      button.on('click', () => this.actions[button.name]?.(), this);
    }
  }

  show(group: string, disabled: readonly string[] = []): void {
    for (const each of this.node.children) each.active = each.name === group;
    for (const { name } of this.group(group).children) this.enable(group, name, !disabled.includes(name));
  }

  enable(group: string, name: string, isEnabled: boolean): void {
    const button = this.group(group).getChildByName(name)!.getComponent(Button);
    if (button) button.interactable = isEnabled;
  }

  hide(): void {
    for (const group of this.node.children) group.active = false;
  }

  /** Where the clock stands while the group shows. */
  clockPlace(group: string): Node {
    return this.group(group).getChildByName('clockPos')!;
  }

  private group(name: string): Node {
    return this.node.getChildByName(name)!;
  }
}
