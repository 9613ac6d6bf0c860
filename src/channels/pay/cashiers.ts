import { ChannelID } from '../../core/channel/ChannelID';
import { PayChannel } from '../../core/defs/PayDef';
import { GameConfig } from '../../core/GameConfig';
import { host } from '../../host/host';

export type PayParams = Readonly<Record<string, unknown>>;

/** A store's cashier, as the app's shell offers it. */
interface Cashier {
  channel: PayChannel;
  bridge: string;
  /** Without these the store refuses. */
  needs?: readonly string[];
}

/** Stores whose payments the server learns of by itself. One that the client must confirm opens no cashier yet. */
const vendors: Partial<Record<ChannelID, Cashier>> = {
  [ChannelID.Oppo]: { channel: PayChannel.OPPO, bridge: 'OppoSDKBridge' },
  [ChannelID.Vivo]: { channel: PayChannel.VIVO, bridge: 'VivoSDKBridge' },
};

const weChatApp: Cashier = {
  channel: PayChannel.WX_APP,
  bridge: 'WeChatSDKBridge',
  needs: ['appId', 'partnerId', 'prepayId', 'package', 'nonceStr', 'timeStamp', 'sign'],
};

/** Undefined where the running channel has none. */
export const vendorCashier = (): Cashier | undefined =>
  GameConfig.Channel === ChannelID.Official && host.os === 'android'
    ? weChatApp
    : vendors[GameConfig.Channel];
