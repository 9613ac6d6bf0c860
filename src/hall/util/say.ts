import { Utils } from '../../core/utils/Utils';
import { engine } from '../../engine/engine';
import { showToast as showText } from '../../net/notices';

/** To the log, with the time. */
export function log(...values: unknown[]): void {
  engine.console.log(`【${Utils.dateFormat('HH:MM:SS', new Date())}】`, ...values);
}

/** A line of text that goes by itself; x and y move it from the middle. Anything but a text shows nothing. */
export function showToast(text: unknown, x?: number, y?: number): void {
  if (typeof text === 'string') showText(text, x, y);
}
