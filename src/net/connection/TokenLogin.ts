import { appChannel } from '../../core/channel/ChannelUtil';
import { sdkMgr } from '../../core/channel/SDKManager';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { accountSystem } from '../systems/AccountSystem';
import { ErrorCode, registerErrorHandler, unregisterErrorHandler } from '../systems/errorHandlers';
import { forgetLogin, loginToken } from '../systems/loginStore';

/** Whether the channel is an app, where a login outlives the program. */
export function isTokenChannel(): boolean {
  const { channel } = sdkMgr;
  return channel !== null && appChannel(channel.getChannelID()) !== undefined;
}

/** Signs in with the token of an earlier login: once a connection, before the channel's own login is bothered. */
export class TokenLogin {
  isPending = false;
  /** The token is of no more use on this connection. */
  private isDone = false;

  constructor(private readonly onFailed: (reason?: string) => void) {}

  /** True while a token login is under way. The server may take so many milliseconds for its answer. */
  tryLogin(limit: number): boolean {
    if (this.isPending) return true;
    if (this.isDone || !isTokenChannel()) return false;
    const token = loginToken.value;
    if (!token) return false;
    this.isDone = true;
    this.isPending = true;
    registerErrorHandler(ErrorCode.LOGIN_TOKEN_INVALID, this.claimError);
    timer.once(limit, this, this.onTimeout);
    accountSystem.TokenLoginReq(token);
    return true;
  }

  /** After any login. */
  onAccepted(): void {
    this.finish();
    this.isDone = true;
  }

  private finish(): void {
    if (!this.isPending) return;
    this.isPending = false;
    timer.clear(this, this.onTimeout);
    unregisterErrorHandler(ErrorCode.LOGIN_TOKEN_INVALID, this.claimError);
  }

  onConnectionLost(): void {
    this.finish();
    this.isDone = false;
  }

  onRefused(code: number, reason: string): void {
    this.finish();
    if (code === ErrorCode.LOGIN_TOKEN_INVALID) {
      engine.console.warn('登录 token 已失效，回退渠道登录');
      forgetLogin();
      this.onFailed();
    } else {
      engine.console.warn('Token 登录失败，回退渠道登录', code);
      this.onFailed(reason);
    }
  }

  /** An expired token is no news to the player. */
  private readonly claimError = () => this.isPending;

  private onTimeout(): void {
    engine.console.warn('Token 登录超时，回退渠道登录');
    this.finish();
    this.onFailed();
  }
}
