import { Container } from 'pixi.js';
import { Drawable } from '../drawable';
import { errors } from '../errors';
import { Change, changes } from '../frame/changes';
import { frames } from '../frame/frames';
import type { Node } from '../node';
import { ports } from '../ports';
import { viewsBehindWall } from '../wall';
import type { Painter } from './painter';
import { painterFor } from './painters';

/** Lies where its node does, also where that leans. The stage's y grows downwards; pictures and texts stay upright. */
class Box extends Container {
  constructor(private node: Node) {
    super();
  }

  override updateLocalTransform(): void {
    const { a, b, c, d, tx, ty } = this.node.getMatrix();
    this.localTransform.set(a, -b, -c, d, tx, -ty);
  }
}

/**
 * What stands for a node on the stage: its own pictures, then its children. It's empty until the node is active, and
 * until its turn has come.
 */
export class NodeView {
  readonly box: Container;
  private painters = new Map<Drawable, Painter>();
  private children: readonly Node[] = [];
  private isFilled = false;

  constructor(private node: Node) {
    this.box = new Box(node);
    node.onStage = this;
    this.show();
    if (node.active) empty.push(this);
  }

  fill(): void {
    if (this.isFilled || this.box.destroyed) return;
    this.isFilled = true;
    this.update(Change.Place | Change.Looks | Change.Components);
  }

  update(changed: number): void {
    if (!this.isFilled) {
      this.show();
      if (this.node.active) empty.push(this);
      return;
    }
    if (changed & Change.Place) this.box._onUpdate();
    if (changed & Change.Looks) this.show();
    if (changed & Change.Components) this.matchPainters();
    if (changed & (Change.Components | Change.Content)) this.paint();
    if (changed & ~(Change.Place | Change.Looks)) this.order();
  }

  /** Once more kinds of pictures can be drawn. */
  renew(): void {
    for (const painter of this.painters.values()) {
      for (const object of painter.objects) object.destroy({ children: true });
    }
    this.painters.clear();
    this.update(Change.Components);
    for (const child of this.children) viewOf(child)?.renew();
  }

  /** Texts are made anew for another scale of the screen. */
  repaint(): void {
    this.paint();
    for (const child of this.children) viewOf(child)?.repaint();
  }

  show(): void {
    const { node, box } = this;
    box.visible = node.active && node.opacity > 0 && node.group === 'default' && !hidden.includes(node);
    box.alpha = node.opacity / 255;
  }

  private paint(): void {
    for (const [drawable, painter] of this.painters) {
      for (const object of painter.objects) object.visible = drawable.enabled;
      try {
        if (drawable.enabled) painter.update();
        else painter.leave?.();
      } catch (error) {
        errors.report(error, `drawing "${this.node.name}"`);
      }
    }
  }

  /** One painter for each drawable component that the node has now. */
  private matchPainters(): void {
    const wanted = this.node.getComponents().filter((c) => c instanceof Drawable);
    for (const [drawable, painter] of this.painters) {
      if (wanted.includes(drawable)) continue;
      painter.leave?.();
      for (const object of painter.objects) object.destroy({ children: true });
      this.painters.delete(drawable);
    }
    for (const drawable of wanted) {
      const painter = this.painters.has(drawable) ? null : painterFor(drawable, this.box);
      if (painter) this.painters.set(drawable, painter);
    }
  }

  /** Own pictures first, then the children in their drawing order. */
  private order(): void {
    const { node, box } = this;
    for (const gone of this.children) {
      if (!gone.isValid) viewOf(gone)?.destroy();
    }
    this.children = node.children;
    const objects: Container[] = [];
    for (const painter of this.painters.values()) objects.push(...painter.objects);
    for (const child of node.children) objects.push((viewOf(child) ?? new NodeView(child)).box);
    if (objects.length === box.children.length && objects.every((o, i) => o === box.children[i])) return;
    box.removeChildren();
    if (objects.length > 0) box.addChild(...objects);
  }

  private destroy(): void {
    this.node.onStage = null;
    for (const child of this.children) viewOf(child)?.destroy();
    if (!this.box.destroyed) this.box.destroy({ children: true });
  }
}

export const viewOf = (node: Node) => node.onStage as NodeView | null;

/** Whether the screen shows something else than the stage. */
export const screen = { isStale: true };

/** What lies behind a wall is kept up to date, but not drawn, and whatever moves there costs no drawing. */
let hidden: readonly Node[] = [];

const isSeen = (node: Node | null): boolean => !node || (!hidden.includes(node) && isSeen(node.parent));

function hideBehindWall(): void {
  const former = hidden;
  hidden = viewsBehindWall();
  for (const node of former) viewOf(node)?.show();
  for (const node of hidden) viewOf(node)?.show();
}

/** Active nodes that have come to the stage, and have nothing on it yet. */
const empty: NodeView[] = [];

/** Frames that may be held back for new nodes. */
const MOST_FRAMES = 8;
let heldBack = 0;
let isFilling = false;

/** Whether nothing was left when the time was up. */
function fillUntil(end: number): boolean {
  while (empty.length > 0) {
    if (ports.now() > end) return false;
    empty.pop()!.fill();
  }
  return true;
}

/** Goes on at once, in pieces: a frame that waits shows the old screen for as long as the new one takes. */
async function fillBetweenFrames(): Promise<void> {
  if (isFilling) return;
  isFilling = true;
  do await ports.ownTurn();
  while (!fillUntil(ports.now() + frames.share));
  isFilling = false;
}

/** Brings the stage up to date with the nodes. False while a new screen is there in part only. */
export function followTree(isUrgent = false): boolean {
  const changed = changes.list;
  if (changed.length > 0) changes.list = [];
  for (const node of changed) {
    const what = node.changed;
    node.changed = 0;
    viewOf(node)?.update(what);
    screen.isStale ||= isSeen(node);
  }
  if (screen.isStale) hideBehindWall();
  const mayWait = !isUrgent && heldBack < MOST_FRAMES;
  const isWhole = fillUntil(mayWait ? frames.began + frames.share : Infinity);
  heldBack = isWhole ? 0 : heldBack + 1;
  if (!isWhole) fillBetweenFrames();
  return isWhole;
}
