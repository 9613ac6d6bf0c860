/** What a play is. The server names a play by the same numbers. */
export enum DdzCardType {
  /** No play; also the last type when there is nothing to beat. */
  INVALID = 0,
  SINGLE = 1,
  PAIR = 2,
  TRIPLE = 3,
  TRIPLE_ONE = 4,
  TRIPLE_TWO = 5,
  STRAIGHT = 6,
  DOUBLE_STRAIGHT = 7,
  /** A run of triples; its wings are one single or one pair for each triple. */
  PLANE = 8,
  PLANE_WING_SINGLE = 9,
  PLANE_WING_PAIR = 10,
  BOMB = 11,
  /** Both jokers, the rocket. */
  JOKER_BOMB = 12,
  FOUR_TWO_SINGLE = 13,
  FOUR_TWO_PAIR = 14,
}

/** Any phase above `None` is a hand in progress. */
export enum DdzGamePhase {
  None = 0,
  Started = 1,
  Dealing = 2,
  Calling = 3,
  Doubling = 4,
  Playing = 5,
  Over = 6,
}

export enum DdzOverType {
  Normal = 1,
  /** Nobody called: a drawn hand. */
  NoCall = 2,
}

export enum DdzWinnerRole {
  Landlord = 1,
  Farmer = 2,
}

export enum DdzSpringType {
  None = 0,
  /** The farmers never played. */
  Spring = 1,
  /** The landlord played only once. */
  AntiSpring = 2,
}

/** Names on the message bus; each payload is one plain record. */
export enum DdzViewEvents {
  GAME_START = 'ddz_view_game_start',
  DEAL = 'ddz_view_deal',
  CALL_REQUEST = 'ddz_view_call_request',
  CALL = 'ddz_view_call',
  LANDLORD = 'ddz_view_landlord',
  BOTTOM = 'ddz_view_bottom',
  DOUBLE_REQUEST = 'ddz_view_double_request',
  DOUBLE = 'ddz_view_double',
  PLAY_REQUEST = 'ddz_view_play_request',
  PLAY = 'ddz_view_play',
  GAME_OVER = 'ddz_view_game_over',
  TABLE_PLAYER = 'ddz_view_table_player',
  TRUST = 'ddz_view_trust',
}

/** Seconds of a turn when neither the request nor the rules give any. */
export const DdzClockTime = { CALL: 15, DOUBLE: 10, FIRST_PLAY: 20, PLAY: 15 } as const;

/** Beside which buttons the own clock stands. */
export enum DdzClockBtnType {
  Call = 1,
  Discard = 2,
  Cannot = 3,
  /** The double buttons. */
  Ti = 4,
}
