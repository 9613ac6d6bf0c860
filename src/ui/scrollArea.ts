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

/** A window onto a list: `scrollList('teas', { width: 600, height: 300 }, comp(GridListView, { prefab: teaItem }))` */
export const scrollList = (name: string, place: Place, list: ComponentSpec): NodeSpec => {
  const area = scrollArea(name, place, []);
  return { ...area, components: [...area.components, list] };
};
