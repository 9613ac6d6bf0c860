import { expect, test } from 'vitest';
import { find, findFirst, findNear } from './find';
import { headless } from './headless/headless';
import { MAX_Z, Node } from './node';
import { canvas } from './scene';

const h = await headless();

function tree(name: string, ...children: Node[]): Node {
  const node = new Node(name);
  for (const child of children) node.addChild(child);
  return node;
}

const names = (nodes: readonly Node[]) => nodes.map((node) => node.name).join(' ');

test('siblings are ordered by zIndex, then as added or set', () => {
  const parent = tree('parent', ...['a', 'b', 'c', 'd'].map((name) => new Node(name)));
  const [a, b, c] = parent.children as [Node, Node, Node];
  const steps: [() => void, string][] = [
    [
      () => {
        b.zIndex = 2;
      },
      'a c d b',
    ],
    [
      () => {
        a.zIndex = 2;
      },
      'c d a b',
    ],
    [() => parent.addChild(a), 'c d b a'],
    [() => a.setSiblingIndex(0), 'c d a b'],
    [() => c.setSiblingIndex(1), 'd c a b'],
    [() => c.setSiblingIndex(-1), 'd c a b'],
    [
      () => {
        c.zIndex = MAX_Z;
      },
      'd a b c',
    ],
    [
      () => {
        b.zIndex = 0;
      },
      'd b a c',
    ],
    [() => a.removeFromParent(), 'd b c'],
  ];
  for (const [step, expected] of steps) {
    step();
    expect(names(parent.children), step.toString()).toBe(expected);
  }
});

test('a list of children that was handed out never changes', () => {
  const parent = tree('parent', ...['a', 'b', 'c', 'd'].map((name) => new Node(name)));
  const seen: string[] = [];
  for (const child of parent.children) {
    seen.push(child.name);
    if (child.name === 'b') parent.children[2]!.zIndex = 5;
    child.removeFromParent();
    parent.addChild(new Node('new'));
  }
  expect(seen).toEqual(['a', 'b', 'c', 'd']);
  expect(names(parent.children)).toBe('new new new new');
});

test('the four look-ups differ in their order', () => {
  const deepX = tree('x', new Node('inA'));
  const nearX = tree('x', new Node('inB'));
  const root = tree('root', tree('a', tree('b', deepX)), tree('c', nearX));
  expect(root.getChildByName('x')).toBeNull();
  expect(root.getChildByPath('a/b/x/inA')?.name).toBe('inA');
  expect(root.getChildByPath('a/x')).toBeNull();
  expect(findNear(root, 'x')).toBe(deepX);
  expect(findFirst(root, 'x')).toBe(deepX);
  expect(findNear(root, 'root')).toBe(root);
  const direct = new Node('x');
  root.addChild(direct);
  expect(findNear(root, 'x')).toBe(direct);
  expect(findFirst(root, 'x')).toBe(deepX);
  expect(find('Canvas')).toBe(canvas);
  expect(find('Canvas/nobody/x')).toBeNull();
});

test('a node never gets below itself, and a destroyed one never comes back', () => {
  const inner = new Node('inner');
  const outer = tree('outer', inner);
  expect(() => inner.addChild(outer)).toThrow(/below itself/);
  h.expectError(/destroyed/);
  inner.destroy();
  outer.addChild(inner);
  expect(outer.children).toEqual([]);
});

/** Where the local point (10, 20) lies in the parent, by hand. */
test.each([
  [{}, [10, 20]],
  [{ x: 5, y: -5 }, [15, 15]],
  [{ scaleX: 2, scaleY: -1 }, [20, -20]],
  [{ angle: 90 }, [-20, 10]],
  [{ angle: 90, scaleX: 2 }, [-20, 20]],
  [{ skewX: 45 }, [30, 20]],
  [{ skewY: 45 }, [10, 30]],
  [{ skewX: 45, angle: 90 }, [-20, 30]],
])('%o places a point', (fields, [x, y]) => {
  const node = Object.assign(new Node(), fields);
  const above = tree('above', node);
  Object.assign(above, { x: 100, scale: 2 });
  const world = node.toWorld({ x: 10, y: 20 });
  expect(world.x).toBeCloseTo(100 + 2 * x!);
  expect(world.y).toBeCloseTo(2 * y!);
  const back = node.toLocal(world);
  expect(back.x).toBeCloseTo(10);
  expect(back.y).toBeCloseTo(20);
});

test('the box of a node follows its anchor and its turn, not its children', () => {
  const child = Object.assign(new Node(), { width: 500, height: 500 });
  const node = Object.assign(tree('node', child), { x: 50, width: 40, height: 20, anchorX: 0, anchorY: 0 });
  expect(node.worldBox()).toEqual({ x: 50, y: 0, width: 40, height: 20 });
  node.angle = 90;
  const box = node.worldBox();
  expect([box.x, box.y, box.width, box.height].map(Math.round)).toEqual([30, 0, 20, 40]);
});
