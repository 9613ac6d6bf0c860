/*
 * Handles the answer to the second notice. OK leads back to the first notice, while closing and
 * cancelling both leave the program through the channel.
 */
import { sdkMgr } from '../../../core/channel/SDKManager';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { BaseView } from '../../../ui/BaseView';
import { bindPath, useBind } from '../../../ui/bindPath';
import { uiManager } from '../../../ui/UIManagerEx';

/** Tells whoever won't read the agreements that the game ends here, and offers them once more. */
@component('AgreementNotice2View')
@useBind
export class AgreementNotice2View extends BaseView {
  @bindPath('content/btnClose') private btnClose!: Node;
  @bindPath('content/btnOk') private btnOk!: Node;
  @bindPath('content/btnCancel') private btnCancel!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    // The cross counts as a refusal here, unlike in the first notice, where it merely hides the
    // window.
    for (const button of [this.btnClose, this.btnCancel]) button.on('click', this.leave, this);
    this.btnOk.on('click', () => {
      this.hide();
      uiManager.showInRootAsync({ name: 'AgreementNotice1View.prefab' });
    });
  }

  private leave(): void {
    this.hide();
    // Without a channel nothing more happens than the hiding.
    sdkMgr.channel?.exitMiniProgram({});
  }
}
