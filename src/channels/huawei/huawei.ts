/*
 * Hands storeChannel the description of the Huawei login: how to recognise the channel, sign in,
 * pick the credentials from the result and turn them into a server request. The sign-in itself
 * runs in the one HarmonySignIn that this module keeps.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import { isHuaweiChannel } from '../../core/channel/ChannelUtil';
import { accountSystem } from '../../net/systems/AccountSystem';
import { huaweiCashier } from '../pay/huaweiCashier';
import { storeChannel } from '../stores/storeChannel';
import { HarmonySignIn } from './HarmonySignIn';

const signIn = new HarmonySignIn();

export default storeChannel({
  id: ChannelID.Huawei,
  bridge: 'HuaweiSDKBridge',
  channel: 'Huawei',
  isHere: isHuaweiChannel,
  signIn: (shell, unit) => signIn.start(shell, unit),
  credentials: [
    {
      names: ['authorizationCode', 'authorization_code', 'code'],
      ifMissing: 'authorizationCode is empty',
    },
    { names: ['gamePlayerId', 'game_player_id'] },
    { names: ['teamPlayerId', 'team_player_id'] },
  ],
  // Takes the values in the order of the credentials above; only the code has a message for being
  // missing.
  request: (code, player, team) => accountSystem.HwLoginReq(code, player, team),
  reply: 'cproto.HwLoginAck',
  refusal: 'HwLoginAck failed',
  isOneTime: true,
  loginComp: 'LoginHuaweiComp',
  failure: '华为登录失败，请点击重新登录',
  cashier: huaweiCashier,
});
