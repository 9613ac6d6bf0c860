import channels from 'virtual:channels';
import { ChannelID } from '../core/channel/ChannelID';
import { SDKManager } from '../core/channel/SDKManager';
import { addBuiltChannel } from './builtChannels';
import { OtherChannel } from './OtherChannel';

const { WeChat, Oppo, Huawei, Vivo, Honor, Mi, Official } = ChannelID;

/** Before the channel manager builds the channel that start-up has detected. */
export function registerChannels(): void {
  for (const id of [WeChat, Oppo, Huawei, Vivo, Honor, Mi, Official]) {
    SDKManager.ChannelClassMap[id] = OtherChannel;
  }
  for (const channel of channels) {
    SDKManager.ChannelClassMap[channel.id] = channel.Channel;
    addBuiltChannel(channel);
  }
}
