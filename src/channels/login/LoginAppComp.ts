/*
 * Joins the login scene to the login unit of the running channel. The unit is told when the scene
 * is ready, its outcome comes back as a loading state, and success takes the same road to the
 * lobby as a server reply. A refusal by the server goes to the unit first, as long as it waits for
 * an answer.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import type { LoginUnit } from '../../core/channel/Channel';
import { sdkMgr } from '../../core/channel/SDKManager';
import { EventId, LoadingState, type LoadingStateChange } from '../../core/defs/EventDef';
import type { RecvMessage } from '../../net/connection/envelope';
import { accountSystem } from '../../net/systems/AccountSystem';
import { LoginBaseComp } from './LoginBaseComp';

/** In an app the player types nothing: the channel's login unit signs in, and tells how it went. */
export abstract class LoginAppComp extends LoginBaseComp {
  protected get unit(): LoginUnit {
    return sdkMgr.channel!.getLogin();
  }

  override onLoad(): void {
    super.onLoad();
    for (const node of [this.accountForm, this.btnRegister_, this.btnLogin_]) node.active = false;
    this.unit.prepareForLoginScene?.();
  }

  override addEvent(): void {
    // The base's removeEvent drops these two listeners as well, since offAll goes by owner.
    super.addEvent();
    msgCenter.on(EventId.LOADING_STATE_CHANGE, this, this.onLoadingStateChange);
    msgCenter.on('cproto.ErrorAck', this, this.onErrorAck);
  }

  protected onLoginSuccess(): void {
    this.PlayerInfoAck();
  }

  protected abstract onLoginFail(failure: LoadingStateChange): void;

  private onLoadingStateChange(change: LoadingStateChange): void {
    if (change.state === LoadingState.LOGIN_SUCCESS) this.onLoginSuccess();
    else if (change.state === LoadingState.LOGIN_FAIL) this.onLoginFail(change);
  }

  /** Another request may have been refused. */
  private onErrorAck({ id, data: { ack } }: RecvMessage<'cproto.ErrorAck'>): void {
    // With loginRequest 5, an error with id 7 is another's; id 5 counts, and so does 0, which
    // names no request.
    const isOther = id !== 0 && id !== accountSystem.loginRequest;
    if (isOther || this.loginFinished || !this.unit.isWaitingServerAck?.()) return;
    this.unit.onServerLoginFailed?.(ack.message || ack.detail, ack.code);
  }
}
