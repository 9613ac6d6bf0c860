// @others
import type { MatchInfo } from '../../net/records/MatchInfo';
import { userMatch } from '../../net/records/UserMatch';

/**
 * Reads the shared match record anew at each call and keeps no copy of its own.
 */
export class FdSystem {
  get MatchData(): MatchInfo | null {
    return userMatch.matchinfo;
  }

  isFdTable(): boolean {
    return userMatch.isFdTable;
  }
}

export const fdSystem = new FdSystem();
