import { assetManager } from '../assets/AssetManager';
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { Component } from '../engine/component';
import { engine } from '../engine/engine';
import { component } from '../engine/registry';
import { networkNewMgr } from '../net/connection/NetworkNewManager';
import { uiSystem } from '../ui/BaseUISystem';
import { uiManager } from '../ui/UIManagerEx';
import { AppDelegate } from './AppDelegate';
import { gameUpdate, init } from './sdkconst';

/** Windows that any screen may need at once: they are loaded before the first one shows. */
const commonWindows = [
  YUX_COMMON_UI.UI_ConnetWait,
  YUX_COMMON_UI.UI_Loading,
  YUX_COMMON_UI.UI_Tips,
  YUX_COMMON_UI.UI_ToastView,
  YUX_COMMON_UI.UI_ConnectFail,
  YUX_COMMON_UI.UI_BlockEvent,
];

/** Starts the program and ticks it. */
@component('Main')
export class Main extends Component {
  override onLoad(): void {
    init(new AppDelegate());
    uiManager.pushIgnoreWindowList(['gameLoading.prefab']);
    uiManager.isBackModel = true;
    uiManager.isCheckSceneShow = true;
    engine.console.warn('main on load');
    networkNewMgr.openAhead();
    this.enterLogin();
    // Its pictures are drawn while the player signs in.
    assetManager.preload(uiSystem.getCommonUIName(YUX_COMMON_UI.UI_HallScene)!);
  }

  override update(): void {
    gameUpdate();
  }

  /** Asked for again until it shows. */
  enterLogin(): void {
    const depsList = commonWindows.map((id) => uiSystem.getCommonUIName(id)!);
    uiSystem.openUI(YUX_COMMON_UI.UI_LoginScene, {
      depsList,
      finishCb: (error) => error && this.enterLogin(),
    });
  }
}
