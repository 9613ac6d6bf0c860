import { GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';

/** One for each rank that a card can have. */
export type ByRank<T> = Record<Rank, T>;

export const byRank = <T>(make: () => T) =>
  Array.from({ length: Rank.REDJOKER + 1 }, make) as unknown as ByRank<T>;
