import { ChannelID } from '../core/channel/ChannelID';
import { SDKManager } from '../core/channel/SDKManager';
import { FutureChannel } from './FutureChannel';
import { WebChannel } from './web/WebChannel';

/** Before the channel manager builds the channel that start-up has detected. */
export function registerChannels(): void {
  Object.assign(SDKManager.ChannelClassMap, {
    [ChannelID.Develop]: WebChannel,
    [ChannelID.Web]: WebChannel,
    [ChannelID.WeChat]: FutureChannel,
    [ChannelID.Oppo]: FutureChannel,
    [ChannelID.Huawei]: FutureChannel,
    [ChannelID.Vivo]: FutureChannel,
    [ChannelID.Honor]: FutureChannel,
    [ChannelID.Mi]: FutureChannel,
    [ChannelID.Official]: FutureChannel,
  } satisfies typeof SDKManager.ChannelClassMap);
}
