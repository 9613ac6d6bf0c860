import type { LoginUnit } from '../../core/channel/Channel';
import { forgetAll, storeOf } from '../../core/kept';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import type { UserInfoButton } from '../../host/native/weChat';
import { loginToken } from '../../net/systems/loginStore';

export const SERVER_LOGIN_MIN_INTERVAL_MS = 1200;

/** As an iPhone or iPad names itself: "(iPhone; CPU iPhone OS 17_0 like Mac OS X)". */
const iosDevice = /\(i[^;]+;( U;)? CPU.+Mac OS X/;

const missing = (service: string) => engine.console.log('BaseLogin', `no ${service} on this channel`);

/** The base of the units that sign the player in: storage, and a brake on the requests to the server. */
export class BaseLogin implements LoginUnit {
  /** "ios" or "android"; whatever isn't Apple's counts as the latter. */
  platform = iosDevice.test(globalThis.navigator?.userAgent ?? '') ? 'ios' : 'android';
  private lastServerLogin = Number.NEGATIVE_INFINITY;

  isIos(): boolean {
    return this.platform === 'ios';
  }
  isAndroid(): boolean {
    return this.platform === 'android';
  }

  login(): void {
    missing('login');
  }

  hasStoredLoginToken(): boolean {
    return loginToken.value !== '';
  }

  /** Asked right before a login request goes to the server; false: send nothing. */
  beginServerLoginIfAllowed(tag: string): boolean {
    const now = host.uptime();
    const passed = now - this.lastServerLogin;
    if (passed < SERVER_LOGIN_MIN_INTERVAL_MS) {
      engine.console.warn(tag, `the last login request was ${passed} ms ago`);
      return false;
    }
    this.lastServerLogin = now;
    return true;
  }

  resetServerLoginThrottle(): void {
    this.lastServerLogin = Number.NEGATIVE_INFINITY;
  }

  // Where `kept` keeps its values. @others

  getStorageSync(key: string): string | null {
    return storeOf(key).get(key);
  }
  setStorageSync(key: string, value: string): void {
    storeOf(key).set(key, value);
  }
  removeStorageSync(key: string): void {
    storeOf(key).remove(key);
  }
  clearStorageSync(): void {
    forgetAll();
  }
  getStorage(key: string): string | null {
    return this.getStorageSync(key);
  }
  setStorage(key: string, value: string): void {
    this.setStorageSync(key, value);
  }
  removeStorage(key: string): void {
    this.removeStorageSync(key);
  }
  clearStorage(): void {
    this.clearStorageSync();
  }

  // What mini-game platforms do for a login unit
  /** @others */
  getScopeUserInfo(_done?: (info: unknown) => void): void {
    missing('user info');
  }
  createUserInfoButton(..._place: unknown[]): UserInfoButton | undefined {
    missing('user info button');
    return undefined;
  }
  showGetUserInfoTips(): void {
    missing('user info');
  }
  requirePrivacyAuthorize(): void {
    missing('privacy consent');
  }
  triggerGC(): void {
    missing('garbage collection on request');
  }
  /** @others */
  showKeyboard(): void {
    missing('keyboard');
  }
  hideKeyboard(): void {
    missing('keyboard');
  }
  onMessage(_message: unknown): void {}
  loadSubpackages(): void {}
  shareAppMessage(..._card: unknown[]): void {}
  showShareMenu(..._card: unknown[]): void {}
}
