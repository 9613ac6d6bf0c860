import { host } from '../../../host/host';
import type { GameData } from '../../records/GameData';
import type { MatchInfo } from '../../records/MatchInfo';
import { StageOutcome } from '../../records/stage';
import { userMatch } from '../../records/UserMatch';
import { TABLE_OVER } from './leaveTable';

/** Longer than any turn outside friend rooms. The server may have given the seat away, and its word of that was lost. */
export const SILENCE = 90_000;
/** In a tournament others may play for so long before he has his next table. */
const ROUND_LIMIT = 180_000;
/** Then a new connection tells whether there is one for him. Not all who wait should open theirs at once. */
export const roundLimit = (): number => ROUND_LIMIT + (host.uptime() % ROUND_LIMIT);

/** How long a table may take to let him in, in milliseconds. */
export interface Patience {
  silent: number;
  /** It speaks to him: within a round it asks him too, or he has lost his seat. */
  speaking?: number;
  /** It may hear late of his login, and refuses him until then. */
  refusing: number;
  /** Why it won't. */
  reason?: string;
}

/** By then a table lets him in, or never. It would lead him back from the lobby. */
export const newTable: Patience = { silent: 10_000, refusing: 5000 };

/** A hand goes on with him, or friends wait: so long a service may be slow, or not know yet who he is. */
export const ownHand: Patience = { silent: 20_000, speaking: SILENCE, refusing: 20_000 };

/** Between two rounds of a tournament he has no table, and so none that could refuse him. */
export const nextRound: Patience = {
  get silent() {
    return roundLimit();
  },
  refusing: ROUND_LIMIT,
};

/** He is out, and gets no other. */
const out: Patience = { ...newTable, reason: TABLE_OVER };

export function patienceFor(match: MatchInfo, { isReturning, flagFdFinal }: GameData): Patience {
  const isOut = userMatch.stageResult?.stage_info.result === StageOutcome.Eliminated;
  if (match.tableid === 0 && match.hasStages()) return isOut ? out : nextRound;
  const isNeeded = userMatch.isPlaying || isReturning || (match.isFdTableMatch() && !flagFdFinal);
  return isNeeded ? ownHand : newTable;
}
