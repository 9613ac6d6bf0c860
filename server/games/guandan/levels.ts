import { CardPoint } from '../../../src/cards/CardCodec';
import { type GuandanRules, UpgradeMode } from './rules';

/** What goes on from hand to hand. Team 0 are the even seats, team 1 the odd ones. */
export interface GuandanMatch {
  /** The level of each team, from 0 for the two to 12 for the ace. */
  ranks: readonly [number, number];
  /** How often each team has failed to get past the ace. */
  failures: readonly [number, number];
  /** The seats in the order in which they went out; empty when nobody owes tribute. */
  places: readonly number[];
}

/** How a hand ends for the teams. */
export interface Outcome {
  winner: Team;
  /** Levels that the winners rise, also where levels don't count. */
  rise: number;
  /** The levels as the hand leaves them. */
  ranks: readonly [number, number];
  /** The winners have passed the ace: the next hand is the first of a new match. */
  isLast: boolean;
  /** What the next hand begins with. */
  next: GuandanMatch;
}

export type Team = 0 | 1;
export const teamOf = (seat: number): Team => (seat % 2 === 0 ? 0 : 1);
export const partnerOf = (seat: number): number => (seat + 2) % 4;

export const firstHand: GuandanMatch = { ranks: [0, 0], failures: [0, 0], places: [] };

/** The winners of the last hand play for their level. */
export const levelOf = ({ ranks, places }: GuandanMatch): number => ranks[teamOf(places[0] ?? 0)];

const put = (pair: readonly [number, number], team: Team, value: number): [number, number] =>
  team === 0 ? [value, pair[1]] : [pair[0], value];

/** What a hand changes in which the seats went out in the order of `places`. */
export function finishHand(match: GuandanMatch, places: readonly number[], rules: GuandanRules): Outcome {
  const winner = teamOf(places[0]!);
  const rise = [0, rules.doubleUpgrade, 2, 1][places.indexOf(partnerOf(places[0]!))]!;
  let { ranks, failures } = match;
  if (rules.upgradeMode !== UpgradeMode.Upward)
    return { winner, rise, ranks, isLast: false, next: { ...match, places } };

  const owner = teamOf(match.places[0] ?? places[0]!);
  const wasAtAce = ranks[owner] === CardPoint.A;
  if (wasAtAce && winner === owner && (!rules.fanShan || rise > 1))
    return { winner, rise, ranks, isLast: true, next: firstHand };
  ranks = put(ranks, winner, Math.min(CardPoint.A, ranks[winner] + rise));
  if (wasAtAce) {
    const failed = failures[owner] + 1;
    const fallsBack = failed === rules.fanShanMax;
    failures = put(failures, owner, fallsBack ? 0 : failed);
    if (fallsBack) ranks = put(ranks, owner, rules.fanShanResetRank);
  }
  return { winner, rise, ranks, isLast: false, next: { ranks, failures, places } };
}
