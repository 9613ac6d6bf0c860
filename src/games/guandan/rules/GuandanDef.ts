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

/** Where a hand stands. */
export enum GuandanGamePhase {
  None = 0,
  Started = 1,
  Dealing = 2,
  /** The losers of the last hand pay their highest card. */
  Contribute = 3,
  /** Whoever was paid gives a card back. */
  Return = 4,
  Playing = 5,
  Over = 6,
  /** The payers hold both big jokers and pay nothing. */
  AntiContribute = 7,
}

/** How a hand went for the own team, by the places of the winners. */
export enum GuandanResultState {
  /** First and second. */
  DOUBLE_UP = 1,
  /** First and third. */
  SINGLE_UP = 2,
  WIN = 3,
  DOUBLE_DOWN = 4,
  SINGLE_DOWN = 5,
  LOSE = 6,
}

export const GuandanHandCardNum = 27;

/** Cards of each kind at the start: two to ace, small and big jokers. */
export const GUANDAN_JPQ_INITIAL: readonly number[] = [...Array<number>(13).fill(8), 2, 2];

export enum GuandanViewEvents {
  GAME_START = 'guandan_view_game_start',
  DEAL = 'guandan_view_deal',
  ANTI_CONTRIBUTE = 'guandan_view_anti_contribute',
  CONTRIBUTE_REQUEST = 'guandan_view_contribute_request',
  CONTRIBUTE = 'guandan_view_contribute',
  CONTRIBUTE_RESULT = 'guandan_view_contribute_result',
  RETURN_REQUEST = 'guandan_view_return_request',
  RETURN = 'guandan_view_return',
  RETURN_RESULT = 'guandan_view_return_result',
  PLAY_REQUEST = 'guandan_view_play_request',
  PLAY = 'guandan_view_play',
  GAME_OVER = 'guandan_view_game_over',
  TABLE_PLAYER = 'guandan_view_table_player',
  JIEFENG = 'guandan_view_jiefeng',
  PARTNER_HAND = 'guandan_view_partner_hand',
  TRUST = 'guandan_view_trust',
  BOMB_MULTI = 'guandan_view_bomb_multi',
  BANKRUPT = 'guandan_view_bankrupt',
}
