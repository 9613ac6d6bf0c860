import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { uiSystem } from '../ui/BaseUISystem';

/** Where a toast shows unless it's told, off the middle of the screen: a table keeps it off its clock and buttons. */
export const toastPlace = { x: 0, y: 0 };

/** A line that fades by itself, `x` and `y` off the middle of the screen. Modules built apart may pass anything. */
export function showToast(tips: string, x = toastPlace.x, y = toastPlace.y): void {
  if (tips && typeof tips === 'string') uiSystem.openUI(YUX_COMMON_UI.UI_ToastView, { data: { tips, x, y } });
}

/** A window that the player has to close. There is one: a later tip waits behind it. */
export function showTip(tips: string, okBtnCallback?: () => void): void {
  uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips, okBtnCallback } });
}
