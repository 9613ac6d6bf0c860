import { Component } from '../../engine/component';
import { engine } from '../../engine/engine';
import { instantiate } from '../../engine/instantiate';
import type { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';
import { component } from '../../engine/registry';
import { canvas } from '../../engine/scene';
import type { TouchEvent } from '../../engine/touchEvent';
import { stopTweens, tween } from '../../engine/tween';
import { DropDownItem } from './DropDownItem';

type ItemUpdate = (item: Node, value: never) => void;
type Selected = (label: Label | null, value: never) => void;

/**
 * Lets the player pick one value of a list that opens below a button:
 *
 *   box.setItemUpdateCallBack((item, city: City) => { item.requireComponent(Label).text = city.name; });
 *   box.setSelectedCallBack((label, city: City) => { label!.text = city.name; });
 *   box.setItemData(cities);
 */
@component('DropDownBox')
export class DropDownBox extends Component {
  /** Shows what is selected. */
  labelBox: Label | null = null;
  /** Shown until something is. */
  labelDefault: Label | null = null;
  /** The button. */
  clickArea: Node | null = null;
  /** The arrow on it. */
  triangle: Node | null = null;
  /** The list, with the content that scrolls and, in it, the node that holds the items in a column. */
  dropDown: Node | null = null;
  contentNode: Node | null = null;
  vLayoutNode: Node | null = null;
  /** With a `DropDownItem`. */
  itemPrefab: Prefab | null = null;

  private isOpen = false;
  private selected: unknown = null;
  private onSelected: Selected | undefined;
  private onItemUpdate: ItemUpdate | undefined;

  override onDisable(): void {
    this.open(false);
  }

  setItemUpdateCallBack(update: ItemUpdate): void {
    this.onItemUpdate = update;
  }

  setSelectedCallBack(selected: Selected): void {
    this.onSelected = selected;
  }

  getSelectedItem(): unknown {
    return this.selected;
  }

  /** Begins anew, with nothing selected. */
  setItemData(values: readonly unknown[]): void {
    this.clickArea?.on('click', this.toggle, this);
    this.node.on('onItemSelect', this.pick, this);
    this.node.on('onItemUpdate', this.fill, this);
    this.open(false);
    this.showSelection(null);
    if (!this.vLayoutNode) {
      engine.console.warn('请设置VLayout');
      return;
    }
    this.vLayoutNode.destroyAllChildren();
    for (const value of values) this.addItem(this.vLayoutNode, value);
  }

  private addItem(to: Node, value: unknown): void {
    if (!this.itemPrefab) {
      engine.console.warn('请设置prefab');
      return;
    }
    const node = instantiate(this.itemPrefab);
    to.addChild(node);
    const item = node.getComponent(DropDownItem);
    item?.setRootNode(this.node);
    item?.updateItem(value);
  }

  private fill(item: Node, value: unknown): void {
    this.onItemUpdate?.(item, value as never);
  }

  private pick(value: unknown): void {
    this.showSelection(value);
    this.open(false);
    this.onSelected?.(this.labelBox, value as never);
  }

  private showSelection(value: unknown): void {
    this.selected = value;
    if (this.labelBox) this.labelBox.node.active = value !== null;
    if (this.labelDefault) this.labelDefault.node.active = value === null;
  }

  private toggle(): void {
    this.open(!this.isOpen);
  }

  private open(isOpen: boolean): void {
    if (isOpen === this.isOpen) return;
    this.isOpen = isOpen;
    if (isOpen) canvas.on('touch-start', this.onTouchAnywhere, this, { capture: true });
    else canvas.off('touch-start', this.onTouchAnywhere, this);
    if (this.dropDown) this.dropDown.active = isOpen;
    if (!this.triangle) return;
    stopTweens(this.triangle);
    tween(this.triangle)
      .to(0.2, { angle: isOpen ? 180 : 0 })
      .start();
  }

  /** A touch beside the list and its button closes it. */
  private onTouchAnywhere({ location }: TouchEvent): void {
    const isOn = (node: Node | null) => {
      const { x, y } = node?.toLocal(location) ?? { x: 0, y: 0 };
      return node?.holds(x, y);
    };
    if (!isOn(this.contentNode) && !isOn(this.clickArea)) this.open(false);
  }
}
