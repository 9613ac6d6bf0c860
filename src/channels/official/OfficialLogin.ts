import { LoadingState, type LoadingStateChange } from '../../core/defs/EventDef';
import { engine } from '../../engine/engine';
import type { Store } from '../stores/Store';
import { StoreLogin } from '../stores/StoreLogin';
import { apple, weChat } from './providers';

/** Signs in with WeChat or with Apple, once the player has said with which. */
export class OfficialLogin extends StoreLogin {
  /** He has, and it serves for later connections too. */
  private isChosen = false;

  constructor() {
    super(weChat);
    this.listenTo(apple);
  }

  getActiveProvider(): 'wechat' | 'apple' {
    return this.store === apple ? 'apple' : 'wechat';
  }

  startWechatLogin(): void {
    this.choose(weChat);
  }
  startAppleLogin(): void {
    this.choose(apple);
  }

  override startEarlyLogin(): void {}

  override prepareForLoginScene(): void {
    super.prepareForLoginScene();
    this.isChosen = false;
  }

  override login(): void {
    if (this.isChosen) super.login();
    else this.onHandshake();
  }

  override onServerLoginFailed(detail = '', code = -1): void {
    this.onLoginFailed('server', detail || this.store.refusal, code);
  }

  /** What the server may have seen is of no more use. */
  override onConnectionLost(): void {
    if (this.waitingServerAck_) this.pending = null;
    super.onConnectionLost();
  }

  protected override report(change: LoadingStateChange): void {
    const isFailure = change.state === LoadingState.LOGIN_FAIL;
    super.report(isFailure ? { ...change, provider: this.getActiveProvider() } : change);
  }

  private choose(store: Store): void {
    if (!store.isHere()) {
      engine.console.warn(store.bridge, 'has no place in this app');
      return;
    }
    this.store = store;
    this.isChosen = true;
    this.retryLogin();
  }
}
