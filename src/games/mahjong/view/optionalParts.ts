import type { Component } from '../../../engine/component';
import { onTap } from '../../../hall/util/onTap';

// Rule sets may leave out of their prefabs what a table can do without.

export function showPart({ node }: Component, path: string, isShown: boolean): void {
  const part = node.getChildByPath(path);
  if (part) part.active = isShown;
}

/** Lets a view answer those of its buttons that are there. */
export function onTaps(owner: Component, paths: readonly string[], run: () => void): void {
  for (const path of paths) {
    const button = owner.node.getChildByPath(path);
    if (button) onTap(owner, button, run);
  }
}
