/*
 * Hands the signed-in player's role to the native bridge of an Android channel that asks for it.
 * The channel is checked before the sign-in, so the warning appears only where a report was due.
 */
import { appChannel } from '../../core/channel/ChannelUtil';
import { GameConfig } from '../../core/GameConfig';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { userinfo } from '../records/UserInfo';

/** Some stores want to know who plays. */
export function reportChannelRoleAfterLogin(): void {
  // A channel that isn't known gives an empty object, and so ends at the next check.
  const { bridge, hearsRole } = appChannel(GameConfig.Channel) ?? {};
  if (host.os !== 'android' || !hearsRole) return;
  const { userId, nickName, vip } = userinfo;
  if (!userinfo.isSignedIn) {
    engine.console.warn('ChannelRoleReport', 'nobody is signed in');
    return;
  }
  // A VIP level of -1 is reported as 0, and a player without a nickname gets one made from his id.
  const role = {
    roleId: String(userId),
    roleName: nickName || `新手${userId}`,
    roleLevel: Math.max(0, vip),
    realmId: '1',
    realmName: '默认',
    chapter: '无',
  };
  // An error of the bridge is logged and goes no further, so it can't upset the login that came
  // before.
  try {
    host.native?.call(bridge as 'OppoSDKBridge', 'reportRole', JSON.stringify(role));
  } catch (error) {
    engine.console.error('ChannelRoleReport', bridge, error);
  }
}
