import { AppLoginToken } from '../../core/defs/StorageKeyDef';
import { StorageUtil } from '../../core/StorageUtil';
import { engine } from '../../engine/engine';
import { userinfo } from '../records/UserInfo';

const providerKey = 'app_login_identity_provider';
const openIdKey = 'app_login_openid';

/** A device without room or rights must not keep the player from logging in. */
function attempt<T>(failure: string, access: () => T): T | undefined {
  try {
    return access();
  } catch (error) {
    engine.console.error('AccountSystem', failure, error);
    return undefined;
  }
}

export function getLoginToken(): string {
  return attempt('读取登录 token 失败', () => StorageUtil.getLocalData(AppLoginToken)) ?? '';
}

export function saveLoginToken(token: string): void {
  if (token) attempt('保存登录 token 失败', () => StorageUtil.setLocalData(AppLoginToken, token));
}

export function clearLoginToken(): void {
  attempt('清除登录 token 失败', () => {
    for (const key of [AppLoginToken, openIdKey, providerKey]) StorageUtil.delLocalData(key);
  });
}

/** Of the one channel whose orders need the player's id there after a login by token too. */
export function saveLoginIdentity(): void {
  attempt('保存登录渠道身份失败', () => {
    StorageUtil.setLocalData(providerKey, 'vivo');
    if (userinfo.channelOpenId) StorageUtil.setLocalData(openIdKey, userinfo.channelOpenId);
  });
}

export function clearLoginIdentity(): void {
  attempt('清除登录渠道身份失败', () => {
    StorageUtil.delLocalData(providerKey);
    StorageUtil.delLocalData(openIdKey);
    userinfo.channelOpenId = '';
  });
}

export function restoreLoginIdentity(): void {
  attempt('恢复登录渠道身份失败', () => {
    const provider = StorageUtil.getLocalData(providerKey);
    if (!provider) return;
    if (provider !== 'vivo') userinfo.channelOpenId = '';
    else userinfo.channelOpenId ||= StorageUtil.getLocalData(openIdKey) ?? '';
  });
}
