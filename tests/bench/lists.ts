/*
 * Times scroll steps on a list of 10,000 rows and on one of 100, and returns the first time over
 * the second. Each list is a masked window over a content node, and a callback writes the row's
 * index into its labels. Both lists stand in the shared scene before the timing starts, and their
 * root nodes are destroyed after it. Both get the same number of steps, so the ratio compares the
 * cost of a single step.
 */
import { Label, label } from '../../src/engine/label';
import { Node } from '../../src/engine/node';
import { node, prefab } from '../../src/engine/prefab';
import { scene } from '../../src/engine/scene';
import { Mask } from '../../src/engine/widgets/Mask';
import { ScrollView } from '../../src/engine/widgets/ScrollView';
import { GridListView } from '../../src/ui/lists/GridListView';
import type { Figure } from './figure';

const ROW = 60;
const WINDOW = 600;
const STEPS = 2000;

const row = prefab(
  'row',
  { width: 800, height: ROW - 5 },
  [],
  [node('name', {}, [label()]), node('score', {}, [label()])],
);

/** A window of ten rows in the scene. */
function makeList(count: number): ScrollView {
  const [root, window, content] = ['list', 'view', 'content'].map((name) =>
    Object.assign(new Node(name), { width: 800, height: WINDOW }),
  ) as [Node, Node, Node];
  scene.addChild(root);
  root.addChild(window);
  window.addChild(content);
  window.addComponent(Mask);
  const scroll = Object.assign(root.addComponent(ScrollView), { content });
  const list = root.addComponent(GridListView);
  list.prefab = row;
  list.setCallback((_, index, item) => {
    for (const part of item.children) part.requireComponent(Label).text = `${index}`;
  });
  // Comes last, when the prefab and the callback that fills the rows are already in place.
  list.setTotalCount(count);
  return scroll;
}

/** Milliseconds for steps of a row each, down to the end and up again. */
function scroll(list: ScrollView): number {
  const end = list.maxOffset.y;
  const start = performance.now();
  for (let step = 1; step <= STEPS; step++) {
    // The path folds back at the end: if the end is 5400, step 90 stands at 5400, and step 91, at
    // 5460, becomes 10,800 - 5460 = 5340.
    const way = (step * ROW) % (2 * end);
    list.scrollToOffset({ x: 0, y: way > end ? 2 * end - way : way });
  }
  return performance.now() - start;
}

/** The best of many runs that take turns: the machine's other work only ever adds. */
function longAgainstShort(): number {
  const [long, short] = [10_000, 100].map(makeList) as [ScrollView, ScrollView];
  let [longest, shortest] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  for (let run = 0; run < 30; run++) {
    longest = Math.min(longest, scroll(long));
    shortest = Math.min(shortest, scroll(short));
  }
  console.log({ long: longest / STEPS, short: shortest / STEPS });
  for (const { node } of [long, short]) node.destroy();
  return longest / shortest;
}

export const figures: Figure[] = [
  {
    name: 'a scroll step of a list of 10,000 rows, against one of 100',
    unit: 'times',
    atMost: 1.5,
    measure: longAgainstShort,
  },
];
