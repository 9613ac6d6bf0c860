import { networkMgr } from '../../net/connection/NetworkManager';
import { showToast } from '../../net/notices';
import type { TourneyInfo } from '../../net/records/TourneyManager';
import { gameSystem } from '../../net/systems/GameSystem';
import { fetchTable } from '../../net/systems/gameEntry';

/** Before the server knows the player the request would be lost, and the tap would seem to do nothing. */
function ifConnected(send: () => void): void {
  if (networkMgr.isSignedIn) send();
  else showToast('正在连接服务器，请稍后重试');
}

/** The line may break while the files of his table come. */
export function signUp({ game_type, match_type, id, serverid }: TourneyInfo): void {
  const send = () => gameSystem.SignupReq(match_type, id, serverid);
  ifConnected(() => fetchTable(game_type, () => ifConnected(send)));
}

export const signOut = ({ match_type, id, serverid }: TourneyInfo): void =>
  ifConnected(() => gameSystem.SignoutReq(match_type, id, serverid));
