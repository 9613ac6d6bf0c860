import { Component } from './component';
import { HAIR } from './frame/frames';
import type { Node } from './node';
import { component } from './registry';
import { canvas } from './scene';
import { Sprite } from './sprite';
import { view } from './view';

const walls = new Set<Wall>();

/** Its node's picture has no gaps: while that fills the window, the views behind it aren't drawn. */
@component('Wall')
export class Wall extends Component {
  override onEnable(): void {
    walls.add(this);
  }

  override onDisable(): void {
    walls.delete(this);
  }

  get fillsWindow(): boolean {
    const { node } = this;
    const sprite = node.getComponent(Sprite);
    // Its file may still be missing.
    if (!sprite?.enabled || sprite.opacity < 255 || !sprite.frame?.texture.file.source) return false;
    const { x, y, width, height } = node.worldBox();
    const isWide = x < HAIR && x + width > view.width - HAIR;
    return isWide && y < HAIR && y + height > view.height - HAIR;
  }
}

/** Those that lie wholly behind another one's wall. */
export function viewsBehindWall(): readonly Node[] {
  if (walls.size === 0) return []; // as in each frame at a table
  const views = canvas.children;
  const fronts = [...walls].filter(({ fillsWindow }) => fillsWindow).map(({ node }) => placeOf(node, views));
  return views.slice(0, Math.max(0, ...fronts));
}

/** Of the view that it's a part of; -1 while any of that is faded, or shown to cameras alone. */
function placeOf(node: Node | null, views: readonly Node[]): number {
  if (!node || node.opacity < 255 || node.group !== 'default') return -1;
  return node.parent === canvas ? views.indexOf(node) : placeOf(node.parent, views);
}
