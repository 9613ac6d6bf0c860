import { engine } from '../engine/engine';
import { host } from '../host/host';
import { AppLoginToken, GuestAccountKey, LocalStorageKey, PendingPurchases } from './defs/StorageKeyDef';

/** Credentials lie in the platform's keystore, where there is one. */
const isSecret = (key: string) =>
  key === AppLoginToken || key === PendingPurchases || key.startsWith(LocalStorageKey.FISH_TOKEN);
const storeOf = (key: string) => (isSecret(key) ? host.secrets : host.storage);

/** What the server may owe, and who a guest is: nobody could give him either back. */
const irreplaceable = [PendingPurchases, ...Object.values(GuestAccountKey)];

/** Texts and JSON values that outlive the program, by key. */
export class StorageUtil {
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

  /** Here an empty text counts as stored. @others */
  static getLocalDataTemp(key: string): string | null;
  static getLocalDataTemp<T>(key: string, fallback: T): string | T;
  static getLocalDataTemp(key: string, fallback: unknown = null): unknown {
    return storeOf(key).get(key) ?? fallback;
  }

  /** The text itself: an empty one counts as absent. @others */
  static hasLocalData(key: string): string | null {
    return storeOf(key).get(key);
  }

  static delLocalData(key: string): void {
    storeOf(key).remove(key);
  }

  /** Everything, credentials included, but what is irreplaceable. */
  static clearLocalData(): void {
    const kept = irreplaceable.map((key) => [key, StorageUtil.getLocalData(key)] as const);
    host.storage.clear();
    host.secrets.clear();
    for (const [key, text] of kept) if (text) StorageUtil.setLocalData(key, text);
  }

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
    } catch (error) {
      // The parser's error quotes the text.
      engine.console.warn(`StorageUtil JSON parse failed, key=${key}`, isSecret(key) ? '' : error);
      return null;
    }
  }
}
