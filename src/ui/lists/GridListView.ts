import { clamp } from 'es-toolkit';
import type { Poolable } from '../../assets/pools/Pool';
import { assign } from '../../engine/assign';
import { Component } from '../../engine/component';
import { engine } from '../../engine/engine';
import { events } from '../../engine/events';
import { instantiate } from '../../engine/instantiate';
import type { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';
import { component } from '../../engine/registry';
import { Mask } from '../../engine/widgets/Mask';
import { ScrollView } from '../../engine/widgets/ScrollView';
import { Widget } from '../../engine/widgets/Widget';

type UpdateItem = (list: GridListView, index: number, item: Node) => void;

/** How the items lie. Lengths are measured along the way the list scrolls, breadths across it. */
interface Grid {
  /** Items side by side in a row. */
  cellNum: number;
  /** From one row to the next. */
  pitch: number;
  /** From one item of a row to the next. */
  cellPitch: number;
}

/**
 * A list of any length that has only as many items as fill its window, and one row more. It lies on the node of a
 * scroll view. Its owner sets the prefab of the items, says how to fill one, and then how many there are:
 *
 *   list.setCallback((_, index, item) => item.requireComponent(ProductItem).show(products[index]!));
 *   list.setTotalCount(products.length);
 */
@component('GridListView')
export class GridListView extends Component {
  prefab: Prefab | null = null;
  spaceX = 5;
  spaceY = 5;

  protected scroll: ScrollView | null = null;
  private count = 0;
  private grid: Grid = { cellNum: 1, pitch: 0, cellPitch: 0 };
  /** For which the items are laid out. */
  private windowSize = { width: 0, height: 0 };
  /** Row after row; row r lies at r modulo the number of rows, so a row that moves keeps its place here. */
  private live: Node[] = [];
  private spare: Node[] = [];
  /** The first row that has items. */
  private firstRow = 0;

  private fillItem: UpdateItem | undefined;
  private redrawItem: ((item: Node) => void) | undefined;
  private onInited: ((list: GridListView) => void) | undefined;
  private onScrolled: ((content: Node) => void) | undefined;

  override onLoad(): void {
    this.scroll = this.node.getComponent(ScrollView);
    if (this.prefab) this.scroll?.content?.destroyAllChildren();
    this.node.on('scrolling', this.onScrolling, this);
  }

  override onEnable(): void {
    this.updateWidget();
    this.fitWindow();
    events.on('resize', this.fitWindow, this);
  }

  override onDisable(): void {
    events.offOwner(this);
  }

  override onDestroy(): void {
    this.fillItem = this.redrawItem = this.onInited = this.onScrolled = undefined;
  }

  get totalCount(): number {
    return this.count;
  }

  /** Those that are shown or could be. */
  get items(): readonly Node[] {
    return this.live;
  }

  getItem(index: number): Node | undefined {
    return this.live[index];
  }

  /** @others */
  forEachItem(visit: (item: Node) => void): void {
    for (const item of this.live) visit(item);
  }

  /** `update` fills an item with what the index stands for, `each` draws one anew, `inited` hears of a new layout. */
  setCallback(update?: UpdateItem, each?: (item: Node) => void, inited?: (list: GridListView) => void): void {
    this.fillItem = update;
    this.redrawItem = each;
    this.onInited = inited;
  }

  /** @others */
  setScrollCallback(scrolled?: (content: Node) => void): void {
    this.onScrolled = scrolled;
  }

  /** Builds the list anew, from its start. */
  setTotalCount(count: number): void {
    this.count = count;
    this.build();
  }

  /** The screen may have changed its shape, also while the list was hidden. */
  private fitWindow(): void {
    const { scroll, windowSize } = this;
    const window = this.live.length > 0 ? this.findWindow() : null;
    if (!scroll || !window) return;
    if (window.width === windowSize.width && window.height === windowSize.height) return;
    const { offset } = scroll;
    this.build();
    scroll.scrollToOffset(offset);
  }

  private build(): void {
    const { scroll } = this;
    if (!scroll?.content) return;
    scroll.stop();
    for (const item of this.live) {
      this.showItem(item, false);
      tellParts(item, true);
    }
    // In front, so that each item shows again what it showed before.
    this.spare.unshift(...this.live.splice(0));
    this.firstRow = 0;
    const window = this.findWindow();
    if (this.spare.length === 0 && this.prefab) this.spare.push(instantiate(this.prefab));
    const sample = this.spare[0];
    if (!window || !sample) return;
    this.windowSize = { width: window.width, height: window.height };
    this.layOut(scroll.content, window, sample);
    scroll.scrollTo({ x: 0, y: 1 });
    this.addItems(scroll.content, this.isVertical ? window.height : window.width);
    this.onInited?.(this);
  }

  /** More or fewer of the same. The list stays where it is and gets no further rows. @others */
  setTotalCountByAdd(count: number): void {
    this.count = count;
    const content = this.scroll?.content;
    if (!content) return;
    this.setLength(content);
    this.moveRows();
  }

  /** Fills the items that are there anew. Nothing moves, and a touch on one of them goes on. */
  refill(): void {
    const rows = this.live.length / this.grid.cellNum;
    for (let row = this.firstRow; row < this.firstRow + rows; row++) this.fillRow(row, rows);
  }

  /** Draws the items anew. */
  updateItems(): void {
    for (const item of this.live) this.redrawItem?.(item);
  }

  scrollToOffset(row: number, seconds = 1): void {
    const way = row * this.grid.pitch;
    this.scroll?.scrollToOffset(this.isVertical ? { x: 0, y: way } : { x: way, y: 0 }, seconds);
  }

  /** @others */
  scrollToTop(seconds = 1): void {
    this.scroll?.scrollToEdge('top', seconds);
  }

  /** @others */
  scrollToBottom(seconds = 1): void {
    this.scroll?.scrollToEdge('bottom', seconds);
  }

  /** @others */
  setToCenterX(): void {
    const content = this.scroll?.content;
    if (content) content.x = -content.width / 2;
  }

  /** @others */
  setToCenterY(): void {
    const content = this.scroll?.content;
    if (content) content.y = content.height / 2;
  }

  get content(): Node | null {
    return this.scroll?.content ?? null;
  }

  updateWidget(): void {
    this.scroll?.content?.getComponent(Widget)?.align();
  }

  private get rowCount(): number {
    return Math.ceil(this.count / this.grid.cellNum);
  }

  protected get isVertical(): boolean {
    return this.scroll?.vertical ?? true;
  }

  // How an item stands in the content. A list that takes its items apart does these otherwise.

  protected attachItem(item: Node, content: Node): void {
    content.addChild(item);
  }

  protected placeItem(item: Node, x: number, y: number): void {
    item.x = x;
    item.y = y;
  }

  protected showItem(item: Node, isShown: boolean): void {
    item.active = isShown;
  }

  /** The child that cuts the content to its rectangle, at its present size. */
  private findWindow(): Node | undefined {
    const { children } = this.node;
    const masked = children.find((child) => child.getComponent(Mask));
    if (!masked) engine.console.warn('没有Mask组件');
    const window = masked ?? children[0];
    window?.getComponent(Widget)?.align();
    return window;
  }

  protected layOut(content: Node, window: Node, { width, height }: Node): void {
    const { spaceX, spaceY, isVertical } = this;
    const [length, breadth] = isVertical
      ? [height + spaceY, width + spaceX]
      : [width + spaceX, height + spaceY];
    const room = isVertical ? window.width + spaceX : window.height + spaceY;
    const cellNum = Math.max(1, Math.floor(room / breadth));
    this.grid = { cellNum, pitch: length, cellPitch: breadth };
    if (isVertical) assign(content, { width: window.width, anchorX: 0.5, anchorY: 1 });
    else assign(content, { height: window.height, anchorX: 0, anchorY: 0.5 });
    this.setLength(content);
  }

  private setLength(content: Node): void {
    content[this.isVertical ? 'height' : 'width'] = this.rowCount * this.grid.pitch;
  }

  /** As many rows as the window can show parts of. */
  private addItems(content: Node, windowLength: number): void {
    const { cellNum, pitch } = this.grid;
    const rows = Math.min(this.rowCount, Math.ceil(windowLength / pitch) + 1);
    for (let row = 0; row < rows; row++) {
      for (let cell = 0; cell < cellNum; cell++) {
        const item = this.take();
        this.live.push(item);
        if (!item.parent) this.attachItem(item, content);
      }
    }
    for (let row = 0; row < rows; row++) this.fillRow(row, rows);
  }

  private onScrolling(): void {
    this.moveRows();
    const content = this.scroll?.content;
    if (content) this.onScrolled?.(content);
  }

  /** Gives the rows that left the window to those that come into it, however far the list has moved. */
  private moveRows(): void {
    const { cellNum, pitch } = this.grid;
    const rows = this.live.length / cellNum;
    if (rows === 0 || !this.scroll) return;
    const { x, y } = this.scroll.offset;
    const former = this.firstRow;
    const first = clamp(Math.floor((this.isVertical ? y : x) / pitch), 0, Math.max(0, this.rowCount - rows));
    this.firstRow = first;
    for (let row = first; row < first + rows; row++) {
      if (row < former || row >= former + rows) this.fillRow(row, rows);
    }
  }

  /** What lies beyond the last index is hidden. */
  private fillRow(row: number, rows: number): void {
    const { cellNum, pitch, cellPitch } = this.grid;
    for (let cell = 0; cell < cellNum; cell++) {
      const item = this.live[(row % rows) * cellNum + cell]!;
      const index = row * cellNum + cell;
      if (index < this.count) {
        const along = (row + 0.5) * pitch;
        const across = (cell - (cellNum - 1) / 2) * cellPitch;
        if (this.isVertical) this.placeItem(item, across, -along);
        else this.placeItem(item, along, -across);
        this.showItem(item, true);
        this.fillItem?.(this, index, item);
      } else {
        this.showItem(item, false);
      }
    }
  }

  private take(): Node {
    const item = this.spare.shift() ?? instantiate(this.prefab!);
    tellParts(item, false);
    return item;
  }
}

/** Components may want to know that nobody sees them. */
function tellParts(item: Node, isRecycled: boolean): void {
  for (const part of item.getComponents() as readonly Partial<Poolable>[]) {
    part.setIsRecycled?.(isRecycled);
    if (isRecycled) part.onRecycled?.();
  }
}
