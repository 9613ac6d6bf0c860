import { component } from '../../engine/registry';
import { uiManager } from '../UIManagerEx';
import { MessageWindow, type TipData } from '../windows/MessageWindow';

/** The same notice as a part of another view, which calls `setData` before it shows it. */
@component('TipsView')
export class TipsView extends MessageWindow {
  protected override readonly countDownPlaces = { caption: -16, time: 30 };

  protected override refreshBtnShow(message: TipData): void {
    super.refreshBtnShow(message);
    this.setCaption(this.okBtn, message.okBtnSpt || 'tipwindow_btn_qr.png');
    this.setCaption(this.cancelBtn, message.cancelBtnSpt || 'tipwindow_btn_qx.png');
  }

  /** Beside the fixed picture, not in its place. */
  protected override setTitle(title = ''): void {
    this.title.text = title;
    if (this.tishiTitle) this.tishiTitle.x = title ? -262 : 0;
  }

  override hide(): void {
    if (this.uid !== undefined && uiManager.getUIDataByUid(this.uid)) super.hide();
    else this.node.active = false;
  }
}
