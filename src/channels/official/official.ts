/*
 * Puts together the login unit, the login screen and the cashier of the official channel. Unit and
 * screen depend on the same test and so fit each other, while the cashier depends on the operating
 * system alone.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import { isOfficialNativeChannel } from '../../core/channel/ChannelUtil';
import { GuestAccountKey } from '../../core/defs/StorageKeyDef';
import { host } from '../../host/host';
import { AppChannel } from '../base/AppChannel';
import type { BuiltChannel } from '../builtChannels';
import { appleCashier } from '../pay/appleCashier';
import { weChatAppCashier } from '../pay/weChatAppCashier';
import { GuestAccount } from '../web/guestAccount';
import { LoginWebComp } from '../web/LoginWebComp';
import { WebLogin } from '../web/WebLogin';
import { LoginOfficialComp } from './LoginOfficialComp';
import { OfficialLogin } from './OfficialLogin';

/** Outside its app it takes guests, as the web does. */
class OfficialChannel extends AppChannel {
  /**
   * Evaluated for each new channel, after the base constructor has run, so that constructor can't
   * see this unit yet.
   */
  protected override _loginUnit = isOfficialNativeChannel()
    ? new OfficialLogin()
    : new WebLogin(new GuestAccount(GuestAccountKey.OFFICIAL, 'official_'));
}

const official: BuiltChannel = {
  id: ChannelID.Official,
  Channel: OfficialChannel,
  // A getter, as is cashier, so that the environment is asked at each read and not when the module
  // is imported.
  get LoginComp() {
    return isOfficialNativeChannel() ? LoginOfficialComp : LoginWebComp;
  },
  get cashier() {
    if (host.os === 'ios') return appleCashier;
    // Other systems have no cashier here, so callers must allow for undefined.
    return host.os === 'android' ? weChatAppCashier : undefined;
  },
};
export default official;
