import { ChannelID } from '../../core/channel/ChannelID';
import { isMiAndroidChannel } from '../../core/channel/ChannelUtil';
import { component } from '../../engine/registry';
import { ApiMsgEnum } from '../../net/Api';
import { accountSystem } from '../../net/systems/AccountSystem';
import { AppChannel } from '../base/AppChannel';
import type { BuiltChannel } from '../builtChannels';
import { miCashier } from '../pay/miCashier';
import { LoginStoreComp } from '../stores/LoginStoreComp';
import type { Store } from '../stores/Store';
import { StoreLogin } from '../stores/StoreLogin';

const store: Store = {
  bridge: 'MiSDKBridge',
  channel: 'Mi',
  isHere: isMiAndroidChannel,
  signIn: (shell) => shell.call('MiSDKBridge', 'login'),
  credentials: [
    { names: ['uid'], ifMissing: 'uid or session_id is empty' },
    { names: ['session_id', 'sessionId'], ifMissing: 'uid or session_id is empty' },
  ],
  request: (uid, session) => accountSystem.MiLoginReq(uid, session),
  reply: ApiMsgEnum.MiLoginAck,
  refusal: 'MiLoginAck failed / 账号服务未开通小米登录',
  isThrottled: true,
};

class MiChannel extends AppChannel {
  protected override _loginUnit = new StoreLogin(store);
}

@component('LoginMiComp')
class LoginMiComp extends LoginStoreComp {
  override readonly failure = '小米登录失败，请点击重新登录';
  override readonly toast = '小米登录失败（账号服未开通时属预期），请点击重新登录';
}

const mi: BuiltChannel = {
  id: ChannelID.Mi,
  Channel: MiChannel,
  LoginComp: LoginMiComp,
  cashier: miCashier,
};
export default mi;
