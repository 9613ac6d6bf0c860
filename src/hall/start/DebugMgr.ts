import { msgCenter } from '../../core/bus/MsgCenter';
import { Utils } from '../../core/utils/Utils';
import { YuxTime } from '../../core/utils/YuxTime';
import { openScreen } from '../util/openScreen';

export const DebugEvent = { DEBUG_LOG: 'debug_log' } as const;

const CLICKS = 6;
/** At most so many milliseconds lie between two of them. */
const CLICK_GAP = 200;
const LONGEST_LOG = 100;

/** The hidden way to the debug view, and the lines that it shows. */
class DebugMgr {
  private _lastClickTime = 0;
  private _clickCount = 0;
  /** The oldest first. */
  logs: readonly string[] = [];

  /** Counts quick clicks on something inconspicuous. */
  clickToOpen(): void {
    const now = YuxTime.getCurrentMillis();
    if (now - this._lastClickTime > CLICK_GAP) this._clickCount = 0;
    this._lastClickTime = now;
    this._clickCount++;
    if (this._clickCount < CLICKS) return;
    this._clickCount = 0;
    openScreen({ name: 'DebugView.prefab' });
  }

  addLog(text: string): void {
    this.logs = [...this.logs, `${Utils.dateFormat('HH:MM:SS', new Date())} ${text}`].slice(-LONGEST_LOG);
    msgCenter.notify(DebugEvent.DEBUG_LOG);
  }
}

export const debugMgr = new DebugMgr();
