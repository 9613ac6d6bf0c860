import { way } from '../../../net/systems/way';

/** The room is gone. The server knows, and needs no word of it. */
export function leaveRoom(reason = ''): void {
  way.leaveTable(false, reason);
}
