import { networkMgr } from '../connection/NetworkManager';
import { networkNewMgr } from '../connection/NetworkNewManager';
import { showTip } from '../notices';

/** Only the player's OK brings the client back. Where he isn't let in any more, he then reads why. */
export function showKickTip(): void {
  showTip(tellKick(networkNewMgr.kickReason), () => networkMgr.resumeAfterNavigateKick());
}

/** Servers kick for a login elsewhere, and mostly say so by a word for programs ("relogin"), or not at all. */
function tellKick(reason: string): string {
  if (/[\u4e00-\u9fff]/.test(reason)) return reason;
  if (!reason || /login|elsewhere|device|kick/i.test(reason)) return '您的账号已经在别处登录，请重新登录';
  return '服务器已断开您的连接，请重新登录';
}
