import { partition } from 'es-toolkit';
import type { FdResultData, FdResultPlayer } from './FdResultData';

const ranks = ['2', '3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A'];
/** Past the ace. */
const THROUGH = ranks.length;

export interface Team {
  players: FdResultPlayer[];
  score: number;
  /** Counted from the two. */
  level: number;
}

/** "打8" while the team still plays for the eight, "过A" when it has passed the ace. */
export const levelText = (level: number): string => (level === THROUGH ? '过A' : `打${ranks[level]}`);

/**
 * The two teams of a Guandan room, the winners first; a draw goes to the first team. Null where partners changed, or
 * where nothing was counted.
 */
export function readTeams({ PlayerInfo }: FdResultData, byLevel: boolean): [Team, Team] | null {
  const [two, one] = partition(PlayerInfo, ({ counts }) => counts.team === 1).map(readTeam);
  if (!one || !two) return null;
  const isDecided = byLevel && (one.level === THROUGH || two.level === THROUGH);
  const isOneAhead = isDecided ? one.level === THROUGH : one.score >= two.score;
  return isOneAhead ? [one, two] : [two, one];
}

/** Its first player speaks for it. */
function readTeam(players: FdResultPlayer[]): Team | null {
  const first = players[0];
  if (!first) return null;
  const { passa, rank = 0 } = first.counts;
  const level = passa === 1 ? THROUGH : Math.min(Math.max(0, rank), THROUGH - 1);
  return { players, level, score: first.FinalChip };
}
