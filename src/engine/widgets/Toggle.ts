import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import type { TouchEvent } from '../touchEvent';
import { Button } from './Button';
import { callHandlers } from './handler';
import { ToggleGroup } from './ToggleGroup';

/**
 * A box with a tick, its child "checkmark". Setting `isChecked` is silent; a touch and `check()` send `toggle` on
 * the node, with the toggle.
 */
@component('Toggle', { copied: ['isChecked'] })
export class Toggle extends Button {
  private isTicked = false;
  private ownGroup: ToggleGroup | null = null;

  override onLoad(): void {
    super.onLoad();
    this.refreshCheckmark();
  }

  override onDestroy(): void {
    this.group = null;
  }

  get isChecked(): boolean {
    return this.isTicked;
  }

  /** In a group the others lose their tick, silently too. */
  set isChecked(value: boolean) {
    if (value) for (const other of this.others()) other.isChecked = false;
    if (value === this.isTicked) return;
    this.isTicked = value;
    this.refreshCheckmark();
  }

  /** Where none is set, the one on the parent node holds. */
  get group(): ToggleGroup | null {
    return this.ownGroup;
  }

  set group(group: ToggleGroup | null) {
    this.ownGroup?.members.delete(this);
    this.ownGroup = group;
    group?.members.add(this);
  }

  /** Ticks it as a touch would. */
  check(): void {
    this.isChecked = true;
    this.tell();
  }

  refreshCheckmark(): void {
    const mark = this.node?.getChildByName('checkmark');
    if (mark) mark.active = this.isTicked;
  }

  protected override click(event: TouchEvent): void {
    if (this.isTicked && this.findGroup()) return;
    this.isChecked = !this.isTicked;
    this.tell();
    super.click(event);
  }

  private tell(): void {
    if (this.isTicked) callHandlers(this.findGroup()?.checkEvents ?? [], this);
    this.node.emit('toggle', this);
  }

  private findGroup(): ToggleGroup | null {
    return this.ownGroup ?? this.node?.parent?.getComponent(ToggleGroup) ?? null;
  }

  private others(): Toggle[] {
    const group = this.findGroup();
    if (!group) return [];
    const onChildren = group.node.children.map((child) => child.getComponent(Toggle));
    const all = [...onChildren, ...group.members];
    return all.filter(
      (toggle): toggle is Toggle => toggle !== null && toggle !== this && toggle.findGroup() === group,
    );
  }
}

export function toggle(props: Props<Toggle> = {}): ComponentSpec {
  return comp(Toggle, props);
}
