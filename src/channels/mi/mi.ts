/*
 * Hands storeChannel the description of the Mi login: the shell's bridge signs in, uid and session
 * are read from its result, and both go to the server in one request.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import { isMiAndroidChannel } from '../../core/channel/ChannelUtil';
import { PayChannel } from '../../core/defs/PayDef';
import { accountSystem } from '../../net/systems/AccountSystem';
import { storeCashier } from '../pay/storeCashier';
import { storeChannel } from '../stores/storeChannel';

export default storeChannel({
  id: ChannelID.Mi,
  bridge: 'MiSDKBridge',
  channel: 'Mi',
  isHere: isMiAndroidChannel,
  // The bridge's own login call is enough here; no object of this module takes part.
  signIn: (shell) => shell.call('MiSDKBridge', 'login'),
  credentials: [
    { names: ['uid'], ifMissing: 'uid or session_id is empty' },
    { names: ['session_id', 'sessionId'], ifMissing: 'uid or session_id is empty' },
  ],
  // Takes its values in the order of the credentials above.
  request: (uid, session) => accountSystem.MiLoginReq(uid, session),
  reply: 'cproto.MiLoginAck',
  refusal: 'MiLoginAck failed / 账号服务未开通小米登录',
  isThrottled: true,
  loginComp: 'LoginMiComp',
  failure: '小米登录失败，请点击重新登录',
  toast: '小米登录失败（账号服未开通时属预期），请点击重新登录',
  cashier: storeCashier(PayChannel.UNKNOWN, 'MiSDKBridge'),
});
