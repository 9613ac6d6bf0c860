/*
 * Runs object and node pools against their limits, repeated returns and disposal. Plain objects
 * are tested with `Cell`, which counts its resets, so that a test can tell an object refused for
 * lack of room from one that was in the pool already. Both managers are single shared objects, so
 * the pools made through them go by names used for this test.
 */
import { expect, test } from 'vitest';
import { Node } from '../../engine/node';
import { prefab } from '../../engine/prefab';
import { canvas } from '../../engine/scene';
import { h } from '../testBundles';
import { NodePool, nodePoolMgr } from './NodePool';
import { type Poolable, SafePool, safePoolMgr } from './Pool';

class Cell implements Poolable {
  resets = 0;
  private isRecycled = false;
  setIsRecycled(isRecycled: boolean) {
    this.isRecycled = isRecycled;
  }
  getIsRecycled() {
    return this.isRecycled;
  }
  onRecycled() {
    this.resets++;
  }
}

// With [50, 100] the limit cuts the 100 objects down to 50. A limit of 0 is none, so 3 and the 100
// recycled cells make 103. Without `init` the default of 16 holds.
test.each([
  [[50, 100], 50, 50],
  [[0, 3], 3, 103],
  [[5, 2], 2, 5],
  [null, 0, 16],
] as [[number, number] | null, number, number][])(
  'an object pool after init(%j) holds %i, and at most %i',
  (sizes, made, most) => {
    const pool = new SafePool(Cell);
    if (sizes) pool.init(...sizes);
    expect(pool.getCurCount()).toBe(made);
    for (let i = 0; i < 100; i++) pool.recycle(new Cell());
    expect(pool.getCurCount()).toBe(most);
  },
);

test('an object is reset once, unless the pool has no room for it', () => {
  const pool = new SafePool(Cell);
  const [first, second] = [new Cell(), new Cell()];
  pool.init(1, 0);
  expect([first, first, second, second, null].map((cell) => pool.recycle(cell))).toEqual([
    true,
    false,
    false,
    false,
    false,
  ]);
  // `first` is reset on entry, and its second return stops at the recycled flag. `second` finds
  // the one place taken, is never flagged, and so is reset at both of its returns.
  expect([first.resets, second.resets]).toEqual([1, 2]);
  expect([pool.allocate(), first.getIsRecycled()]).toEqual([first, false]);
});

test('pools go by name', () => {
  const pool = safePoolMgr.getPool(Cell, 'cells');
  pool.recycle(new Cell());
  safePoolMgr.disposePool(Cell, 'cells');
  // Disposing empties an object pool but leaves it under its name, whereas a disposed node pool is
  // gone from its manager.
  expect(safePoolMgr.getPool(Cell, 'cells')).toBe(pool);
  expect(pool.getCurCount()).toBe(0);
  const config = { name: 'nodes', node: prefab('cell'), maxCount: 5, initCount: 10 };
  nodePoolMgr.initPool(config);
  expect(() => nodePoolMgr.initPool(config)).toThrow();
  expect(nodePoolMgr.getPool('nodes')!.getCurCount()).toBe(5);
  nodePoolMgr.disposePool('nodes');
  expect(nodePoolMgr.getPool('nodes')).toBeUndefined();
});

test('a node comes back active and detached, the last recycled first', async () => {
  const heard: string[] = [];
  const pool = new NodePool(prefab('cell'));
  pool.init(2, 0, (node) => heard.push(`${node.name} ${node.active ? 'active' : 'inactive'}`));
  const nodes = ['a', 'b', 'c'].map((name) => Object.assign(pool.allocate()!, { name }));
  for (const node of nodes) canvas.addChild(node);
  const [a, b, c] = nodes as [Node, Node, Node];
  expect([a, b, b, c].map((node) => pool.recycle(node))).toEqual([true, true, false, false]);
  expect(heard).toEqual(['a inactive', 'b inactive', 'c active']);
  expect([a.parent, a.isValid, c.isValid]).toEqual([null, true, false]);
  b.destroy(); // by somebody else
  await h.advance(17);
  // `b` was recycled last but is no longer valid, so another node comes in its place, and `a`
  // follows at the next call.
  const next = pool.allocate()!;
  expect([next.isValid, next === b, pool.allocate()]).toEqual([true, false, a]);
  expect(a.active).toBe(true);
});

test('without its template a pool refuses everything', () => {
  const template = new Node('template');
  const pool = new NodePool(template);
  pool.init(5, 1);
  const lent = pool.allocate()!;
  template.destroy();
  expect([pool.allocate(), pool.recycle(lent), lent.active]).toEqual([null, false, true]);
  expect(new NodePool(null).allocateCheckVisable()).toBeNull();
});
