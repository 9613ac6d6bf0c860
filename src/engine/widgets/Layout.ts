import { Component } from '../component';
import { settleLater } from '../frame/settle';
import type { Node } from '../node';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import { watched } from '../watched';

/**
 * Places the node's active children in their order: in a row, a column, or rows that break at the node's width. A
 * row leaves their y alone, a column their x.
 */
@component('Layout', {
  copied: [
    'type',
    'spacingX',
    'spacingY',
    'paddingLeft',
    'paddingRight',
    'paddingTop',
    'paddingBottom',
    'fitsContent',
    'countsScale',
  ],
})
export class Layout extends Component {
  @watched type: 'horizontal' | 'vertical' | 'grid' = 'horizontal';
  @watched spacingX = 0;
  @watched spacingY = 0;
  @watched paddingLeft = 0;
  @watched paddingRight = 0;
  @watched paddingTop = 0;
  @watched paddingBottom = 0;
  /** Gives the node the size of its content, a grid only the height. */
  @watched fitsContent = false;
  /** Whether a child takes the room that it fills as it is scaled, or that of its own size. */
  @watched countsScale = false;

  /** Whose sizes it listens to. */
  private children: readonly Node[] = [];

  override onEnable(): void {
    this.node.on('children-changed', this.changed, this);
    this.node.on('size-changed', this.changed, this);
    this.changed();
  }

  override onDisable(): void {
    this.node.off('children-changed', this.changed, this);
    this.node.off('size-changed', this.changed, this);
    this.listenTo([]);
  }

  changed(): void {
    if (this.life.running) settleLater(this);
  }

  /** Kept by the engine. */
  settle(): void {
    this.arrange();
    this.listenTo(this.node.children);
  }

  /** Places the children at once. */
  arrange(): void {
    const shown = this.node.children.filter((child) => child.active);
    if (this.type === 'horizontal') this.placeRow(shown);
    else if (this.type === 'vertical') this.placeColumn(shown);
    else this.placeGrid(shown);
  }

  private placeRow(children: readonly Node[]): void {
    const { node, spacingX, paddingLeft, paddingRight } = this;
    if (this.fitsContent) {
      node.width = paddingLeft + sum(children, (child) => this.widthOf(child), spacingX) + paddingRight;
    }
    let x = paddingLeft - node.anchorX * node.width;
    for (const child of children) {
      const width = this.widthOf(child);
      child.x = x + child.anchorX * width;
      x += width + spacingX;
    }
  }

  private placeColumn(children: readonly Node[]): void {
    const { node, spacingY, paddingTop, paddingBottom } = this;
    if (this.fitsContent) {
      node.height = paddingTop + sum(children, (child) => this.heightOf(child), spacingY) + paddingBottom;
    }
    let y = (1 - node.anchorY) * node.height - paddingTop;
    for (const child of children) {
      const height = this.heightOf(child);
      child.y = y - (1 - child.anchorY) * height;
      y -= height + spacingY;
    }
  }

  private placeGrid(children: readonly Node[]): void {
    const { node, spacingX, spacingY, paddingLeft, paddingRight, paddingTop, paddingBottom } = this;
    const rows = breakRows(children, node.width - paddingLeft - paddingRight, spacingX, (c) =>
      this.widthOf(c),
    );
    const heights = rows.map((row) => Math.max(...row.map((child) => this.heightOf(child))));
    if (this.fitsContent) {
      node.height = paddingTop + sum(heights, (height) => height, spacingY) + paddingBottom;
    }
    let y = (1 - node.anchorY) * node.height - paddingTop;
    for (const [i, row] of rows.entries()) {
      let x = paddingLeft - node.anchorX * node.width;
      for (const child of row) {
        const width = this.widthOf(child);
        child.x = x + child.anchorX * width;
        child.y = y - (1 - child.anchorY) * this.heightOf(child);
        x += width + spacingX;
      }
      y -= heights[i]! + spacingY;
    }
  }

  private widthOf(child: Node): number {
    return this.countsScale ? child.width * Math.abs(child.scaleX) : child.width;
  }

  private heightOf(child: Node): number {
    return this.countsScale ? child.height * Math.abs(child.scaleY) : child.height;
  }

  private listenTo(children: readonly Node[]): void {
    if (children === this.children) return;
    for (const child of this.children) child.off('size-changed', this.changed, this);
    for (const child of children) child.on('size-changed', this.changed, this);
    this.children = children;
  }
}

function sum<T>(items: readonly T[], sizeOf: (item: T) => number, spacing: number): number {
  return items.reduce((total, item) => total + sizeOf(item), Math.max(0, items.length - 1) * spacing);
}

/** Each row takes as many as fit, but at least one. */
function breakRows(
  children: readonly Node[],
  room: number,
  spacing: number,
  widthOf: (child: Node) => number,
): Node[][] {
  const rows: Node[][] = [];
  let taken = 0;
  for (const child of children) {
    const width = widthOf(child);
    // Sums of widths miss by a hair.
    if (rows.length === 0 || taken + spacing + width > room + 0.01) {
      rows.push([child]);
      taken = width;
    } else {
      rows.at(-1)!.push(child);
      taken += spacing + width;
    }
  }
  return rows;
}

/** `layout({ type: 'vertical', spacingY: 10, fitsContent: true })` */
export function layout(props: Props<Layout> = {}): ComponentSpec {
  return comp(Layout, props);
}
