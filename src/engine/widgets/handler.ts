import { Node } from '../node';
import type { NodeRef } from '../prefab';

/** Names a method of a component, for prefabs: `{ target: ref('/'), component: 'PagePicker', handler: 'onPick' }`. */
export interface Handler {
  /** The reference is replaced by its node when the prefab is instantiated. */
  target: Node | NodeRef<Node>;
  component: string;
  handler: string;
  /** Handed over as the second argument. */
  data?: string;
}

/** Whatever a prefab names and its scene lacks is passed over. */
export function callHandlers(handlers: readonly Handler[], first: unknown): void {
  for (const { target, component, handler, data } of handlers) {
    if (!(target instanceof Node) || !target.isValid) continue;
    const found = target.getComponent(component) as unknown as Methods | null;
    found?.[handler]?.(first, data);
  }
}

type Methods = Record<string, ((first: unknown, data?: string) => void) | undefined>;
