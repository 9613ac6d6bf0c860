import { msgCenter } from '../../core/bus/MsgCenter';
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { EventId, type NetStateChange, WssState } from '../../core/defs/EventDef';
import { YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { uiSystem } from '../../ui/BaseUISystem';
import { showToast } from '../notices';
import { HoldMsg, msgQueue } from '../queue/MsgQueue';
import { isInLobby } from '../systems/inLobby';
import { loginToken } from '../systems/loginStore';
import { onLogin } from '../systems/onLogin';
import { Doubt } from './Doubt';
import { NetworkEvent, networkNewMgr } from './NetworkNewManager';
import { isLoginScene, SignIn } from './SignIn';
import { isTokenChannel } from './TokenLogin';

const { UI_ConnectFail, UI_ConnetWait, UI_LoginScene } = YUX_COMMON_UI;

/** Milliseconds on average before each attempt of a series; the last one before all that follow. */
const pauses = [1500, 1500, 1500, 1500, 1500, 3000, 5000, 10_000, 20_000, 30_000];
const openTimeout = 3000;
const loginTimeout = 8000;
/** A line that has held so long after the login was a good one. */
const steadyAfter = 5000;

/**
 * Keeps the client connected and signed in. One series of attempts lasts until a line has held: the pauses grow, and the
 * player first reads nothing, then that he has to wait, and at last what is wrong, while the attempts go on.
 */
export class NetworkManager {
  readonly reconnectMaxCount = 4;
  /** Attempts made in this series. */
  reconnectCount = 0;
  /** From the start of an attempt until it has opened or failed. */
  isTryconnecting = false;
  /** On the last line the server has shaken hands: the phone has a network. */
  private hasAnswered = false;
  /** The app is in the background. */
  isInHide = false;
  /** Signed in elsewhere: no reconnection until the player has confirmed it. */
  _beKick = false;
  /** The server knows the player on this connection. Whatever else he asks before that is refused. */
  isSignedIn = false;
  /** There has been a line, or an attempt at one. Until then the start-up sees to the first. */
  private isWanted = false;
  /** Logins that the server has refused, one after the other. */
  private refusals = 0;
  /** What it has said about the last one. */
  private reason = '';
  private readonly signIn = new SignIn(
    (reason) => this.onLoginRefused(reason),
    () => this.onLoginLate(),
  );
  private readonly doubt = new Doubt(() => networkNewMgr.handleClose());

  init(): void {
    msgCenter.on(EventId.NET_STATE_CHANGE, this, this.onNetState);
    msgCenter.on(EventId.HANDSHAKE_SUCCESS, this, this.login);
    onLogin(this, this.onLoginSuccess);
    this.signIn.subscribe();
    msgCenter.on('reLoginMsg', this, this.onLoginRefused);
    msgCenter.on('forceReLogin', this, this.onLoginRefused);
    msgCenter.on(NetworkEvent.kick, this, this.onKick);
    engine.events.on('hide', this.onHide, this);
    engine.events.on('show', this.onShow, this);
    engine.events.on('online', this.lookAfterLine, this);
  }

  // The line

  private onNetState({ param }: NetStateChange): void {
    this.isWanted = true;
    if (param === WssState.OPEN) this.onOpen();
    else if (param === WssState.CLOSE || param === WssState.ERROR) this.onClose();
  }

  private onOpen(): void {
    this.stopTimers();
    this.isTryconnecting = false;
  }

  /** The line is gone, or an attempt at one has failed. */
  onClose(): void {
    this.forgetLine();
    if (this._beKick) engine.console.log('已被踢下线，不再重连');
    else if (!this.isInHide) this.startTryReconnect();
  }

  private forgetLine(): void {
    msgQueue.dropUnfinishedHistory();
    this.stopTimers();
    this.isTryconnecting = false;
    this.isSignedIn = false;
    this.doubt.onLineLost();
    this.signIn.onLineLost();
    if (!this._beKick) sdkMgr.channel?.getLogin().onConnectionLost?.();
  }

  /** Pauses are spread by chance: a server that comes back must not meet all its clients in the same second. */
  private startTryReconnect(): void {
    const made = this.reconnectCount++;
    this.tellPlayer();
    // At a table he waits for the first attempt; in the lobby he needn't even notice.
    const pause = made === 0 && !isInLobby() ? 0 : (pauses[made] ?? pauses.at(-1)!);
    if (!this.isForgotten) timer.once(pause * (0.5 + Math.random()), this, this.connect);
  }

  private connect(): void {
    this.isTryconnecting = true;
    this.hasAnswered = false;
    networkNewMgr.connect();
    // To open, a line takes three round trips. Where a whole series has failed, an attempt may last as long as the
    // connection itself allows.
    if (!this.hasFailed) timer.once(openTimeout, this, this.onOpenTimeout);
  }

  /** The second attempt goes on, for a line that is only slow. */
  private onOpenTimeout(): void {
    if (this.reconnectCount === 2) uiSystem.openUI(UI_ConnetWait);
    else networkNewMgr.handleClose();
  }

  private stopTimers(): void {
    timer.clear(this, this.onOpenTimeout);
    timer.clear(this, this.connect);
    timer.clear(this, this.endSeries);
  }

  /** Without a pause, however often it has failed before. */
  private reconnectNow(): void {
    networkNewMgr.handleClose();
    timer.runCallLater(this, this.connect);
  }

  /** Not while the server may have forgotten the player. */
  private endSeries(): void {
    if (this.doubt.isOpen) timer.once(steadyAfter, this, this.endSeries);
    else this.reconnectCount = 0;
  }

  // What the player reads

  private get hasFailed(): boolean {
    return this.reconnectCount > this.reconnectMaxCount + 1;
  }

  /** Also when the server lets nobody in for a while: so the attempts go on. */
  private get isRefused(): boolean {
    return this.refusals > 1;
  }

  /** In an app only the player can say again who he is. */
  private get isForgotten(): boolean {
    return this.isRefused && isTokenChannel() && !loginToken.value;
  }

  private tellPlayer(): void {
    if (this.isRefused) this.showFailure(this.reason || '登录已失效，请重新登录');
    else if (this.hasFailed)
      this.showFailure(this.hasAnswered ? '与服务器的连接不稳定，正在重试' : '请检查手机网络');
    else if (this.reconnectCount > 2) uiSystem.openUI(UI_ConnetWait);
  }

  private showFailure(tips: string): void {
    uiSystem.closeUI(UI_ConnetWait);
    uiSystem.openUI(UI_ConnectFail, { data: { tips, okBtnCallback: () => this.beginAnew() } });
  }

  /** As the player wishes. */
  private beginAnew(): void {
    const { isRefused } = this;
    this.refusals = 0;
    this.reconnectCount = 0;
    if (isRefused && isTokenChannel()) {
      networkNewMgr.close();
      this.forgetLine();
      uiSystem.openUI(UI_LoginScene); // which connects by itself
    } else {
      this.reconnectNow();
    }
  }

  // The login

  /** After every handshake. */
  private login(): void {
    this.hasAnswered = true;
    if (!this.isRefused) {
      // Until the server knows him he has to wait on.
      if (this.hasFailed && !isLoginScene()) uiSystem.openUI(UI_ConnetWait);
      uiSystem.closeUI(UI_ConnectFail);
    }
    if (isLoginScene()) {
      this.onReached();
      networkNewMgr.pauseHeartbeat();
      // A table that the server names now has to wait for the lobby.
      msgQueue.pauseMsg(HoldMsg.START_CLIENT_ACK_MSG_INIT);
    }
    // A server that all players come back to has a queue: who leaves it early only stands at its end again.
    const limit = loginTimeout * Math.min(this.reconnectCount || 1, 4);
    this.signIn.begin({ limit, isQuiet: this.isRefused });
  }

  /** The player is in, or can sign in. A server in trouble may yet drop him at once, and again and again. */
  private onReached(): void {
    uiSystem.closeUI(UI_ConnetWait);
    timer.once(steadyAfter, this, this.endSeries);
  }

  private onLoginSuccess(): void {
    this.signIn.onAccepted();
    this.isSignedIn = true;
    this.refusals = 0;
    this.onReached();
    uiSystem.closeUI(UI_ConnectFail);
    networkNewMgr.resumeHeartbeat();
  }

  /** The failure window tells him how that ends: whatever is refused meanwhile is no news. */
  get isSigningIn(): boolean {
    return this.isRefused || this.signIn.isUnderWay;
  }

  /** Nobody has refused the player: the platform is slow to say who he is, or the server to answer. */
  private onLoginLate(): void {
    // In an app the store may be asking him. It can do so anew in the login scene.
    if (isTokenChannel()) {
      this.onLoginRefused();
      return;
    }
    if (!this.isRefused) uiSystem.openUI(UI_ConnetWait);
    networkNewMgr.handleClose();
  }

  /** The server no longer knows the player, or never did, and may have said why. */
  private onLoginRefused(reason = ''): void {
    if (this.isSignedIn) {
      this.doubt.begin();
      return;
    }
    if (this.signIn.isByToken) return;
    const isWeb = sdkMgr.channel?.getChannelID() === ChannelID.Web;
    if (isLoginScene() && (isWeb || isTokenChannel())) {
      // In a browser a new login would put the guest's account in place of the typed one. The login scenes of
      // the apps show the failure themselves.
      if (isWeb) showToast('登录失败，请重试');
      return;
    }
    this.refusals++;
    this.reason = reason;
    if (this.isRefused) networkNewMgr.handleClose();
    else this.reconnectNow();
  }

  // Signed in elsewhere, and the background

  private onKick(): void {
    this._beKick = true;
  }

  setBeKick(isKicked: boolean): void {
    this._beKick = isKicked;
  }

  /** Also when the player has read of a kick. */
  resumeAfterNavigateKick(): void {
    this._beKick = false;
    this.reconnectCount = 0;
    this.reconnectNow();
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
}

export const networkMgr = new NetworkManager();
