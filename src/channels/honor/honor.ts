import { msgCenter } from '../../core/bus/MsgCenter';
import { ChannelID } from '../../core/channel/ChannelID';
import { isHonorAndroidChannel } from '../../core/channel/ChannelUtil';
import { EventId, LoadingState, type LoadingStateChange } from '../../core/defs/EventDef';
import { engine } from '../../engine/engine';
import { accountSystem } from '../../net/systems/AccountSystem';
import { honorCashier, requestHonorPurchaseRestore } from '../pay/honorCashier';
import { storeChannel } from '../stores/storeChannel';

const honor = storeChannel({
  id: ChannelID.Honor,
  bridge: 'HonorSDKBridge',
  channel: 'Honor',
  isHere: isHonorAndroidChannel,
  signIn: (shell) => shell.call('HonorSDKBridge', 'login'),
  credentials: [{ names: ['unionToken', 'union_token', 'token'], ifMissing: 'unionToken is empty' }],
  request: (unionToken) => accountSystem.HonorLoginReq(unionToken),
  reply: 'cproto.HonorLoginAck',
  refusal: 'HonorLoginAck failed',
  isThrottled: true,
  loginComp: 'LoginHonorComp',
  failure: '荣耀登录失败，请点击重新登录',
  cashier: honorCashier,
});

/** Purchases that were paid and not delivered are asked for after the first login, and whenever the player is back. */
class HonorChannel extends honor.Channel {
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

export default { ...honor, Channel: HonorChannel };
