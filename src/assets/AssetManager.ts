import { msgCenter } from '../core/bus/MsgCenter';
import { timer } from '../core/Timer';
import { bundles } from '../engine/assetBundles';
import { assets } from '../engine/assets';
import type { AssetType, AssetTypes } from '../engine/assetTypes';
import type { Bundle, Done, Progress } from '../engine/bundle';
import { engine } from '../engine/engine';
import { host } from '../host/host';
import { DebugUtil } from './DebugUtil';
import { IS_BUSSY } from './lazy/busyEvents';
import { safePoolMgr } from './pools/Pool';
import { RequestItem } from './RequestItem';
import { type BundleUnit, type ResUnit, res_map } from './res_map';
import { SharedLoads } from './SharedLoads';

/**
 * Loads files by name, wherever they lie:
 *
 *   assetManager.load('toastView.prefab', 'prefab', null, (error, prefab) => { ... });
 *   assetManager.getAsset('toastView.prefab', 'prefab');
 */
export class AssetManager {
  private readonly bundleLoads = new SharedLoads<Bundle>();
  private readonly remoteLoads = new SharedLoads<object>();

  init(): void {
    this.requests.init(50, 50);
  }

  private get requests() {
    return safePoolMgr.getPool(RequestItem, 'RequestItem');
  }

  getResUnit(name: string): ResUnit | null {
    return res_map.getResUnit(name);
  }

  getAssetBundleInfo(name: string): ResUnit | null {
    return res_map.getResUnit(name);
  }

  getDependBundle(bundle: string): BundleUnit | null {
    return res_map.getDependBundle(bundle);
  }

  getBundleResList(bundle: string): string[] {
    return res_map.getBundleResList(bundle);
  }

  /** -1 for a bundle that there is not. */
  getBundlePriority(bundle: string): number {
    return res_map.getDependBundle(bundle)?.priority ?? -1;
  }

  /** A bundle that is there already is answered at once, inside the call. */
  loadBundle(name: string, done: Done<Bundle>, options: { reload?: boolean } | null = null): void {
    const loaded = bundles.get(name);
    if (loaded) done(null, loaded);
    else this.bundleLoads.join(name, done, (end) => bundles.load(name, options, end));
  }

  getBundle(name: string): Bundle | null {
    return bundles.get(name);
  }

  /** The callback is called once for each address. */
  loadRemote(urls: string | readonly string[], options: { ext?: string } | null, done: Done<object>): void {
    for (const url of [urls].flat()) {
      const address = url.startsWith('//') ? `https:${url}` : url;
      this.remoteLoads.join(url, done, (end) => assets.loadRemote(address, options, end));
    }
  }

  /**
   * One name completes with its asset, several with the list of assets as they arrived. It always ends: after
   * four attempts with the error, or with `onGiveUp` where that is given.
   */
  load<K extends AssetType = AssetType>(
    name: string,
    type: K | null,
    onProgress?: Progress | null,
    onComplete?: Done<AssetTypes[K]> | null,
    onGiveUp?: () => void,
  ): void;
  load(
    names: readonly string[],
    type: AssetType | null,
    onProgress?: Progress | null,
    onComplete?: Done<object | object[]> | null,
    onGiveUp?: () => void,
  ): void;
  load(
    names: string | readonly string[],
    type: AssetType | null,
    onProgress?: Progress | null,
    onComplete?: Done<never> | null,
    onGiveUp?: () => void,
  ): void {
    const order = { names: [names].flat(), type, isPreload: false, onProgress, onGiveUp };
    this.requests.allocate().start(this, { ...order, onComplete: onComplete as Done<unknown> });
  }

  /** Only fetches, so that a later load has everything at hand. */
  preload(
    names: string | readonly string[],
    type: AssetType | null = null,
    onProgress?: Progress | null,
    onComplete?: Done<unknown> | null,
  ): void {
    const order = { names: [names].flat(), type, isPreload: true, onProgress, onComplete };
    this.requests.allocate().start(this, order);
  }

  recycleRequestItem(request: RequestItem): void {
    this.requests.recycle(request);
    DebugUtil.showMemory();
  }

  /** The asset if it is loaded. For a picture inside an atlas, ask for the "atlas". */
  getAsset<K extends AssetType = AssetType>(name: string, type: K | null = null): AssetTypes[K] | null {
    const unit = res_map.getResUnit(name);
    return (unit && bundles.get(unit.name)?.get(unit.path, type)) ?? null;
  }

  hasAllAsset(names: readonly string[]): boolean {
    return names.every((name) => this.getAsset(name));
  }

  /** Frees nothing: assets go when nobody shows them any more. Refreshes the memory readout. */
  releaseBundleAssets(bundle: string): void {
    if (bundles.get(bundle)) timer.frameOnce(2, this, this.onShowMemory);
    else engine.console.warn('【AssetManager】', bundle, 'bundle不存在');
  }

  /** Forgets the downloaded files, and holds background loading back for half a second. @others */
  clearCache(): void {
    msgCenter.notify(IS_BUSSY);
    host.downloads?.clear();
  }

  onShowMemory(): void {
    DebugUtil.showMemory();
  }
}

export const assetManager = new AssetManager();
