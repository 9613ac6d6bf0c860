/*
 * Fits the store login component to WeChat. The view message of the server's login reply leads to
 * `PlayerInfoAck`, which ends the wait and hides the button, while `onLoginSuccess` is left
 * without effect.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { component } from '../../engine/registry';
import { LoginStoreComp } from '../stores/LoginStoreComp';

@component('LoginWxComp')
export class LoginWxComp extends LoginStoreComp {
  override readonly failure = '微信登录失败，请点击重新登录';

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.WxLoginAck'), this, this.PlayerInfoAck);
  }

  /** Here it means that the server was asked. */
  protected override onLoginSuccess(): void {}
}
