/*
 * Describes this store's login and payment to storeChannel, which makes the channel from it. Login
 * and cashier go through the same bridge.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import { isOppoAndroidChannel } from '../../core/channel/ChannelUtil';
import { PayChannel } from '../../core/defs/PayDef';
import { accountSystem } from '../../net/systems/AccountSystem';
import { storeCashier } from '../pay/storeCashier';
import { storeChannel } from '../stores/storeChannel';

export default storeChannel({
  id: ChannelID.Oppo,
  bridge: 'OppoSDKBridge',
  channel: 'OPPO',
  isHere: isOppoAndroidChannel,
  signIn: (shell) => shell.call('OppoSDKBridge', 'login'),
  credentials: [
    { names: ['token', 'Token'], ifMissing: 'token or ssoid is empty' },
    { names: ['ssoid', 'ssoId', 'sso_id'], ifMissing: 'token or ssoid is empty' },
  ],
  // Takes the values in the order of the credentials above, whichever of the listed spellings each
  // came under. Reordering that list would swap the two arguments.
  request: (token, ssoid) => accountSystem.OppoLoginReq(token, ssoid),
  reply: 'cproto.OppoLoginAck',
  refusal: 'OppoLoginAck failed',
  loginComp: 'LoginOppoComp',
  failure: 'OPPO 登录失败，请点击重新登录',
  cashier: storeCashier(PayChannel.OPPO, 'OppoSDKBridge'),
});
