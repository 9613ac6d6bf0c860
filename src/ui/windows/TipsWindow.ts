/*
 * Puts the message window at MAX_Z and lets a message cut its buttons down to OK.
 */
import { MAX_Z } from '../../engine/node';
import { component } from '../../engine/registry';
import { MessageWindow, type TipData } from './MessageWindow';

/** The message window of the whole program, above everything else. */
@component('TipsWindow')
export class TipsWindow extends MessageWindow {
  override get layerIndex(): number {
    return MAX_Z;
  }

  protected override refreshBtnShow(message: TipData): void {
    super.refreshBtnShow(message);
    // The base has placed the buttons by now: with both callbacks OK stood at 155, and here it
    // moves to the middle.
    if (!message.hideAllBtn) return;
    this.cancelBtn.active = false;
    this.okBtn.active = true;
    this.okBtn.x = 0;
  }
}
