import { userMatch } from '../../net/records/UserMatch';

/** What one point is worth: as the match says, else as given, else 1. */
export function resolveScoreBase(given: number): number {
  const bases = [userMatch.current?.scoreBase, given];
  return bases.find((base): base is number => Number.isFinite(base) && base! > 0) ?? 1;
}
