import { type ComponentSpec, type NodeSpec, node } from '../engine/prefab';
import { mask } from '../engine/widgets/Mask';
import { scrollView } from '../engine/widgets/ScrollView';

interface Place {
  x?: number;
  y?: number;
  width: number;
  height: number;
}

/** A window onto `content`, which begins at its upper edge and may be longer. */
export const scrollArea = (
  name: string,
  { x = 0, y = 0, ...size }: Place,
  components: readonly ComponentSpec[],
  children: readonly NodeSpec[] = [],
  length = size.height,
): NodeSpec => {
  const place = { width: size.width, height: length, y: size.height / 2, anchorY: 1 };
  const content = node('content', place, components, children);
  return node(name, { ...size, x, y }, [scrollView()], [node('view', size, [mask()], [content])]);
};
