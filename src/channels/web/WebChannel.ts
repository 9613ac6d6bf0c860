import { userinfo } from '../../net/records/UserInfo';
import { BaseChannel } from '../base/BaseChannel';
import { WebLogin } from './WebLogin';
import { WebReport } from './WebReport';

/** A page in a browser: no sharing, no ads, no other programs to go to. */
export class WebChannel extends BaseChannel {
  protected override _loginUnit = new WebLogin();

  override initErrorReport(): void {
    new WebReport();
  }

  override getNickname(): string {
    return this.userInfo?.nickName ?? userinfo.nickName;
  }

  override getLanchOption(): null {
    return null;
  }
}
