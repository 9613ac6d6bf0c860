/*
 * Describes the Vivo sign-in for `storeChannel`, which builds the channel and its login component
 * from it. The shell is only told to begin; its answer comes back through the bridge, and both
 * credentials must be in it before the server is asked.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import { isVivoAndroidChannel } from '../../core/channel/ChannelUtil';
import { PayChannel } from '../../core/defs/PayDef';
import { userinfo } from '../../net/records/UserInfo';
import { accountSystem } from '../../net/systems/AccountSystem';
import { storeCashier } from '../pay/storeCashier';
import { storeChannel } from '../stores/storeChannel';

export default storeChannel({
  id: ChannelID.Vivo,
  bridge: 'VivoSDKBridge',
  channel: 'Vivo',
  isHere: isVivoAndroidChannel,
  signIn: (shell) => shell.call('VivoSDKBridge', 'login'),
  credentials: [
    { names: ['openid', 'uid'], ifMissing: 'openid or auth_token is empty' },
    { names: ['auth_token', 'authToken'], ifMissing: 'openid or auth_token is empty' },
  ],
  // The arguments come in the order of `credentials` above, so the two lists must change together.
  request: (openId, token) => accountSystem.VivoLoginReq(openId, token),
  reply: 'cproto.VivoLoginAck',
  refusal: 'VivoLoginAck failed',
  // Called without arguments when a login fails or is prepared anew, and the default then replaces
  // the earlier player's id.
  onCredentials: (openId = '') => {
    userinfo.channelOpenId = openId; // orders need it
  },
  loginComp: 'LoginVivoComp',
  failure: 'Vivo登录失败，请点击重新登录',
  cashier: storeCashier(PayChannel.VIVO, 'VivoSDKBridge'),
});
