import { UILayerType } from '../../core/defs/UIEnum';
import { component } from '../../engine/registry';
import { MessageWindow, type TipData } from './MessageWindow';

/** The message window of the tables, below the common one. Its OK can lead to the shop. */
@component('gameTipsWindow')
export class gameTipsWindow extends MessageWindow {
  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_1;
  }

  protected override refreshBtnShow(message: TipData): void {
    super.refreshBtnShow(message);
    const caption = message.guideStore ? 'tipwindow_btn_chongzhi.png' : 'tipwindow_btn_qr.png';
    this.setCaption(this.okBtn, caption);
  }
}
