import { GUANDAN_CARD_PATTERN as Kind } from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';

/** 1 bigger, -1 smaller, 0 equal, -2 when neither can be played on the other. */
export type Comparison = 1 | 0 | -1 | -2;

/** From the weakest up: each beats the ones before it and every ordinary kind. */
const bombKinds: readonly Kind[] = [
  Kind.BOMB_4,
  Kind.BOMB_5,
  Kind.STRAIGHT_FLUSH,
  Kind.BOMB_6,
  Kind.BOMB_7,
  Kind.BOMB_8,
  Kind.BOMB_9,
  Kind.BOMB_10,
  Kind.BOMB_JOKER,
];

const isPlayable = (pattern: Kind) => pattern >= Kind.SINGLE && pattern <= Kind.BOMB_JOKER;

export function comparePattern(a: Kind, b: Kind): Comparison {
  if (!isPlayable(a) || !isPlayable(b)) return -2;
  if (a === b) return 0;
  const difference = bombKinds.indexOf(a) - bombKinds.indexOf(b);
  return difference === 0 ? -2 : difference > 0 ? 1 : -1;
}

/** Two plays of one kind are compared by main rank alone, two passes too. */
export function compareCardPattern(x?: GuandanCardPattern | null, y?: GuandanCardPattern | null): Comparison {
  if (!x || !y) return -2;
  if (x.getPattern() !== y.getPattern()) return comparePattern(x.getPattern(), y.getPattern());
  const difference = x.getMainRank() - y.getMainRank();
  return difference === 0 ? 0 : difference > 0 ? 1 : -1;
}

/** The kinds that can beat a play of this kind: itself, then the stronger ones from the weakest up. */
export function getComparablePatterns(pattern: Kind): Kind[] {
  return isPlayable(pattern) ? [pattern, ...bombKinds.slice(bombKinds.indexOf(pattern) + 1)] : [];
}
