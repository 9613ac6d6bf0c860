/*
 * Connects the web login scene to its events: the register button sends the typed account and
 * password as a registration, and a refusal by the server or a missing guest password turns into a
 * hint for the player.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { timer } from '../../core/Timer';
import { component } from '../../engine/registry';
import { accountSystem } from '../../net/systems/AccountSystem';
import { ACCOUNT_WANTED } from '../login/events';
import { LoginBaseComp } from '../login/LoginBaseComp';

/** Shows the account that signs in, and lets the player give another one. */
@component('LoginWebComp')
export class LoginWebComp extends LoginBaseComp {
  override addEvent(): void {
    super.addEvent();
    this.btnRegister_.on('click', this.onRegisterClick, this);
    msgCenter.on('cproto.ErrorAck', this, this.onRefused);
    // `WebLogin` sends this when the settings have no password for guests.
    msgCenter.on(ACCOUNT_WANTED, this, () => this._showInfo('请输入账号和密码'));
  }

  override removeEvent(): void {
    super.removeEvent();
    this.btnRegister_.offOwner(this);
  }

  private onRegisterClick(): void {
    this.signIn((account, password) => accountSystem.RegisterReq(account, password));
  }

  /**
   * An error may also arrive once the login is finished, and then the text stays as it is.
   */
  private onRefused(): void {
    timer.clear(this, this.askAgain);
    if (!this.loginFinished) this._showInfo('登录失败，请重试');
  }
}
