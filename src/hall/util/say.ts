import { Utils } from '../../core/utils/Utils';
import { engine } from '../../engine/engine';

/** To the log, with the time. */
export function log(...values: unknown[]): void {
  engine.console.log(`【${Utils.dateFormat('HH:MM:SS', new Date())}】`, ...values);
}
