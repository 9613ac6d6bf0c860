/*
 * Turns the answer to the consent window into an event or a page. Only the OK button posts
 * AGREE_ALL; closing and cancelling hide the window and tell nobody. Either link hides the window
 * too, then shows its document if the build has one.
 */
import { res_map } from '../../../assets/res_map';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { engine } from '../../../engine/engine';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { showToast } from '../../../net/notices';
import { BaseView } from '../../../ui/BaseView';
import { bindPath, useBind } from '../../../ui/bindPath';
import type { ScreenName } from '../../../ui/screens';
import { uiManager } from '../../../ui/UIManagerEx';
import { AGREE_ALL } from '../events';

/** Asks the player to agree to the privacy policy and the service agreement, and leads to both. */
@component('AgreementNotice1View')
@useBind
export class AgreementNotice1View extends BaseView {
  @bindPath('content/btnClose') private btnClose!: Node;
  @bindPath('content/btnOk') private btnOk!: Node;
  @bindPath('content/btnCancel') private btnCancel!: Node;
  @bindPath('content/btnYszc') private btnYszc!: Node;
  @bindPath('content/btnFwxy') private btnFwxy!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    for (const button of [this.btnClose, this.btnCancel]) button.on('click', this.hide, this);
    // Hidden first, so that whatever listens to AGREE_ALL finds this window already closed.
    this.btnOk.on('click', () => {
      this.hide();
      msgCenter.notify(AGREE_ALL);
    });
    this.btnYszc.on('click', () => this.openPage('userAgreement.prefab'));
    this.btnFwxy.on('click', () => this.openPage('serviceAgreement.prefab'));
  }

  /** The pages come with the app's legal texts, which are no part of the client. */
  private openPage(name: ScreenName): void {
    this.hide();
    // A name that is missing from the resource map can't be shown, so the player gets a toast
    // instead. The window is gone by then in both cases.
    if (res_map.data.has(name)) {
      uiManager.showInRootAsync({ name, data: { fromLogin: true, type: 1 } });
      return;
    }
    engine.console.warn('AgreementNotice1View', 'this build has no', name);
    showToast('协议内容暂不可用');
  }
}
