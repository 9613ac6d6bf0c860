import { appDelegate } from '../core/appDelegate';
import { engine } from '../engine/engine';
import { alignAll } from '../engine/widgets/Widget';
import { closeLog, openLog } from './log/logSwitch';
import { installSpriteSetters } from './sprites/install';

/** What the program changes about the engine before the first view opens. */
export class Inject {
  static init(): void {
    engine.multiTouch = false;
    if (appDelegate.gameConfig?.OpenLog) openLog(engine.console);
    else closeLog(engine.console);
    installSpriteSetters();
  }

  /** Aligns everything on screen anew. */
  static updateWidget = alignAll;

  /** Without the characters from U+E000 on, which some platforms can't show. */
  static safeString(text: string): string {
    return text.replace(/[\ue000-\uffff]/g, '');
  }

  /** The same for all texts of a value. */
  static safeObject<T>(value: T): T {
    if (!value) return value;
    try {
      return JSON.parse(Inject.safeString(JSON.stringify(value)));
    } catch (error) {
      engine.console.warn('Inject.safeObject err', error);
      return value;
    }
  }
}
