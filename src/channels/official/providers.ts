/*
 * Describes WeChat and Apple as stores for OfficialLogin: how to ask for a sign-in, which fields
 * of the answer are needed, and which request carries them to the server. The unit compares these
 * objects by identity to tell which one is active, so they must not be copied.
 */
import { isOfficialIosChannel, isOfficialNativeChannel } from '../../core/channel/ChannelUtil';
import { kept } from '../../core/kept';
import { accountSystem } from '../../net/systems/AccountSystem';
import type { Store } from '../stores/Store';

export const weChat: Store = {
  bridge: 'WeChatSDKBridge',
  channel: 'Official native',
  isHere: isOfficialNativeChannel,
  signIn: (shell) => shell.call('WeChatSDKBridge', 'login'),
  credentials: [{ names: ['code'], ifMissing: 'code is empty' }],
  request: (code) => accountSystem.WxAppLoginReq(code),
  reply: 'cproto.WxAppLoginAck',
  refusal: 'WxAppLoginAck failed',
  isThrottled: true,
  isOneTime: true,
};

/** Left by whoever brought the player to the app. */
const attribution = (key: string) => kept(key, '').value;

export const apple: Store = {
  bridge: 'AppleAuthBridge',
  channel: 'iOS native',
  isHere: isOfficialIosChannel,
  signIn: (shell) => shell.call('AppleAuthBridge', 'login'),
  credentials: [
    { names: ['identityToken'], ifMissing: 'identityToken is empty' },
    { names: ['nonce'], ifMissing: 'nonce is empty' },
  ],
  // The arguments come in the order of the credentials above. The attribution is read when the
  // request is made, so what was stored after start-up still counts.
  request: (token, nonce) =>
    accountSystem.AppleLoginReq(token, nonce, attribution('invite_code'), attribution('main_game_type')),
  reply: 'cproto.AppleLoginAck',
  refusal: 'AppleLoginAck failed',
  isThrottled: true,
  isOneTime: true,
};
