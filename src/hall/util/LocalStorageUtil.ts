import { sdkMgr } from '../../core/channel/SDKManager';
import { host } from '../../host/host';
import { userinfo } from '../../net/records/UserInfo';

type Key = string | number;

/** @others */
export const LocalStorageKeyDef = { hasClickAuth: 'has_click_auth' } as const;

const store = () => sdkMgr.channel!.getLogin();
/** What is written before the login is nobody's. */
const ownKey = (key: Key) => `${userinfo.userId || 0}_${key}`;

/** Small values of the device, or of one player on it. They are texts: reading turns nothing back. */
export class LocalStorageUtil {
  /** The fallback also stands in for an empty text. */
  static get<T = null>(key: Key, fallback: T = null as T): string | T {
    return store().getStorageSync(String(key)) || fallback;
  }

  static set(key: Key, value: unknown): void {
    store().setStorageSync(String(key), typeof value === 'object' ? JSON.stringify(value) : String(value));
  }

  static getWithUID<T = null>(key: Key, fallback: T = null as T): string | T {
    return LocalStorageUtil.get(ownKey(key), fallback);
  }

  static setWithUID(key: Key, value: unknown): void {
    LocalStorageUtil.set(ownKey(key), value);
  }

  /** Exactly this key: a player's own has his id in front. */
  static delete(key: Key): void {
    host.storage.remove(String(key));
  }
}
