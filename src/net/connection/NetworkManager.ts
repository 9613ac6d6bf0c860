import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { EventId, type NetStateChange, WssState } from '../../core/defs/EventDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { uiManager } from '../../ui/UIManagerEx';
import { showToast } from '../notices';
import { HoldMsg, msgQueue } from '../queue/MsgQueue';
import { accountSystem } from '../systems/AccountSystem';
import { ErrorCode } from '../systems/errorHandlers';
import { isInLobby } from '../systems/inLobby';
import { onLogin } from '../systems/onLogin';
import type { RecvMessage } from './envelope';
import { NetworkEvent, networkNewMgr } from './NetworkNewManager';
import { isTokenChannel, TokenLogin } from './TokenLogin';

const openTimeout = 3000;
const loginTimeout = 8000;
/** Milliseconds on average before each attempt of a series; the last one before all that follow. */
const pauses = [1500, 1500, 1500, 1500, 1500, 3000, 5000, 10_000, 20_000, 30_000];
/** A line that has held so long after the login was a good one. */
const steadyAfter = 5000;

/** Keeps the client connected and signed in. */
export class NetworkManager {
  readonly reconnectMaxCount = 4;
  /** Attempts made since a line last held, or since the player asked for a new series. */
  reconnectCount = 0;
  /** From the start of an attempt until it has opened or failed. */
  isTryconnecting = false;
  /** The app is in the background. */
  isInHide = false;
  /** There has been a line, or an attempt at one. Until then the start-up sees to the first. */
  private isWanted = false;
  /** Signed in elsewhere: no reconnection until the player has confirmed it. */
  _beKick = false;
  /** The server knows the player on this connection. Whatever else he asks before that is refused. */
  isSignedIn = false;
  /** A login away from the login scene, where nobody would see that it fails. */
  private isLoggingIn = false;
  /** The last login request before this login: the platform may take its time to say who plays. */
  private formerLogin = 0;
  /** The server refused a login, and the connection was dropped to log in anew. */
  private isLoggingInAgain = false;
  private readonly tokenLogin = new TokenLogin(() => this.login());

  init(): void {
    msgCenter.on(EventId.NET_STATE_CHANGE, this, this.onNetState);
    msgCenter.on(convertMsg2ViewMsg('cproto.LoginAck'), this, this.endTokenLogin);
    onLogin(this, this.onLoginSuccess);
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    msgCenter.on('cproto.ErrorAck', this.tokenLogin, this.tokenLogin.onError);
    msgCenter.on(EventId.HANDSHAKE_SUCCESS, this, this.onHandshake);
    msgCenter.on(NetworkEvent.kick, this, this.onKick);
    msgCenter.on('reLoginMsg', this, this.onLoginRefused);
    msgCenter.on('forceReLogin', this, this.onLoginRefused);
    engine.events.on('hide', this.onHide, this);
    engine.events.on('show', this.onShow, this);
    engine.events.on('online', this.lookAfterLine, this);
  }

  setBeKick(isKicked: boolean): void {
    this._beKick = isKicked;
  }

  resumeAfterNavigateKick(): void {
    this._beKick = false;
    this.reconnectCount = 0;
    this.onClose();
  }

  onOpen(): void {
    this.stopTimers();
    this.isTryconnecting = false;
    // Until the server knows him the player has to wait on.
    if (this.isFailureShown() && !isLoginScene()) uiSystem.openUI(YUX_COMMON_UI.UI_ConnetWait);
    uiSystem.closeUI(YUX_COMMON_UI.UI_ConnectFail);
  }

  /** The connection is gone. Where it was cut in the lobby, nobody waits for the next one. */
  onClose(isAwaited = true): void {
    msgQueue.dropUnfinishedHistory();
    this.stopTimers();
    this.loseLogin();
    this.isTryconnecting = false;
    this.startTryReconnect(isAwaited);
  }

  /**
   * The next attempt: the first at once where the player waits for it, all others after a pause. From the third on a
   * window asks him to wait, after the fifth another one tells him of the failure, and the attempts go on behind it.
   */
  startTryReconnect(isAwaited = true): void {
    if (this._beKick) {
      engine.console.log('已被踢下线，不再重连');
      return;
    }
    if (this.isTryconnecting || this.isInHide) return;
    const made = this.reconnectCount;
    if (this.isFailureShown()) {
      if (made === 0) return; // he has to sign in anew
    } else if (made > this.reconnectMaxCount) {
      this.showFailure('请检查手机网络');
    } else if (made > 1) {
      uiSystem.openUI(YUX_COMMON_UI.UI_ConnetWait);
    }
    this.reconnectCount++;
    const pause = made === 0 && isAwaited ? 0 : (pauses[made] ?? pauses.at(-1)!);
    // By chance: a server that comes back must not meet all its clients in the same second.
    timer.once(pause * (0.5 + Math.random()), this, this.connect);
  }

  /** The player can begin a new series. */
  private showFailure(tips: string, next = () => this.startTryReconnect()): void {
    uiSystem.closeUI(YUX_COMMON_UI.UI_ConnetWait);
    const okBtnCallback = () => {
      this.isTryconnecting = false;
      this.reconnectCount = 0;
      next();
    };
    uiSystem.openUI(YUX_COMMON_UI.UI_ConnectFail, { data: { tips, okBtnCallback } });
  }

  /** After every handshake, and again when a token login has failed. */
  login(): void {
    if (isLoginScene()) {
      networkNewMgr.pauseHeartbeat();
      // A table that the server names now has to wait for the lobby.
      msgQueue.pauseMsg(HoldMsg.START_CLIENT_ACK_MSG_INIT);
    }
    if (this.tokenLogin.tryLogin()) return;
    const unit = sdkMgr.channel?.getLogin();
    if (!unit || unit.shouldAutoLogin?.() === false) {
      engine.console.log('skip auto login');
      this.onReached();
      return;
    }
    this.isLoggingIn = !isLoginScene();
    this.formerLogin = accountSystem.loginRequest;
    if (this.isLoggingIn) timer.once(this.loginPatience, this, this.onLoginLate);
    unit.login();
  }

  private onNetState({ param }: NetStateChange): void {
    this.isWanted = true;
    if (param === WssState.OPEN) this.onOpen();
    else if (param === WssState.CLOSE || param === WssState.ERROR)
      this.onClose(!(networkNewMgr.wasCut && isInLobby()));
  }

  private connect(): void {
    this.isTryconnecting = true;
    networkNewMgr.connect();
    this.stopTimers();
    // To open, a line takes three round trips. Where a whole series has failed, an attempt may last as long as the
    // connection itself allows.
    if (this.reconnectCount <= this.reconnectMaxCount + 1) timer.once(openTimeout, this, this.onOpenTimeout);
  }

  private onOpenTimeout(): void {
    networkNewMgr.close();
    this.onClose();
  }

  private stopTimers(): void {
    timer.clear(this, this.onOpenTimeout);
    timer.clear(this, this.connect);
    timer.clear(this, this.endSeries);
  }

  private loseLogin(): void {
    this.isSignedIn = false;
    this.endLogin();
    this.tokenLogin.onConnectionLost();
    if (!this._beKick) sdkMgr.channel?.getLogin().onConnectionLost?.();
  }

  /** A server that all players come back to has a queue: who leaves it early only stands at its end again. */
  private get loginPatience(): number {
    return loginTimeout * Math.min(this.reconnectCount || 1, 4);
  }

  private endLogin(): void {
    this.isLoggingIn = false;
    timer.clear(this, this.onLoginLate);
  }

  private onHandshake(): void {
    if (isLoginScene()) this.onReached();
    this.login();
  }

  /** The player is in, or can sign in. A server in trouble may yet drop him at once, and again and again. */
  private onReached(): void {
    uiSystem.closeUI(YUX_COMMON_UI.UI_ConnetWait);
    timer.once(steadyAfter, this, this.endSeries);
  }

  private endSeries(): void {
    this.reconnectCount = 0;
  }

  private endTokenLogin(): void {
    const wasToken = this.tokenLogin.isPending;
    this.tokenLogin.finish();
    if (wasToken) sdkMgr.channel?.getLogin().onServerLoginSuccess?.();
  }

  private onLoginSuccess(): void {
    this.isSignedIn = true;
    this.onReached();
    this.endLogin();
    this.isLoggingInAgain = false;
    this.tokenLogin.isDone = true;
    networkNewMgr.resumeHeartbeat();
  }

  /**
   * The server refuses whatever the player does at his table before it knows him. While he signs in that is no news, and
   * not the login's refusal, which may come under the number 0 as well.
   */
  isTooEarly(request: number): boolean {
    const { loginRequest } = accountSystem;
    const isAsked = loginRequest !== this.formerLogin;
    return this.isLoggingIn && !(isAsked && (request === 0 || request === loginRequest));
  }

  /** The error system has the player read why; for logins in quick succession it asks for another one itself. */
  private onError({ id, data }: RecvMessage<'cproto.ErrorAck'>): void {
    const isLogin = this.isLoggingIn && !this.isTooEarly(id);
    if (isLogin && data.ack.code !== ErrorCode.LOGIN_FREQUENTLY) this.onLoginRefused();
  }

  /** Nobody has refused the player: the platform is slow to say who he is, or the server to answer. */
  private onLoginLate(): void {
    // In an app the store may be asking him. It can do so anew in the login scene.
    if (isTokenChannel()) {
      this.onLoginRefused();
      return;
    }
    uiSystem.openUI(YUX_COMMON_UI.UI_ConnetWait);
    networkNewMgr.handleClose();
  }

  /** The server no longer knows the player, or never did. */
  private onLoginRefused(): void {
    // A refused token falls back to the channel's own login.
    if (this.tokenLogin.isPending) return;
    const isWeb = sdkMgr.channel?.getChannelID() === ChannelID.Web;
    if (isLoginScene() && (isWeb || isTokenChannel())) {
      // In a browser a new login would put the guest's account in place of the typed one. The login scenes of
      // the apps show the failure themselves.
      if (isWeb) showToast('登录失败，请重试');
    } else if (this.isLoggingInAgain) {
      networkNewMgr.close();
      this.loseLogin();
      // What an app knows of its player has come to nothing: he has to sign in as at its start.
      const signIn = () => uiSystem.openUI(YUX_COMMON_UI.UI_LoginScene);
      this.stopTimers();
      this.endSeries();
      this.showFailure('登录已失效，请重新登录', isTokenChannel() ? signIn : undefined);
    } else {
      this.isLoggingInAgain = true;
      networkNewMgr.handleClose();
      timer.runCallLater(this, this.connect); // whatever has failed before
    }
  }

  private onKick(): void {
    this._beKick = true;
  }

  private onHide(): void {
    this.isInHide = true;
  }

  private onShow(): void {
    this.isInHide = false;
    this.lookAfterLine();
  }

  /** The player is back, or the platform has a line again: the next attempt doesn't wait any longer. */
  private lookAfterLine(): void {
    if (!this.isWanted || this.isInHide) return;
    networkNewMgr.onShow();
    timer.runCallLater(this, this.connect);
  }

  private isFailureShown(): boolean {
    const name = uiSystem.getCommonUIName(YUX_COMMON_UI.UI_ConnectFail);
    return name !== undefined && uiManager.hasInView(name);
  }
}

function isLoginScene(): boolean {
  const scene = sceneManager.getCurSceneData()?.prefabName;
  return scene !== undefined && scene === uiSystem.getCommonUIName(YUX_COMMON_UI.UI_LoginScene);
}

export const networkMgr = new NetworkManager();
