import { expect, test } from 'vitest';
import { installSpriteSetters } from './assets/sprites/install';
import { headless } from './engine/headless/headless';
import { instantiate } from './engine/instantiate';
import type { Node } from './engine/node';
import type { Prefab } from './engine/prefab';
import { componentName } from './engine/registry';
import { headlessHost } from './host/headless/host';
import { installHost } from './host/host';
import { bindings } from './ui/bindPath';

installHost(headlessHost());
await headless();
installSpriteSetters();

const prefabs = import.meta.glob<Prefab>('./**/*.prefab.ts', { eager: true, import: 'default' });

function* missing(node: Node): Generator<string> {
  for (const component of node.getComponents())
    for (const [field, found] of Object.entries(bindings(component)))
      if (!found) yield `${componentName(component.constructor)}.${field}`;
  for (const child of node.children) yield* missing(child);
}

test('every bound field finds its node, but for those that say that it may be missing', () => {
  const names = new Set(Object.values(prefabs).flatMap((prefab) => [...missing(instantiate(prefab))]));
  expect([...names].sort()).toEqual(['SeatPanel.count', 'SeatPanel.handNumBg']);
});

test('each component has a name of its own, or the later one would stand in for the other', () => {
  const texts = import.meta.glob<string>('./**/*.ts', { eager: true, query: '?raw', import: 'default' });
  const names = Object.values(texts).flatMap((text) => text.match(/(?<=@component\(')\w+/g) ?? []);
  expect(names.filter((name, i) => names.indexOf(name) < i)).toEqual([]);
});
