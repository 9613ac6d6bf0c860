import { Body } from './body';
import type { Component } from './component';
import { errors } from './errors';
import { Change, changes } from './frame/changes';
import {
  activate,
  buryLater,
  deactivate,
  enableComponent,
  loadComponent,
  removeComponent,
} from './frame/life';
import { type ComponentClass, type ComponentMaker, componentByName, orderOf } from './registry';
import { apply, applyInverse, type Point, type Rect } from './transform';

/** Brings a node in front of all its siblings. */
export const MAX_Z = 32767;

export const groups = ['default'];

/** One thing on the table: a place, a size, children, and components that make it look and act. */
export class Node extends Body {
  name: string;
  /** Means nothing, but is kept. */
  z = 0;
  /** False from `destroy()` on. */
  isValid = true;
  /** Itself and everything above it active, and in the scene. Kept by the engine. */
  activeInHierarchy = false;
  /** False lets the touch it takes go on to the nodes below. */
  swallowTouches = true;
  /** Units around the rectangle in which a touch let go still counts as ended on the node. */
  releaseMargin = 0;
  /** Which points a mask lets through, in the node's own space; null without a mask. */
  clips: ((x: number, y: number) => boolean) | null = null;
  /** Free for the program. */
  ext: Record<string, unknown> = {};
  /** What has changed since the last drawing, as `Change` bits. */
  changed = 0;
  /** What stands for it on the stage: the renderer's affair. */
  onStage: unknown = null;

  private up: Node | null = null;
  private below: Node[] = [];
  /** Lists that were handed out never change: the next change makes a new one. */
  private belowIsShared = false;
  private belowIsSorted = true;
  private components: readonly Component[] = [];
  private isLeaving = false;
  private ownZIndex = 0;
  private ownActive = true;
  private ownGroup = 'default';

  constructor(name = '') {
    super();
    this.name = name;
  }

  override change(what: number): void {
    if (!changes.wanted) return;
    if (this.changed === 0) changes.list.push(this);
    this.changed |= what;
  }

  /** The screen shows "default"; what is in another group, cameras alone see, with all below it. */
  get group(): string {
    return this.ownGroup;
  }
  set group(value: string | number) {
    this.ownGroup = typeof value === 'number' ? (groups[value] ?? 'default') : value;
    this.change(Change.Looks);
  }

  get zIndex(): number {
    return this.ownZIndex;
  }
  set zIndex(value: number) {
    if (value === this.ownZIndex) return;
    this.ownZIndex = value;
    this.up?.reordered();
  }

  get active(): boolean {
    return this.ownActive;
  }
  set active(value: boolean) {
    if (value === this.ownActive) return;
    this.ownActive = value;
    this.change(Change.Looks);
    this.up?.emit('children-changed');
    this.follow();
  }

  get parent(): Node | null {
    return this.up;
  }
  set parent(value: Node | null) {
    if (value) value.addChild(this);
    else this.removeFromParent();
  }

  /** In drawing order. The list stays as it is while children come and go. */
  get children(): readonly Node[] {
    if (!this.belowIsSorted) {
      if (this.belowIsShared) this.below = [...this.below];
      this.below.sort((a, b) => a.ownZIndex - b.ownZIndex);
      this.belowIsSorted = true;
    }
    this.belowIsShared = true;
    return this.below;
  }

  private ownBelow(): Node[] {
    if (this.belowIsShared) {
      this.below = [...this.below];
      this.belowIsShared = false;
    }
    return this.below;
  }

  private reordered(): void {
    this.belowIsSorted = false;
    this.change(Change.Children);
    this.emit('children-changed');
  }

  /** Puts the node last, also one that is there already. A move between active parents runs no hooks. */
  addChild(child: Node): void {
    if (!child.isValid) {
      errors.report(new Error(`"${child.name}" was destroyed and can't be shown again`), `"${this.name}"`);
      return;
    }
    for (let above: Node | null = this; above; above = above.up) {
      if (above === child) throw new Error(`"${child.name}" can't be put below itself`);
    }
    child.up?.drop(child);
    this.ownBelow().push(child);
    child.up = this;
    this.reordered();
    child.follow();
  }

  /** Runs the hooks that the node's place in the tree asks for. */
  private follow(): void {
    const isLive = this.ownActive && !this.isLeaving && this.up?.activeInHierarchy === true;
    if (isLive === this.activeInHierarchy) return;
    if (isLive) activate(this);
    else deactivate(this);
  }

  /** Among siblings of one `zIndex`; between different ones the `zIndex` wins. */
  setSiblingIndex(index: number): void {
    if (!this.up) return;
    const siblings = this.up.children.filter((node) => node !== this);
    siblings.splice(index < 0 ? siblings.length + 1 + index : index, 0, this);
    this.up.below = siblings;
    this.up.belowIsShared = false;
    this.up.reordered();
  }

  private drop(child: Node): void {
    const list = this.ownBelow();
    const at = list.indexOf(child);
    if (at >= 0) list.splice(at, 1);
    child.up = null;
    this.change(Change.Children);
    this.emit('children-changed');
  }

  /** Disables at once and keeps the node usable. */
  removeFromParent(): void {
    const from = this.up;
    if (!from || this.isLeaving) return;
    this.isLeaving = true;
    this.follow();
    if (this.up === from) from.drop(this); // a hook may have put it elsewhere
    this.isLeaving = false;
    this.follow();
  }

  /** Detaches the children without destroying them. */
  removeAllChildren(): void {
    for (const child of this.children) {
      if (child.up === this) child.removeFromParent();
    }
  }

  destroyAllChildren(): void {
    for (const child of this.children) {
      if (child.up === this) child.destroy();
    }
  }

  /** Gone at once for everybody who looks; the last hooks run at the end of the frame. */
  destroy(): void {
    if (this.isValid) this.removeFromParent();
    if (this.isValid) this.invalidate(); // a hook may have destroyed it already
  }

  private invalidate(): void {
    this.isValid = false;
    buryLater(this);
    for (const child of this.children) child.invalidate();
  }

  getComponents(): readonly Component[] {
    return this.components;
  }

  /** By class, subclasses included, or by registered name. */
  getComponent<T extends Component>(type: ComponentClass<T>): T | null;
  getComponent(name: string): Component | null;
  getComponent(type: ComponentClass | string): Component | null {
    const wanted = typeof type === 'string' ? componentByName(type) : type;
    return (wanted && this.components.find((c) => c instanceof wanted)) ?? null;
  }

  /** One that has to be there. */
  requireComponent<T extends Component>(type: ComponentClass<T>): T {
    const found = this.getComponent(type);
    if (found) return found;
    throw new Error(`"${this.name}" has no ${type.name}`);
  }

  addComponent<T extends Component>(type: ComponentMaker<T>): T;
  addComponent(name: string): Component;
  addComponent(type: ComponentMaker | string): Component {
    const made = typeof type === 'string' ? componentByName(type) : type;
    if (!made) throw new Error(`no component is called "${type}"`);
    const component = new made();
    this.attach(component);
    loadComponent(component);
    enableComponent(component);
    return component;
  }

  /** Adds a component without running a hook: for nodes that are still being built. */
  attach(component: Component): void {
    component.node = this;
    const order = orderOf(component.constructor);
    const at = this.components.findIndex((c) => orderOf(c.constructor) > order);
    this.components = this.components.toSpliced(at < 0 ? this.components.length : at, 0, component);
    this.change(Change.Components);
  }

  removeComponent(component: Component | ComponentClass): void {
    const found = typeof component === 'function' ? this.getComponent(component) : component;
    if (!found || !this.components.includes(found)) return;
    this.components = this.components.filter((c) => c !== found);
    this.change(Change.Components);
    removeComponent(found);
  }

  getChildByName(name: string): Node | null {
    return this.children.find((child) => child.name === name) ?? null;
  }

  /** Direct child by direct child: "a/b/c". */
  getChildByPath(path: string): Node | null {
    let node: Node | null = this;
    for (const name of path.split('/')) node = node?.getChildByName(name) ?? null;
    return node;
  }

  /**
   * What has to be there: the node at a path below this one, or its component. Who looks for something that may be
   * missing asks `getChildByPath`.
   *
   *   this.node.child('content/title', Label).text = name;
   */
  child(path: string): Node;
  child<T extends Component>(path: string, type: ComponentClass<T>): T;
  child(path: string, type?: ComponentClass): Node | Component {
    const node = this.getChildByPath(path);
    const found = type ? node?.getComponent(type) : node;
    if (found) return found;
    throw new Error(`"${this.name}" has no ${node ? `${type!.name} at ` : ''}"${path}"`);
  }

  toWorld(point: Point): Point {
    let { x, y } = point;
    for (let node: Node | null = this; node; node = node.up) ({ x, y } = apply(node.getMatrix(), x, y));
    return { x, y };
  }

  /** A node squeezed to nothing answers its anchor point. */
  toLocal(point: Point): Point {
    const above = this.up ? this.up.toLocal(point) : point;
    return applyInverse(this.getMatrix(), above.x, above.y) ?? { x: 0, y: 0 };
  }

  /** The box around the node's own rectangle, children not counted. */
  worldBox(): Rect {
    const left = -this.anchorX * this.width;
    const bottom = -this.anchorY * this.height;
    const corners = [
      this.toWorld({ x: left, y: bottom }),
      this.toWorld({ x: left + this.width, y: bottom }),
      this.toWorld({ x: left, y: bottom + this.height }),
      this.toWorld({ x: left + this.width, y: bottom + this.height }),
    ];
    const xs = corners.map((p) => p.x);
    const ys = corners.map((p) => p.y);
    const x = Math.min(...xs);
    const y = Math.min(...ys);
    return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
  }
}
