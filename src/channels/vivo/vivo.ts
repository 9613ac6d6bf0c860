import { ChannelID } from '../../core/channel/ChannelID';
import { isVivoAndroidChannel } from '../../core/channel/ChannelUtil';
import { PayChannel } from '../../core/defs/PayDef';
import { component } from '../../engine/registry';
import { ApiMsgEnum } from '../../net/Api';
import { userinfo } from '../../net/records/UserInfo';
import { accountSystem } from '../../net/systems/AccountSystem';
import { AppChannel } from '../base/AppChannel';
import type { BuiltChannel } from '../builtChannels';
import { storeCashier } from '../pay/storeCashier';
import { LoginStoreComp } from '../stores/LoginStoreComp';
import type { Store } from '../stores/Store';
import { StoreLogin } from '../stores/StoreLogin';

const store: Store = {
  bridge: 'VivoSDKBridge',
  channel: 'Vivo',
  isHere: isVivoAndroidChannel,
  signIn: (shell) => shell.call('VivoSDKBridge', 'login'),
  credentials: [
    { names: ['openid', 'uid'], ifMissing: 'openid or auth_token is empty' },
    { names: ['auth_token', 'authToken'], ifMissing: 'openid or auth_token is empty' },
  ],
  request: (openId, token) => accountSystem.VivoLoginReq(openId, token),
  reply: ApiMsgEnum.VivoLoginAck,
  refusal: 'VivoLoginAck failed',
  onCredentials: (openId = '') => {
    userinfo.channelOpenId = openId; // orders need it
  },
};

class VivoChannel extends AppChannel {
  protected override _loginUnit = new StoreLogin(store);
}

@component('LoginVivoComp')
class LoginVivoComp extends LoginStoreComp {
  override readonly failure = 'Vivo登录失败，请点击重新登录';
}

const vivo: BuiltChannel = {
  id: ChannelID.Vivo,
  Channel: VivoChannel,
  LoginComp: LoginVivoComp,
  cashier: storeCashier(PayChannel.VIVO, 'VivoSDKBridge'),
};
export default vivo;
