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
  /** Away from the login scene. Until he is in, the player can't do anything about an error. */
  isUnderWay = false;
  /** The last login request before this login: the platform may take its time to say who plays. */
  private formerRequest = 0;
  private readonly tokenLogin = new TokenLogin((reason) => this.askChannel(reason));

  constructor(
    /** With what the server says about it. */
    private readonly onRefused: (reason?: string) => void,
    private readonly onLate: () => void,
  ) {}

  subscribe(): void {
    msgCenter.on('cproto.ErrorAck', this, this.onError);
  }

  begin(attempt: Attempt): void {
    this.attempt = attempt;
    if (this.tokenLogin.tryLogin(attempt.limit)) this.isUnderWay = !isLoginScene();
    else this.askChannel();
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

  /** It may come under the number 0, as does that of whatever else the player does before the server knows him. */
  private isRefusal(request: number): boolean {
    const { loginRequest } = accountSystem;
    const isAsked = loginRequest !== this.formerRequest;
    return this.isUnderWay && isAsked && (request === 0 || request === loginRequest);
  }

  private askChannel(reason?: string): void {
    const unit = sdkMgr.channel?.getLogin();
    if (!unit) return;
    this.isUnderWay = !isLoginScene();
    const isAble = unit.shouldAutoLogin?.() !== false && !(this.attempt.isQuiet && isTokenChannel());
    if (!isAble) {
      engine.console.log('skip auto login');
      if (this.isUnderWay) this.onRefused(reason);
      return;
    }
    if (this.isUnderWay) {
      this.formerRequest = accountSystem.loginRequest;
      timer.once(this.attempt.limit, this, this.onLate);
    }
    unit.login();
  }

  private end(): void {
    this.isUnderWay = false;
    timer.clear(this, this.onLate);
    timer.clear(this, this.onRefused);
  }

  private onError({ id, data }: RecvMessage<'cproto.ErrorAck'>): void {
    const { code, message } = data.ack;
    // Of an invalid login the window has a text of its own.
    const reason = code === ErrorCode.LOGIN_INVALID ? '' : message;
    // After logins in quick succession the next one has to wait.
    const pause = code === ErrorCode.LOGIN_FREQUENTLY ? 1000 : 0;
    if (this.isByToken) this.tokenLogin.onRefused(code, reason);
    else if (this.isRefusal(id)) timer.once(pause, this, this.onRefused, [reason]);
  }
}

export function isLoginScene(): boolean {
  const scene = sceneManager.getCurSceneData()?.prefabName;
  return scene !== undefined && scene === uiSystem.getCommonUIName(YUX_COMMON_UI.UI_LoginScene);
}
