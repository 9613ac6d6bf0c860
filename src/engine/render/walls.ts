import { HAIR } from '../frame/frames';
import type { Node } from '../node';
import { canvas } from '../scene';
import { Sprite } from '../sprite';
import { view } from '../view';

/** The views that lie wholly behind another one's wall: an opaque picture that fills the window. */
export function viewsBehindWall(): Set<Node> {
  const views = canvas.children;
  return new Set(views.slice(0, Math.max(0, views.findLastIndex(hasWall))));
}

/** It would be the first of the view's pictures, behind all the others. */
function hasWall(node: Node | undefined): boolean {
  if (!node?.active || node.opacity < 255 || node.group !== 'default') return false;
  return isWall(node) || hasWall(node.children[0]);
}

function isWall(node: Node): boolean {
  const sprite = node.getComponent(Sprite);
  // Its file may still be missing.
  if (!sprite?.isOpaque || !sprite.enabled || !sprite.frame?.texture.file.source) return false;
  const { x, y, width, height } = node.worldBox();
  const isWide = x < HAIR && x + width > view.width - HAIR;
  return isWide && y < HAIR && y + height > view.height - HAIR;
}
