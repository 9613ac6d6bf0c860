/*
 * Ties the WeChat channel id to its channel class, login component and the mini games' cashier, as
 * the default export.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import type { BuiltChannel } from '../builtChannels';
import { miniGameCashier } from '../pay/miniGameCashier';
import { LoginWxComp } from './LoginWxComp';
import { WXChannel } from './WXChannel';

const wechat: BuiltChannel = {
  id: ChannelID.WeChat,
  Channel: WXChannel,
  LoginComp: LoginWxComp,
  cashier: miniGameCashier,
};
export default wechat;
