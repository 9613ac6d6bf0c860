import { ChannelID } from '../../core/channel/ChannelID';
import { engine } from '../../engine/engine';
import { WebReport } from '../web/WebReport';
import { BaseChannel } from './BaseChannel';

/** An app on a phone. Its log tells when the player leaves it, which cuts connections, and when he comes back. */
export class AppChannel extends BaseChannel {
  override init(): void {
    super.init();
    const name = `${ChannelID[this.channelID]}Channel`;
    engine.events.on('hide', () => engine.console.log(name, 'app hide'), this);
    engine.events.on('show', () => engine.console.log(name, 'app show'), this);
  }

  override initErrorReport(): void {
    new WebReport();
  }
}
