import { ChannelID } from '../core/channel/ChannelID';
import { engine } from '../engine/engine';
import { showTip } from '../net/notices';
import { BaseChannel } from './base/BaseChannel';
import { BaseLogin } from './base/BaseLogin';

/** A platform that this build wasn't made for. The program runs, and says so. */
export class OtherChannel extends BaseChannel {
  protected override _loginUnit = new OtherLogin(ChannelID[this.channelID]!);
}

class OtherLogin extends BaseLogin {
  constructor(private readonly channelName: string) {
    super();
  }

  override login(): void {
    engine.console.error('OtherChannel', `this build has no ${this.channelName}`);
    showTip(`当前安装包不支持 ${this.channelName} 渠道登录，请使用账号登录`);
  }
}
