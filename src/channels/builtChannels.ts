import type { Channel } from '../core/channel/Channel';
import type { ChannelID } from '../core/channel/ChannelID';
import type { LoginBaseComp } from './login/LoginBaseComp';
import type { Cashier } from './pay/Cashier';

/** One platform: `<name>/<name>.ts` gives it to the builds that are made for it. */
export interface BuiltChannel {
  id: ChannelID;
  Channel: new (id: ChannelID) => Channel;
  /** Signs in on the login scene. */
  LoginComp: new () => LoginBaseComp;
  /** Where its players pay; none where they can't. */
  readonly cashier?: Cashier | undefined;
}

const channels = new Map<ChannelID, BuiltChannel>();

export function addBuiltChannel(channel: BuiltChannel): void {
  channels.set(channel.id, channel);
}

/** Undefined when this build was made for others. */
export const builtChannel = (id: ChannelID): BuiltChannel | undefined => channels.get(id);
