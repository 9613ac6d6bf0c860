import { Component } from '../component';
import { settleLater, settleNow } from '../frame/settle';
import type { Node } from '../node';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import { watched } from '../watched';

const onScreen = new Set<Widget>();

/**
 * Keeps its node at margins from the parent's edges and centre lines. It does so once at the end of the frame in
 * which it was enabled, a margin changed or the window did, and leaves the node alone at any other time.
 */
@component('Widget', { copied: ['left', 'right', 'top', 'bottom', 'centerX', 'centerY'] })
export class Widget extends Component {
  /** In units; null: free. Two opposite margins stretch the node. */
  @watched left: number | null = null;
  @watched right: number | null = null;
  @watched top: number | null = null;
  @watched bottom: number | null = null;
  /** From the parent's centre to the node's, to the right and upwards. */
  @watched centerX: number | null = null;
  @watched centerY: number | null = null;

  private isDue = false;

  override onEnable(): void {
    onScreen.add(this);
    this.changed();
  }

  override onDisable(): void {
    onScreen.delete(this);
  }

  changed(): void {
    this.isDue = true;
    if (this.life.running) settleLater(this);
  }

  /** Kept by the engine. */
  settle(): void {
    if (this.isDue) this.place();
  }

  /** Aligns at once, after every enabled alignment above it. */
  align(): void {
    for (const node of pathTo(this.node)) {
      const widget = node.getComponent(Widget);
      if (widget?.enabled) widget.place();
    }
  }

  private place(): void {
    this.isDue = false;
    const { node } = this;
    const { parent } = node;
    if (!parent) return;
    const { left, right, top, bottom, centerX, centerY } = this;
    const alongX = alignAlong(
      { low: left, high: right, center: centerX },
      { size: parent.width, anchor: parent.anchorX },
      { size: node.width, anchor: node.anchorX, scale: node.scaleX },
    );
    const alongY = alignAlong(
      { low: bottom, high: top, center: centerY },
      { size: parent.height, anchor: parent.anchorY },
      { size: node.height, anchor: node.anchorY, scale: node.scaleY },
    );
    if (alongX) [node.x, node.width] = alongX;
    if (alongY) [node.y, node.height] = alongY;
  }
}

interface Margins {
  low: number | null;
  high: number | null;
  center: number | null;
}

/** Place and size along one axis; null when it is free. */
function alignAlong(
  { low, high, center }: Margins,
  parent: { size: number; anchor: number },
  own: { size: number; anchor: number; scale: number },
): [number, number] | null {
  const start = -parent.anchor * parent.size;
  const end = start + parent.size;
  const { anchor, scale } = own;
  const isStretched = low !== null && high !== null && scale !== 0;
  const size = isStretched ? Math.max(0, parent.size - low - high) / Math.abs(scale) : own.size;
  // From the anchor point to the two edges, which a negative scale exchanges.
  const edges = [-anchor * size * scale, (1 - anchor) * size * scale];
  const toLow = Math.min(...edges);
  const toHigh = Math.max(...edges);
  if (low !== null) return [start + low - toLow, size];
  if (high !== null) return [end - high - toHigh, size];
  if (center !== null) return [(start + end - toLow - toHigh) / 2 + center, size];
  return null;
}

function pathTo(node: Node): Node[] {
  const path = [node];
  for (let above = node.parent; above; above = above.parent) path.unshift(above);
  return path;
}

/** Aligns everything on screen anew, as a change of the window asks for. */
export function alignAll(): void {
  for (const widget of onScreen) widget.changed();
  settleNow();
}

/** `align({ left: 0, right: 0, bottom: 20 })` */
export function align(props: Props<Widget>): ComponentSpec {
  return comp(Widget, props);
}
