import { networkMgr } from '../connection/NetworkManager';
import { networkNewMgr } from '../connection/NetworkNewManager';
import { showTip } from '../notices';

/** Most often the account was logged in elsewhere. Only the player's OK brings the client back. */
export function showKickTip(): void {
  const { kickReason } = networkNewMgr;
  // Some servers give a word for programs.
  const isForPlayers = /[\u4e00-\u9fff]/.test(kickReason);
  const tips = isForPlayers ? kickReason : '您的账号已经在别处登录，请重新登录';
  showTip(tips, () => networkMgr.resumeAfterNavigateKick());
}
