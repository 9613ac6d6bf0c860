export { StareSide } from './StarePokerDef';

export enum StareGamePhase {
  None = 0,
  Started = 1,
  Dealing = 2,
  Multiplier = 3,
  Drawing = 4,
  Playing = 5,
  Treasure = 6,
  Over = 7,
}

export enum StareOverType {
  Normal = 1,
  Abort = 2,
}

/** Positions in the comma-separated rule string. */
export enum StareRuleDef {
  RuleDiscardTime = 0,
  RuleLeadTime = 1,
  RuleMustPlay = 2,
  RuleScoreType = 3,
  RuleScoreCap = 4,
  RuleTreasure = 5,
  RuleBaoPei = 6,
  RulePassThinkTime = 7,
  RuleMaxMulti = 8,
  RuleStartMulti = 9,
}

export enum StareViewEvents {
  GAME_START = 'stare_view_game_start',
  DEAL = 'stare_view_deal',
  MULTIPLIER = 'stare_view_multiplier',
  DRAW = 'stare_view_draw',
  PLAY_REQUEST = 'stare_view_play_request',
  PLAY = 'stare_view_play',
  PASS = 'stare_view_pass',
  TREASURE = 'stare_view_treasure',
  GAME_OVER = 'stare_view_game_over',
  TABLE_PLAYER = 'stare_view_table_player',
  TRUST = 'stare_view_trust',
}

/** Seconds. */
export enum StareClockTime {
  FIRST_PLAY = 20,
  PLAY = 15,
  /** Until a seat that can't beat the last play passes by itself. */
  NO_BIG_PASS = 1,
}

/** Keys of the card counter in the order of display: the card values, then the wild cards. */
export const STARE_JPQ_KEYS: readonly number[] = [3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 17];
