/*
 * Hands its value to the box's node through events, for filling and for picking. DropDownBox calls
 * setRootNode before updateItem, because without a box the update is silently dropped.
 */
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';

/** One line of a `DropDownBox`, on a node with a button. */
@component('DropDownItem')
export class DropDownItem extends Component {
  private box: Node | null = null;
  private value: unknown;

  override onLoad(): void {
    // Reads box and value at the click, not at load.
    this.node.on('click', () => this.box?.emit('onItemSelect', this.value));
  }

  setRootNode(box: Node): void {
    this.box = box;
  }

  updateItem(value: unknown): void {
    this.value = value;
    this.updateView();
  }

  updateView(): void {
    this.box?.emit('onItemUpdate', this.node, this.value);
  }
}
