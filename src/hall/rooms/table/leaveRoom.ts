import { matchCall } from '../../../net/systems/matchCall';
import { clearPokerFdWaitHold } from './PokerFdWaitHost';

/** The room is gone. The server knows, and needs no word of it. */
export function leaveRoom(reason = ''): void {
  clearPokerFdWaitHold();
  matchCall.leaveTable(false, reason);
}
