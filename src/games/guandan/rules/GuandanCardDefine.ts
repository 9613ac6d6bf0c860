/** The plain suits carry the numbers of the wire card. */
export enum GUANDAN_CARD_SUIT {
  INVALID = -1,
  DIAMONDS = 0,
  CLUBS = 1,
  HEARTS = 2,
  SPADES = 3,
  /** Both jokers. */
  SPECIALSUITS = 4,
}

/** Ordered by strength. TWO to ACE carry the numbers of the wire card, the jokers don't. */
export enum GUANDAN_CARD_RANK {
  INVALID = -1,
  TWO = 0,
  THREE = 1,
  FOUR = 2,
  FIVE = 3,
  SIX = 4,
  SEVEN = 5,
  EIGHT = 6,
  NINE = 7,
  TEN = 8,
  JACK = 9,
  QUEEN = 10,
  KING = 11,
  ACE = 12,
  /** What the level rank of the hand counts as wherever strength is compared. */
  LEVEL = 13,
  BLACKJOKER = 26,
  REDJOKER = 27,
  BACKFACE = 28,
}

export const GUANDAN_VALID_RANK: readonly GUANDAN_CARD_RANK[] = [
  GUANDAN_CARD_RANK.TWO,
  GUANDAN_CARD_RANK.THREE,
  GUANDAN_CARD_RANK.FOUR,
  GUANDAN_CARD_RANK.FIVE,
  GUANDAN_CARD_RANK.SIX,
  GUANDAN_CARD_RANK.SEVEN,
  GUANDAN_CARD_RANK.EIGHT,
  GUANDAN_CARD_RANK.NINE,
  GUANDAN_CARD_RANK.TEN,
  GUANDAN_CARD_RANK.JACK,
  GUANDAN_CARD_RANK.QUEEN,
  GUANDAN_CARD_RANK.KING,
  GUANDAN_CARD_RANK.ACE,
  GUANDAN_CARD_RANK.BLACKJOKER,
  GUANDAN_CARD_RANK.REDJOKER,
];

/** How picture names and toasts call the plain ranks, TWO first. */
export const GUANDAN_CARD_RANK_NAME: readonly string[] = [
  '2',
  '3',
  '4',
  '5',
  '6',
  '7',
  '8',
  '9',
  '10',
  'j',
  'q',
  'k',
  'a',
];

/** The kinds of play. The bombs run downwards, so kinds are compared by `comparePattern`, never by number. */
export enum GUANDAN_CARD_PATTERN {
  SINGLE = 0,
  PAIR = 1,
  TRIPLE = 2,
  /** Five consecutive ranks. */
  SINGLE_STRAIGHT = 3,
  /** Three consecutive pairs. */
  DOUBLE_STRAIGHT = 4,
  /** Two consecutive triples. */
  TRIPLE_STRAIGHT = 5,
  STRAIGHT_FLUSH = 6,
  TRIPLE_CARRY_PAIR = 7,
  BOMB_10 = 8,
  BOMB_9 = 9,
  BOMB_8 = 10,
  BOMB_7 = 11,
  BOMB_6 = 12,
  BOMB_5 = 13,
  BOMB_4 = 14,
  /** All four jokers. */
  BOMB_JOKER = 15,
  /** A pass. */
  EMPTY = 16,
  /** Cards that form no play. */
  OTHER = 17,
}

/** OTHER has no count. */
export const GUANDAN_CARD_PATTERN_CARD_COUNT: Partial<Record<GUANDAN_CARD_PATTERN, number>> = {
  [GUANDAN_CARD_PATTERN.SINGLE]: 1,
  [GUANDAN_CARD_PATTERN.PAIR]: 2,
  [GUANDAN_CARD_PATTERN.TRIPLE]: 3,
  [GUANDAN_CARD_PATTERN.SINGLE_STRAIGHT]: 5,
  [GUANDAN_CARD_PATTERN.DOUBLE_STRAIGHT]: 6,
  [GUANDAN_CARD_PATTERN.TRIPLE_STRAIGHT]: 6,
  [GUANDAN_CARD_PATTERN.STRAIGHT_FLUSH]: 5,
  [GUANDAN_CARD_PATTERN.TRIPLE_CARRY_PAIR]: 5,
  [GUANDAN_CARD_PATTERN.BOMB_10]: 10,
  [GUANDAN_CARD_PATTERN.BOMB_9]: 9,
  [GUANDAN_CARD_PATTERN.BOMB_8]: 8,
  [GUANDAN_CARD_PATTERN.BOMB_7]: 7,
  [GUANDAN_CARD_PATTERN.BOMB_6]: 6,
  [GUANDAN_CARD_PATTERN.BOMB_5]: 5,
  [GUANDAN_CARD_PATTERN.BOMB_4]: 4,
  [GUANDAN_CARD_PATTERN.BOMB_JOKER]: 4,
  [GUANDAN_CARD_PATTERN.EMPTY]: 0,
};

/** The id of a card that doesn't exist. */
export const INVALID_ID = -1;
