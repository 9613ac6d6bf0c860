import { Environment } from '../../core/defs/GameDef';
import { GameConfig } from '../../core/GameConfig';
import { Component } from '../../engine/component';
import { component } from '../../engine/registry';
import { networkNewMgr } from '../../net/connection/NetworkNewManager';
import { showToast } from '../../net/notices';
import { uiManager } from '../../ui/UIManagerEx';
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
    this.addButton('btnQuitNet', this.quitNet);
    this.addButton('btnError', this.onError);
  }

  /** For development: players never see them. */
  private addButton(name: string, onClick: () => void): void {
    const button = this.node.getChildByName(name);
    if (!button) return;
    button.active = GameConfig.Env === Environment.TEST;
    button.on('click', onClick, this);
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
    uiManager.showInRootAsync({ name: 'tipScrollWindow.prefab', data: { tips, okBtnCallback: () => {} } });
  }
}
