import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { uiSystem } from '../ui/BaseUISystem';

/** A line that fades by itself, `x` and `y` off the middle of the screen. */
export function showToast(tips: string, x?: number, y?: number): void {
  if (tips) uiSystem.openUI(YUX_COMMON_UI.UI_ToastView, { data: { tips, x, y } });
}

/** A window that the player has to close. There is one: a later tip waits behind it. */
export function showTip(tips: string, okBtnCallback?: () => void): void {
  uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips, okBtnCallback } });
}
