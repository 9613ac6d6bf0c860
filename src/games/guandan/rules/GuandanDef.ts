/** How the server names the kind of a play. */
export enum GuandanProtoCardType {
  INVALID = 0,
  SINGLE = 1,
  PAIR = 2,
  TRIPLE = 3,
  TRIPLE_PAIR = 4,
  SEQUENCE = 5,
  /** Straight flush. */
  FLUSH = 6,
  /** Two consecutive triples. */
  TRIPLE_CHAIN = 7,
  /** Three consecutive pairs. */
  THREE_PAIRS = 8,
  /** Four to ten cards of one rank; how many, the number of cards says. */
  BOMB = 9,
  KING_BOMB = 10,
}

/** How the hand came to its locked groups; the buttons below it depend on that. */
export enum GuandanLockState {
  NONE = 0,
  /** By the lock button. */
  Manual = 1,
  /** By the one-key arrange. */
  Quick = 2,
}
