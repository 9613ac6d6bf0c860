import { engine } from '../../engine/engine';
import { userinfo } from '../../net/records/UserInfo';
import { BaseChannel } from '../base/BaseChannel';
import { WebLogin } from './WebLogin';

/** A page in a browser: no sharing, no ads, no other programs to go to. */
export class WebChannel extends BaseChannel {
  protected override _loginUnit = new WebLogin();

  override initErrorReport(): void {
    globalThis.onerror = (...error) => engine.console.error('WebReport', ...error);
  }

  override getNickname(): string {
    return this.userInfo?.nickName ?? userinfo.nickName;
  }

  override getLanchOption(): null {
    return null;
  }
}
