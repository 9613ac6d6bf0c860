/*
 * Describes the Honor app to `storeChannel`: the shell's bridge starts the sign-in, the token goes
 * to the account system as a login request, and payments have their own cashier.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import { isHonorAndroidChannel } from '../../core/channel/ChannelUtil';
import { accountSystem } from '../../net/systems/AccountSystem';
import { honorCashier } from '../pay/honorCashier';
import { storeChannel } from '../stores/storeChannel';

export default storeChannel({
  id: ChannelID.Honor,
  bridge: 'HonorSDKBridge',
  channel: 'Honor',
  isHere: isHonorAndroidChannel,
  signIn: (shell) => shell.call('HonorSDKBridge', 'login'),
  credentials: [{ names: ['unionToken', 'union_token', 'token'], ifMissing: 'unionToken is empty' }],
  // Takes one argument, as `credentials` lists one entry, with three possible names.
  request: (unionToken) => accountSystem.HonorLoginReq(unionToken),
  reply: 'cproto.HonorLoginAck',
  refusal: 'HonorLoginAck failed',
  isThrottled: true,
  loginComp: 'LoginHonorComp',
  failure: '荣耀登录失败，请点击重新登录',
  cashier: honorCashier,
});
