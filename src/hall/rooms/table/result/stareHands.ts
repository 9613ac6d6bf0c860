/*
 * Parses the text of each hand, keeps the hands that were played out and have results, and
 * flattens their results into one list. `countsOf` then filters that list for one player each time
 * it is called.
 */
import { toSnakeCaseKeys } from 'es-toolkit';
import { type Id, sameId } from '../../../../core/utils/sameId';

export type Counts = Readonly<Record<string, number>>;

interface StareHand {
  /** 1: played to its end. */
  over_type?: number;
  round_multiplier?: number;
  results?: readonly { seat?: number; win_scores?: number; closed?: boolean }[];
}

/** Of Stare the server tells each hand, by its seats, and leaves the counting to us. */
export function readStareHands(
  texts: readonly string[],
  uidAt: (seat: number) => Id | undefined,
): { hands: number; countsOf(uid: Id): Counts } {
  const whole = texts.map(readHand).filter(({ over_type, results }) => over_type === 1 && results?.length);
  const results = whole.flatMap((hand) => hand.results!);
  // The leading 0 keeps Math.max from giving -Infinity when no hand is whole.
  const multiplier = Math.max(0, ...whole.map(({ round_multiplier = 0 }) => round_multiplier));
  return {
    hands: whole.length,
    countsOf(uid): Counts {
      if (whole.length === 0) return {};
      const own = results.filter(({ seat = -1 }) => sameId(uidAt(seat), uid));
      const wins = own.filter(({ win_scores = 0 }) => win_scores > 0).length;
      return { wins, closed: own.filter(({ closed }) => closed).length, multiplier };
    },
  };
}

function readHand(text: string): StareHand {
  try {
    // Object() turns a parsed null into an empty object, so the destructuring in readStareHands
    // can't throw on it.
    return toSnakeCaseKeys(Object(JSON.parse(text)));
  } catch {
    return {};
  }
}
