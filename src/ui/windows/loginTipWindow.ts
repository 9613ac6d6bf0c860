import { component } from '../../engine/registry';
import { gameTipsWindow } from './gameTipsWindow';
import type { TipData } from './MessageWindow';

/** The same for the login screens, where a message can stand without any button. */
@component('loginTipWindow')
export class loginTipWindow extends gameTipsWindow {
  protected override hasLoneButton(message: TipData): boolean {
    return !message.isIgnoreOkBtn;
  }
}
