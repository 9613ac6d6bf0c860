import { msgCenter } from '../../core/bus/MsgCenter';
import { Environment } from '../../core/defs/GameDef';
import { UIStateType } from '../../core/defs/UIEnum';
import { GameConfig } from '../../core/GameConfig';
import { Component } from '../../engine/component';
import { component } from '../../engine/registry';
import { networkNewMgr } from '../../net/connection/NetworkNewManager';
import { showToast } from '../../net/notices';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { UIUtil } from '../UIUtil';
import { GameDelegate } from './GameDelegate';

/** Starts the hall. The login scene puts it beside the canvas, where it stays. */
@component('Entrance')
export class Entrance extends Component {
  override onLoad(): void {
    const delegate = new GameDelegate();
    delegate.registerGameSystem();
    delegate.registerCommonRes();
    delegate.bindCommonUI();
    this.node.getChildByName('btnQuitNet')?.on('click', this.quitNet, this);
    this.node.getChildByName('btnError')?.on('click', this.onError, this);
    this.showButtons();
    msgCenter.on(UIStateType.Open, this, this.showButtons);
  }

  /** For development: players never see them. At a table they would lie on the cards, so only testers have them there. */
  private showButtons(): void {
    const isShown = GameConfig.Env === Environment.TEST || (GameConfig.OpenLog && !sceneManager.isAtTable);
    for (const button of this.node.children) button.active = isShown;
  }

  private quitNet(): void {
    UIUtil.autoNetClose();
  }

  private onError(): void {
    const { errorMsgs } = networkNewMgr;
    if (errorMsgs.length === 0) {
      showToast('无错误信息');
      return;
    }
    const tips = `服务器返回错误信息列表：\n${errorMsgs.join('\n')}`;
    uiSystem.openUI('tipScrollWindow.prefab', { data: { tips, okBtnCallback: () => {} } });
  }
}
