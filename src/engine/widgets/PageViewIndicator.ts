// @others

import { assign } from '../assign';
import { Component } from '../component';
import { Node } from '../node';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import { Sprite } from '../sprite';
import type { SpriteFrame } from '../spriteFrame';
import type { PageView } from './PageView';

/** A row of dots, one a page; those of the other pages are faint. */
@component('PageViewIndicator')
export class PageViewIndicator extends Component {
  /**
   * Set it while the component is off: enabling subscribes to this view's node, and disabling
   * unsubscribes from whichever view is held then.
   */
  view: PageView | null = null;
  /**
   * Read when a dot is made, so dots that already stand keep their old picture; the same goes for
   * `dotSize`.
   */
  frame: SpriteFrame | null = null;
  dotSize = 20;
  /** From one dot to the next. */
  spacing = 30;

  override onEnable(): void {
    this.view?.node.on('page-turned', this.follow, this);
    // Pages may have turned or changed in number while nothing was listening.
    this.follow();
  }

  override onDisable(): void {
    this.view?.node.off('page-turned', this.follow, this);
  }

  /** Shows which page is current. */
  refreshState(): void {
    for (const [i, dot] of this.node.children.entries()) {
      dot.opacity = i === this.view?.currentPage ? 255 : 128;
    }
  }

  makeDot(): Node {
    const dot = assign(new Node('dot'), { width: this.dotSize, height: this.dotSize });
    dot.addComponent(Sprite).frame = this.frame;
    return dot;
  }

  private follow(): void {
    const { node, view, spacing } = this;
    // Each child of the node counts as a dot, so a foreign child would be moved, faded or
    // destroyed; without a view all go.
    const count = view?.pages.length ?? 0;
    // Ends only if destroy() takes the dot out of `children` at once.
    while (node.children.length > count) node.children.at(-1)!.destroy();
    while (node.children.length < count) node.addChild(this.makeDot());
    for (const [i, dot] of node.children.entries()) dot.x = (i - (count - 1) / 2) * spacing;
    this.refreshState();
  }
}

export function pageViewIndicator(props: Props<PageViewIndicator> = {}): ComponentSpec {
  return comp(PageViewIndicator, props);
}
