/*
 * Fills the channel manager's class map in two passes. `OtherChannel` goes in for WeChat and the
 * app channels first, and the built channels come second, so that their own classes replace it
 * wherever the ids coincide.
 */
import channels from 'virtual:channels';
import { ChannelID } from '../core/channel/ChannelID';
import { appChannels } from '../core/channel/ChannelUtil';
import { SDKManager } from '../core/channel/SDKManager';
import { addBuiltChannel } from './builtChannels';
import { OtherChannel } from './OtherChannel';

/** Before the channel manager builds the channel that start-up has detected. */
export function registerChannels(): void {
  for (const id of [ChannelID.WeChat, ...appChannels.map(({ id }) => id)]) {
    SDKManager.ChannelClassMap[id] = OtherChannel;
  }
  for (const channel of channels) {
    SDKManager.ChannelClassMap[channel.id] = channel.Channel;
    addBuiltChannel(channel);
  }
}
