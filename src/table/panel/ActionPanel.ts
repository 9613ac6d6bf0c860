import { Component } from '../../engine/component';
import { Label } from '../../engine/label';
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

  /** The captions of the disabled ones fade, so that the eye goes to the others. */
  show(group: string, disabled: readonly string[] = []): void {
    for (const each of this.node.children) each.active = each.name === group;
    for (const { name } of this.group(group).children) {
      const isEnabled = !disabled.includes(name);
      this.enable(group, name, isEnabled);
      const caption = this.caption(group, name);
      if (caption) caption.opacity = isEnabled ? 255 : 110;
    }
  }

  enable(group: string, name: string, isEnabled: boolean): void {
    const button = this.group(group).getChildByName(name)!.getComponent(Button);
    if (button) button.interactable = isEnabled;
  }

  write(group: string, name: string, text: string): void {
    this.caption(group, name)!.getComponent(Label)!.text = text;
  }

  hide(): void {
    for (const group of this.node.children) group.active = false;
  }

  /** Where the clock stands while the group shows. */
  clockPlace(group: string): Node {
    return this.group(group).getChildByName('clockPos')!;
  }

  /** Some buttons are pictures only. */
  private caption(group: string, name: string): Node | null {
    return this.group(group).getChildByPath(`${name}/Background/text`);
  }

  private group(name: string): Node {
    return this.node.getChildByName(name)!;
  }
}
