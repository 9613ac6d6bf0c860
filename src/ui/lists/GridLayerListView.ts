import { assign } from '../../engine/assign';
import { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import type { Point } from '../../engine/transform';
import { Widget } from '../../engine/widgets/Widget';
import { GridListView } from './GridListView';

/** Where a part lies from its item. */
const placeOf = (part: Node): Point => part.ext.initPos as Point;

/** The children that an item had; code that shows or hides them finds them here. */
export const partsOf = (item: Node): readonly Node[] => (item.ext.list as Node[] | undefined) ?? [];

/**
 * A list that takes its items apart: all first children lie in one layer, all second ones in the next, and so on.
 * What looks alike is then drawn in one go.
 */
@component('GridLayerListView')
export class GridLayerListView extends GridListView {
  /** Of the items themselves, below all layers. */
  private _root: Node | null = null;
  /** One for each child of an item. */
  private _contents: Node[] = [];

  protected override layOut(content: Node, window: Node, sample: Node): void {
    super.layOut(content, window, sample);
    this._root ??= this.addLayer(content, 'items');
    while (this._contents.length < sample.children.length) {
      this._contents.push(this.addLayer(content, `layer${this._contents.length}`));
    }
    const { width, height, anchorX, anchorY } = content;
    for (const layer of [this._root, ...this._contents]) {
      assign(layer, { width, height, anchorX, anchorY });
    }
  }

  private addLayer(content: Node, name: string): Node {
    const layer = new Node(name);
    content.addChild(layer);
    return layer;
  }

  protected override attachItem(item: Node): void {
    this._root!.addChild(item);
    item.ext.list = item.children;
    for (const [i, part] of item.children.entries()) {
      part.removeComponent(Widget);
      part.ext.initPos = { x: part.x, y: part.y };
      this._contents[i]!.addChild(part);
    }
  }

  protected override placeItem(item: Node, x: number, y: number): void {
    super.placeItem(item, x, y);
    for (const part of partsOf(item)) {
      part.x = x + placeOf(part).x;
      part.y = y + placeOf(part).y;
    }
  }

  protected override showItem(item: Node, isShown: boolean): void {
    super.showItem(item, isShown);
    for (const part of partsOf(item)) part.active = isShown;
  }
}
