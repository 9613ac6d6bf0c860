import type { MatchInfo } from '../../net/records/MatchInfo';
import { userMatch } from '../../net/records/UserMatch';

/** Whether the player's match is a friend room: tables ask it wherever a room differs from a coin table. */
export class FdSystem {
  /** @others */
  get MatchData(): MatchInfo | null {
    return userMatch.matchinfo;
  }

  isFdTable(): boolean {
    return userMatch.current?.isFdTableMatch() ?? false;
  }
}

export const fdSystem = new FdSystem();
