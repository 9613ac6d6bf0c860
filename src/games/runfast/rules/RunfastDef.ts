/** Order among cards of one value; not the suit order of the card integer. */
export enum CardColor {
  ERROR = -1,
  HEART = 0,
  DIAMOND = 1,
  SPADE = 2,
  CLUB = 3,
}

/** Rank order: the three is the lowest card, the two the highest. */
export enum CardValue {
  ERROR = -1,
  POINT_3 = 1,
  POINT_4,
  POINT_5,
  POINT_6,
  POINT_7,
  POINT_8,
  POINT_9,
  POINT_10,
  POINT_J,
  POINT_Q,
  POINT_K,
  POINT_A,
  POINT_2,
}

/** Indexed by `CardValue`. */
export const CardValueName = ['', '3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A', '2'];

/** How many cards of each `CardValue` the deck of 48 holds: what the card counter starts from. */
export const RUNFAST_JPQ_NORMAL: readonly number[] = [0, 4, 4, 4, 4, 4, 4, 4, 4, 4, 4, 4, 3, 1];

/** Cards dealt to each seat. */
export const RunfastCardNum = 16;

/** S is a chain, D the loose cards that go with a triple or a four: EUT_3SD1 is a plane with one each. */
export enum CardsType {
  ILLEGAL = -2,
  PASS = -1,
  EUT_1 = 0,
  EUT_1S = 1,
  EUT_2 = 2,
  EUT_2S = 3,
  EUT_3 = 4,
  EUT_3S = 5,
  EUT_3D1 = 6,
  EUT_3D2 = 7,
  EUT_4 = 8,
  EUT_4D1 = 9,
  EUT_4D2 = 10,
  EUT_4D3 = 11,
  EUT_3SD1 = 12,
  EUT_3SD2 = 13,
  /** A plane that lacks wings. Only a whole hand may go out like this, and only under the tail rule. */
  SHUAI_WEI = 14,
}

/** What the winner achieved. */
export enum WinType {
  NORMAL = 1,
  SINGLE_CLOSE = 2,
  DOUBLE_CLOSE = 3,
  /** A loser made the opening lead and played at most once. */
  REVERSE_CLOSE = 4,
  LOOT_SUCCESS = 5,
}

export enum LoseType {
  NORMAL = 1,
  CLOSED = 2,
  /** This seat pays for both losers. */
  LET_GO_SELF = 3,
  LET_GO_OTHER = 4,
  FLOW = 5,
  LOOT_FAIL = 6,
}

/** Any phase above `None` is a hand in progress. */
export enum RunfastGamePhase {
  None = 0,
  Started = 1,
  Dealing = 2,
  Adventure = 3,
  Playing = 4,
  Over = 5,
}

export enum RunfastOverType {
  Normal = 1,
  Abort = 2,
}

export enum RunfastViewEvents {
  GAME_START = 'runfast_view_game_start',
  DEAL = 'runfast_view_deal',
  ADVENTURE = 'runfast_view_adventure',
  PLAY_REQUEST = 'runfast_view_play_request',
  PLAY = 'runfast_view_play',
  PASS = 'runfast_view_pass',
  GAME_OVER = 'runfast_view_game_over',
  TABLE_PLAYER = 'runfast_view_table_player',
  TRUST = 'runfast_view_trust',
  SCORE_CHANGE = 'runfast_view_score_change',
}

/** Seconds of a turn when neither the request nor the rules give any. */
export enum RunfastClockTime {
  FIRST_PLAY = 20,
  PLAY = 15,
}
