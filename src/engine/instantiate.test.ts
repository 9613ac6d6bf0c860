/*
 * Checks how a tree of nodes is made from a prefab or from a live node, with `Panel` as the
 * component whose fields show what was set, copied or left alone. Several tests share one prefab,
 * so each instantiates its own tree and changes only that. The last tests leave trees aside: one
 * gathers the files that a prefab needs, the other is about types alone.
 */
import { expect, test } from 'vitest';
import { Component } from './component';
import { headless } from './headless/headless';
import { instantiate } from './instantiate';
import type { Node } from './node';
import { asset, comp, needsOf, node, prefab, ref } from './prefab';
import { component } from './registry';
import { canvas } from './scene';
import type { SpriteFrame } from './spriteFrame';

await headless();

@component('Panel', { copied: ['state'] })
class Panel extends Component {
  title = '';
  icon: Node | null = null;
  other: Panel | null = null;
  rows: (Node | null)[] = [];
  options: { steps: number[] } = { steps: [] };
  frame: SpriteFrame | null = null;
  state = 0;
  cache = 0;
  loads = 0;
  override onLoad() {
    this.loads++;
  }
}

/**
 * A plain path starts at the node that holds the component, so `button` is a child of `row`; a
 * leading slash starts at the root. With a class as second argument the reference gives that
 * component instead of the node.
 */
const panel = prefab(
  'panel',
  { width: 200, active: false },
  [comp(Panel, { title: 'outer' })],
  [
    node('icon', { x: 5, scale: 2 }),
    node(
      'row',
      {},
      [
        comp(Panel, {
          icon: ref('button'),
          other: ref('/', Panel),
          rows: [ref('/icon'), ref('')],
          options: { steps: [1, 2] },
        }),
      ],
      [node('button')],
    ),
  ],
);

test('a prefab becomes a detached tree, its references bound, with no hook run', () => {
  const root = instantiate(panel);
  const row = root.getChildByName('row')!;
  const [outer, inner] = [root.requireComponent(Panel), row.requireComponent(Panel)];
  expect([root.name, root.width, root.active, root.parent]).toEqual(['panel', 200, false, null]);
  expect(root.getChildByName('icon')!.scaleY).toBe(2);
  expect(inner.icon).toBe(row.getChildByName('button'));
  expect(inner.other).toBe(outer);
  expect(inner.rows).toEqual([root.getChildByName('icon'), row]);
  expect([outer.title, outer.loads]).toEqual(['outer', 0]);
});

test('two instances share no list', () => {
  const [one, two] = [instantiate(panel), instantiate(panel)];
  one.getChildByName('row')!.requireComponent(Panel).options.steps.push(3);
  expect(two.getChildByName('row')!.requireComponent(Panel).options.steps).toEqual([1, 2]);
});

test('a copy of a live node takes its fields, components and children, and nothing that code hung on', () => {
  const root = instantiate(panel);
  root.active = true;
  canvas.addChild(root);
  const own = root.requireComponent(Panel);
  // `title` is given in the prefab and `state` is listed in `copied`, and both survive in the
  // copy; `cache` is neither and starts at 0 again.
  Object.assign(own, { title: 'changed', state: 7, cache: 7, enabled: false });
  Object.assign(root, { x: 50, scaleY: 3 });
  root.ext.__card = 1;
  root.on('click', () => {});
  const copy = instantiate(root);
  const twin = copy.requireComponent(Panel);
  expect([copy.x, copy.scaleX, copy.scaleY, copy.width, copy.parent]).toEqual([50, 1, 3, 200, null]);
  expect([twin.title, twin.state, twin.cache, twin.enabled, twin.loads]).toEqual(['changed', 7, 0, false, 0]);
  expect([copy.ext, copy.hears('click')]).toEqual([{}, false]);
  // References are bound anew within the copy: to its own panel and button, not to those of
  // `root`.
  const row = copy.getChildByName('row')!.requireComponent(Panel);
  expect(row.other).toBe(twin);
  expect(row.icon).toBe(copy.getChildByPath('row/button'));
  expect(instantiate(copy).requireComponent(Panel).title).toBe('changed');
});

test('a reference that leads nowhere names itself', () => {
  const broken = prefab('broken', {}, [comp(Panel, { icon: ref('nobody') })]);
  expect(() => instantiate(broken)).toThrow('the prefab "broken" has no "nobody" from "broken"');
});

test('the needs of a prefab are those of its parts and of prefabs within it, each once', () => {
  const icon = asset('frame', 'icon.png');
  // `icon.png` is needed by `cell` and again by `item`, which is reached through a property of
  // `Holder`; `later.png` belongs to no component.
  const item = prefab('item', {}, [comp(Panel, { frame: icon })], [], ['later.png']);
  const list = prefab(
    'list',
    {},
    [comp(Panel, { frame: asset('frame', 'bg.png') })],
    [node('cell', {}, [comp(Panel, { frame: icon }), comp(Holder, { item })])],
  );
  expect(
    needsOf(list)
      .map((need) => need.name)
      .sort(),
  ).toEqual(['bg.png', 'icon.png', 'later.png']);
});

/**
 * Can stand below its use because test bodies run once the whole module has been evaluated.
 */
class Holder extends Component {
  item: ReturnType<typeof prefab> | null = null;
}

test('a property that names no field, or gives it another type, is a type error', () => {
  // @ts-expect-error
  comp(Panel, { titel: 'x' });
  // @ts-expect-error
  comp(Panel, { title: 5 });
  // @ts-expect-error
  comp(Panel, { onLoad: () => {} });
  // @ts-expect-error
  comp(Panel, { icon: ref('a', Panel) });
  // @ts-expect-error
  comp(Panel, { frame: asset('font', 'a.fnt') });
});
