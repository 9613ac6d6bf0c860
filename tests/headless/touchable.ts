/*
 * Walks the active part of a node tree and lists the nodes that would take a tap at their middle,
 * each parent ahead of its children.
 */
import { engine } from '../../src/engine/engine';
import type { Node } from '../../src/engine/node';
import { nodesAt } from '../../src/engine/touch';
import { Button } from '../../src/engine/widgets/Button';

/** What answers a tap on its middle, from the back to the front. */
export function touchable(root: Node = engine.scene): Node[] {
  return root.children.flatMap((node) => {
    if (!node.active) return [];
    const below = touchable(node);
    return answers(node) ? [node, ...below] : below;
  });
}

function answers(node: Node): boolean {
  const button = node.getComponent(Button);
  // A node with a Button counts by whether that is interactable; its own listeners matter only
  // where there is no Button.
  if (button ? !button.interactable : !node.hears('touch-end') && !node.hears('click')) return false;
  const { anchorX, anchorY, width, height } = node;
  // With a width of 100 the middle lies at x = 50 for anchorX 0, and at 0 for anchorX 0.5.
  const { x, y } = node.toWorld({ x: (0.5 - anchorX) * width, y: (0.5 - anchorY) * height });
  const { view } = engine;
  const isInWindow = x >= 0 && y >= 0 && x <= view.width && y <= view.height;
  return isInWindow && nodesAt({ x, y }).includes(node);
}
