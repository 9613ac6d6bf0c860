import { msgCenter } from '../../core/bus/MsgCenter';
import { ChannelID } from '../../core/channel/ChannelID';
import { isHonorAndroidChannel } from '../../core/channel/ChannelUtil';
import { EventId, LoadingState, type LoadingStateChange } from '../../core/defs/EventDef';
import { engine } from '../../engine/engine';
import { component } from '../../engine/registry';
import { ApiMsgEnum } from '../../net/Api';
import { accountSystem } from '../../net/systems/AccountSystem';
import { AppChannel } from '../base/AppChannel';
import type { BuiltChannel } from '../builtChannels';
import { honorCashier, requestHonorPurchaseRestore } from '../pay/honorCashier';
import { LoginStoreComp } from '../stores/LoginStoreComp';
import type { Store } from '../stores/Store';
import { StoreLogin } from '../stores/StoreLogin';

const store: Store = {
  bridge: 'HonorSDKBridge',
  channel: 'Honor',
  isHere: isHonorAndroidChannel,
  signIn: (shell) => shell.call('HonorSDKBridge', 'login'),
  credentials: [{ names: ['unionToken', 'union_token', 'token'], ifMissing: 'unionToken is empty' }],
  request: (unionToken) => accountSystem.HonorLoginReq(unionToken),
  reply: ApiMsgEnum.HonorLoginAck,
  refusal: 'HonorLoginAck failed',
  isThrottled: true,
};

/** Purchases that were paid and not delivered are asked for after the first login, and whenever the player is back. */
class HonorChannel extends AppChannel {
  protected override _loginUnit = new StoreLogin(store);

  override init(): void {
    super.init();
    engine.events.on('show', requestHonorPurchaseRestore, this);
    msgCenter.on(EventId.LOADING_STATE_CHANGE, this, this.onLogin);
  }

  private onLogin({ state }: LoadingStateChange): void {
    if (state !== LoadingState.LOGIN_SUCCESS) return;
    msgCenter.off(EventId.LOADING_STATE_CHANGE, this, this.onLogin);
    requestHonorPurchaseRestore();
  }
}

@component('LoginHonorComp')
class LoginHonorComp extends LoginStoreComp {
  override readonly failure = '荣耀登录失败，请点击重新登录';
}

const honor: BuiltChannel = {
  id: ChannelID.Honor,
  Channel: HonorChannel,
  LoginComp: LoginHonorComp,
  cashier: honorCashier,
};
export default honor;
