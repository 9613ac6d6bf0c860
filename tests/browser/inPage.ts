// Runs in the page, beside the client and on its modules.
import { findOne, textOf } from '../../src/engine/headless/lookup';
import { view } from '../../src/engine/view';

/** The middle of a shown node in pixels of the page. */
export function whereIs(name: string): { x: number; y: number; text: string | null } | null {
  const node = findOne(name, false);
  if (!node?.activeInHierarchy) return null;
  const box = node.worldBox();
  const pixels = view.frameWidth / view.width;
  return {
    x: (box.x + box.width / 2) * pixels,
    y: (view.height - box.y - box.height / 2) * pixels,
    text: textOf(node),
  };
}
