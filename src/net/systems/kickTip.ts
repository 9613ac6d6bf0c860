import { networkMgr } from '../connection/NetworkManager';
import { showTip } from '../notices';

/** The account was logged in elsewhere. Only the player's OK brings the client back. */
export function showKickTip(): void {
  showTip('您的账号已经在别处登录，请重新登录', () => networkMgr.resumeAfterNavigateKick());
}
