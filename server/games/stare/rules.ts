/** The rules of a table, in the order of the text that clients get. Times are seconds, switches 0 or 1. */
export interface StareRules {
  follow: number;
  lead: number;
  /** Who can beat the last play has to. */
  mustPlay: number;
  scoreType: number;
  /** The most that a seat loses; 0 for no limit. */
  scoreCap: number;
  /** Five cards of the wall may multiply the scores at the end. */
  treasure: number;
  /** Who lets the next seat go out pays for both losers. */
  baoPei: number;
  /** Until clients pass by themselves. */
  passThink: number;
  /** Highest multiplier of all; 0 for none. */
  maxMultiplier: number;
  startMultiplier: number;
}

export const coinTableRules: StareRules = {
  follow: 15,
  lead: 20,
  mustPlay: 1,
  scoreType: 0,
  scoreCap: 0,
  treasure: 1,
  baoPei: 1,
  passThink: 1,
  maxMultiplier: 0,
  startMultiplier: 1,
};

/** What a service may make of them. */
export const choices = {
  follow: [10, 25],
  lead: [10, 30],
  mustPlay: [0, 1],
  scoreCap: [0, 100],
  treasure: [0, 1],
  baoPei: [0, 1],
  passThink: [1, 3],
  maxMultiplier: [0, 8],
  startMultiplier: [1, 2, 5],
};
