import type { Node } from './node';
import { scene } from './scene';

/** By path from the scene's root: "Canvas/loginScene". */
export function find(path: string): Node | null {
  return scene.getChildByPath(path);
}

/** The node itself, its direct child, then each child's subtree the same way. */
export function findNear(root: Node, name: string): Node | null {
  if (root.name === name) return root;
  const direct = root.getChildByName(name);
  if (direct) return direct;
  for (const child of root.children) {
    const found = findNear(child, name);
    if (found) return found;
  }
  return null;
}

/** The node itself, then its children in order, each with its subtree before the next. */
export function findFirst(root: Node, name: string): Node | null {
  if (root.name === name) return root;
  for (const child of root.children) {
    const found = findFirst(child, name);
    if (found) return found;
  }
  return null;
}
