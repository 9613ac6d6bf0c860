import { StorageUtil } from '../../net/forOthers/StorageUtil';
import { ofPlayer } from '../../net/records/UserInfo';

type Key = string | number;

export const LocalStorageKeyDef = { hasClickAuth: 'has_click_auth' } as const;

/** Small values of the device, or of one player on it. They are texts: reading turns nothing back. */
export class LocalStorageUtil {
  /** The fallback also stands in for an empty text. */
  static get<T = null>(key: Key, fallback: T = null as T): string | T {
    return StorageUtil.getLocalData(String(key)) || fallback;
  }

  static set(key: Key, value: unknown): void {
    StorageUtil.setLocalData(String(key), typeof value === 'object' ? JSON.stringify(value) : value);
  }

  static getWithUID<T = null>(key: Key, fallback: T = null as T): string | T {
    return LocalStorageUtil.get(ofPlayer(key)(), fallback);
  }

  static setWithUID(key: Key, value: unknown): void {
    LocalStorageUtil.set(ofPlayer(key)(), value);
  }

  /** Exactly this key: a player's own has his id in front. */
  static delete(key: Key): void {
    StorageUtil.delLocalData(String(key));
  }
}
