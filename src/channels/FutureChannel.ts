import { ChannelID } from '../core/channel/ChannelID';
import { engine } from '../engine/engine';
import { showTip } from '../net/notices';
import { BaseChannel } from './base/BaseChannel';
import { BaseLogin } from './base/BaseLogin';

/** A platform whose own sign-in isn't built yet. The program runs, and says so. */
export class FutureChannel extends BaseChannel {
  constructor(id: ChannelID) {
    super(id);
    this._loginUnit = new FutureLogin(ChannelID[id]!);
  }
}

class FutureLogin extends BaseLogin {
  constructor(private readonly channelName: string) {
    super();
  }

  override login(): void {
    engine.console.warn('FutureChannel', `${this.channelName} has no sign-in of its own yet`);
    showTip(`${this.channelName} 渠道登录尚未开放，请使用账号登录`);
  }
}
