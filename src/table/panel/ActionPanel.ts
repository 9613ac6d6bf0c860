import { meanBy } from 'es-toolkit';
import { Component } from '../../engine/component';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Button } from '../../engine/widgets/Button';
import { playCaption } from './actionButton';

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

  /** Where each button stands while its whole group shows. */
  private readonly places = new Map<Node, number>();

  override onLoad(): void {
    for (const button of this.node.children.flatMap((group) => group.children)) {
      if (!button.getComponent(Button)) continue;
      this.places.set(button, button.x);
      button.on('click', () => this.actions[button.name]?.(), this);
    }
  }

  /** Hidden buttons leave no gap. */
  show(group: string, disabled: readonly string[] = [], hidden: readonly string[] = []): void {
    for (const each of this.node.children) each.active = each.name === group;
    const buttons = this.group(group).children.filter((node) => this.places.has(node));
    const shown = buttons.filter(({ name }) => !hidden.includes(name));
    const middle = meanBy(shown, (button) => this.places.get(button)!);
    for (const button of buttons) {
      const { name } = button;
      button.active = shown.includes(button);
      button.x = this.places.get(button)! - middle;
      this.enable(group, name, !disabled.includes(name));
    }
  }

  enable(group: string, name: string, isEnabled: boolean): void {
    this.group(group).child(name, Button).interactable = isEnabled;
  }

  /** The button that plays the raised cards. */
  offerPlay(group: string, name: string, raised: number, isLegal = raised > 0): void {
    this.enable(group, name, isLegal);
    this.group(group).child(`${name}/Background/text`, Label).text = playCaption(raised);
  }

  hide(): void {
    for (const group of this.node.children) group.active = false;
  }

  private group(name: string): Node {
    return this.node.child(name);
  }
}
