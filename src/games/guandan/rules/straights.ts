import { GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';

type Ranks = readonly Rank[];

/** Where a run ends. */
export const topOf = (run: Ranks): Rank => run.at(-1)!;

/** Every run of so many consecutive ranks, the lowest first. The ace also counts below the two. */
function findWindows(length: number): Ranks[] {
  const ranks = Array.from({ length: Rank.ACE + 1 }, (_, rank) => rank);
  const line = length > 1 ? [Rank.ACE, ...ranks] : ranks;
  return Array.from({ length: line.length - length + 1 }, (_, start) => line.slice(start, start + length));
}

/** Made once: the rules walk them thousands of times a hand. */
const windows = [1, 2, 3, 4, 5].map(findWindows);

/** Every run of one to five consecutive ranks, each from its lowest rank up, the lowest run first. */
export const straightWindows = (length: number): readonly Ranks[] => windows[length - 1]!;

/** The run that ends at `top`. */
export const straightWindow = (top: Rank, length: number): Ranks =>
  straightWindows(length).find((ranks) => topOf(ranks) === top)!;
