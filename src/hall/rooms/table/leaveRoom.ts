import { way } from '../../../net/systems/way';
import { clearPokerFdWaitHold } from './PokerFdWaitHost';

/** The room is gone. The server knows, and needs no word of it. */
export function leaveRoom(reason = ''): void {
  clearPokerFdWaitHold();
  way.leaveTable(false, reason);
}
