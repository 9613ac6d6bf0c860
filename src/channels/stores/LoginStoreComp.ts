import { timer } from '../../core/Timer';
import { Label } from '../../engine/label';
import { networkNewMgr } from '../../net/connection/NetworkNewManager';
import { showToast } from '../../net/notices';
import { LoginAppComp } from '../login/LoginAppComp';

/** Milliseconds that a login may take before the player is offered another try. */
const PATIENCE = 8000;

/** Signs in with the store's account, and has a button to try again. */
export abstract class LoginStoreComp extends LoginAppComp {
  protected abstract readonly failure: string;
  /** In place of it, while there is room for more. */
  protected readonly toast: string = '';
  /** Whether the server had been asked when patience ended the last time. */
  private isOverdue = false;

  override onLoad(): void {
    super.onLoad();
    this.btnLogin_.x = 0;
    this.btnLogin_.child('text', Label).text = '重新登录';
  }

  override onEnable(): void {
    super.onEnable();
    this.unit.startEarlyLogin?.();
    timer.loop(PATIENCE, this, this.onLate);
  }

  override PlayerInfoAck(): void {
    timer.clear(this, this.onLate);
    this.btnLogin_.active = false;
    super.PlayerInfoAck();
  }

  protected override onLoginFail(): void {
    this._showInfo(this.failure);
    this.btnLogin_.active = true;
    showToast(this.toast || this.failure);
  }

  protected override _onPressLogin(): void {
    this._showInfo('正在登录中，请稍后...');
    this.unit.retryLogin?.();
  }

  /** The store may have lost the question, and the line the server's answer. */
  private onLate(): void {
    this.btnLogin_.active = true;
    const isWaiting = this.unit.isWaitingServerAck?.() ?? false;
    if (isWaiting && this.isOverdue) networkNewMgr.handleClose();
    this.isOverdue = isWaiting;
  }
}
