import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId, LoadingState, type LoadingStateChange } from '../../core/defs/EventDef';
import { GameConfig } from '../../core/GameConfig';
import { timer } from '../../core/Timer';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { answerShell } from '../../host/native/shell';
import { BaseLogin, SERVER_LOGIN_MIN_INTERVAL_MS } from '../base/BaseLogin';
import { readAnswer } from '../readAnswer';
import type { Store } from './Store';

/**
 * Signs in with a store's account: the store asks the player while the client still connects, and the server gets what
 * came of it as soon as it has shaken hands. After a failure nothing happens until the player wants it.
 */
export class StoreLogin extends BaseLogin {
  override platform = 'android';
  /** The store was asked, and hasn't answered. */
  protected isLoggingIn_ = false;
  protected blockAutoLogin_ = false;
  /** The server knows the player on this connection. */
  protected loginSucceeded_ = false;
  protected waitingServerAck_ = false;
  protected handshakeReady_ = false;
  /** Credentials that the server hasn't accepted yet. */
  protected pending: readonly string[] | null = null;
  /** Those that it has, for the next connection. */
  private last: readonly string[] | null = null;

  constructor(protected store: Store) {
    super();
    this.listenTo(store);
    // While a failure keeps it from being asked to log in, it has to know what the player's next try can count on.
    msgCenter.on(EventId.HANDSHAKE_SUCCESS, this, this.onHandshake);
  }

  shouldAutoLogin(): boolean {
    return !this.blockAutoLogin_ && !this.loginSucceeded_ && !this.waitingServerAck_;
  }

  /** The store has yet to answer. */
  get isAsking(): boolean {
    return this.isLoggingIn_;
  }

  isWaitingServerAck(): boolean {
    return this.waitingServerAck_;
  }

  prepareForLoginScene(): void {
    this.forgetAttempt();
    this.store.onCredentials?.();
    this.loginSucceeded_ = false;
    this.last = null;
  }

  startEarlyLogin(): void {
    if (this.hasStoredLoginToken()) {
      // It is tried first.
      engine.console.log(this.store.bridge, 'skip early native login: token available');
      return;
    }
    if (!this.isLoggingIn_ && !this.pending && this.shouldAutoLogin()) this.startNativeLogin();
  }

  override login(): void {
    this.onHandshake();
    if (!this.shouldAutoLogin()) return;
    if (this.pending) this.sendServerLogin();
    else if (!this.isLoggingIn_) this.startNativeLogin();
  }

  retryLogin(): void {
    this.forgetAttempt();
    this.startNativeLogin();
  }

  /** Answers may come twice, or when the player is signed in by other means: he stays who he is. */
  handleLoginSuccess(result: string | null): void {
    if (this.loginSucceeded_ || this.waitingServerAck_) {
      engine.console.warn(this.store.bridge, 'an answer that nobody waits for');
      return;
    }
    this.isLoggingIn_ = false;
    const { credentials } = this.store;
    const read = readAnswer(result);
    const missing = read ? credentials.find((each) => each.ifMissing && !read(...each.names)) : null;
    if (!read || missing) {
      // What the store has said before still holds.
      if (!this.pending) this.onLoginFailed('parseResult', missing?.ifMissing ?? 'no JSON');
      return;
    }
    this.pending = credentials.map(({ names }) => read(...names));
    this.store.onCredentials?.(...this.pending);
    this.sendServerLogin();
  }

  handleLoginFailure(stage: string | null, message: string | null, code = -1): void {
    if (this.isLoggingIn_) this.onLoginFailed(stage ?? '', message ?? '', code);
    else engine.console.warn(this.store.bridge, 'a failure that concerns nobody', stage, code);
  }

  /** Told from several sides for one login. */
  onServerLoginSuccess(): void {
    if (this.loginSucceeded_ && !this.waitingServerAck_) return;
    if (!this.store.isOneTime) this.last = this.pending ?? this.last;
    this.forgetAttempt();
    this.loginSucceeded_ = true;
    this.report({ state: LoadingState.LOGIN_SUCCESS });
  }

  onServerLoginFailed(): void {
    this.onLoginFailed('server', this.store.refusal);
  }

  /** The next connection goes on from here, without troubling the player. */
  onConnectionLost(): void {
    this.handshakeReady_ = false;
    this.resetServerLoginThrottle();
    if (this.waitingServerAck_) {
      this.waitingServerAck_ = false;
      this.isLoggingIn_ = false;
    }
    if (this.loginSucceeded_) {
      this.loginSucceeded_ = false;
      this.pending ??= this.last;
      if (this.pending)
        engine.console.log(this.store.bridge, 'connection lost, will rebind session on next handshake');
    }
  }

  /** The login scene, which hears the reply too, may be gone by then. */
  protected listenTo(store: Store): void {
    msgCenter.on(store.reply, this, this.onServerLoginSuccess);
    const isAsked = () => store === this.store;
    answerShell(store.bridge, {
      onLoginSuccess: (result) => isAsked() && this.handleLoginSuccess(result),
      onLoginFailure: (...failure) => isAsked() && this.handleLoginFailure(...failure),
    });
  }

  protected startNativeLogin(): void {
    const { store } = this;
    if (!store.isHere()) GameConfig.refreshChannel();
    if (!store.isHere()) {
      this.onLoginFailed('channel', `not ${store.channel} channel`, -1, false);
      return;
    }
    this.isLoggingIn_ = true;
    try {
      if (!host.native)
        throw new Error(`${store.bridge.replace(/(SDK|Auth)Bridge/, '')} login not available`);
      store.signIn(host.native, this);
    } catch (error) {
      engine.console.error(store.bridge, 'login', error);
      this.onLoginFailed('nativeCall', error instanceof Error ? error.message : String(error));
    }
  }

  /** The detail may repeat what the store answered, so it stays out of the log. */
  protected onLoginFailed(stage: string, detail: string, code = -1, isBlocking = true): void {
    const isBlocked = this.blockAutoLogin_ || isBlocking;
    this.forgetAttempt();
    this.store.onCredentials?.();
    this.blockAutoLogin_ = isBlocked;
    engine.console.error(this.store.bridge, 'login failed', stage, code);
    this.report({ state: LoadingState.LOGIN_FAIL, stage, detail, code });
  }

  protected report(change: LoadingStateChange): void {
    msgCenter.notify(EventId.LOADING_STATE_CHANGE, change);
  }

  protected forgetAttempt(): void {
    this.isLoggingIn_ = false;
    this.waitingServerAck_ = false;
    this.blockAutoLogin_ = false;
    this.pending = null;
  }

  protected onHandshake(): void {
    this.handshakeReady_ = true;
  }

  private sendServerLogin(): void {
    const { pending, store } = this;
    if (!pending || !this.handshakeReady_ || this.waitingServerAck_) return;
    if (store.isThrottled && !this.beginServerLoginIfAllowed(store.bridge)) {
      timer.once(SERVER_LOGIN_MIN_INTERVAL_MS, this, this.sendServerLogin);
      return;
    }
    this.waitingServerAck_ = true;
    store.request(...pending);
  }
}
