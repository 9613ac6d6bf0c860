import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';

/** Where and how large the caller wants an effect, in place of what its record says. */
export interface Placement {
  posX: number;
  posY: number;
  scale?: number;
}

export function place(node: Node, { posX, posY, scale = node.scale }: Placement): void {
  assign(node, { x: posX, y: posY, scale });
}
