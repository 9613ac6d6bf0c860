import { mapValues } from 'es-toolkit';
import { bundles } from '../engine/assetBundles';
import type { BundleIndex, Spot } from '../engine/bundleIndex';
import { headless } from '../engine/headless/headless';
import { type Prefab, prefab } from '../engine/prefab';
import { withoutExtension } from '../engine/recipes';
import { headlessHost } from '../host/headless/host';
import { installHost } from '../host/host';
import { res_map } from './res_map';

/** For this folder's tests: an engine on a virtual clock, and bundles whose content a test names. */

export const fetched: string[] = [];

export const h = await headless({
  readFile: (address) => {
    fetched.push(address);
    return null;
  },
});
installHost(headlessHost());

const spot: Spot = { sheet: 0, x: 0, y: 0, width: 10, height: 10 };

interface Content {
  depends?: string[];
  priority?: number;
  prefabs?: string[];
  pictures?: string[];
  /** Names of the pictures in each atlas. */
  atlases?: Record<string, string[]>;
}

/** Each bundle has one sheet, named like it. */
export function addBundle(name: string, content: Content = {}): void {
  const { depends = [], priority = 1, prefabs = [], pictures = [], atlases = {} } = content;
  const index: BundleIndex = {
    sheets: [{ file: `${name}.png`, width: 64, height: 64 }],
    pictures: Object.fromEntries(pictures.map((path) => [path, spot])),
    atlases: mapValues(atlases, (names) => Object.fromEntries(names.map((frame) => [frame, { ...spot }]))),
    fonts: { [`fnt/${name}.fnt`]: { size: 10, lineHeight: 10, glyphs: {} } },
    skeletons: {},
    sounds: {},
    texts: {},
  };
  const recipes = prefabs.map((path): [string, () => Promise<{ default: Prefab }>] => {
    const root = prefab(withoutExtension(path));
    return [root.name, async () => ({ default: root })];
  });
  res_map.addBundle(name, { priority, bundleList: depends }, prefabs, index);
  bundles.register({ name, prefabs: Object.fromEntries(recipes), index: () => index });
}

/** The lines that the program has written since the last call, without their level. */
export const readLog = () => h.ports.logged.splice(0).map(({ items }) => items.join(' '));
