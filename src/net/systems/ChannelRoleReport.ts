import { ChannelID } from '../../core/channel/ChannelID';
import { GameConfig } from '../../core/GameConfig';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { userinfo } from '../records/UserInfo';

/** The stores that want to know who plays. */
const bridges: Partial<Record<ChannelID, 'HonorSDKBridge' | 'OppoSDKBridge'>> = {
  [ChannelID.Honor]: 'HonorSDKBridge',
  [ChannelID.Oppo]: 'OppoSDKBridge',
};

export function reportChannelRoleAfterLogin(): void {
  const bridge = bridges[GameConfig.Channel];
  if (host.os !== 'android' || !bridge) return;
  const { userId, nickName, vip } = userinfo;
  if (!userinfo.isSignedIn) {
    engine.console.warn('ChannelRoleReport', 'nobody is signed in');
    return;
  }
  const role = {
    roleId: String(userId),
    roleName: nickName || `新手${userId}`,
    roleLevel: Math.max(0, Number(vip) || 0),
    realmId: '1',
    realmName: '默认',
    chapter: '无',
  };
  try {
    host.native?.call(bridge, 'reportRole', JSON.stringify(role));
  } catch (error) {
    engine.console.error('ChannelRoleReport', bridge, error);
  }
}
