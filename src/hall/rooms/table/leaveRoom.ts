import { leaveTable } from '../../../net/systems/way/leaveTable';

/** The room is gone. The server knows, and needs no word of it. */
export function leaveRoom(reason = ''): void {
  leaveTable(false, reason);
}
