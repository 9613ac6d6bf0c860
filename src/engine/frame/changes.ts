import type { Node } from '../node';

/** What has changed on a node since it was last drawn. */
export const Change = {
  /** Position, scale, angle or skew. */
  Place: 1,
  /** Opacity and visibility, which draw nothing anew. */
  Looks: 2,
  /** Children came, went or changed their order. */
  Children: 4,
  /** A picture, text or drawing of one of its components, or the node's colour, size or anchor. */
  Content: 8,
  /** Components came or went. */
  Components: 16,
} as const;

/** The nodes to look at in the next drawing; what stands still costs nothing. */
export const changes: { list: Node[]; wanted: boolean } = {
  list: [],
  /** False while nobody draws, as in tests: the list would only grow. */
  wanted: false,
};
