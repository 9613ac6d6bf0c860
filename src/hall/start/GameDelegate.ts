import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { uiSystem } from '../../ui/BaseUISystem';
import { memoryManager } from '../../ui/MemoryManager';
import { EnumPrefab } from '../defs/EnumPrefab';
import { ProjectDef } from '../defs/ProjectDef';
import { UIUtil } from '../UIUtil';
import { YuxUtil } from '../util/YuxUtil';
import { autoReleaseBundles } from './autoReleaseBundles';
import { Mgr } from './Mgr';

/** What code that is built apart reaches as globals; ours imports it. */
interface Helpers {
  Mgr?: typeof Mgr;
  YuxUtil?: typeof YuxUtil;
  UIUtil?: typeof UIUtil;
}

/** Makes the hall known to the rest of the program. */
export class GameDelegate {
  registerGameSystem(): void {
    // Their code is loaded when a table of theirs starts.
    for (const { gameType } of ProjectDef.games) gameSystemMgr.addGameFlagMap(gameType);
    // In megabytes and milliseconds.
    memoryManager.initConfig({ openAutoRelease: true, maxMemoryHigh: 100, maxMemoryLow: 80, oldTime: 10000 });
    Mgr.init();
  }

  registerCommonRes(): void {
    memoryManager.addAutoReleaseBundle(autoReleaseBundles);
  }

  bindCommonUI(): void {
    const globals = globalThis as Helpers;
    globals.Mgr ??= Mgr;
    globals.YuxUtil ??= YuxUtil;
    globals.UIUtil ??= UIUtil;
    uiSystem.bindCommonUI(YUX_COMMON_UI.UI_HallScene, EnumPrefab.MainHallScene);
  }
}
