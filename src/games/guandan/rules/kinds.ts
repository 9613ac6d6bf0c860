import {
  GUANDAN_CARD_PATTERN_CARD_COUNT,
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  type GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';

interface KindShape {
  /** Cards of each main rank. */
  mainNumber: number;
  /** Consecutive main ranks. */
  straightLen: number;
  /** Whether the level rank counts above the ace. */
  levelSensitive: boolean;
}

const sameRank = (mainNumber: number): KindShape => ({ mainNumber, straightLen: 1, levelSensitive: true });
const inARow = (mainNumber: number, straightLen: number): KindShape => ({
  mainNumber,
  straightLen,
  levelSensitive: false,
});

const shapes: Record<Kind, KindShape> = {
  [Kind.SINGLE]: sameRank(1),
  [Kind.PAIR]: sameRank(2),
  [Kind.TRIPLE]: sameRank(3),
  [Kind.SINGLE_STRAIGHT]: inARow(1, 5),
  [Kind.DOUBLE_STRAIGHT]: inARow(2, 3),
  [Kind.TRIPLE_STRAIGHT]: inARow(3, 2),
  [Kind.STRAIGHT_FLUSH]: inARow(1, 5),
  [Kind.TRIPLE_CARRY_PAIR]: sameRank(3),
  [Kind.BOMB_10]: sameRank(10),
  [Kind.BOMB_9]: sameRank(9),
  [Kind.BOMB_8]: sameRank(8),
  [Kind.BOMB_7]: sameRank(7),
  [Kind.BOMB_6]: sameRank(6),
  [Kind.BOMB_5]: sameRank(5),
  [Kind.BOMB_4]: sameRank(4),
  [Kind.BOMB_JOKER]: inARow(2, 2),
  [Kind.EMPTY]: inARow(0, 0),
  [Kind.OTHER]: inARow(1, 1),
};

/** Every kind, by rising number. */
export const ALL_KINDS = Object.keys(shapes).map(Number) as Kind[];

const sameRankKinds = [
  Kind.SINGLE,
  Kind.PAIR,
  Kind.TRIPLE,
  Kind.BOMB_4,
  Kind.BOMB_5,
  Kind.BOMB_6,
  Kind.BOMB_7,
  Kind.BOMB_8,
  Kind.BOMB_9,
  Kind.BOMB_10,
];

export const getCardPatternMainNumber = (pattern: Kind) => shapes[pattern].mainNumber;
export const getCardPatternStraightLength = (pattern: Kind) => shapes[pattern].straightLen;
export const isPatternLevelSensitive = (pattern: Kind) => shapes[pattern].levelSensitive;

export const isBombPattern = (pattern: Kind) => pattern >= Kind.BOMB_10 && pattern <= Kind.BOMB_JOKER;
/** A bomb or a straight flush: what beats every ordinary play. */
export const isBombKindPattern = (pattern: Kind) => isBombPattern(pattern) || pattern === Kind.STRAIGHT_FLUSH;

/** The strength of a single card's rank. */
export const getSinglePatternRank = (rank: Rank, levelRank: Rank): Rank =>
  rank === levelRank ? Rank.LEVEL : rank;

/** The strength of a play's rank: in a straight the level rank stays at its natural place. */
export const getPatternRank = (pattern: Kind, rank: Rank, levelRank: Rank): Rank =>
  isPatternLevelSensitive(pattern) ? getSinglePatternRank(rank, levelRank) : rank;

/** The kind that so many cards of one rank make. */
export const getSameRankPattern = (count: number): Kind => sameRankKinds[count - 1] ?? Kind.OTHER;

export function getPossiblePatternsByCardCount(count: number): Kind[] {
  return count > 0 ? ALL_KINDS.filter((kind) => GUANDAN_CARD_PATTERN_CARD_COUNT[kind] === count) : [];
}

/** Names a play by kind, rank and suit; a triple with pair by its pair too when `pairRank` is given. */
export function getCardPatternKey(pattern: Kind, mainRank: Rank, suit: Suit, pairRank?: Rank): string {
  const carried = pattern === Kind.TRIPLE_CARRY_PAIR && pairRank !== undefined ? 4096 * (pairRank + 1) : 0;
  return String(1024 * pattern + 16 * mainRank + (suit + 1) + carried);
}
