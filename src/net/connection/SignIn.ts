import { msgCenter } from '../../core/bus/MsgCenter';
import { sdkMgr } from '../../core/channel/SDKManager';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { accountSystem } from '../systems/AccountSystem';
import { ErrorCode } from '../systems/errorHandlers';
import type { RecvMessage } from './envelope';
import { isTokenChannel, TokenLogin } from './TokenLogin';

interface Attempt {
  /** Milliseconds that the server may take for its answer. */
  limit: number;
  /** The player is not to be troubled: a store might ask him who he is. */
  isQuiet: boolean;
}

/**
 * Has the server know the player on a new line: by the token of an earlier login, else in the channel's own way. The
 * login scene shows what becomes of that; anywhere else its failure is told to the supervisor.
 */
export class SignIn {
  private attempt: Attempt = { limit: 0, isQuiet: false };
  /** The channel's login, away from the login scene. */
  private isUnderWay = false;
  /** The last login request before this login: the platform may take its time to say who plays. */
  private formerRequest = 0;
  private readonly tokenLogin = new TokenLogin(() => this.askChannel());

  constructor(
    private readonly onRefused: () => void,
    private readonly onLate: () => void,
  ) {}

  subscribe(): void {
    msgCenter.on('cproto.ErrorAck', this, this.onError);
  }

  begin(attempt: Attempt): void {
    this.attempt = attempt;
    if (!this.tokenLogin.tryLogin(attempt.limit)) this.askChannel();
  }

  /** A refused token falls back to the channel's own login, and is no news. */
  get isByToken(): boolean {
    return this.tokenLogin.isPending;
  }

  onAccepted(): void {
    const { isByToken } = this;
    this.end();
    this.tokenLogin.onAccepted();
    if (isByToken) sdkMgr.channel?.getLogin().onServerLoginSuccess?.();
  }

  onLineLost(): void {
    this.end();
    this.tokenLogin.onConnectionLost();
  }

  /**
   * The server refuses whatever the player does at his table before it knows him. While he signs in that is no news, and
   * not the login's refusal, which may come under the number 0 as well.
   */
  isTooEarly(request: number): boolean {
    const { loginRequest } = accountSystem;
    const isAsked = loginRequest !== this.formerRequest;
    return this.isUnderWay && !(isAsked && (request === 0 || request === loginRequest));
  }

  private askChannel(): void {
    const unit = sdkMgr.channel?.getLogin();
    if (!unit) return;
    const isAble = unit.shouldAutoLogin?.() !== false && !(this.attempt.isQuiet && isTokenChannel());
    if (!isAble) {
      engine.console.log('skip auto login');
      if (!isLoginScene()) this.onRefused();
      return;
    }
    if (!isLoginScene()) {
      this.isUnderWay = true;
      this.formerRequest = accountSystem.loginRequest;
      timer.once(this.attempt.limit, this, this.onLate);
    }
    unit.login();
  }

  private end(): void {
    this.isUnderWay = false;
    timer.clear(this, this.onLate);
  }

  /** The error system has the player read why; for logins in quick succession it asks for another one itself. */
  private onError({ id, data }: RecvMessage<'cproto.ErrorAck'>): void {
    const { code } = data.ack;
    if (this.isByToken) this.tokenLogin.onRefused(code);
    else if (this.isUnderWay && !this.isTooEarly(id) && code !== ErrorCode.LOGIN_FREQUENTLY) this.onRefused();
  }
}

export function isLoginScene(): boolean {
  const scene = sceneManager.getCurSceneData()?.prefabName;
  return scene !== undefined && scene === uiSystem.getCommonUIName(YUX_COMMON_UI.UI_LoginScene);
}
