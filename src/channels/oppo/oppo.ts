import { ChannelID } from '../../core/channel/ChannelID';
import { isOppoAndroidChannel } from '../../core/channel/ChannelUtil';
import { PayChannel } from '../../core/defs/PayDef';
import { component } from '../../engine/registry';
import { ApiMsgEnum } from '../../net/Api';
import { accountSystem } from '../../net/systems/AccountSystem';
import { AppChannel } from '../base/AppChannel';
import type { BuiltChannel } from '../builtChannels';
import { storeCashier } from '../pay/storeCashier';
import { LoginStoreComp } from '../stores/LoginStoreComp';
import type { Store } from '../stores/Store';
import { StoreLogin } from '../stores/StoreLogin';

const store: Store = {
  bridge: 'OppoSDKBridge',
  channel: 'OPPO',
  isHere: isOppoAndroidChannel,
  signIn: (shell) => shell.call('OppoSDKBridge', 'login'),
  credentials: [
    { names: ['token', 'Token'], ifMissing: 'token or ssoid is empty' },
    { names: ['ssoid', 'ssoId', 'sso_id'], ifMissing: 'token or ssoid is empty' },
  ],
  request: (token, ssoid) => accountSystem.OppoLoginReq(token, ssoid),
  reply: ApiMsgEnum.OppoLoginAck,
  refusal: 'OppoLoginAck failed',
};

class OppoChannel extends AppChannel {
  protected override _loginUnit = new StoreLogin(store);
}

@component('LoginOppoComp')
class LoginOppoComp extends LoginStoreComp {
  override readonly failure = 'OPPO 登录失败，请点击重新登录';
}

const oppo: BuiltChannel = {
  id: ChannelID.Oppo,
  Channel: OppoChannel,
  LoginComp: LoginOppoComp,
  cashier: storeCashier(PayChannel.OPPO, 'OppoSDKBridge'),
};
export default oppo;
