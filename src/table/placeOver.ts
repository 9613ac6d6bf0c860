import type { Node } from '../engine/node';

/** Where a node has to stand to lie over a point of another one. */
export const placeOver = (node: Node, other: Node, point = { x: 0, y: 0 }) =>
  node.parent!.toLocal(other.toWorld(point));
