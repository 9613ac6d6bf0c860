import { mapValues } from 'es-toolkit';
import { bundles } from '../engine/assetBundles';
import { type BundleIndex, emptyIndex } from '../engine/bundleIndex';
import type { Prefab } from '../engine/prefab';
import { withoutExtension } from '../engine/recipes';
import { host } from '../host/host';
import { res_map } from './res_map';

/** What the program says of a bundle; what pictures and sounds it holds is known from `art/`. */
export interface BundleRow<Name extends string = string> {
  /** Above 1: shared by many screens. */
  priority?: number;
  /** Loaded with every file of this bundle; theirs are not. */
  depends?: readonly Name[];
  /** A prefab by its path in the bundle. */
  [prefab: `${string}.prefab`]: PrefabImport;
}

type PrefabImport = () => Promise<{ default: Prefab }>;

/** Lets the rows name each other only. */
export const bundleTable = <const Rows extends Record<string, BundleRow<string>>>(rows: Rows) => rows;

/** Tells the engine and the resource map of these bundles and of what they hold. */
export function registerTable(rows: Record<string, BundleRow>, art: Record<string, BundleIndex>): void {
  for (const [name, row] of Object.entries(rows)) {
    const { priority = 1, depends = [] } = row;
    const entries = Object.entries(row).filter(([key]) => key.endsWith('.prefab')) as [
      string,
      PrefabImport,
    ][];
    const paths = entries.map(([path]) => path);
    res_map.addBundle(name, { priority, bundleList: depends }, paths, art[name]);
    const prefabs = Object.fromEntries(entries.map(([path, load]) => [withoutExtension(path), load]));
    bundles.register({ name, prefabs, scripts: scriptsOf, index: () => served(art[name] ?? emptyIndex()) });
  }
}

const scriptsOf = (path: string) => host.scripts?.[`${path.slice(path.lastIndexOf('/') + 1)}.prefab`] ?? [];

/** With the addresses at which the files are served. */
function served(index: BundleIndex): BundleIndex {
  const serve = <T extends { file: string }>(entry: T): T => ({ ...entry, file: `art/${entry.file}` });
  return {
    ...index,
    sheets: index.sheets.map(serve),
    sounds: mapValues(index.sounds, serve),
    texts: mapValues(index.texts, serve),
    skeletons: mapValues(index.skeletons, (entry) => ({ ...entry, data: `art/${entry.data}` })),
  };
}
