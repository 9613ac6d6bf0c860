import { bundles } from '../engine/assetBundles';
import type { AssetType } from '../engine/assetTypes';
import { engine } from '../engine/engine';
import { host } from '../host/host';
import type { ResUnit } from './res_map';

/** A file that fails again and again may be broken where it is kept: the next load has to fetch it anew. */
export function forgetDownloads(files: readonly ResUnit[], type: AssetType | null): void {
  const { downloads } = host;
  if (!downloads) return;
  const broken = new Set<string>();
  for (const { name, path } of files) {
    const bundle = bundles.get(name);
    if (!bundle || bundle.get(path, type)) continue;
    for (const address of bundle.info(path, type)?.dependencies ?? []) broken.add(address);
  }
  const kept = downloads.list().filter((address) => broken.has(address));
  engine.console.warn('移除cache', kept);
  try {
    for (const address of kept) downloads.remove(address);
  } catch (error) {
    engine.console.error('移除cache报错', error);
  }
}
