/*
 * Puts small trees of logging probes under the canvas of a headless engine, lets their hooks hide,
 * detach, move or destroy nodes, and compares the order of the calls. Loading, enabling and
 * disabling happen inside the call that causes them, while start and onDestroy need a frame, which
 * h.advance brings. The log and the canvas are shared by the tests, so both are emptied before
 * each one.
 */
import { beforeEach, expect, test } from 'vitest';
import { Component } from '../component';
import { headless } from '../headless/headless';
import { Node } from '../node';
import { component } from '../registry';
import { canvas } from '../scene';

const h = await headless();
let log: string[] = [];

type Hook = 'onLoad' | 'onEnable' | 'start' | 'onDisable' | 'onDestroy';
const hooks: Hook[] = ['onLoad', 'onEnable', 'start', 'onDisable', 'onDestroy'];

/** Logs its hooks with its node's name, and does in them what a test gives it. */
class Probe extends Component {
  acts: { [K in Hook]?: () => void } = {};
}
// Put on the prototype, so subclasses inherit the logging. The entry is written before the act
// runs, so whatever the act causes is logged after it.
for (const hook of hooks) {
  Probe.prototype[hook] = function (this: Probe) {
    log.push(`${this.node.name}.${hook}`);
    this.acts[hook]?.();
  };
}
@component('Early', { order: -1 })
class Early extends Probe {}

/**
 * Children are built first, as arguments, and nothing is in the active tree yet, so no hook runs
 * until a test adds the result to the canvas.
 */
function probe(name: string, acts: Probe['acts'] = {}, ...children: Node[]): Node {
  const node = new Node(name);
  const added = new Probe();
  added.acts = acts;
  node.attach(added);
  for (const child of children) node.addChild(child);
  return node;
}

beforeEach(async () => {
  canvas.destroyAllChildren();
  // A frame has to pass before the log is emptied: the onDestroy of the last test's nodes comes at
  // its end and would otherwise be logged in the next test.
  await h.advance(20);
  log = [];
});

test('a subtree loads from above, then enables from above, before addChild returns', () => {
  const tree = probe('a', {}, probe('b', {}, probe('c')), probe('d'));
  expect(log).toEqual([]);
  canvas.addChild(tree);
  expect(log).toEqual([
    ...['a.onLoad', 'b.onLoad', 'c.onLoad', 'd.onLoad'],
    ...['a.onEnable', 'b.onEnable', 'c.onEnable', 'd.onEnable'],
  ]);
});

test('on one node the lower order comes first', () => {
  const node = probe('late');
  const early = new Early();
  early.acts.onLoad = () => log.push('early');
  node.attach(early);
  canvas.addChild(node);
  // Both components log the node's name: Early writes the first late.onLoad, its act writes early,
  // and the second late.onLoad is from the probe, though that was attached first.
  expect(log.slice(0, 3)).toEqual(['late.onLoad', 'early', 'late.onLoad']);
});

test('a detached node comes back enabled but not loaded again', () => {
  const node = probe('a');
  canvas.addChild(node);
  node.removeFromParent();
  canvas.addChild(node);
  expect(log).toEqual(['a.onLoad', 'a.onEnable', 'a.onDisable', 'a.onEnable']);
});

test('a move between active parents runs no hooks', () => {
  const node = probe('a');
  const other = new Node();
  canvas.addChild(other);
  canvas.addChild(node);
  log = [];
  other.addChild(node);
  expect(log).toEqual([]);
  expect(canvas.children).toEqual([other]);
});

test('a component added in a hook is enabled before the hook goes on', () => {
  const node = probe('a', {
    onLoad: () => {
      // The node is active already, so the new probe is loaded and enabled inside addComponent.
      // The outer one waits for the enabling pass that follows the loading, which makes its
      // onEnable the last entry.
      node.addComponent(Probe);
      log.push('goes on');
    },
  });
  canvas.addChild(node);
  expect(log).toEqual(['a.onLoad', 'a.onLoad', 'a.onEnable', 'goes on', 'a.onEnable']);
});

test('a disabled component is loaded but not enabled, until it is switched on', () => {
  const node = probe('a');
  const own = node.requireComponent(Probe);
  own.enabled = false;
  canvas.addChild(node);
  expect(log).toEqual(['a.onLoad']);
  own.enabled = true;
  own.enabled = false;
  expect(log).toEqual(['a.onLoad', 'a.onEnable', 'a.onDisable']);
});

test.each<[string, (node: Node) => void]>([
  [
    'hidden',
    (node) => {
      node.active = false;
    },
  ],
  ['detached', (node) => node.removeFromParent()],
  ['destroyed', (node) => node.destroy()],
])('a node %s in its own onEnable drops the hooks still due below it', (_, leave) => {
  const node = probe(
    'a',
    {
      onEnable: () => {
        leave(node);
        log.push('goes on');
      },
    },
    probe('b'),
  );
  canvas.addChild(node);
  // b was collected with the tree and is loaded, but its node is inactive by the time the enabling
  // pass reaches it. It wasn't running, so it gets no onDisable either.
  expect(log).toEqual(['a.onLoad', 'b.onLoad', 'a.onEnable', 'a.onDisable', 'goes on']);
});

test('a node that an onLoad hides gets no onEnable', () => {
  const node: Node = probe(
    'a',
    {
      onLoad: () => {
        node.active = false;
      },
    },
    probe('b'),
  );
  canvas.addChild(node);
  expect(log).toEqual(['a.onLoad']);
  node.active = true;
  // a keeps its loaded mark from the first try, so the second one loads b alone and then enables
  // both.
  expect(log).toEqual(['a.onLoad', 'b.onLoad', 'a.onEnable', 'b.onEnable']);
});

test('a component that a parent removes while loading never runs', () => {
  const child = probe('b');
  // b is in the list collected before a's hook runs; its removed mark is what makes both passes
  // skip it.
  const node = probe('a', { onLoad: () => child.removeComponent(Probe) }, child);
  canvas.addChild(node);
  expect(log).toEqual(['a.onLoad', 'a.onEnable']);
});

test.each<[string, (node: Node) => void]>([
  [
    'hidden',
    (node) => {
      node.active = false;
    },
  ],
  ['detached', (node) => node.removeFromParent()],
  ['destroyed', (node) => node.destroy()],
])('leaving once more inside onDisable does nothing: %s', async (_, leave) => {
  const node: Node = probe('a', {
    onDisable: () => {
      log.push(`below ${node.parent?.name}`);
      // The component stops counting as running before its onDisable is called, so leaving again
      // finds nothing to disable.
      leave(node);
    },
  });
  canvas.addChild(node);
  log = [];
  node.destroy();
  await h.advance(20);
  expect(log).toEqual(['a.onDisable', 'below Canvas', 'a.onDestroy']);
  expect(canvas.children).toEqual([]);
});

test('a node shown again in its own onDisable stays enabled', () => {
  const node: Node = probe('a', {
    onDisable: () => {
      node.active = true;
    },
  });
  canvas.addChild(node);
  node.active = false;
  expect(node.activeInHierarchy).toBe(true);
  expect(log.at(-1)).toBe('a.onEnable');
  // Without this the next clean-up would destroy the node and its hook would try to show it again.
  node.requireComponent(Probe).acts = {};
});

test('a node that its onDisable puts elsewhere is enabled there', () => {
  const other = new Node('other');
  canvas.addChild(other);
  const node: Node = probe('a', { onDisable: () => other.addChild(node) });
  canvas.addChild(node);
  node.removeFromParent();
  expect([node.parent, node.activeInHierarchy]).toEqual([other, true]);
  node.requireComponent(Probe).acts = {};
});

test('a destroyed node is gone at once, and buried at the end of the frame', async () => {
  const child = probe('b');
  const node = probe('a', {}, child);
  canvas.addChild(node);
  node.destroy();
  expect([node.isValid, child.isValid, child.requireComponent(Probe).isValid]).toEqual([false, false, false]);
  expect(canvas.getChildByName('a')).toBeNull();
  // The node is off the canvas but keeps its child, and both get their last hook in the next
  // frame, parent first.
  expect(node.getChildByName('b')).toBe(child);
  expect(log.slice(-2)).toEqual(['a.onDisable', 'b.onDisable']);
  await h.advance(20);
  expect(log.slice(-2)).toEqual(['a.onDestroy', 'b.onDestroy']);
});

test('children that are pooled while their parent is destroyed survive', async () => {
  const tiles = [probe('t1'), probe('t2'), probe('t3')];
  const hand: Node = probe(
    'hand',
    {
      onDisable: () => {
        // A loop that skipped a tile while the list shrinks would leave it in the hand, to be
        // destroyed with it, so the check below wants all three valid.
        for (const tile of hand.children) tile.removeFromParent();
      },
    },
    ...tiles,
  );
  canvas.addChild(hand);
  hand.destroy();
  await h.advance(20);
  expect(tiles.map((tile) => tile.isValid)).toEqual([true, true, true]);
  canvas.addChild(tiles[0]!);
  expect(log.at(-1)).toBe('t1.onEnable');
});

test('the same class can be added in the line after its removal', () => {
  const node = probe('a');
  canvas.addChild(node);
  const former = node.getComponent(Probe);
  node.removeComponent(Probe);
  expect(node.getComponent(Probe)).toBeNull();
  expect(node.addComponent(Probe)).not.toBe(former);
  expect(former!.isValid).toBe(false);
});

test('a component is found by class, base class and name', () => {
  const node = new Node();
  const early = node.addComponent('Early');
  expect(node.getComponent(Early)).toBe(early);
  expect(node.getComponent(Probe)).toBe(early);
  expect(node.getComponent('Early')).toBe(early);
  expect(node.getComponent('Nobody')).toBeNull();
});

test('a hook that throws stops neither its siblings nor the caller', async () => {
  h.expectError(/broken/);
  const broken = () => {
    throw new Error('broken');
  };
  // The loaded mark is set before onLoad is called, so a probe whose onLoad throws still goes on
  // to onEnable, and b gets its turn after both errors.
  canvas.addChild(probe('a', { onLoad: broken, onEnable: broken }, probe('b')));
  expect(log.at(-1)).toBe('b.onEnable');
  await h.advance(20);
});

test('start runs once, before the first update', async () => {
  const updates: string[] = [];
  class Counting extends Probe {
    override update() {
      updates.push(`${this.node.name}.update`);
    }
    override lateUpdate() {
      updates.push(`${this.node.name}.lateUpdate`);
    }
  }
  const node = new Node('a');
  canvas.addChild(node);
  // Enabling happens inside addComponent but start waits for the next frame, so an act given here
  // is still in time.
  node.addComponent(Counting).acts.start = () => updates.push('start');
  await h.advance(17);
  node.active = false;
  await h.advance(17);
  node.active = true;
  await h.advance(17);
  expect(updates).toEqual(['start', 'a.update', 'a.lateUpdate', 'a.update', 'a.lateUpdate']);
});
