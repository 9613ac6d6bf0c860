import { forgetAll, storeOf } from '../../core/kept';
import { engine } from '../../engine/engine';
import * as dayCounters from './dayCounters';

/** Texts and JSON values that outlive the program, by key. */
export class StorageUtil {
  static getUserTodayLimitTimes = dayCounters.getUserTodayLimitTimes;
  static setUserLimitTimesStorage = dayCounters.setUserLimitTimesStorage;
  static getUserEventSaveTime = dayCounters.getUserEventSaveTime;

  static setLocalData(key: string, value: unknown): void {
    storeOf(key).set(key, String(value));
  }

  /** The fallback, as it is, also stands in for an empty text. */
  static getLocalData(key: string): string | null;
  static getLocalData<T>(key: string, fallback: T): string | T;
  static getLocalData(key: string, fallback: unknown = null): unknown {
    const text = storeOf(key).get(key);
    return fallback === null ? text : text || fallback;
  }

  /** Here an empty text counts as stored. */
  static getLocalDataTemp(key: string): string | null;
  static getLocalDataTemp<T>(key: string, fallback: T): string | T;
  static getLocalDataTemp(key: string, fallback: unknown = null): unknown {
    return storeOf(key).get(key) ?? fallback;
  }

  /** The text itself: an empty one counts as absent. */
  static hasLocalData(key: string): string | null {
    return storeOf(key).get(key);
  }

  static delLocalData(key: string): void {
    storeOf(key).remove(key);
  }

  static clearLocalData = forgetAll;

  static setLocalData_Json(key: string, value: unknown): void {
    StorageUtil.setLocalData(key, JSON.stringify(value));
  }

  static getLocalData_Json(key: string): unknown {
    const text = storeOf(key).get(key);
    return text ? StorageUtil.parseJsonSafe(text, key) : null;
  }

  static parseJsonSafe(text: string, key: string): unknown {
    try {
      return JSON.parse(text);
    } catch {
      // The parser's error quotes the text, which may be a token.
      engine.console.warn(`StorageUtil JSON parse failed, key=${key}`);
      return null;
    }
  }
}
