import { ChannelID } from '../../core/channel/ChannelID';
import { isHuaweiChannel } from '../../core/channel/ChannelUtil';
import { component } from '../../engine/registry';
import { ApiMsgEnum } from '../../net/Api';
import { accountSystem } from '../../net/systems/AccountSystem';
import { AppChannel } from '../base/AppChannel';
import type { BuiltChannel } from '../builtChannels';
import { huaweiCashier } from '../pay/huaweiCashier';
import { LoginStoreComp } from '../stores/LoginStoreComp';
import type { Store } from '../stores/Store';
import { StoreLogin } from '../stores/StoreLogin';
import { HarmonySignIn } from './HarmonySignIn';

const signIn = new HarmonySignIn();

const store: Store = {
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
  request: (code, player, team) => accountSystem.HwLoginReq(code, player, team),
  reply: ApiMsgEnum.HwLoginAck,
  refusal: 'HwLoginAck failed',
  isOneTime: true,
};

class HuaweiChannel extends AppChannel {
  protected override _loginUnit = new StoreLogin(store);
}

@component('LoginHuaweiComp')
class LoginHuaweiComp extends LoginStoreComp {
  override readonly failure = '华为登录失败，请点击重新登录';
}

const huawei: BuiltChannel = {
  id: ChannelID.Huawei,
  Channel: HuaweiChannel,
  LoginComp: LoginHuaweiComp,
  cashier: huaweiCashier,
};
export default huawei;
