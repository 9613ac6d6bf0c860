/*
 * Checks that grid lists, plain and layered, show the right rows while they reuse a fixed number
 * of item nodes. `makeList` builds a list in a window and notes, through the list's callback,
 * which index was put into which node; `shown` then turns the places of those nodes back into
 * indexes. The tests set a count, scroll or resize, and compare the result with figures that
 * follow from a pitch of 100 x 50. Each test builds its own list, but the stage and its canvas are
 * shared.
 */
import { describe, expect, test } from 'vitest';
import type { Node } from '../../engine/node';
import { node, prefab } from '../../engine/prefab';
import { canvas } from '../../engine/scene';
import { stage, stand } from '../../engine/testStage';
import { Mask } from '../../engine/widgets/Mask';
import { ScrollView } from '../../engine/widgets/ScrollView';
import { Widget } from '../../engine/widgets/Widget';
import { GridLayerListView, partsOf } from './GridLayerListView';
import { GridListView } from './GridListView';

const item = prefab('item', { width: 95, height: 45 }, [], [node('icon', { x: -20, y: 7 })]);

/** A window of 400 x 200: four items of 100 x 50 a row, gaps included, or four a column when it is horizontal. */
function makeList({ horizontal = false, type = GridListView } = {}) {
  const root = stand({ x: 640, y: 360, width: 400, height: 200 });
  const window = stand({ width: 400, height: 200 }, root);
  window.addComponent(Mask);
  const content = stand({}, window);
  const scroll = Object.assign(root.addComponent(ScrollView), { content, horizontal, vertical: !horizontal });
  const list = root.addComponent(type);
  list.prefab = item;
  const filled: number[] = [];
  const indexOf = new Map<Node, number>();
  list.setCallback((_, index, filledItem) => {
    // Keeps every call, repeats included, so that its length measures the work a move has cost.
    filled.push(index);
    // Nodes are reused, so a later index replaces the one that the node held before.
    indexOf.set(filledItem, index);
  });
  /** What the window shows, each index with the place of its item's corner in the window. */
  const shown = () =>
    list.items
      .filter((one) => one.active)
      .map((one) => {
        // The upper left corner of an item of 95 x 45, whose own coordinates count from its
        // middle.
        const corner = window.toLocal(one.toWorld({ x: -47.5, y: 22.5 }));
        // From the window's middle, y upwards, to its upper left corner, y downwards. The width is
        // read anew, because one test lets the window grow.
        return { index: indexOf.get(one)!, x: corner.x + window.width / 2, y: 100 - corner.y };
      })
      .filter(({ x, y }) => x > -95 && x < window.width && y > -45 && y < 200)
      .sort((a, b) => a.index - b.index);
  return { list, scroll, filled, shown, content };
}

const indexes = (shown: { index: number }[]) => shown.map(({ index }) => index);
/**
 * The end is left out: `upTo(4, 24)` gives 4 to 23.
 */
const upTo = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i);

describe('a list', () => {
  test('has as many items for ten thousand rows as for a hundred, and a step costs the same', () => {
    const costs = [400, 40_000].map((count) => {
      const { list, scroll, filled } = makeList();
      list.setTotalCount(count);
      const atFirst = filled.length;
      // At 120 the first row in sight is row 2. The five rows of nodes move from rows 0-4 to rows
      // 2-6, so only 20 to 27 are filled: 8 calls.
      scroll.scrollToOffset({ x: 0, y: 120 });
      return { items: list.items.length, atFirst, step: filled.length - atFirst };
    });
    expect(costs).toEqual([
      { items: 20, atFirst: 20, step: 8 },
      { items: 20, atFirst: 20, step: 8 },
    ]);
  });

  test('shows the right items wherever it is moved, and rebinds each at most once a move', () => {
    const { list, scroll, filled, shown } = makeList();
    list.setTotalCount(40_003);
    // Each line holds an offset, the first index in sight and the one after the last. 40,003 items
    // make 10,001 rows, 500,050 high, so the furthest offset is 499,850: asked for 499,900, the
    // list stops at row 9,997, which begins with 39,988. The last row holds only three items.
    for (const [y, from, to] of [
      [0, 0, 16],
      [40, 0, 20],
      [60, 4, 24],
      [499_900, 39_988, 40_003],
      [250_000, 20_000, 20_016],
      [0, 0, 16],
    ] as const) {
      filled.length = 0;
      scroll.scrollToOffset({ x: 0, y });
      expect(indexes(shown())).toEqual(upTo(from, to));
      expect(filled.length).toBeLessThanOrEqual(20);
    }
    // Column 1, row 1. The gap of 5 is shared out between both sides of an item, hence the 2.5.
    expect(shown()[5]).toEqual({ index: 5, x: 102.5, y: 52.5 });
  });

  test('runs to the right, too', () => {
    const { list, scroll, shown } = makeList({ horizontal: true });
    list.setTotalCount(101);
    expect(indexes(shown())).toEqual(upTo(0, 16));
    expect(shown()[5]).toEqual({ index: 5, x: 102.5, y: 52.5 });
    // The list's own method counts in columns here, not in pixels: 2 passes over eight items.
    list.scrollToOffset(2, 0);
    expect(indexes(shown())).toEqual(upTo(8, 24));
    // 101 items need 26 columns, 2600 wide. The window holds 4 of them, so column 22 comes first,
    // with index 88.
    scroll.scrollToEdge('right');
    expect(indexes(shown())).toEqual(upTo(88, 101));
  });

  test('may be empty, short, or filled before anybody said how many', () => {
    const { list, shown, content } = makeList();
    let layouts = 0;
    // The third callback reports a finished layout. It has to come once for each count, also for
    // 0.
    list.setCallback(undefined, undefined, () => layouts++);
    list.setTotalCount(0);
    expect([layouts, content.height, list.items.length]).toEqual([1, 0, 0]);
    list.setTotalCount(6);
    expect([layouts, content.height, shown().length]).toEqual([2, 100, 6]);
  });

  test('fills a window that is as wide as the screen, also when that changes', () => {
    const { list, scroll, shown, content } = makeList({ horizontal: true });
    canvas.addChild(list.node);
    for (const node of [list.node, content.parent!]) {
      Object.assign(node.addComponent(Widget), { left: 0, right: 0 });
    }
    const filledWidth = () => {
      const [first, last] = [shown()[0]!, shown().at(-1)!];
      // Four items fill a column, so this holds only while the last column in sight is full, as it
      // is with 400 items.
      return { from: first.index, columns: (last.index - first.index + 1) / 4 };
    };
    list.setTotalCount(400);
    expect([content.parent!.width, filledWidth()]).toEqual([1280, { from: 0, columns: 13 }]);
    // The stage keeps its height of 720 units, so 2400 x 1080 becomes 1600 wide. No new count is
    // set: the list has to add the three columns by itself.
    stage.resize(2400, 1080);
    expect([content.parent!.width, filledWidth()]).toEqual([1600, { from: 0, columns: 16 }]);
    scroll.scrollToOffset({ x: 1000, y: 0 });
    expect(filledWidth()).toEqual({ from: 40, columns: 16 });
    // Puts the shared stage back, so that later tests don't start with the wide one.
    stage.resize(1280, 720);
    list.node.destroy();
  });

  test('starts again with every count, but stays where it is when more is added', () => {
    const { list, scroll, shown } = makeList();
    list.setTotalCount(400);
    scroll.scrollToOffset({ x: 0, y: 1000 });
    // The argument is the new total, not what is added: 800 items are 200 rows, 10,000 high, which
    // leaves 9,800 to scroll.
    list.setTotalCountByAdd(800);
    expect([scroll.offset.y, scroll.maxOffset.y, shown()[0]!.index]).toEqual([1000, 9800, 80]);
    list.setTotalCount(800);
    expect([scroll.offset.y, shown()[0]!.index]).toEqual([0, 0]);
  });
});

test('in a layered list the parts lie with their kind, and still go where their item goes', () => {
  const { list, scroll, content } = makeList({ type: GridLayerListView });
  list.setTotalCount(400);
  scroll.scrollToOffset({ x: 0, y: 1000 });
  // Fewer items after a scroll: the 20 nodes stay, 18 of them switched off, and their icons have
  // to follow.
  list.setTotalCount(2);
  // One layer holds the items, the other their icons.
  expect(content.children.map(({ children }) => children.length)).toEqual([20, 20]);
  for (const one of list.items) {
    // The icon is no child of its item, so its place and its `active` don't follow by themselves;
    // -20 and 7 are its place in the prefab.
    const [icon] = partsOf(one);
    expect([icon!.active, icon!.x - one.x, icon!.y - one.y]).toEqual([one.active, -20, 7]);
  }
  expect(list.items.filter(({ active }) => active)).toHaveLength(2);
});
