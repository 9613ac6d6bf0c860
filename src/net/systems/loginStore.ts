import { AppLoginToken } from '../../core/defs/StorageKeyDef';
import { kept } from '../../core/kept';
import { userinfo } from '../records/UserInfo';

/** With which the player is signed in again after a restart; '' without one. */
export const loginToken = kept(AppLoginToken, '');

// Of the one channel whose orders need the player's id there after a login by token too.
const provider = kept('app_login_identity_provider', '');
const openId = kept('app_login_openid', '');

export function forgetLogin(): void {
  for (const each of [loginToken, provider, openId]) each.forget();
}

export function saveLoginIdentity(): void {
  provider.value = 'vivo';
  if (userinfo.channelOpenId) openId.value = userinfo.channelOpenId;
}

export function clearLoginIdentity(): void {
  provider.forget();
  openId.forget();
  userinfo.channelOpenId = '';
}

export function restoreLoginIdentity(): void {
  if (provider.value === 'vivo') userinfo.channelOpenId ||= openId.value;
  else if (provider.value) userinfo.channelOpenId = '';
}
