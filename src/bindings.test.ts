/*
 * Checks rules that span the whole source tree: it builds every prefab and collects what `unbound`
 * reports for its components, and it searches the source text for component names. Both globs take
 * in new files without a change here.
 */
import { expect, test } from 'vitest';
import { installSpriteSetters } from './assets/sprites/install';
import { headless } from './engine/headless/headless';
import { instantiate } from './engine/instantiate';
import type { Node } from './engine/node';
import type { Prefab } from './engine/prefab';
import { headlessHost } from './host/headless/host';
import { installHost } from './host/host';
import { unbound } from './ui/bindPath';

installHost(headlessHost());
await headless();
installSpriteSetters();

const prefabs = import.meta.glob<Prefab>('./**/*.prefab.ts', { eager: true, import: 'default' });

const slipsIn = (node: Node): string[] => [
  ...node.getComponents().flatMap(unbound),
  ...node.children.flatMap(slipsIn),
];

test('every bound field finds its node, but for those that begin with null', () => {
  expect(Object.values(prefabs).flatMap((prefab) => slipsIn(instantiate(prefab)))).toEqual([]);
});

test('each component has a name of its own, or the later one would stand in for the other', () => {
  const texts = import.meta.glob<string>('./**/*.ts', { eager: true, query: '?raw', import: 'default' });
  const names = Object.values(texts).flatMap((text) => text.match(/(?<=@component\(')\w+/g) ?? []);
  // Keeps the second and later uses of a name: in A, B, A the last has index 2 but is first found
  // at 0.
  expect(names.filter((name, i) => names.indexOf(name) < i)).toEqual([]);
});
