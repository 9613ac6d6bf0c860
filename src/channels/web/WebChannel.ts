import type { ChannelID } from '../../core/channel/ChannelID';
import { EnumLoadingType } from '../../core/defs/EnumLoadingType';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { userinfo } from '../../net/records/UserInfo';
import { UIHelper } from '../../ui/UIHelper';
import { BaseChannel } from '../base/BaseChannel';
import { WebLogin } from './WebLogin';

/** A page in a browser: no sharing, no ads, no other programs to go to. */
export class WebChannel extends BaseChannel {
  constructor(id: ChannelID) {
    super(id);
    this._loginUnit = new WebLogin();
  }

  override initErrorReport(): void {
    globalThis.onerror = (...error) => engine.console.error('WebReport', ...error);
  }

  override showLoading(): void {
    UIHelper.showLoading({ type: EnumLoadingType.LOADING });
  }
  override hideLoading(): void {
    UIHelper.hideLoading();
  }

  override getNickname(): string {
    return this.userInfo?.nickName ?? userinfo.nickName;
  }

  /** A page can't close itself; it begins anew. */
  override exitMiniProgram(): void {
    host.page.leaveTo(host.page.address);
  }

  override getLanchOption(): null {
    return null;
  }
}
