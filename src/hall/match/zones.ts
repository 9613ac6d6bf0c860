import { sortBy } from 'es-toolkit';
import { MatchTypeString } from '../../core/defs/GameDef';
import { type TourneyInfo, tourneyManager } from '../../net/records/TourneyManager';

const { island, wheel, schedule, bus, diy } = MatchTypeString;

/** The match types of each part of the list. The first three have a button there. */
const matchZoneMap = {
  jbc: [island],
  bsc: [wheel, schedule, bus],
  dds: [schedule, bus],
  diy: [diy],
  schedule: [schedule],
} as const;

export type Zone = keyof typeof matchZoneMap;

/** As the server last listed them. */
export function tourneysOf(zone: Zone, gameType: string): TourneyInfo[] {
  const tourneys = matchZoneMap[zone].flatMap((matchType) => tourneyManager.GetTourneys(gameType, matchType));
  return sortBy(tourneys, ['id']);
}

/** Where a match is found; friend rooms are found nowhere. */
export function zoneOf(matchType: string): Zone | null {
  if (matchType === island || matchType === diy) return 'jbc';
  return matchType === schedule || matchType === bus || matchType === wheel ? 'bsc' : null;
}

/** A coin table is entered at once; any other match is shown first. */
export const hasSignupView = (matchType: string): boolean =>
  [schedule, wheel, bus, diy].some((type) => type === matchType);
