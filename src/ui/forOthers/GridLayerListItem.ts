import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { PressScale } from './PressScale';

/** Lets the parts of an item that was taken apart shrink together under a finger. */
@component('GridLayerListItem')
export class GridLayerListItem extends PressScale {
  nodeArr: readonly Node[] = [];

  protected override readonly pressedScale = 0.9;
  protected override get pressed() {
    return this.nodeArr;
  }
}
