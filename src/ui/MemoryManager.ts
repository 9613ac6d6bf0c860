/*
 * Frees kept nodes of closed views when a view opens and picture memory is above a limit. Each
 * Open notice stamps the units of the view's bundle, then measures memory and picks a pass: every
 * unused view, or only those of bundles idle long enough. The pass empties uiManager's own pool
 * lists in place, and only bundles named through addAutoReleaseBundle take part. Until init has
 * run, no opening is heard.
 */
import { assetManager } from '../assets/AssetManager';
import { DebugUtil } from '../assets/DebugUtil';
import { msgCenter } from '../core/bus/MsgCenter';
import { UIStateType } from '../core/defs/UIEnum';
import { engine } from '../engine/engine';
import type { Node } from '../engine/node';
import { host } from '../host/host';
import { sceneManager } from './SceneManager';
import type { UIData } from './UIData';
import { uiManager } from './UIManagerEx';

/** A bundle whose closed views may be given up. */
class MemoryUnit {
  /** When a view of it opened last. */
  lastUseTime = 0;

  constructor(readonly bundleName: string) {}

  beUsed(): void {
    this.lastUseTime = host.uptime();
  }

  /** False for a bundle that many screens share: the pass ends there. */
  release(): boolean {
    const { bundleName, lastUseTime } = this;
    if (assetManager.getBundlePriority(bundleName) > 1) {
      engine.console.error(`不能释放优先级大于1的公共资源${bundleName}`);
      return false;
    }
    if (bundleName === 'module_game_tournament' && sceneManager.isAtTable) {
      engine.console.info('MemoryUnit', 'release::', bundleName, 'inGame');
    } else {
      engine.console.info('MemoryUnit', 'release::', bundleName, 'lastUseTime:', lastUseTime);
    }
    return true;
  }
}

/** Destroys the kept nodes of closed views when pictures take much memory. */
class MemoryManager {
  private config = {
    openAutoRelease: true,
    /** Megabytes above which every unused view goes ... */
    maxMemoryHigh: 80,
    /** ... and above which those go that were not used for `oldTime` milliseconds. */
    maxMemoryLow: 60,
    oldTime: 10_000,
  };
  private units: MemoryUnit[] = [];

  init(): void {
    msgCenter.on(UIStateType.Open, this, this._onUiOpen);
  }

  initConfig(config: MemoryManager['config']): void {
    this.config = { ...config };
  }

  addAutoReleaseBundle(bundleNames: readonly string[]): void {
    // A new unit's last use is 0, so a bundle added after its views have opened counts as old once
    // the uptime reaches `oldTime`, until one opens again.
    this.units.push(...bundleNames.map((name) => new MemoryUnit(name)));
  }

  private _onUiOpen({ prefabName }: UIData): void {
    const { openAutoRelease, maxMemoryHigh, maxMemoryLow } = this.config;
    if (!openAutoRelease) return;
    const bundle = assetManager.getResUnit(prefabName)?.name;
    // Stamped before any pass starts, so the bundle of the opening view counts as just used. With
    // `openAutoRelease` off nothing is stamped either.
    for (const unit of this.unitsOf(bundle)) unit.beUsed();
    const memory = DebugUtil.getMemory();
    engine.console.warn('MemoryManager', 'curMemory:', memory);
    if (memory > maxMemoryHigh) this._strategy4ReleaseAll();
    else if (memory > maxMemoryLow) this._strategy4LastUseTime();
  }

  private _strategy4ReleaseAll(): void {
    engine.console.info('MemoryManager', '_strategy4ReleaseAll');
    this.releaseUnused(() => true);
  }

  private _strategy4LastUseTime(): void {
    engine.console.info('MemoryManager', '_strategy4LastUseTime');
    this.units.sort((a, b) => a.lastUseTime - b.lastUseTime);
    const now = host.uptime();
    this.releaseUnused(({ bundleName, lastUseTime }) => {
      // Exactly `oldTime` is enough: with 10,000, a bundle used at 5,000 goes at 15,000 and stays
      // at 14,999.
      const isOld = now - lastUseTime >= this.config.oldTime;
      if (!isOld) engine.console.info('MemoryManager', '_strategy4LastUseTime::', bundleName, '时间间隔不够');
      return isOld;
    });
  }

  private releaseUnused(mayGo: (unit: MemoryUnit) => boolean): void {
    for (const [prefabName, nodes] of Object.entries(uiManager.getNodePoolDic())) {
      // A queued view of this name will take a kept node when it shows, so the list is left to it.
      if (nodes.length === 0 || this.isWanted(prefabName)) continue;
      const bundle = assetManager.getResUnit(prefabName)?.name;
      if (!bundle) continue;
      if (uiManager.isBundleInUse(bundle)) {
        engine.console.warn('MemoryManager', 'bundleInUse', bundle);
        continue;
      }
      for (const unit of this.unitsOf(bundle)) {
        // A refusal ends the whole pass: names later in the pool keep their nodes until another
        // opening.
        if (mayGo(unit) && !destroyAll(nodes, unit)) return;
      }
    }
  }

  private isWanted(prefabName: string): boolean {
    return (
      uiManager.getUIDataByName(prefabName) !== undefined ||
      uiManager.getWaitAsyncUnitByName(prefabName) !== undefined
    );
  }

  private unitsOf(bundle: string | undefined): MemoryUnit[] {
    return this.units.filter((unit) => unit.bundleName === bundle);
  }
}

/** False when the bundle refused. */
function destroyAll(nodes: Node[], unit: MemoryUnit): boolean {
  // Popped before it is destroyed, so the pool can't hand out a dead node. The bundle is asked
  // after each one: of three nodes in a refusing bundle, one goes and two stay.
  for (let node = nodes.pop(); node; node = nodes.pop()) {
    node.destroy();
    if (!unit.release()) return false;
  }
  return true;
}

export const memoryManager = new MemoryManager();
